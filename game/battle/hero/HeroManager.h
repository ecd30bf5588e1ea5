// Drives the hero, one physics step after the other: by the stick, or by himself towards the nearest monster
// or drop item in idle play. It keeps him on the field, lets the camera follow, and counts his fever, his
// mending and the harm of leaving the safe area.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"

namespace Brisel {
class BaseDropItem;
class HeroController;
class InGameManager;
class VelmorVariableJoystick;

class HeroManager : public Engine::Component {
public:
    void Init(HeroController& hero);  // once for each battle scene
    void Play();
    void Stop();
    void ClearStage();
    void RestartSetting();  // a new run; Play follows
    void RestartHpRate(float hpRate);
    void SetActiveCamera(bool active);
    void SetActiveStepLoop(bool isActive) { _isActiveStepLoop = isActive; }
    bool IsActiveStepLoop() const { return _isActiveStepLoop; }

    void OnStep() override;

    Engine::Ref<Engine::SceneObject> heroParent;
    Engine::Ref<Engine::SceneObject> heroMoveTransform;  // the hero's own object; monsters aim at it
    Engine::Ref<HeroController> heroController;

private:
    void CountFever();
    void Dash();
    bool IsIdlePlay() const;
    bool IsAutoDriven() const;  // in idle play, unless the player holds the stick
    void Walk();
    Engine::Vector2 ReadDirection(bool isAutoDriven);
    void MoveHero(Engine::Vector2 way);
    void Face(float side);  // nothing at 0
    void UpdateStatus();
    void UpdateCheckAutoTarget();
    bool SetAutoHeroTargetDropItemPos();
    void UpdateHpGeneration();
    void CheckDamageArea(Engine::Vector3 heroPos);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::Camera> ingameCamera;
    Engine::Ref<Engine::SceneObject> autoModeHeroTargetTransform;
    float damageAreaRadius = 12;  // around the middle of the world
    Engine::Ref<VelmorVariableJoystick> _joystick;
    float _joystickHorizontal = 0, _joystickVertical = 0;
    bool _isActiveStepLoop = false;
    float _inGameCameraZ = 0;
    int _areaDamageValue = 0;
    bool _isAreaDamage = false;
    StepTimer _flowTimeForAreaDamage;
    Engine::Ref<BaseDropItem> _autoModeTargetDropItem;
    StepTimer _flowFindAutoTargetTime;
    float _findAutoTargetTime = 0.3f;  // seconds
    bool _isAutoMoveStop = true;

    BOOST_DESCRIBE_CLASS(HeroManager, (Engine::Component), (heroParent), (),
                         (ingameCamera, autoModeHeroTargetTransform, damageAreaRadius))
};
}  // namespace Brisel
