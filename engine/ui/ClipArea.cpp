/*
 * Narrows the clip rectangle of a draw state to the pixel bounds of its own rectangle, so nested
 * areas can only shrink it.
 */
#include "engine/ui/ClipArea.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(ClipArea)

void ClipArea::Enter(DrawState& state) {
    const Rect own = GetTransform().LocalRect();
    // Under rotation any corner can be outermost, so all four are converted.
    Vector2 corners[] = {own.min, own.max, {own.min.x, own.max.y}, {own.max.x, own.min.y}};
    for (Vector2& corner : corners) corner = state.view.ToPixels(GetTransform().ToWorld(corner));
    const Rect around = RectAround(corners);
    Rect& clip = state.clip;
    clip.min = {std::max(clip.min.x, around.min.x), std::max(clip.min.y, around.min.y)};
    // Without an overlap the clip becomes empty, not inverted.
    clip.max = {std::max(clip.min.x, std::min(clip.max.x, around.max.x)),
                std::max(clip.min.y, std::min(clip.max.y, around.max.y))};
}
}  // namespace Engine
