/*
 * Puts composed label texts into a new language by matching them against those of the former one.
 * The constructor takes the known texts apart while the former language is still set; Tell and
 * TellAllLabels run after the change. Tell tries the whole text, then cuts it at tags and line
 * breaks. TellWords converts a number or takes the first match, whose values Fill tells in turn
 * before it formats the new text.
 */
#include "engine/text/Retelling.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/text/Label.h"
#include "engine/text/Localisation.h"

namespace Engine {
namespace {
// The signs between thousands and before decimals.
std::string SignsNow() {
    const std::string sample = Format("{0:N1}", 1000);
    return {sample[1], sample[5]};
}

bool IsNumber(std::string_view word) {
    return !word.empty() && word.find_first_not_of("0123456789.,-+%") == word.npos &&
           word.find_first_of("0123456789") != word.npos;
}
}  // namespace

// "Floor {0}" gives the pieces "Floor " and "" and the place 0: one piece more than places.
Retelling::Known Retelling::TakeApart(const std::string& term, const std::string& text) {
    Known known{term, text, {""}, {}};
    for (std::size_t i = 0; i < text.size(); ++i) {
        const std::size_t end = text[i] == '{' ? text.find('}', i) : text.npos;
        if (end != text.npos && IsDigits(text.substr(i + 1, end - i - 1))) {
            known.places.push_back(ParseInt(text.substr(i + 1, end - i - 1)).value);
            known.pieces.emplace_back();
            i = end;
        } else {
            known.pieces.back() += text[i];
        }
    }
    return known;
}

Retelling::Retelling(const Localisation& texts) : _texts(texts), _signs(SignsNow()) {
    for (const std::string& term : texts.Terms()) {
        Known known = TakeApart(term, texts.Translate(term));
        // Leaves out texts such as "{0}: {1}", which would match nearly anything with a colon. The
        // kept ones have characters of their own, so their values are shorter than the whole and
        // the recursion from Fill to Tell ends.
        const bool hasWords = std::any_of(
            known.pieces.begin(), known.pieces.end(),
            [](const std::string& piece) { return piece.find_first_not_of(" :,-") != piece.npos; });
        if (hasWords) _known.push_back(std::move(known));
    }
    const auto own = [](const Known& known) {
        std::size_t letters = 0;
        for (const std::string& piece : known.pieces) letters += piece.size();
        return letters;
    };
    // Longer texts come first, because TellWords takes the first match.
    std::stable_sort(_known.begin(), _known.end(),
                     [&](const Known& a, const Known& b) { return own(a) > own(b); });
}

bool Retelling::Match(const Known& known, std::string_view words, std::vector<std::string_view>& values) {
    values.clear();
    const std::string& first = known.pieces.front();
    if (!words.starts_with(first) || !words.ends_with(known.pieces.back())) return false;
    std::size_t at = first.size();
    for (std::size_t i = 1; i < known.pieces.size(); ++i) {
        const bool isLast = i + 1 == known.pieces.size();
        const std::size_t next =
            isLast ? words.size() - known.pieces[i].size() : words.find(known.pieces[i], at);
        // The first and last piece may overlap: "ab" and "ba" both fit "aba", but next is 1 and at
        // is 2.
        if (next == words.npos || next < at) return false;
        values.push_back(words.substr(at, next - at));
        at = next + known.pieces[i].size();
    }
    // Without places this demands equality: "ha" starts and ends "ha ha", but at is 2, not 5.
    return at == words.size();
}

std::string Retelling::Fill(const Known& known, const std::vector<std::string_view>& values) const {
    // Places from 10 on are ignored; those without a value stay empty.
    std::vector<std::string> told(10);
    for (std::size_t i = 0; i < values.size(); ++i)
        if (const auto place = static_cast<std::size_t>(known.places[i]); place < told.size())
            told[place] = Tell(values[i]);
    std::vector<Detail::FormatValue> all(told.begin(), told.end());
    return Detail::FormatAll(_texts.Translate(known.term), all);
}

std::string Retelling::TellWords(std::string_view words) const {
    if (IsNumber(words)) {
        std::string number(words);
        // Each sign is replaced by the one at the same index: from English to German, "1,234.5"
        // becomes "1.234,5".
        const std::string now = SignsNow();
        for (char& c : number)
            if (const std::size_t sign = _signs.find(c); sign != _signs.npos) c = now[sign];
        return number;
    }
    std::vector<std::string_view> values;
    for (const Known& known : _known)
        if (Match(known, words, values)) return Fill(known, values);
    return std::string(words);
}

// Whole if it is one text of the game; otherwise line by line and between its tags.
std::string Retelling::Tell(std::string_view shown) const {
    if (shown.empty()) return "";
    const std::size_t cut = shown.find_first_of("<\n");
    // A result equal to the input counts as unknown, so the parts are tried next if there is a
    // cut.
    if (std::string whole = TellWords(shown); cut == shown.npos || whole != shown) return whole;
    const std::size_t end = shown[cut] == '<' ? shown.find('>', cut) : cut;
    if (end == shown.npos) return std::string(shown);
    return Tell(shown.substr(0, cut)) + std::string(shown.substr(cut, end + 1 - cut)) +
           Tell(shown.substr(end + 1));
}

void Retelling::TellAllLabels() const {
    // Labels with a term are skipped: GetText translates them itself, and SetText would remove the
    // term.
    for (SceneObject* root : {&App().scenes.Current().root, &App().scenes.Kept()})
        for (Label* label : root->GetAllBelow<Label>(true))
            if (label->Term().empty() && label->rich) label->SetText(Tell(label->GetText()));
}
}  // namespace Engine
