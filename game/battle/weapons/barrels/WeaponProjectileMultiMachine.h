#pragma once
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"

namespace Brisel {
// Two rows of barrels, above and below the muzzle, that fire straight ahead one after the other.
class WeaponProjectileMultiMachine : public BaseWeaponProjectileMulti {
public:
    using BaseWeaponProjectileMulti::Init;
    void Init(Engine::Vector3 firePos) override;

private:
    int bulletAmount = 1;
    float fireDelayTime = 0.1f, firePosGap = 0.1f;

    BOOST_DESCRIBE_CLASS(WeaponProjectileMultiMachine, (BaseWeaponProjectileMulti), (), (),
                         (bulletAmount, fireDelayTime, firePosGap))
};
}  // namespace Brisel
