// Base class of all bullets: those of the hero, those that burst out of a monster, and those of monsters. A
// bullet flies along its z axis; its figure is turned so that the camera sees it from the side.
// ProjectileRangeCollider handles its hits.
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

    // ---- each kind of bullet overrides one of these
    virtual void Init(BaseWeapon& baseWeapon, Vector3 firePos, Vector3 targetPos);
    virtual void Init(int weaponAtk, float weaponSpeed, Vector3 firePos, Vector3 targetPos);
    virtual void InitForDontMove(int weaponAtk, bool isDontDestroy);
    virtual void Init(BaseCharacter& monster, int damage, float speed, float moveDistance, Vector3 firePos,
                      Vector3 targetPos);
    virtual void Destroy();                                           // stops it and returns it to its pool
    virtual void CheckDirect(Vector3 targetPos) { (void)targetPos; }  // turns it

    void SetMaxDistance(float value) { _maxDistance = value; }

    Engine::Ref<ProjectileRangeCollider> rangeCollider;
    float moveSpeed = 0;  // world units per second
    Vector3 startPos;
    std::vector<const MasterData::SpecialAbilityTable*> specialAbilityTableList;  // applied by its hits

    BaseWeapon* GetWeapon() const { return _baseWeapon.Get(); }
    InGameManager& GetInGameManager() const { return *_inGameManager; }

    void OnStep() override;  // moves it up to its maximum distance

protected:
    void TurnTowards(Vector3 direction);

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<BaseWeapon> _baseWeapon;
    float _maxDistance = 0;  // from startPos
    bool _isFire = false;    // it is in flight

    BOOST_DESCRIBE_CLASS(BaseProjectile, (AnimatedObject), (rangeCollider, moveSpeed), (), ())
};
}  // namespace Brisel
