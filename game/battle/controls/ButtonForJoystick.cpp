/*
 * Hands each touch to the joystick first, if one is set, and then to the button itself, so that
 * one finger can steer and press at once.
 */
#include "game/battle/controls/ButtonForJoystick.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/controls/VelmorVariableJoystick.h"

namespace Brisel {
using Engine::PointerEvent;
ENGINE_COMPONENT(ButtonForJoystick)

void ButtonForJoystick::OnPointerDown(PointerEvent& event) {
    if (_joystick) _joystick->OnPointerDown(event);
    VNButton::OnPointerDown(event);
}

void ButtonForJoystick::OnPointerUp(PointerEvent& event) {
    if (_joystick) _joystick->OnPointerUp(event);
    VNButton::OnPointerUp(event);
    Release(event);  // VNButton ignores it in the cooldown, which begins with the press
}

void ButtonForJoystick::OnDrag(PointerEvent& event) {
    // Drags go to the joystick alone and are not passed on to VNButton.
    if (_joystick) _joystick->OnDrag(event);
}
}  // namespace Brisel
