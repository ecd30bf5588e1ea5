// The texts of the current language, by "Category/Term". A missing term shows itself. A text may hold "{name}",
// which a source of parameters fills in; "{0}" and the like are left to Format.
#pragma once
#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {
class Localisation {
public:
    Localisation();
    ~Localisation();
    // By English name, such as "Chinese (Traditional)". An unknown one is an error line and changes nothing.
    void SetLanguage(std::string_view englishName);
    const std::string& Language() const { return _language; }
    // For code that writes it into a label itself: the term is remembered, so that Retelling can change what is
    // written.
    std::string Translate(std::string_view categoryAndTerm) const;
    const std::set<std::string, std::less<>>& Told() const { return _told; }
    const std::string* LastTold() const { return _lastTold; }    // none: null
    std::string TextOf(std::string_view categoryAndTerm) const;  // the same, not remembered
    bool Has(std::string_view categoryAndTerm) const;
    std::vector<std::string> Terms() const;
    using Parameters = std::function<std::string(const std::string& name)>;
    void SetParameters(Parameters source) { _parameters = std::move(source); }
    void Relocalise() { ++_version; }              // all texts on the screen are looked up again
    unsigned Version() const { return _version; }  // grows with every change of language

private:
    void Read(std::string_view table);
    std::string WithParameters(const std::string& text) const;

    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    std::unordered_map<std::string, std::string, Hash, std::equal_to<>> _texts;
    mutable std::set<std::string, std::less<>> _told;
    mutable const std::string* _lastTold = nullptr;
    Parameters _parameters;
    std::string _language;
    unsigned _version = 0;
};
}  // namespace Engine
