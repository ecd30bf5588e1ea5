#pragma once
#include "game/battle/weapons/bullets/BaseProjectile.h"

namespace Brisel {
// Flies out of a monster that was struck, past it, to the next ones.
class SpecialEffectProjectile : public BaseProjectile {
public:
    using BaseProjectile::Init;
    void Init(BaseCharacter& monster, int damage, float speed, float moveDistance, Vector3 firePos,
              Vector3 targetPos) override;
    void CheckDirect(Vector3 offset) override;  // an offset from where it is

private:
    BOOST_DESCRIBE_CLASS(SpecialEffectProjectile, (BaseProjectile), (), (), ())
};
}  // namespace Brisel
