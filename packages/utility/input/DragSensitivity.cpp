/*
 * Turns the density of the screen into a drag threshold in pixels, once, when the component is
 * created.
 */
#include "packages/utility/input/DragSensitivity.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/input/PointerInput.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(DragSensitivity)

void DragSensitivity::OnCreate() {
    auto& input = Owner().Need<Engine::PointerInput>();
    constexpr float CENTIMETRES = 0.5f, PER_INCH = 2.54f;
    const float dpi = Engine::App().device.Dpi();
    // At 160 dpi this is 160 * 0.5 / 2.54 = 31.5, cut to 31 pixels.
    if (dpi > 0) input.SetDragThreshold(std::trunc(dpi * CENTIMETRES / PER_INCH));
}
}  // namespace VelmorGames::Utility
