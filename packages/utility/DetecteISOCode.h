// The player's language and country as short codes.
#pragma once
#include <string>

namespace VelmorGames::Utility {
class DetecteISOCode {
public:
    static std::string GetSimCountryCode();  // country of the mobile network, "kr"
    static std::string GetCountryCode();     // empty if it is unknown

    // ---- unused in Brisel
    static std::string GetLanguageCode();  // "ko"
};
}  // namespace VelmorGames::Utility
