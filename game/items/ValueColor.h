// Selects the colour of a value. colors: for zero, negative and positive values.
#pragma once
#include <vector>
#include "engine/base/Math.h"

namespace Brisel {
inline Engine::Color ValueColor(const std::vector<Engine::Color>& colors, float value) {
    return colors.at(value == 0 ? 0 : value < 0 ? 1 : 2);
}
}  // namespace Brisel
