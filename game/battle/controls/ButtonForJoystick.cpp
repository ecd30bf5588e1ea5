#include "game/battle/controls/ButtonForJoystick.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/controls/VelmorVariableJoystick.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(ButtonForJoystick)

void ButtonForJoystick::OnCreate() {
    Button::OnCreate();
    _originalScale = GetTransform().LocalScale();
}

void ButtonForJoystick::OnEnable() {
    Button::OnEnable();
    GetTransform().SetLocalScale(_originalScale);
}

void ButtonForJoystick::OnDisable() {
    Button::OnDisable();
    _coolUntil = -1;
    _buttonDowned = false;
    _scaling.Kill();
}

// Real time, so that it also runs out while the game is paused.
void ButtonForJoystick::StartCooldown() {
    if (IsOn()) _coolUntil = RealSeconds() + static_cast<double>(cooldownDuration);
}

void ButtonForJoystick::OnPointerDown(PointerEvent& event) {
    if (_joystick) _joystick->OnPointerDown(event);
    if (!IsInteractable() || IsCooling()) return;
    _buttonDowned = true;
    if (scaleEnable) _scaling = Tween(*this).Scale(scaleToValue.XY(), scaleDuration);
    Button::OnPointerDown(event);
    if (cooldownPoint != CooldownPoint::Down) return;
    Fire();
    StartCooldown();
}

void ButtonForJoystick::OnPointerClick(PointerEvent&) {
    if (!IsInteractable() || IsCooling() || cooldownPoint != CooldownPoint::Click) return;
    Fire();
    if (cooldownEnable) StartCooldown();
}

void ButtonForJoystick::OnPointerUp(PointerEvent& event) {
    if (_joystick) _joystick->OnPointerUp(event);
    if (!IsInteractable() || IsCooling() || !_buttonDowned) return;
    _buttonDowned = false;
    Button::OnPointerUp(event);
    if (scaleEnable) return SpringBack();
    if (cooldownPoint != CooldownPoint::Up) return;
    Fire();
    if (cooldownEnable) StartCooldown();
}

void ButtonForJoystick::SpringBack() {
    GetTransform().SetLocalScale(scaleToValue);
    _scaling = Tween(*this).Scale(_originalScale.XY(), scaleDuration).OnComplete(*this, [this] {
        if (cooldownPoint == CooldownPoint::Up) Fire();
    });
}

void ButtonForJoystick::OnDrag(PointerEvent& event) {
    if (_joystick) _joystick->OnDrag(event);
}

void ButtonForJoystick::OnSubmit() {
    if (IsCooling()) return;
    Button::OnSubmit();
    if (cooldownEnable) StartCooldown();
}
}  // namespace Brisel
