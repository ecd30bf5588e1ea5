// The program's version. Keep it equal to the one that the player sees, in Settings/EasyBuildSettings.json.
#pragma once

namespace Brisel {
constexpr const char* VERSION = "1.0.0";
}
