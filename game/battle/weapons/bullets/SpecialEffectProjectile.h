#pragma once
#include "game/battle/weapons/bullets/BaseProjectile.h"

namespace Brisel {
// An extra bullet that bursts out of a monster that was hit. It damages the first other monster it touches.
class SpecialEffectProjectile : public BaseProjectile {
public:
    using BaseProjectile::Init;
    void Init(BaseCharacter& monster, int damage, float speed, float moveDistance, Vector3 firePos,
              Vector3 targetPos) override;
    void CheckDirect(Vector3 offset) override;  // relative to its position

private:
    BOOST_DESCRIBE_CLASS(SpecialEffectProjectile, (BaseProjectile), (), (), ())
};
}  // namespace Brisel
