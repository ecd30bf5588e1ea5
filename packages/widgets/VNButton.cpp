/*
 * A button that shrinks or grows while pressed and ignores input while it cools down.
 * cooldownPoint selects which pointer event triggers the click: press, release or the click event
 * itself. _buttonDowned links a release to its press, and _coolDowned blocks input until CoolDown
 * clears it. Disabling the button resets both.
 */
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
    // OnDisable can stop an animation half-way, so the scale is restored here.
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
    // A release counts only after a press that this button accepted.
    if (!IsInteractable() || _coolDowned || !_buttonDowned) return;
    Release(event);
    if (cooldownPoint != CooldownPoint::Up) return;
    if (scaleEnable) {
        // The click waits until the animation that Release has just started is complete.
        _scaling.OnComplete(*this, [this] { Click(); });
    } else {
        Click();
        if (cooldownEnable) CoolDown().Forget();
    }
}

void VNButton::Release(Engine::PointerEvent& event) {
    if (!std::exchange(_buttonDowned, false)) return;
    Button::OnPointerUp(event);
    if (!scaleEnable) return;
    // Stop the old animation here: if the click disables the button, OnDisable stops only the new one.
    _scaling.Kill();
    GetTransform().SetLocalScale(scaleToValue);
    _scaling = Tween(*this).Scale(_originalScale.XY(), scaleDuration).RealTime();
}

void VNButton::OnPointerClick(Engine::PointerEvent& event) {
    // In the other two modes the press or the release has its own click, so this event is ignored.
    if (!IsInteractable() || _coolDowned || cooldownPoint != CooldownPoint::Click) return;
    Button::OnPointerClick(event);
    if (cooldownEnable) CoolDown().Forget();
}

void VNButton::OnSubmit() {
    if (_coolDowned) return;
    Button::OnSubmit();
    if (cooldownEnable) CoolDown().Forget();
}

Engine::Task<> VNButton::CoolDown() {
    if (!IsOn()) co_return;  // disabled by its click
    // Ends a cool-down that is still running, so that it cannot clear _coolDowned too early for
    // the new one.
    _coolingDown.Cancel();
    _coolingDown = {};
    const auto token = _coolingDown.Token();
    _coolDowned = true;
    for (double elapsed = 0; elapsed < static_cast<double>(cooldownDuration);) {
        // Real time, so the button also recovers while the game is paused. At 0.25 seconds a
        // frame, a duration of 1 takes 4 frames.
        elapsed += Engine::App().time.realFrameLength;
        co_await Engine::NextFrame(token);
    }
    _coolDowned = false;
}
}  // namespace VelmorGames::Widgets
