// Updates the hero in each physics step. Moves it by the joystick or, in idle play, towards a monster or drop
// item; keeps it on the field and lets the camera follow. Also handles fever time, regeneration and the
// damage outside the safe area.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/StepTimer.h"
#include "game/player/Forward.h"

namespace Brisel {
class HeroController;
class InGameManager;
class VelmorVariableJoystick;

class HeroManager : public Engine::Component {
public:
    void Init(HeroController& hero);  // once per battle scene
    void Play();
    void Stop();
    void ClearStage();
    void RestartSetting();             // resets the hero for a new fight or a revival; call Play afterwards
    void RestartHpRate(float hpRate);  // percent
    void SetActiveCamera(bool active);
    // While inactive, the hero stands still and takes no damage; only a dash continues.
    void SetActiveStepLoop(bool isActive) { _isActiveStepLoop = isActive; }
    bool IsActiveStepLoop() const { return _isActiveStepLoop; }

    void OnStep() override;

    Engine::Ref<Engine::SceneObject> heroParent;
    Engine::Ref<Engine::SceneObject> heroMoveTransform;  // the hero's object; monsters move towards it
    Engine::Ref<HeroController> heroController;

private:
    void CountFever();
    void Dash();
    bool IsIdlePlay() const;
    bool IsAutoDriven() const;  // in idle play, unless the player holds the joystick
    void Walk();
    Engine::Vector2 ReadDirection(bool isAutoDriven);
    void MoveHero(Engine::Vector2 offset);
    void Face(float side);  // no effect if 0
    void UpdateStatus();
    void UpdateCheckAutoTarget();
    bool SetAutoHeroTargetDropItemPos();  // returns false if there is no drop item
    void UpdateHpGeneration();
    void CheckDamageArea(Engine::Vector3 heroPos);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::Camera> ingameCamera;
    Engine::Ref<Engine::SceneObject> autoModeHeroTargetTransform;
    float damageAreaRadius = 12;  // world units from the origin; the hero takes damage beyond
    Engine::Ref<VelmorVariableJoystick> _joystick;
    float _joystickHorizontal = 0, _joystickVertical = 0;  // horizontal also decides where the hero looks
    bool _isActiveStepLoop = false;
    float _inGameCameraZ = 0;
    int _areaDamageValue = 0;    // each second outside the safe area
    bool _isAreaDamage = false;  // the hero is outside
    StepTimer _flowTimeForAreaDamage;
    StepTimer _flowFindAutoTargetTime;
    float _findAutoTargetTime = 0.3f;  // seconds
    bool _isAutoMoveStop = true;       // in idle play, the hero stands and fights, or has no target

    BOOST_DESCRIBE_CLASS(HeroManager, (Engine::Component), (heroParent), (),
                         (ingameCamera, autoModeHeroTargetTransform, damageAreaRadius))
};
}  // namespace Brisel
