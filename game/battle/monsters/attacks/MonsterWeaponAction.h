// How a monster strikes from afar: it shoots, rushes through the hero, or lays a cut where he stands. Before
// each of them its body reddens. While it aims, fires or warns of a rush, it does nothing else.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/battle/monsters/MonsterStep.h"
#include "game/battle/StepTimer.h"
#include "game/tables/Enums.h"

namespace Brisel {
class InGameManager;
class MonsterController;

struct RushProperties {
    float checkDistance = 0;  // it begins when the hero is this near; world units
    float moveSpeedRate = 0;  // percent of the monster's speed
};

class MonsterWeaponAction : public Engine::Component {
public:
    void Init();  // a new life, by the monster's row
    void SetWeaponActionType(MasterData::WeaponActionType type) { _weaponActionType = type; }
    void SetRushProperties(RushProperties properties) { _rush = properties; }
    void ResetWeaponAction() { _isWaitForBeforeShoot = _isWaitForAfterShoot = false; }  // it may act again
    void Step(MonsterStep& step);

    bool IsBusy() const { return _isWaitForBeforeShoot || _isWaitForAfterShoot || _isWaitForRush; }
    bool IsAiming() const { return _isWaitForBeforeShoot; }
    bool IsRushing() const { return _isMoveRush; }  // its warning included
    Engine::Vector2 RushTarget() const { return _targetPosForRush; }
    void ResetRushMove(bool isRotate);  // ends or cancels it; the rest until the next one begins

    void FireProjectile(Engine::Vector3 targetPos);

    void OnCreate() override;

private:
    bool IsReady();  // counts one step
    Engine::Task<> Shoot();
    void StepRush(MonsterStep& step);
    Engine::Task<> WarnOfRush(Engine::Vector2 from, Engine::Vector2 hero);
    void ShowRushMark(Engine::Vector2 direction);
    Engine::Task<> Slice(Engine::Vector2 target);
    void CreateSliceDelay(Engine::Vector2 target);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    Engine::Ref<Engine::SceneObject> monsterFireParent;  // the muzzle; its place comes from the row
    Engine::Ref<Engine::SceneObject> rushDirectionMark;  // lies along +x
    std::vector<Engine::Ref<Engine::Renderer>> _markRenderers;

    MasterData::WeaponActionType _weaponActionType = MasterData::WeaponActionType::None;
    StepTimer _flowWeaponCoolDown;
    float _weaponCoolDown = 0;  // drawn anew after each action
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
