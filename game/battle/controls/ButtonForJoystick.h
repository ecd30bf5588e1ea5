// A button on top of the joystick: touches on it also control the joystick. It grows while pressed and has a
// cooldown after each click.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/controls/Button.h"

namespace Brisel {
class VelmorVariableJoystick;

BOOST_DEFINE_ENUM_CLASS(CooldownPoint, Click, Down, Up)

class ButtonForJoystick : public Engine::Button {
public:
    void SetJoystick(VelmorVariableJoystick& joystick) { _joystick = &joystick; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;
    void OnDrag(Engine::PointerEvent& event) override;
    void OnSubmit() override;

private:
    void StartCooldown();
    bool IsCooling() const { return Engine::RealSeconds() < _coolUntil; }
    void RestoreScale(bool isFiring);

    bool scaleEnable = true;
    Engine::Vector3 scaleToValue{1.2f, 1.2f, 1};  // while pressed
    float scaleDuration = 0.1f;                   // seconds
    bool cooldownEnable = true;
    float cooldownDuration = 0.5f;                       // seconds of real time
    CooldownPoint cooldownPoint = CooldownPoint::Click;  // when it triggers the click
    double _coolUntil = -1;
    bool _buttonDowned = false;
    Engine::Vector3 _originalScale;
    Engine::Tweening _scaling;
    Engine::Ref<VelmorVariableJoystick> _joystick;

    BOOST_DESCRIBE_CLASS(ButtonForJoystick, (Engine::Button), (), (),
                         (scaleEnable, scaleToValue, scaleDuration, cooldownEnable, cooldownDuration,
                          cooldownPoint))
};
}  // namespace Brisel
