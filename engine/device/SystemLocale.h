// The player's language and country, from the name of the system's locale, such as "zh_TW.UTF-8".
#pragma once
#include <string>
#include <string_view>

namespace Engine {
struct SystemLocale {
    std::string language = "English";  // "Chinese" if it is unknown whether traditional or simplified
    std::string country;               // two capital letters, or empty

    static SystemLocale Of(std::string_view name);
    static SystemLocale OfThisMachine();
};

// The ISO 639 code, such as "ko" for "Korean"; empty for an unknown language.
std::string LanguageCode(std::string_view language);
}  // namespace Engine
