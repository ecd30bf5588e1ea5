/*
 * Holds the texts of one language and replaces them all when the language changes. SetLanguage
 * finds the file, Read fills the map, then the number separators and the version follow. Translate
 * looks a term up and passes its text through WithParameters if a source of parameters is set.
 * Labels compare the version with the one they stored, so a change of texts must increase it.
 */
#include "engine/text/Localisation.h"
#include <array>
#include "engine/base/NumberSeparators.h"
#include "engine/base/Text.h"
#include "engine/core/Application.h"

namespace Engine {
// A language added here also belongs in COMMA_BEFORE_DECIMALS if it writes 1.234,5.
static constexpr std::array<std::pair<std::string_view, const char*>, 10> FILES{
    {{"English", "Texts/en.tsv"},
     {"German", "Texts/de.tsv"},
     {"Spanish", "Texts/es.tsv"},
     {"Portuguese", "Texts/pt.tsv"},
     {"Korean", "Texts/ko.tsv"},
     {"Japanese", "Texts/ja.tsv"},
     {"Chinese (Traditional)", "Texts/zh-Hant.tsv"},
     {"Chinese (Simplified)", "Texts/zh-Hans.tsv"},
     {"Vietnamese", "Texts/vi.tsv"},
     {"Indonesian", "Texts/id.tsv"}}};

// All other languages of the game use the English separators: 1,234.5.
static NumberSeparators SeparatorsOf(std::string_view language) {
    constexpr std::string_view COMMA_BEFORE_DECIMALS[] = {"German", "Portuguese", "Vietnamese", "Indonesian"};
    const bool usesComma =
        std::ranges::find(COMMA_BEFORE_DECIMALS, language) != std::end(COMMA_BEFORE_DECIMALS);
    return usesComma ? NumberSeparators{'.', ','} : NumberSeparators{};
}

// This makes the version 1; in Label, 0 stands for "not yet translated".
Localisation::Localisation() { SetLanguage("English"); }
// The separators are kept outside this object and would otherwise outlast it.
Localisation::~Localisation() { SetNumberSeparators({}); }

void Localisation::SetLanguage(std::string_view englishName) {
    const auto* const found =
        std::find_if(FILES.begin(), FILES.end(), [&](auto& f) { return f.first == englishName; });
    if (found == FILES.end()) {
        App().WriteLog(LogChannel::Error, "no language '" + std::string(englishName) + "'");
        return;
    }
    const auto table = App().resources.ReadFile(found->second);
    if (!table) App().WriteLog(LogChannel::Error, std::string("no texts in ") + found->second);
    // Without a file the map becomes empty and Translate returns the terms themselves, but the
    // language still changes.
    Read(table.value_or(""));
    _language = englishName;
    SetNumberSeparators(SeparatorsOf(_language));
    ++_version;
}

static std::string Unescaped(std::string_view cell) {
    std::string text;
    for (std::size_t i = 0; i < cell.size(); ++i) {
        const bool isEscape = cell[i] == '\\' && i + 1 < cell.size();
        if (isEscape) ++i;
        // A backslash and "n" become a line break. Before another character the backslash is
        // dropped; at the end of the cell it stays.
        text += isEscape && cell[i] == 'n' ? '\n' : cell[i];
    }
    return text;
}

// One text per line: "Category/Term", a tab, the text. Lines that begin with "#" are comments.
void Localisation::Read(std::string_view table) {
    _texts.clear();
    for (std::string_view line : Split(table, '\n')) {
        if (line.ends_with('\r')) line.remove_suffix(1);
        const std::size_t tab = line.find('\t');
        if (tab == std::string_view::npos || line.starts_with('#')) continue;
        // Only the first tab separates; later ones belong to the text. If a term occurs twice, the
        // last line counts.
        _texts.insert_or_assign(std::string(line.substr(0, tab)), Unescaped(line.substr(tab + 1)));
    }
}

bool Localisation::Has(std::string_view categoryAndTerm) const { return _texts.contains(categoryAndTerm); }

std::vector<std::string> Localisation::Terms() const {
    std::vector<std::string> terms;
    for (const auto& [term, text] : _texts) terms.push_back(term);
    std::sort(terms.begin(), terms.end());
    return terms;
}

std::string Localisation::Translate(std::string_view categoryAndTerm) const {
    const auto found = _texts.find(categoryAndTerm);
    if (found == _texts.end()) return std::string(categoryAndTerm);
    return _parameters ? WithParameters(found->second) : found->second;
}

std::string Localisation::WithParameters(const std::string& text) const {
    std::string filled;
    std::size_t at = 0;
    for (std::size_t open; (open = text.find('{', at)) != text.npos;) {
        const std::size_t close = text.find('}', open);
        if (close == text.npos) break;
        filled.append(text, at, open - at);
        const std::string name = text.substr(open + 1, close - open - 1);
        // For "{player}" the source is asked; "{0}" is copied with its braces, so that Format can
        // fill it later.
        const bool isName = !name.empty() && std::isalpha(static_cast<unsigned char>(name.front()));
        filled += isName ? _parameters(name) : text.substr(open, close - open + 1);
        // The search goes on behind the brace in the original text, so braces in an inserted value
        // are not replaced.
        at = close + 1;
    }
    return filled.append(text, at);
}
}  // namespace Engine
