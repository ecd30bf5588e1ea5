#include "packages/widgets/VNButton.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(VNButton)

void VNButton::OnCreate() {
    Button::OnCreate();
    _originalScale = GetTransform().LocalScale();
}

void VNButton::OnEnable() {
    Button::OnEnable();
    GetTransform().SetLocalScale(_originalScale);
}

void VNButton::OnDisable() {
    Button::OnDisable();
    _coolingDown.Cancel();
    _coolDowned = _buttonDowned = false;
    if (scaleEnable) _scaling.Kill();
}

void VNButton::OnPointerDown(Engine::PointerEvent& event) {
    if (!IsInteractable() || _coolDowned) return;
    _buttonDowned = true;
    if (scaleEnable) _scaling = Tween(*this).Scale(scaleToValue.XY(), scaleDuration).RealTime();
    Button::OnPointerDown(event);
    if (cooldownPoint != CooldownPoint::Down) return;
    Click();
    CoolDown().Forget();
}

void VNButton::OnPointerUp(Engine::PointerEvent& event) {
    if (!IsInteractable() || _coolDowned || !_buttonDowned) return;
    _buttonDowned = false;
    Button::OnPointerUp(event);
    const bool fires = cooldownPoint == CooldownPoint::Up;
    if (scaleEnable) {
        // Stop the old animation here: if the click disables the button, OnDisable stops only the new one.
        _scaling.Kill();
        GetTransform().SetLocalScale(scaleToValue);
        _scaling = Tween(*this).Scale(_originalScale.XY(), scaleDuration).RealTime();
        if (fires) _scaling.OnComplete(*this, [this] { Click(); });
    } else if (fires) {
        Click();
        if (cooldownEnable) CoolDown().Forget();
    }
}

void VNButton::OnPointerClick(Engine::PointerEvent& event) {
    if (!IsInteractable() || _coolDowned || cooldownPoint != CooldownPoint::Click) return;
    Button::OnPointerClick(event);
    if (cooldownEnable && Owner().IsActive()) CoolDown().Forget();
}

void VNButton::OnSubmit() {
    if (_coolDowned) return;
    Button::OnSubmit();
    if (cooldownEnable) CoolDown().Forget();
}

Engine::Task<> VNButton::CoolDown() {
    _coolingDown.Cancel();
    _coolingDown = {};
    const auto token = _coolingDown.Token();
    _coolDowned = true;
    for (double elapsed = 0; elapsed < static_cast<double>(cooldownDuration);) {
        elapsed += Engine::App().time.realFrameLength;
        co_await Engine::NextFrame(token);
    }
    _coolDowned = false;
}
}  // namespace VelmorGames::Widgets
