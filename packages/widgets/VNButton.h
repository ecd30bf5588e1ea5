// The button of the game's screens. It changes its size while pressed, and ignores clicks for a moment after
// each click, to prevent double purchases. Both use real time, because popups pause the game.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/ui/controls/Button.h"

namespace VelmorGames::Widgets {
class VNButton : public Engine::Button {
public:
    enum class CooldownPoint { Click, Down, Up };  // when the click event fires
    BOOST_DESCRIBE_NESTED_ENUM(CooldownPoint, Click, Down, Up)

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void Release(Engine::PointerEvent& event);  // restores the size; ignored unless the button is pressed

private:
    Engine::Task<> CoolDown();

    bool scaleEnable = true;
    Engine::Vector3 scaleToValue{1.2f, 1.2f, 1};  // while pressed
    float scaleDuration = 0.1f;                   // seconds
    bool cooldownEnable = true;                   // ignored by CooldownPoint::Down, which always has one
    float cooldownDuration = 0.5f;                // seconds
    CooldownPoint cooldownPoint = CooldownPoint::Click;
    bool _coolDowned = false;    // ignores clicks until the cooldown ends
    bool _buttonDowned = false;  // pressed and not yet released
    Engine::Vector3 _originalScale{1, 1, 1};
    Engine::Tweening _scaling;
    Engine::CancellationSource _coolingDown;

    BOOST_DESCRIBE_CLASS(VNButton, (Engine::Button), (), (),
                         (scaleEnable, scaleToValue, scaleDuration, cooldownEnable, cooldownDuration,
                          cooldownPoint))
};
}  // namespace VelmorGames::Widgets
