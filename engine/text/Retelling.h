// Changes the language of what is already written. Labels that are bound to a term follow by themselves; those that
// code has filled hold a finished text, such as "Floor 7" or "Rare Brass Horn". It is taken apart into the texts
// of the old language that it was made of, and put together from the same ones in the new language. What the
// player himself has written is shown without tags (rich is off), and stays.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Localisation;

class Retelling {
public:
    // Before the language changes.
    explicit Retelling(const Localisation& texts);

    // After it has changed.
    std::string Tell(std::string_view shown) const;
    void TellAllLabels() const;  // of all scenes

private:
    struct Known {
        std::string term, text;
        std::vector<std::string> pieces;  // around its places; one piece: it has none
        std::vector<int> places;          // the numbers in their braces
    };
    std::string TellWords(std::string_view words) const;
    std::string Fill(const Known& known, const std::vector<std::string_view>& values) const;
    static Known TakeApart(const std::string& term, const std::string& text);
    static bool Match(const Known& known, std::string_view words, std::vector<std::string_view>& values);

    const Localisation& _texts;
    std::vector<Known> _known;  // those with the most letters of their own first
    std::string _signs;         // how numbers were written
};
}  // namespace Engine
