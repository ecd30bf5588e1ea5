/*
 * Sets up a monster's bullet in one of two ways: fired from a muzzle towards a target, or resting
 * on a parent. Both reset the scale and hand the damage to the range collider; _isFire tells them
 * apart. Destroy gives the object back through the monster manager.
 */
#include "game/battle/monsters/attacks/MonsterProjectile.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/battle/weapons/bullets/ProjectileRangeCollider.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterProjectile)

namespace {
constexpr float RANGE = 10;  // world units
}

void MonsterProjectile::Init(int weaponAtk, float weaponSpeed, Vector3 firePos, Vector3 targetPos) {
    startPos = firePos;
    moveSpeed = weaponSpeed;
    _maxDistance = RANGE;
    GetTransform().SetLocalScale({1, 1, 1});
    rangeCollider->Init(*this, weaponAtk);
    // Needs startPos from above, because the direction is measured from there.
    CheckDirect(targetPos);
    _isFire = true;
}

void MonsterProjectile::InitForDontMove(int weaponAtk, bool isDontDestroy) {
    GetTransform().SetLocalScale({1, 1, 1});
    // Position and rotation are relative to the parent, so zero places the bullet exactly on it.
    GetTransform().SetLocalPosition({});
    GetTransform().SetLocalRotation({});
    rangeCollider->Init(*this, weaponAtk, isDontDestroy);
    _isFire = false;
}

void MonsterProjectile::CheckDirect(Vector3 targetPos) { TurnTowards(targetPos - startPos); }

void MonsterProjectile::Destroy() {
    _isFire = false;
    _inGameManager->monsterManager->DestroyMonsterWeapon(Owner());
}
}  // namespace Brisel
