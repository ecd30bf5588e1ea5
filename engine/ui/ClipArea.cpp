#include "engine/ui/ClipArea.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(ClipArea)

void ClipArea::Enter(DrawState& state) {
    const Rect own = GetTransform().LocalRect();
    Rect around{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
    for (const Vector2 corner :
         {own.min, own.max, Vector2{own.min.x, own.max.y}, Vector2{own.max.x, own.min.y}}) {
        const Vector2 pixel = state.view.ToPixels(GetTransform().ToWorld(corner));
        around.min = {std::min(around.min.x, pixel.x), std::min(around.min.y, pixel.y)};
        around.max = {std::max(around.max.x, pixel.x), std::max(around.max.y, pixel.y)};
    }
    Rect& clip = state.clip;
    clip.min = {std::max(clip.min.x, around.min.x), std::max(clip.min.y, around.min.y)};
    clip.max = {std::max(clip.min.x, std::min(clip.max.x, around.max.x)),
                std::max(clip.min.y, std::min(clip.max.y, around.max.y))};
}
}  // namespace Engine
