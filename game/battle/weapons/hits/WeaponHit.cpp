/*
 * Works out one hit of the hero's weapon. The constructor rolls damage and critical hit once, and
 * the bursts, explosions, ability rolls and final damage of that hit all build on this result. A
 * caller tries instant death first and deals damage last, because a kill cancels the damage. The
 * flags for what may happen once per attack are kept in the weapon, so they outlast a single hit.
 */
#include "game/battle/weapons/hits/WeaponHit.h"
#include "engine/base/Numbers.h"
#include "game/battle/BaseCharacter.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/BaseWeapon.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

namespace Brisel {
using Engine::Truncate;
using MasterData::AbilityType;
using VelmorGames::Utility::Util;
using Special = MasterData::EquipmentSpecialAbilityType;
namespace TableExtension = MasterData::Extension::TableExtension;

void WeaponHit::CollectAbilities(const MasterData::HeroEquipmentTable& weapon, AbilityList& abilities) {
    abilities.clear();
    const auto add = [&](int index) {
        // Index 0 marks an empty slot and is not looked up.
        const Ability* ability = index ? TableExtension::GetSpecialAbilityTable(index) : nullptr;
        if (ability && ability->SpecialAbilityType != Special::None) abilities.push_back(ability);
    };
    for (const int index : weapon.SpecialAbilityIndexList) add(index);
    // The grade unlocks entries from the front of the list: grade 3 of 5 entries adds the first
    // three. A grade above the size of the list adds all of them, without reading past its end.
    const auto grades = std::min(std::ssize(weapon.GradeAbilityIndexList), std::ptrdiff_t(weapon.Grade));
    for (std::ptrdiff_t i = 0; i < grades; ++i)
        add(weapon.GradeAbilityIndexList[static_cast<std::size_t>(i)]);
}

bool WeaponHit::CheckConditionSpecialEffect(const Ability& ability, bool isCri) {
    const bool isLucky = Util::RandomPercentage(ability.SpecialAbilityConditionCri);
    // The critical chance is tried first, then the normal one. With 20 and 10 percent, a critical
    // hit triggers in 1 - 0.8 * 0.9 = 28 percent of cases, and a normal hit in 10 percent.
    return (isLucky && isCri) || Util::RandomPercentage(ability.SpecialAbilityConditionRate);
}

WeaponHit::WeaponHit(BaseWeapon& weapon, BaseCharacter& target) : _weapon(weapon), _target(target) {
    const auto [damage, isCri] =
        weapon.GetEquipmentViewModel().GetFinalWeaponDamageValue(weapon.GetWeaponData(), target.IsMaxHp());
    _damage = Helper::SpecialAbilities::CheckFeverDamage(damage);
    _isCri = isCri;
    // The flag is cleared after the first steal, so later hits with this weapon leave here until
    // it is set again.
    if (!weapon.enableHpSteal) return;
    const float stolen = weapon.GetEquipmentViewModel().GetHpSteal(weapon.GetWeaponData());
    weapon.GetInGameManager().heroManager->heroController->AddHp(Truncate(stolen));
    weapon.enableHpSteal = false;
}

void WeaponHit::TryInstantDeath(const AbilityList& abilities) {
    const auto found = std::find_if(abilities.begin(), abilities.end(), [](const Ability* ability) {
        return ability->SpecialAbilityType == Special::InstantDeath;
    });
    // Only the first such ability in the list counts, and it gets one roll. Bosses are exempt.
    if (found == abilities.end() || !Roll(**found) || _target.IsMonsterBoss()) return;
    _target.SetSpecialStatus(Special::InstantDeath);
    // A rushing monster is immune to instant death and takes normal damage instead.
    _isKilled = _target.isDie || _target.GetNowHp() <= 0;
}

void WeaponHit::BurstProjectiles(const Ability& ability, bool isTriggered) const {
    const bool isFar = ability.SpecialAbilityType == Special::ProjectileFar;
    float damage = _damage;
    if (isTriggered)
        damage += _weapon.GetEquipmentViewModel().GetTotalAbility(isFar ? AbilityType::FarDamageValue
                                                                        : AbilityType::ElementalDamageValue);
    damage = std::max(damage, 0.0f);
    // Both burst abilities share this flag, so if a weapon has the two, the one that comes first
    // in the list fires and uses it up.
    if (!_weapon.enableSpecialProjectile) return;
    _weapon.enableSpecialProjectile = false;
    _weapon.GetInGameManager().CreateSpecialEffectProjectile(
        _target, damage, Truncate(ability.SpecialAbilityValue), ability.SpecialAbilityProjectile);
}

float WeaponHit::ExplosionDamage(const Ability& ability) const {
    const float bonus = _weapon.GetEquipmentViewModel().GetTotalAbility(AbilityType::ExplosionDamageRate);
    // The two rates are percentages and are added before they are applied: damage 200 with 30 from
    // the ability and 20 from equipment gives 200 * 50 * 0.01 = 100.
    return _damage * (ability.SpecialAbilityDamageRate + bonus) * 0.01f;
}

void WeaponHit::Explode(const Ability& ability, Engine::Vector3 pos) const {
    const float bonus = _weapon.GetEquipmentViewModel().GetTotalAbility(AbilityType::ExplosionRangeValue);
    _weapon.EffectSpecialExplosion(pos, bonus + ability.SpecialAbilityValue, ExplosionDamage(ability));
}

void WeaponHit::DealDamage(float knockBack) const {
    if (_isKilled) return;
    // Looked up by the equipment index rather than in the collected list. If its roll succeeds,
    // the type is passed along with the damage.
    const Ability* addDropItem =
        TableExtension::GetSpecialAbilityTable(_weapon.Row().EquipmentIndex, Special::AddDropItem);
    const Special ability = addDropItem && Roll(*addDropItem) ? Special::AddDropItem : Special::None;
    DealDamage(_target, Truncate(_damage), _isCri, knockBack, _weapon.RangePosition(), ability);
}

void WeaponHit::DealDamage(BaseCharacter& target, int damage, bool isCri, float knockBack,
                           Engine::Vector3 from, Special ability) try {
    // SetDamage gets the loss as a negative number: damage 40 is passed as -40.
    target.SetDamage(-damage, isCri, knockBack, from, ability);
} catch (const std::exception&) {
    Engine::App().Report(std::current_exception());
}

bool WeaponHit::IsStatus(Special type) {
    return type == Special::Burn || type == Special::Lightning || type == Special::Frozen ||
           type == Special::Bleeding || type == Special::Poisoning || type == Special::SlowDown;
}

void WeaponHit::SetStatus(const Ability& ability, BaseWeapon& weapon, BaseCharacter& target) {
    const auto& stats = weapon.GetEquipmentViewModel();
    const Special type = ability.SpecialAbilityType;
    // Only these three carry damage; the other status effects pass 0 and work through their type
    // and value alone.
    const bool causesDamage =
        type == Special::Burn || type == Special::Poisoning || type == Special::Bleeding;
    target.SetSpecialStatus(type, ability.SpecialAbilityValue,
                            causesDamage ? stats.GetStatusDamage(ability) : 0,
                            stats.GetWeaponCriRate(weapon.GetWeaponData()));
}
}  // namespace Brisel
