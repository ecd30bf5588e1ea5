// The colour of a stat's worth, out of three: for nothing, for less, for more.
#pragma once
#include <vector>
#include "engine/base/Math.h"

namespace Brisel {
inline Engine::Color ValueColor(const std::vector<Engine::Color>& colors, float value) {
    return colors.at(value == 0 ? 0 : value < 0 ? 1 : 2);
}
}  // namespace Brisel
