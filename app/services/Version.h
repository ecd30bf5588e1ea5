// The program's version. Settings/EasyBuildSettings.json contains the one that the player sees.
#pragma once

namespace Brisel {
constexpr const char* VERSION = "1.0.0";
}
