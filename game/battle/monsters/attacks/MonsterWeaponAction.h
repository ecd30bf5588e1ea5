// The special attack of a monster: it shoots, rushes through the hero, or places a slice near the hero
// (MonsterSliceDelay). Its body turns red before each of them. While it aims, shoots or warns of a rush, it
// does nothing else.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/monsters/MovePlan.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class MonsterController;

struct RushProperties {
    float checkDistance = 0;  // world units from the hero at which it starts
    float moveSpeedRate = 0;  // percent of the monster's speed
};

class MonsterWeaponAction : public Engine::Component {
public:
    void Init();  // resets a pooled monster, with its MonsterTable row
    void SetWeaponActionType(MasterData::WeaponActionType type) { _weaponActionType = type; }
    void SetRushProperties(RushProperties properties) { _rush = properties; }
    void ResetWeaponAction() {
        _isWaitForBeforeShoot = _isWaitForAfterShoot = false;
    }  // the monster may act again
    void Step(MovePlan& plan);

    bool IsBusy() const { return _isWaitForBeforeShoot || _isWaitForAfterShoot || _isWaitForRush; }
    bool IsAiming() const { return _isWaitForBeforeShoot; }
    bool IsRushing() const { return _isMoveRush; }  // including the warning
    Engine::Vector2 RushTarget() const { return _targetPosForRush; }
    void ResetRushMove(bool isRotate = false);  // ends a rush, starts the cooldown; isRotate: faces the hero
    void HideRushMark();

    void FireProjectile(Engine::Vector3 targetPos);

    void OnCreate() override;

private:
    bool StepCoolDown();  // returns true when it is over
    Engine::Task<> Shoot();
    void StepRush(MovePlan& plan);
    Engine::Task<> WarnOfRush(Engine::Vector2 from, Engine::Vector2 hero);
    void ShowRushMark(Engine::Vector2 direction);
    Engine::Task<> Slice(Engine::Vector2 target);
    void CreateSliceDelay(Engine::Vector2 target);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    Engine::Ref<Engine::SceneObject> monsterFireParent;  // the muzzle; position from MonsterTable
    Engine::Ref<Engine::SceneObject> rushDirectionMark;  // points along +x
    std::vector<Engine::Ref<Engine::Renderer>> _markRenderers;

    MasterData::WeaponActionType _weaponActionType = MasterData::WeaponActionType::None;
    StepTimer _flowWeaponCoolDown;
    float _weaponCoolDown = 0;  // random after each attack
    bool _isWaitForBeforeShoot = false, _isWaitForAfterShoot = false;
    bool _isMoveRush = false, _isWaitForRush = false;
    StepTimer _flowMoveRushCoolDown;
    float _moveRushCoolDown = 0;
    Engine::Vector2 _targetPosForRush;
    RushProperties _rush;

    BOOST_DESCRIBE_CLASS(MonsterWeaponAction, (Engine::Component), (), (),
                         (monsterFireParent, rushDirectionMark))
};
}  // namespace Brisel
