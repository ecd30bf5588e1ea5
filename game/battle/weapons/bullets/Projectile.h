#pragma once
#include "engine/core/Forward.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/tables/Forward.h"

namespace Brisel {
// A bullet of one of the hero's weapons.
class Projectile : public BaseProjectile {
public:
    using BaseProjectile::Init;
    void Init(BaseWeapon& baseWeapon, Vector3 firePos, Vector3 targetPos) override;
    void CheckDirect(Vector3 targetPos) override;  // turns it towards the target
    void CreateProjectileTail(MasterData::EquipmentSpecialAbilityType type);
    void SetMaxDistanceForAbilityData(float distance);  // hundredths of a world unit
    void SetFire(bool isFire);                          // true: it starts to fly and can hit

private:
    void CreateTails(const MasterData::HeroEquipmentTable& row);

    Engine::Ref<Engine::Particles> particleSystem;
    std::string _bulletAni;

    BOOST_DESCRIBE_CLASS(Projectile, (BaseProjectile), (), (), (particleSystem))
};
}  // namespace Brisel
