#pragma once
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"

namespace Brisel {
// A fan: aim points on a circle around the muzzle, at equal angles.
class WeaponProjectileMultiRange : public BaseWeaponProjectileMulti {
public:
    using BaseWeaponProjectileMulti::Init;
    void SetBulletAmount(int amount) override { bulletAmount = amount; }
    void Init() override;

private:
    void PlaceNext(float degrees);

    int bulletAmount = 1;
    float degree = 20;
    std::size_t _targetIndex = 0;

    BOOST_DESCRIBE_CLASS(WeaponProjectileMultiRange, (BaseWeaponProjectileMulti), (), (),
                         (bulletAmount, degree))
};
}  // namespace Brisel
