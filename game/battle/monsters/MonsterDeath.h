// What happens when a monster is defeated: reward, drops, effects and the return to its pool.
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
    void Init();  // resets a pooled monster
    void SetLastHit(MasterData::EquipmentSpecialAbilityType ability) {
        _equipmentSpecialAbilityType = ability;
    }
    void SetKnockbackDie(Engine::Vector3 direction, float knockBack);  // the fatal hit pushes the body away
    void Die();
    void DespawnFromAllDestoryAsync();  // without drops or rewards

    void OnCreate() override;

private:
    void CreateDropItems();
    void FireProjectiles();
    Engine::Task<> DestroyAsync();
    Engine::Task<> PushAway();
    void ShowBossDie();
    Engine::Task<> DespawnAsync();
    void MarkAsDead();  // also disables its collider

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterController> _monster;
    Engine::Ref<MonsterStatuses> _statuses;
    Engine::Ref<MonsterAbility> _ability;
    Engine::Ref<MonsterWeaponAction> _weaponAction;
    Engine::Ref<Engine::RigidBody> _rigidbody2D;
    // Aim points for monsters that fire bullets in all directions when they are defeated.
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
