#pragma once
#include "game/battle/weapons/bullets/BaseProjectile.h"

namespace Brisel {
// A bullet of a monster. One that does not move is attached to a part of a boss and turns with it.
class MonsterProjectile : public BaseProjectile {
public:
    using BaseProjectile::Init;
    void Init(int weaponAtk, float weaponSpeed, Vector3 firePos, Vector3 targetPos) override;
    void InitForDontMove(int weaponAtk, bool isDontDestroy) override;
    void CheckDirect(Vector3 targetPos) override;  // relative to where it was fired
    void Destroy() override;

private:
    BOOST_DESCRIBE_CLASS(MonsterProjectile, (BaseProjectile), (), (), ())
};
}  // namespace Brisel
