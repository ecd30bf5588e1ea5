// A button with a cooldown, but no function yet.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class VelmorVariableJoystick;

// The fields listed in BOOST_DESCRIBE_CLASS are the ones that the engine can fill by name, and
// OnClick_Dash is listed so that it can be found by name too. The joystick and the two cooldown
// states are left out, so they have to be set in code.
class FeverButtonController : public Engine::Component {
public:
    void Init(VelmorVariableJoystick& joystick);
    void OnClick_Dash();

    void OnStep() override;

private:
    void SetActiveCoolTimeObj(bool active);
    void SetCoolTimeInfo();

    Engine::Ref<Engine::Button> btnFever;
    Engine::Ref<Engine::SceneObject> feverTimeObj;
    // Described, so a stored value may replace this default.
    float dashCoolDownTime = 3;  // seconds
    Engine::Ref<Engine::Text> textCoolDownTime;
    Engine::Ref<Engine::Image> coolDownTimeBar;
    Engine::Ref<VelmorVariableJoystick> _joystick;
    bool _isFlowCoolTime = false;
    StepTimer _flowCoolTime;

    BOOST_DESCRIBE_CLASS(FeverButtonController, (Engine::Component), (OnClick_Dash), (),
                         (btnFever, feverTimeObj, dashCoolDownTime, textCoolDownTime, coolDownTimeBar))
};
}  // namespace Brisel
