// The texts of the current language, by "Category/Term". A missing term returns its own name. "{name}" in a
// text is replaced by a parameter (SetParameters); "{0}" and the like are placeholders for Format.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Localisation {
public:
    Localisation();
    ~Localisation();
    // By English name, such as "Chinese (Traditional)". An unknown name logs an error and changes nothing.
    void SetLanguage(std::string_view englishName);
    const std::string& Language() const { return _language; }
    std::string Translate(std::string_view categoryAndTerm) const;
    bool Has(std::string_view categoryAndTerm) const;
    std::vector<std::string> Terms() const;
    unsigned Version() const { return _version; }  // increases with every change of language

    // ---- unused in Brisel
    using Parameters = std::function<std::string(const std::string& name)>;
    void SetParameters(Parameters source) { _parameters = std::move(source); }
    void Relocalise() { ++_version; }  // translates all labels with a term again

private:
    void Read(std::string_view table);
    std::string WithParameters(const std::string& text) const;

    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> _texts;
    Parameters _parameters;
    std::string _language;
    unsigned _version = 0;
};
}  // namespace Engine
