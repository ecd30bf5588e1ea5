/*
 * Translates locale names to English language names, and those back to codes, through one table.
 * Chinese is the exception: its script is derived from the country.
 */
#include "engine/device/SystemLocale.h"

#include <cstdlib>
#include <utility>

namespace Engine {
namespace {
constexpr std::pair<std::string_view, const char*> LANGUAGES[] = {
    {"en", "English"},   {"de", "German"},  {"es", "Spanish"},    {"pt", "Portuguese"}, {"ko", "Korean"},
    {"ja", "Japanese"},  {"zh", "Chinese"}, {"vi", "Vietnamese"}, {"id", "Indonesian"}, {"fr", "French"},
    {"it", "Italian"},   {"nl", "Dutch"},   {"pl", "Polish"},     {"ru", "Russian"},    {"tr", "Turkish"},
    {"uk", "Ukrainian"}, {"sv", "Swedish"}, {"da", "Danish"},     {"fi", "Finnish"},    {"nb", "Norwegian"},
    {"cs", "Czech"},     {"el", "Greek"},   {"hu", "Hungarian"},  {"ro", "Romanian"},   {"ar", "Arabic"},
    {"he", "Hebrew"},    {"hi", "Hindi"},   {"th", "Thai"},
};
}  // namespace

SystemLocale SystemLocale::Of(std::string_view name) {
    name = name.substr(0, name.find_first_of(".@"));
    const std::string_view language = name.substr(0, name.find('_'));
    SystemLocale locale;
    // "pt_BR" has 2 + 3 characters and gives "BR". "en" and "es_419" have other lengths and leave
    // the country empty.
    if (name.size() == language.size() + 3)  // as in "zh_TW"
        locale.country = name.substr(language.size() + 1);
    for (const auto& [code, english] : LANGUAGES) {
        // A code that is not in the table, such as "C", keeps the default, English.
        if (code == language) locale.language = english;
    }
    if (locale.language != "Chinese" || locale.country.empty()) return locale;
    const bool traditional = locale.country == "TW" || locale.country == "HK" || locale.country == "MO";
    locale.language = traditional ? "Chinese (Traditional)" : "Chinese (Simplified)";
    return locale;
}

SystemLocale SystemLocale::OfThisMachine() {
    // In the order of precedence that POSIX defines. An empty variable counts as unset.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* name = std::getenv(variable); name && *name) return Of(name);
    }
    return {};
}

std::string LanguageCode(std::string_view language) {
    for (const auto& [code, english] : LANGUAGES) {
        // Compares only the beginning, so that "Chinese (Traditional)" and "Chinese (Simplified)"
        // both give "zh".
        if (language.starts_with(english)) return std::string(code);
    }
    return "";
}
}  // namespace Engine
