#include "engine/ui/CanvasScaler.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(CanvasScaler)

float CanvasScaler::ScaleFor(Vector2 screen) const {
    if (referenceSize.x <= 0 || referenceSize.y <= 0) return 1;
    const float byWidth = screen.x / referenceSize.x, byHeight = screen.y / referenceSize.y;
    switch (matchMode) {
        case ScreenMatchMode::Expand:
            return std::min(byWidth, byHeight);
        case ScreenMatchMode::Shrink:
            return std::max(byWidth, byHeight);
        // Interpolate logarithmically: half-way between half and double size is the original size.
        default:
            return std::exp2(Lerp(std::log2(byWidth), std::log2(byHeight), match));
    }
}
}  // namespace Engine
