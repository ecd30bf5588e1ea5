/*
 * Sets the anchors of its rectangle to the safe area as fractions of the screen. Apply runs at the
 * start, and OnFrame runs it again when the orientation differs from the one stored by the last
 * Apply. While the screen has no size, nothing is changed or stored.
 */
#include "packages/utility/screen/CanvasSafeArea.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(CanvasSafeArea)
using Engine::Vector2;

CanvasSafeArea::ScreenOrientation CanvasSafeArea::Orientation() {
    const Vector2 screen = Engine::App().device.ScreenSize();
    if (screen.x <= 0 || screen.y <= 0) return ScreenOrientation::Unknown;  // minimised
    // A square screen counts as portrait.
    return screen.x > screen.y ? ScreenOrientation::Landscape : ScreenOrientation::Portrait;
}

void CanvasSafeArea::OnStart() { Apply(); }

void CanvasSafeArea::OnFrame() {
    const ScreenOrientation now = Orientation();
    if (now != ScreenOrientation::Unknown && now != _screenOrientation) Apply();
}

void CanvasSafeArea::Apply() {
    const ScreenOrientation now = Orientation();
    // Also keeps the divisions below from dividing by zero. If this happens at the start, the
    // stored orientation stays Unknown, and OnFrame applies the area once there is a size.
    if (now == ScreenOrientation::Unknown) return;
    _screenOrientation = now;
    const Vector2 screen = Engine::App().device.ScreenSize();
    const Engine::Rect area = Engine::App().device.SafeArea();
    // On a screen 2000 high with a safe area from 100 to 1900, the anchors run from 0.05 to 0.95.
    GetTransform().SetAnchors({area.min.x / screen.x, area.min.y / screen.y},
                              {area.max.x / screen.x, area.max.y / screen.y});
}
}  // namespace VelmorGames::Utility
