// The texts of the current language, by "Category/Term". A missing term shows itself.
#pragma once
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Localisation {
public:
    Localisation();
    // By English name, such as "Chinese (Traditional)". An unknown one is an error line and changes nothing.
    void SetLanguage(std::string_view englishName);
    const std::string& Language() const { return _language; }
    std::string Translate(std::string_view categoryAndTerm) const;
    bool Has(std::string_view categoryAndTerm) const;
    std::vector<std::string> Terms() const;
    unsigned Version() const { return _version; }  // grows with every change of language

private:
    void Read(std::string_view table);

    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> _texts;
    std::string _language;
    unsigned _version = 0;
};
}  // namespace Engine
