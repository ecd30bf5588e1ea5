// Runs the attacks of a hero's weapon. Prod thrusts the blade forward and back. Wield moves it forward,
// swings it and moves it back. Shoot fires one bullet, a fan, or a burst that continues in the background.
// Then the weapon cools down and ignores monsters until that is over.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/core/Component.h"
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"

namespace Brisel {
class BaseCharacter;
class HeroWeapon;
class SkeletonAtkBoxCollider;

enum class WeaponAttackMoveStatus { None, Forward_Start, Forward_Complete };

class HeroWeaponAttack : public Engine::Component {
public:
    void Init(HeroWeapon& weapon);  // call after CreateWeaponData
    void Start(BaseCharacter& monster);
    void MoveLunge();  // call in each step
    bool IsAttackMode() const { return _isAttackMode; }
    bool FiresBursts() const;

private:
    Engine::Task<> Run();
    Engine::Task<> Prod();
    Engine::Task<> Wield();
    Engine::Task<> Shoot();
    Engine::Task<> WaitForLungeEnd();
    Engine::Tweening ReturnBlade();
    Engine::Task<> FireShootForMultiMachine();
    bool FiresFan() const;

    Engine::Ref<SkeletonAtkBoxCollider> skeletonAtkBoxCollider;        // melee weapons only
    Engine::Ref<BaseWeaponProjectileMulti> baseWeaponProjectileMulti;  // only with several bullets
    Engine::Ref<HeroWeapon> _weapon;
    bool _isAttackMode = false;
    WeaponAttackMoveStatus _weaponAttackMoveStatus = WeaponAttackMoveStatus::None;
    Engine::Vector3 _targetPos, _originSkeletonTransPos, _vDir;
    int _equipmentLocalIndex = 0;
    BaseWeaponProjectileMulti::ActiveTransforms _multiFireTransforms, _multiTargetTransforms;

    BOOST_DESCRIBE_CLASS(HeroWeaponAttack, (Engine::Component), (), (),
                         (skeletonAtkBoxCollider, baseWeaponProjectileMulti))
};
}  // namespace Brisel
