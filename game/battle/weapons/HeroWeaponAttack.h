// How a weapon of the hero strikes. A stab carries its blade out and back; a swing goes out, strikes and comes
// back; a shot fires once, in a fan, or in a burst that goes on beside the rest. Then the weapon rests, and
// does not notice anybody until that is over.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/core/Component.h"
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"

namespace Brisel {
class BaseCharacter;
class BodyCollider;
class HeroWeapon;
class SkeletonAtkBoxCollider;

enum class WeaponAttackMoveStatus { None, Forward_Start, Forward_Complete };

class HeroWeaponAttack : public Engine::Component {
public:
    void Init(HeroWeapon& weapon);  // the weapon knows its row
    void Start(BaseCharacter& monster);
    void MoveLunge();  // one step
    bool IsAttackMode() const { return _isAttackMode; }
    bool IsMachine() const;  // fires in bursts

private:
    Engine::Task<> Run();
    Engine::Task<> Prod();
    Engine::Task<> Wield();
    Engine::Task<> Shoot();
    Engine::Task<> LungeEnd();
    Engine::Tweening GoHome();
    Engine::Task<> FireShootForMultiMachine();
    bool IsFan() const;

    Engine::Ref<SkeletonAtkBoxCollider> skeletonAtkBoxCollider;        // of near weapons
    Engine::Ref<BaseWeaponProjectileMulti> baseWeaponProjectileMulti;  // of those with several shots
    Engine::Ref<HeroWeapon> _weapon;
    Engine::Ref<BodyCollider> _targetCollider;
    bool _isAttackMode = false;
    WeaponAttackMoveStatus _weaponAttackMoveStatus = WeaponAttackMoveStatus::None;
    Engine::Vector3 _targetPos, _originSkeletonTransPos, _vDir;
    int _equipmentLocalIndex = 0;
    BaseWeaponProjectileMulti::ActiveTransforms _multiFireTransforms, _multiTargetTransforms;

    BOOST_DESCRIBE_CLASS(HeroWeaponAttack, (Engine::Component), (), (),
                         (skeletonAtkBoxCollider, baseWeaponProjectileMulti))
};
}  // namespace Brisel
