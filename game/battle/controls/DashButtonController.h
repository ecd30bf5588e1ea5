// The button on the joystick. It starts a dash and then cools down; when the fever gauge is full, it starts
// the fever instead.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/AnimatedObject.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class ButtonForJoystick;
class HeroController;
class VelmorVariableJoystick;

class DashButtonController : public AnimatedObject {
public:
    // FeverOn means that the fever can be started. FeverOff means that it has been started and the
    // button is hidden, not that the fever is over; VelmorVariableJoystick relies on this to keep
    // the button hidden.
    enum class eAniStatus { DashOn, DashOff, FeverOn, FeverOff };
    // None turns off both buttons, as during a fever.
    enum class eButtonType { None, Dash, Fever };

    void Init(VelmorVariableJoystick& joystick);
    void CheckDoubleClick();
    void OnClick_Dash();
    void OnClick_Fever();
    // May be called without a click; isFromRevive is only passed on to the hero.
    void StartFever(bool isFromRevive = false);
    void SetReadyFever();
    bool IsReadyFever() const { return _isReadyFever; }
    void SetEndFeverTime();
    void EndHeroDash();
    // Affects the renderers only: the buttons still react and the status stays.
    void SetActive(bool active) { SetShowSkeletonMeshRenderer(active); }
    void SetShowSkeletonMeshRenderer(bool isShow);
    void SetShowButtonType(eButtonType buttonType);
    void SetStatus(eAniStatus status);
    eAniStatus GetStatus() const { return _status; }

    void OnStep() override;

private:
    HeroController& Hero() const;
    void ShowReadyToDash();
    void SetActiveDashCoolTimeObj(bool isActive);
    void SetCoolTimeInfo();
    void SetFeverJoystickImage(bool isFever);
    void SetActiveEffectFever(bool active);

    Engine::Ref<ButtonForJoystick> btnDash, btnFever;
    Engine::Ref<Engine::SceneObject> dashCoolDownObj;
    float dashCoolDownTime = 3;  // seconds
    Engine::Ref<Engine::Image> dashCoolDownTimeBar;
    Engine::Ref<Engine::Text> textDashCoolDownTime;
    Engine::Ref<VelmorVariableJoystick> _joystick;
    // True from the start of a dash until the cooldown ends or a fever cancels it.
    bool _isFlowCoolTime = false;
    StepTimer _flowCoolTime;
    eAniStatus _status = eAniStatus::DashOn;
    bool _isReadyFever = false;
    // Null while no effect is shown.
    Engine::Ref<Engine::SceneObject> _effectFeverTransform;

    // Boost.Describe knows only the members named here; the battle state, such as _status and the
    // timer, is left out.
    BOOST_DESCRIBE_CLASS(DashButtonController, (AnimatedObject), (OnClick_Dash, OnClick_Fever), (),
                         (btnDash, btnFever, dashCoolDownObj, dashCoolDownTime, dashCoolDownTimeBar,
                          textDashCoolDownTime))
};
}  // namespace Brisel
