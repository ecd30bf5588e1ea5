// Changes the language of what is already written. A label that is bound to a term follows by itself; one that code
// has filled holds a finished text, such as "Floor 7" or "Fine brass horn". It is taken apart into the texts that
// code has asked for (Localisation::Told), and put together from the same ones in the new language, so that it
// reads as if the game had spoken that language all along. What the player has written himself is shown without
// tags (rich is off), and stays.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Localisation;

class Retelling {
public:
    explicit Retelling(const Localisation& texts);  // before the language changes

    // After it has changed. Of several terms that read the same before, `told` is the one that was meant.
    std::string Tell(std::string_view shown, const std::string* told = nullptr) const;
    void TellAllLabels() const;  // of all scenes, the inactive ones too

private:
    // "Floor {0}": the pieces around its places, one more than there are numbers in braces.
    struct Form {
        std::string term;
        std::vector<std::string> pieces;
        std::vector<std::size_t> places;
        std::size_t length = 0, letters = 0;  // of its pieces

        Form(std::string itsTerm, std::string_view text);
        std::string Filled(const std::vector<std::string>& values) const;
    };
    using Values = std::vector<std::string>;
    std::optional<std::string> TellWords(std::string_view words) const;  // none if they are not ours
    std::optional<std::string> TellPart(std::string_view words) const;
    std::optional<std::string> TellWhole(std::string_view words, const std::string* told = nullptr) const;
    std::optional<std::string> TellJoined(std::string_view words) const;
    const std::string& Meant(const Form& form, const std::string* told) const;
    bool Match(const Form& form, std::size_t piece, std::string_view rest, Values& values) const;
    std::optional<std::string> TellSigns(std::string_view words) const;

    const Localisation& _texts;
    std::vector<Form> _forms;  // those with the most letters first
    std::string _signs;        // between thousands and before decimals, as it was
    mutable std::unordered_map<std::string, std::optional<std::string>> _parts;  // told so far
};
}  // namespace Engine
