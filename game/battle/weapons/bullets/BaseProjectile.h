// Everything that flies and hits: the hero's bullets, what bursts out of a struck monster, and what monsters
// shoot. A bullet flies along its own z axis; its picture lies across, so that it is seen from the side. What
// a touch does is decided by its ProjectileRangeCollider.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseCharacter;
class BaseWeapon;
class InGameManager;
class ProjectileRangeCollider;

class BaseProjectile : public AnimatedObject {
public:
    using Vector3 = Engine::Vector3;

    // ---- starts; each kind of bullet has its own
    virtual void Init(BaseWeapon& baseWeapon, Vector3 firePos, Vector3 targetPos);
    virtual void Init(int weaponAtk, float weaponSpeed, Vector3 firePos, Vector3 targetPos);
    virtual void InitForDontMove(int weaponAtk, bool isDontDestroy);
    virtual void Init(BaseCharacter& monster, int damage, float speed, float moveDistance, Vector3 firePos,
                      Vector3 targetPos);
    virtual void Destroy();  // it stops and goes back to its pool
    virtual void CheckDirect(Vector3 targetPos) { (void)targetPos; }

    void SetMaxDistance(float value) { _maxDistance = value; }

    Engine::Ref<ProjectileRangeCollider> rangeCollider;
    float moveSpeed = 0;  // world units per second

    bool isFirstAttack = false;  // has hit nobody yet
    Vector3 targetPosition, startPos;
    float knockBackValue = 0;
    std::vector<const MasterData::SpecialAbilityTable*> specialAbilityTableList;  // that ride on it
    // What a bullet does that goes on after its first hit.
    float specialDamage = 0;
    int remainProjectileCountForSpecialEffect = 0;
    MasterData::EquipmentSpecialAbilityType remainProjectileSpecialAbilityType =
        MasterData::EquipmentSpecialAbilityType::None;
    bool isRemainProjectileForSpecialEffect = false;

    BaseWeapon* GetWeapon() const { return _baseWeapon.Get(); }
    InGameManager& GetInGameManager() const { return *_inGameManager; }

    void OnStep() override;  // flies on, to the end of its range

protected:
    void TurnTowards(Vector3 direction);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<BaseWeapon> _baseWeapon;
    float _maxDistance = 0;  // from startPos
    bool _isFire = false;    // it flies

    BOOST_DESCRIBE_CLASS(BaseProjectile, (AnimatedObject), (rangeCollider, moveSpeed), (), ())
};
}  // namespace Brisel
