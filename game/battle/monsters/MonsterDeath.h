// How a monster ends: what the hero gains, what it spills and leaves behind, and how its object goes back.
// Whatever goes wrong with a drop or an effect, the rest of it takes place: a monster that cannot die would
// hold up the stage.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class BaseWeaponProjectileMulti;
class InGameManager;
class MonsterAbility;
class MonsterController;
class MonsterStatuses;
class MonsterWeaponAction;

class MonsterDeath : public Engine::Component {
public:
    void Init();  // a new life
    void SetLastHit(MasterData::EquipmentSpecialAbilityType ability) {
        _equipmentSpecialAbilityType = ability;
    }
    void SetKnockbackDie(Engine::Vector3 direction, float knockBack);  // the hit that kills it pushes it away
    void Die();
    void DespawnFromAllDestory();  // quietly

    void OnCreate() override;

private:
    void Drop();
    void FireProjectiles();
    Engine::Task<> DestroyAsync();
    Engine::Task<> PushAway();
    void ShowBossDie();
    Engine::Task<> DespawnAsync();
    void Leave();  // the fight; it is seen for a moment at most

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    Engine::Ref<MonsterStatuses> _statuses;
    Engine::Ref<MonsterAbility> _ability;
    Engine::Ref<MonsterWeaponAction> _weaponAction;
    Engine::Ref<Engine::RigidBody> _rigidbody2D;
    // The fan of shots of one that bursts.
    Engine::Ref<BaseWeaponProjectileMulti> baseWeaponProjectileMulti;
    Engine::Ref<Engine::SceneObject> projectileMultiRotationParent;

    MasterData::EquipmentSpecialAbilityType _equipmentSpecialAbilityType =
        MasterData::EquipmentSpecialAbilityType::None;  // of the last hit
    bool _isKnockbackDie = false;
    Engine::Vector3 _lastDir;
    float _lastRealKnockBack = 0;

    BOOST_DESCRIBE_CLASS(MonsterDeath, (Engine::Component), (), (),
                         (baseWeaponProjectileMulti, projectileMultiRotationParent))
};
}  // namespace Brisel
