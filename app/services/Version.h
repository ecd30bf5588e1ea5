// The version of the program. Settings/EasyBuildSettings.json tells the player the same.
#pragma once

namespace Brisel {
constexpr const char* VERSION = "1.0.0";
}
