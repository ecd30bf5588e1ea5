// The player's language and country, from the name that the system gives to his settings, such as
// "zh_TW.UTF-8".
#pragma once
#include <string>
#include <string_view>

namespace Engine {
struct SystemLocale {
    std::string language = "English";  // "Chinese" alone if it is not known which
    std::string country;               // two capital letters, or empty

    static SystemLocale Of(std::string_view name);
    static SystemLocale OfThisMachine();
};

// "ko" for "Korean"; empty for a language that is not known here.
std::string LanguageCode(std::string_view language);

bool IsOpenableAddress(std::string_view address);  // https, pages of the store, and of this machine
}  // namespace Engine
