/*
 * Launches an extra bullet: Init gives the struck monster and the damage to the range collider,
 * sets the travel limit and turns the bullet. It is marked as fired last, when all of that is in
 * place.
 */
#include "game/battle/weapons/bullets/SpecialEffectProjectile.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/battle/weapons/bullets/ProjectileRangeCollider.h"

namespace Brisel {
ENGINE_COMPONENT(SpecialEffectProjectile)

void SpecialEffectProjectile::Init(BaseCharacter& monster, int damage, float speed, float moveDistance,
                                   Vector3 firePos, Vector3 targetPos) {
    moveSpeed = speed;
    startPos = firePos;
    rangeCollider->InitSpecialEffectProjectile(*this, monster, damage);
    SetMaxDistance(moveDistance);
    CheckDirect(targetPos);
    _isFire = true;
}

void SpecialEffectProjectile::CheckDirect(Vector3 offset) { TurnTowards(offset); }
}  // namespace Brisel
