/*
 * Links a weapon to its table row and creates its bullets and explosions. CreateWeaponData has to
 * run first, because Row and FireProjectile depend on the data and the template name that it sets.
 * Bullets and explosions are both loaded under projectileParent and placed before their Init is
 * called.
 */
#include "game/battle/weapons/BaseWeapon.h"
#include <fmt/format.h>
#include "engine/animation/Animator.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/bullets/BaseProjectile.h"
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "game/battle/weapons/hits/EffectWeaponSpecialExplosion.h"
#include "game/services/AudioHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using namespace Engine;

// Starts with fresh WeaponData that points to the row, so the row must outlive it. The bullet name
// is padded to three digits, the clip name is not: index 7 gives ProjectileGun007 and 7/Attack.
// Without an animator or a clip, the attack duration keeps its former value.
void BaseWeapon::CreateWeaponData(const MasterData::HeroEquipmentTable& table) {
    weaponData.emplace(&table);
    _projectileName = fmt::format("ProjectileGun{:03}", table.EquipmentLocalIndex);
    const float length =
        _animator ? _animator->ClipLength(fmt::format("{}/Attack", table.EquipmentLocalIndex)) : 0;
    if (length > 0) _aniAttackDuration = length;
}

HeroWeaponRangeCollider& BaseWeapon::Range() const { return *rangeCollider; }
SceneObject& BaseWeapon::Muzzle() const { return *projectileFireTransform; }
Vector3 BaseWeapon::RangePosition() const { return rangeCollider->GetTransform().Position(); }

// Reports an exception instead of passing it on: only this bullet is missing, the weapon continues.
void BaseWeapon::FireProjectile(Vector3 firePos, Vector3 targetPos) try {
    SceneObject& bullet = _inGameManager->LoadProjectile(_projectileName, *_inGameManager->projectileParent);
    char name[32];
    // The + turns the array into a pointer, so format_to returns the end of the text, which limits
    // the name. No terminating zero is written. Index 2004 takes 14 of the 32 characters.
    bullet.SetName({name, fmt::format_to(+name, "projectile{:03}", Row().EquipmentLocalIndex)});
    bullet.transform.SetPosition(firePos);
    bullet.Need<BaseProjectile>().Init(*this, firePos, targetPos);
} catch (const std::exception&) {
    App().Report(std::current_exception());
}

void BaseWeapon::EffectSpecialExplosion(Vector3 pos, float size, float damage) {
    static const std::string NAME = "EffectWeaponSpecialExplosion";
    SceneObject& blast = _inGameManager->LoadEffect(NAME, *_inGameManager->projectileParent);
    blast.SetName(NAME);
    // Callers pass size unconverted; it is scaled to world units here.
    blast.transform.SetPosition(pos);
    blast.Need<EffectWeaponSpecialExplosion>().Init(
        damage, size * MasterData::Constants::REAL_UNIT_FOR_WEAPON_SPECIAL_EXPLOSION_RANGE_VALUE);
    Helper::AudioHelper::Play(Helper::Fx::monster_hit_explosion);
}
}  // namespace Brisel
