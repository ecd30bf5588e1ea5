// Translates the texts of visible labels when the language changes. Labels that are bound to a term do this
// themselves. Other labels contain a finished text that code has composed, such as "Floor 7" or "Fine brass
// horn". Such a text is parsed into the terms that code has requested before (Localisation::RecordedTerms),
// then composed again in the new language. Texts typed by the player are not translated: their labels have
// rich="false".
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Localisation;

class LabelTranslator {
public:
    explicit LabelTranslator(const Localisation& texts);  // call before the language changes

    // Translates a text; call after the change. `usedTerm` selects one of several terms with the same text.
    std::string Translate(std::string_view shown, const std::string* usedTerm = nullptr) const;
    void TranslateAllLabels() const;  // translates all labels, including inactive ones

private:
    // A text with placeholders, such as "Floor {0}", split into the pieces around them.
    struct Pattern {
        std::string term;
        std::vector<std::string> pieces;
        std::vector<std::size_t> places;
        std::size_t length = 0, letters = 0;  // of all pieces together

        Pattern(std::string termName, std::string_view text);
        std::string Filled(const std::vector<std::string>& values) const;
    };
    using Values = std::vector<std::string>;
    // These return nullopt if the words are not a text of the game.
    std::optional<std::string> TranslateWords(std::string_view words) const;
    std::optional<std::string> TranslatePart(std::string_view words) const;
    std::optional<std::string> TranslateWhole(std::string_view words,
                                              const std::string* usedTerm = nullptr) const;
    std::optional<std::string> TranslateJoined(std::string_view words) const;
    std::optional<std::string> TranslateNumbers(std::string_view words) const;
    const std::string& TermOf(const Pattern& pattern, const std::string* usedTerm) const;
    bool Match(const Pattern& pattern, std::size_t piece, std::string_view rest, Values& values) const;

    const Localisation& _texts;
    std::vector<Pattern> _patterns;  // those with the most letters first
    std::string _separators;         // the former language's separators of thousands and decimals
    mutable std::unordered_map<std::string, std::optional<std::string>> _parts;  // cache of TranslateWords
};
}  // namespace Engine
