/*
 * Launches a bullet of a weapon: it collects the abilities, adds trails, sets the range, turns the
 * bullet and starts its animation. SetFire comes last, because it activates the collider, which
 * reads the weapon stored at the beginning. The flight itself is done by the base class, which
 * measures the distance from startPos.
 */
#include "game/battle/weapons/bullets/Projectile.h"
#include <fmt/format.h>
#include "engine/render/Particles.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/battle/weapons/bullets/ProjectileRangeCollider.h"
#include "game/battle/weapons/hits/WeaponHit.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/tables/GameDefine.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"

namespace Brisel {
using MasterData::AbilityType;
using Special = MasterData::EquipmentSpecialAbilityType;
ENGINE_COMPONENT(Projectile)

void Projectile::Init(BaseWeapon& baseWeapon, Vector3 firePos, Vector3 targetPos) {
    const auto& row = baseWeapon.Row();
    const auto& stats = baseWeapon.GetEquipmentViewModel();
    const bool isSteam = row.EquipmentLocalIndex == Define::GameDefine::EQUIPMENT_LOCAL_INDEX_2018;
    _baseWeapon = &baseWeapon;
    // This does not move the bullet. CheckDirect aims from the current position, so the object
    // must already be in place.
    startPos = firePos;
    WeaponHit::CollectAbilities(row, specialAbilityTableList);
    // CreateTails reads the ability list, so the list has to be collected before.
    if (!isSteam) CreateTails(row);
    SetMaxDistanceForAbilityData(stats.GetTotalWeaponAbility(row, AbilityType::RangeValue));
    CheckDirect(targetPos);
    // The name is built once and kept for later launches of this object. Index 7 gives "7/Bullet".
    if (_bulletAni.empty()) _bulletAni = fmt::format("{}/Bullet", row.EquipmentLocalIndex);
    // An earlier launch may have hidden the figure, so it is shown again before the check below.
    skeletonTransform->SetActive(true);
    SetPlayAni(_bulletAni);
    if (particleSystem && isSteam) skeletonTransform->SetActive(false);  // only the particles are visible
    SetFire(true);
}

// Only abilities of the weapon itself have a trail, not those added by its grade.
void Projectile::CreateTails(const MasterData::HeroEquipmentTable& row) {
    for (const auto* ability : specialAbilityTableList) {
        const auto& own = row.SpecialAbilityIndexList;
        if (std::find(own.begin(), own.end(), ability->SpecialAbilityIndex) == own.end()) continue;
        if (ability->SpecialAbilityType == Special::Penetrate ||
            ability->SpecialAbilityType == Special::Bounce)
            CreateProjectileTail(ability->SpecialAbilityType);
    }
}

void Projectile::CreateProjectileTail(Special type) {
    static const std::string BOUNCE = "Proj_Trail_Bounce", PENETRATE = "Proj_Trail_Penetrate";
    // Every type other than Bounce gets the piercing trail, so callers must filter the types.
    const std::string& name = type == Special::Bounce ? BOUNCE : PENETRATE;
    Engine::SceneObject& tail = _inGameManager->LoadEffect(name, Owner());
    tail.SetName(name);
    tail.transform.SetLocalPosition({});
}

void Projectile::SetMaxDistanceForAbilityData(float distance) {
    SetMaxDistance(Helper::SpecialAbilities::GetRangeValueFromData(distance));
}

void Projectile::SetFire(bool isFire) {
    // For weapons with another action type the bullet does not move by itself, but its collider is
    // still activated. Passing false stops the flight and leaves the collider as it is.
    _isFire = isFire && _baseWeapon->Row().WeaponActionType == MasterData::WeaponActionType::Shoot;
    if (isFire) rangeCollider->Init(*this);
}

void Projectile::CheckDirect(Vector3 targetPos) { TurnTowards(targetPos - GetTransform().Position()); }
}  // namespace Brisel
