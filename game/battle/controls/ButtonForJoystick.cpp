#include "game/battle/controls/ButtonForJoystick.h"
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
    Click();
    StartCooldown();
}

void ButtonForJoystick::OnPointerClick(PointerEvent&) {
    if (!IsInteractable() || IsCooling() || cooldownPoint != CooldownPoint::Click) return;
    Click();
    if (cooldownEnable) StartCooldown();
}

void ButtonForJoystick::OnPointerUp(PointerEvent& event) {
    if (_joystick) _joystick->OnPointerUp(event);
    if (!std::exchange(_buttonDowned, false)) return;
    Button::OnPointerUp(event);
    const bool isFiring = cooldownPoint == CooldownPoint::Up && IsInteractable() && !IsCooling();
    if (scaleEnable) return RestoreScale(isFiring);
    if (!isFiring) return;
    Click();
    if (cooldownEnable) StartCooldown();
}

// Restores the scale in every case: a button that clicks on press is in its cooldown by now.
void ButtonForJoystick::RestoreScale(bool isFiring) {
    GetTransform().SetLocalScale(scaleToValue);
    _scaling = Tween(*this).Scale(_originalScale.XY(), scaleDuration).OnComplete(*this, [this, isFiring] {
        if (isFiring) Click();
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
