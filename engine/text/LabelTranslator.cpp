/*
 * Translates finished texts by matching them against the former language's texts and filling their
 * values into the new ones. The constructor reads patterns and separators before the change of
 * language; Translate runs after it. It tries the text as a whole, then splits it at tags and line
 * breaks and gives the parts to TranslateWords, which tries numbers, whole patterns and joined
 * texts in turn. Match and TranslateJoined call TranslateWords again for values and remainders,
 * which are shorter each time. Results stay in _parts, so one object serves one change of
 * language.
 */
#include "engine/text/LabelTranslator.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "engine/text/Label.h"
#include "engine/text/Localisation.h"

namespace Engine {
namespace {
std::string CurrentSeparators() {
    // The separators are the bytes at 1 and 5, so each must be a single byte.
    const std::string sample = Format("{0:N1}", 1000);  // 1,000.0
    return {sample[1], sample[5]};
}

bool IsLetter(char c) {
    // Bytes from 0x80 belong to UTF-8 characters outside ASCII; each of them counts as a letter.
    return std::isalpha(static_cast<unsigned char>(c)) || static_cast<unsigned char>(c) >= 0x80;
}
bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Returns true if the range is not part of a longer word.
bool IsWord(std::string_view text, std::size_t begin, std::size_t end) {
    return (begin == 0 || !IsLetter(text[begin - 1])) && (end == text.size() || !IsLetter(text[end]));
}

// Accepts "1,234.5" with the separators "," and ".", but not a version such as "1.0.2".
bool IsNumber(std::string_view text, std::string_view separators) {
    const std::string_view whole = text.substr(0, text.find(separators[1]));
    const std::string_view decimals = text.substr(std::min(text.size(), whole.size() + 1));
    if (whole.empty() || !std::ranges::all_of(decimals, IsDigit)) return false;
    std::size_t digits = 0;
    // Counts digits from the right, because a separator may only follow a multiple of three:
    // "1,234" passes, but "12,34" fails with two digits after the comma.
    for (auto c = whole.rbegin(); c != whole.rend(); ++c) {
        const bool isSignDue = digits > 0 && digits % 3 == 0 && *c == separators[0];
        if (!isSignDue && !IsDigit(*c)) return false;
        digits += IsDigit(*c);
    }
    return IsDigit(whole.front());
}
}  // namespace

// "Floor {0}" becomes the pieces "Floor " and "" with the place 0. There is one more piece than
// places, which Match and Filled rely on. Braces around anything but a single digit stay part of a
// piece.
LabelTranslator::Pattern::Pattern(std::string termName, std::string_view text)
    : term(std::move(termName)), pieces{""} {
    for (std::size_t i = 0; i < text.size(); ++i) {
        const std::size_t end = text[i] == '{' ? text.find('}', i) : text.npos;
        if (end == i + 2 && IsDigit(text[i + 1])) {
            places.push_back(static_cast<std::size_t>(text[i + 1] - '0'));
            pieces.emplace_back();
            i = end;
        } else {
            pieces.back() += text[i];
        }
    }
    for (const std::string& piece : pieces) {
        length += piece.size();
        letters += static_cast<std::size_t>(std::ranges::count_if(piece, IsLetter));
    }
}

std::string LabelTranslator::Pattern::Filled(const std::vector<std::string>& values) const {
    std::string text = pieces.front();
    // Values are chosen by number, so the new text may have its placeholders in another order. A
    // missing value adds nothing.
    for (std::size_t i = 0; i < places.size(); ++i)
        text += (places[i] < values.size() ? values[places[i]] : "") + pieces[i + 1];
    return text;
}

LabelTranslator::LabelTranslator(const Localisation& texts)
    : _texts(texts), _separators(CurrentSeparators()) {
    for (const std::string& term : texts.RecordedTerms()) _patterns.emplace_back(term, texts.TextOf(term));
    // Texts with more letters are tried first, so "Fine brass horn" wins over "Fine {0}". Equal
    // ones keep their order.
    std::ranges::stable_sort(_patterns, std::greater<>(), &Pattern::letters);
}

// A pattern without letters, such as "{0} {1}", would match anything. Its values must therefore be texts of the
// game.
bool LabelTranslator::Match(const Pattern& pattern, std::size_t piece, std::string_view rest,
                            Values& values) const {
    if (piece == pattern.pieces.size()) return rest.empty();
    const std::string& next = pattern.pieces[piece];
    const bool isLast = piece + 1 == pattern.pieces.size();
    // The last piece must end the text, so its search starts at the only place where it can fit.
    // Other pieces try each occurrence in turn until the rest matches too.
    for (std::size_t at = isLast && rest.size() >= next.size() ? rest.size() - next.size() : 0;
         (at = rest.find(next, at)) != rest.npos; ++at) {
        const std::string_view value = rest.substr(0, at);
        const auto translated = TranslateWords(value);
        if (!value.empty() && (pattern.letters > 0 || (translated && std::ranges::any_of(value, IsLetter)))) {
            const std::size_t place = pattern.places[piece - 1];
            values.resize(std::max(values.size(), place + 1));
            // A value that cannot be translated is kept as it is.
            values[place] = translated.value_or(std::string(value));
            if (Match(pattern, piece + 1, rest.substr(at + next.size()), values)) return true;
        }
        if (at == rest.size()) break;
    }
    return false;
}

// Two terms can share a text in the former language but differ in the new one. The used term is
// taken only if its recorded pattern equals the matched one.
const std::string& LabelTranslator::TermOf(const Pattern& pattern, const std::string* usedTerm) const {
    const auto reads = [&](const Pattern& other) {
        return other.term == *usedTerm && other.pieces == pattern.pieces && other.places == pattern.places;
    };
    return usedTerm && std::ranges::any_of(_patterns, reads) ? *usedTerm : pattern.term;
}

std::optional<std::string> LabelTranslator::TranslateWhole(std::string_view words,
                                                           const std::string* usedTerm) const {
    for (const Pattern& pattern : _patterns) {
        Values values;
        const std::string& first = pattern.pieces.front();
        // A pattern such as "{0}" has length 0 and is left out, because its value would be the
        // same words again.
        if (pattern.length > 0 && words.starts_with(first) &&
            Match(pattern, 1, words.substr(first.size()), values))
            return Pattern(pattern.term, _texts.TextOf(TermOf(pattern, usedTerm))).Filled(values);
    }
    return std::nullopt;
}

// Translates concatenated texts, such as "Attack +5", if all parts are known.
std::optional<std::string> LabelTranslator::TranslateJoined(std::string_view words) const {
    for (const Pattern& pattern : _patterns) {
        const std::string& text = pattern.pieces.front();
        if (!pattern.places.empty() || pattern.letters == 0) continue;
        const std::size_t at = words.find(text), end = at + text.size();
        if (at == words.npos || !IsWord(words, at, end)) continue;
        // In "Attack +5", the part before "Attack" is empty and " +5" passes as a number with a
        // sign. One unknown part rejects the pattern.
        const auto before = TranslateWords(words.substr(0, at)), after = TranslateWords(words.substr(end));
        if (before && after) return *before + _texts.TextOf(pattern.term) + *after;
    }
    return std::nullopt;
}

// Converts numbers, punctuation, and single letters as in "x 3".
std::optional<std::string> LabelTranslator::TranslateNumbers(std::string_view words) const {
    const std::string now = CurrentSeparators();
    std::string translated;
    for (std::size_t i = 0; i < words.size();) {
        const std::size_t end = std::min(words.size(), words.find_first_not_of("0123456789.,", i));
        std::string number(words.substr(i, end - i));
        // From English to German, "1,234.5" becomes "1.234,5", while "1.0.2" fails IsNumber and
        // stays.
        if (!number.empty() && IsNumber(number, _separators))
            for (char& c : number) c = c == _separators[0] ? now[0] : c == _separators[1] ? now[1] : c;
        translated += number;
        i = end;
        if (i == words.size()) break;
        // Two adjacent letters form a word, which must be found among the patterns instead.
        if (IsLetter(words[i]) && !IsWord(words, i, i + 1)) return std::nullopt;
        translated += words[i++];
    }
    return translated;
}

// Caches each result, because a long text can be split in very many ways.
std::optional<std::string> LabelTranslator::TranslateWords(std::string_view words) const {
    const auto [known, isNew] = _parts.try_emplace(std::string(words));
    if (!isNew) return known->second;
    auto translated = TranslatePart(words);
    // Looked up again, because recursive calls may have added entries and made the iterator
    // invalid.
    return _parts[std::string(words)] = std::move(translated);
}

std::optional<std::string> LabelTranslator::TranslatePart(std::string_view words) const {
    const std::size_t begin = std::min(words.size(), words.find_first_not_of(' '));
    // If there are only blanks, npos + 1 wraps to 0 and the words are returned unchanged.
    const std::size_t end = words.find_last_not_of(' ') + 1;
    if (begin >= end) return std::string(words);
    const std::string_view inner = words.substr(begin, end - begin);
    std::optional<std::string> translated = TranslateNumbers(inner);
    if (!translated) translated = TranslateWhole(inner);
    if (!translated) translated = TranslateJoined(inner);
    if (!translated) return std::nullopt;
    return std::string(words.substr(0, begin)) + *translated + std::string(words.substr(end));
}

// Translates the text as a whole if it is one text of the game, otherwise line by line and between its tags.
std::string LabelTranslator::Translate(std::string_view shown, const std::string* usedTerm) const {
    if (const auto whole = TranslateWhole(shown, usedTerm)) return *whole;
    const std::size_t cut = shown.find_first_of("<\n");
    if (cut == shown.npos) return TranslateWords(shown).value_or(std::string(shown));
    const std::size_t end = shown[cut] == '<' ? shown.find('>', cut) : cut;
    // Without a closing ">", the rest from here on cannot be split and stays as it is.
    if (end == shown.npos) return std::string(shown);
    return Translate(shown.substr(0, cut), usedTerm) + std::string(shown.substr(cut, end + 1 - cut)) +
           Translate(shown.substr(end + 1), usedTerm);
}

void LabelTranslator::TranslateAllLabels() const {
    for (SceneObject* root : {&App().scenes.Current().root, &App().scenes.Persistent()})
        for (Label* label : root->GetAllBelow<Label>(true)) label->Retranslate(*this);
}
}  // namespace Engine
