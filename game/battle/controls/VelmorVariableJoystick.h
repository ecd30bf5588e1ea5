// The joystick of the battle. It appears under the finger. In idle play it controls the hero while it is
// held, and returns control one second after its release. A double tap starts a dash or, if it is ready, the
// fever.
#pragma once
#include "game/battle/controls/VelmorJoystickBase.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class DashButtonController;
class InGameManager;

class VelmorVariableJoystick : public VelmorJoystickBase {
public:
    void InitGame(InGameManager& gameManager);
    void SetMode(JoystickType type);
    // isFromPointUp: in idle play, the joystick stays visible until the hero plays by itself again.
    void SetShow(bool isShow, bool isFromPointUp = false);
    void SetActive(bool active) override;
    void SetShowMeshRenderer(bool isShow);

    void OnCreate() override;
    void OnEnable() override { _isJustEnabled = true; }
    void OnStep() override;
    void OnPointerClick(Engine::PointerEvent& event) override;
    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;

    Engine::Ref<DashButtonController> dashButtonController;
    Engine::Ref<Engine::SceneObject> backgroundFeverObj, handleFeverObj;
    std::vector<float> dashHeights;  // of its button on a floor, and in camp above the menu
    bool isPress = false;            // held by the player
    Engine::Ref<InGameManager> inGameManager;

    // ---- unused in Brisel
    void SetMoveThreshold(float value) { moveThreshold = std::abs(value); }

protected:
    void HandleInput(float magnitude, Vector2 normalised, Vector2 radius) override;

private:
    void CheckPointUpForIdleMode();
    void CheckPointDownForManualMode();

    float moveThreshold = 1;  // beyond this, in radii, a Dynamic ring follows the finger
    JoystickType joystickType = JoystickType::Floating;
    bool _isJustEnabled = false;
    bool _isHandingOver = false;  // released in idle play, before control returns
    StepTimer _sinceRelease;

    BOOST_DESCRIBE_CLASS(VelmorVariableJoystick, (VelmorJoystickBase),
                         (dashButtonController, backgroundFeverObj, handleFeverObj, dashHeights), (),
                         (moveThreshold, joystickType))
};
}  // namespace Brisel
