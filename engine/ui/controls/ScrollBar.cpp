/*
 * Draws an image as the thumb of the ScrollView above it, and nothing if there is hardly anything
 * to scroll.
 */
#include "engine/ui/controls/ScrollBar.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/ScrollView.h"

namespace Engine {
ENGINE_COMPONENT(ScrollBar)

void ScrollBar::Draw(Painter& painter) {
    constexpr float TOLERANCE = 0.5f;  // canvas pixels; tolerance for rounded sizes
    const auto* view = Owner().GetAbove<ScrollView>();
    if (view && view->LongestOffset() > TOLERANCE) Image::Draw(painter);
}

Rect ScrollBar::Area() const {
    // Relies on the check in Draw() that a view exists.
    const ScrollView& view = *Owner().GetAbove<ScrollView>();
    const float whole = view.ViewLength() + view.LongestOffset();
    const Rect track = GetTransform().LocalRect();
    const auto placeOf = [&](float offset) {
        // View 100, longest offset 300 and offset 100 place the thumb from 25% to 50% below the
        // top. Clamping shortens it when scrolled past an end.
        return Lerp(track.max.y, track.min.y, Clamp01(offset / whole));
    };
    return {{track.min.x, placeOf(view.Offset() + view.ViewLength())}, {track.max.x, placeOf(view.Offset())}};
}
}  // namespace Engine
