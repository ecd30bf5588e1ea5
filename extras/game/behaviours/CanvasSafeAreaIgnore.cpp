/*
 * Recognises the kind of rectangle by its anchors, then enlarges it by the safe area's inset.
 * Sizes are set, not added to, so a repeated call with the same inset changes nothing.
 */
#include "extras/game/behaviours/CanvasSafeAreaIgnore.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"

namespace Brisel::Behaviours {
using Engine::Vector2;
ENGINE_COMPONENT(CanvasSafeAreaIgnore)

bool CanvasSafeAreaIgnore::IsStretchObject() {
    const auto isAt = [](Vector2 a, Vector2 b) { return (a - b).LengthSquared() < 1e-10f; };
    const Engine::Transform& rect = GetTransform();
    const bool isLow = isAt(rect.AnchorMin(), {0, 0});
    const bool isFull = isLow && isAt(rect.AnchorMax(), {1, 1});
    const bool isStrip = isLow && isAt(rect.AnchorMax(), {1, 0}) && isAt(rect.Pivot(), {0.5f, 0});
    if (isFull || isStrip) _stretchType = isFull ? StretchType::Full : StretchType::Horizontal;
    return isFull || isStrip;
}

void CanvasSafeAreaIgnore::SetSafeAreaIgnore() {
    if (!IsStretchObject()) return;
    const auto* canvas = Engine::Canvas::OutermostAbove(Owner());
    if (!canvas) return;
    // Device pixels become canvas units: 80 pixels at a scale of 2 are 40 units.
    const Vector2 inset = Engine::App().device.SafeArea().min / canvas->ScaleFactor();  // left and below
    Engine::Transform& rect = GetTransform();
    // The left inset is applied to both sides, hence the factor 2. The strip keeps its height.
    if (_stretchType == StretchType::Horizontal) return rect.SetSizeDelta({2 * inset.x, rect.SizeDelta().y});
    rect.SetSizeDelta({2 * inset.x, inset.y});
    // With a centred pivot, an inset of 40 adds 20 above and below; moving down by 20 keeps the
    // top in place and puts the bottom 40 lower.
    rect.SetAnchoredPosition({0, -inset.y / 2});
}
}  // namespace Brisel::Behaviours
