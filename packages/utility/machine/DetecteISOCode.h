// The player's language and country as short codes.
#pragma once
#include <string>

namespace VelmorGames::Utility {
class DetecteISOCode {
public:
    static std::string GetLanguageCode();    // "ko"
    static std::string GetSimCountryCode();  // of the network, "kr"
    static std::string GetCountryCode();     // empty when the device knows none
};
}  // namespace VelmorGames::Utility
