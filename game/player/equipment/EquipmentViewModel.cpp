/*
 * Turns the hero's inventory, growth and table rows into the numbers of a fight: stat totals,
 * weapon damage, critical hits, dodges and damage taken. Stats are read through GetTotalAbility,
 * which computes a total on first use and drops all totals once Version() changes. Weapon damage
 * grows in layers: GetTotalWeaponAtkValue, then Damage with the rates, then
 * GetTotalWeaponDamageValue with the idle bonus, then the critical roll in
 * GetFinalWeaponDamageValue. Bonuses that SpecialAbilities switches on and off are added outside
 * the cache, since they don't change the version. A hero must be equipped first: without one,
 * computing a total throws.
 */
#include "game/player/equipment/EquipmentViewModel.h"
#include "engine/base/Numbers.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/hero/WeaponFeatureSetTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

namespace Brisel::ViewModel {
using Helper::HeroFlags;
using Helper::SpecialAbilities;
using MasterData::AbilityType;
using MasterData::EquipmentFeatureType;
using MasterData::EquipmentSpecialAbilityType;
using MasterData::EquipmentType;
using MasterData::SpecialAbilityTable;
using VelmorGames::Utility::Util;
using namespace MasterData::Extension::TableExtension;
namespace Constants = MasterData::Constants;

namespace {
// An ability that is not active counts as 0, so callers can add the result without a check.
float ValueIfActive(EquipmentSpecialAbilityType type) {
    return SpecialAbilities::IsActiveEquipmentSpecialAbilityType(type).value_or(0);
}

// Whether the table has a base value of this stat for all heroes.
bool HasBaseValue(AbilityType type) {
    return type == AbilityType::AtkValue || type == AbilityType::MaxHpValue ||
           type == AbilityType::HpRegenerationAmountValue || type == AbilityType::HpStealAmountValue ||
           type == AbilityType::GetRangeRate;
}
}  // namespace

void EquipmentViewModel::Initialize() {
    InitializeHeroes();
    InitializeStageInventory();
}

bool EquipmentViewModel::IsEnableAddWeaponCount() const {
    return GetTotalEquippedWeaponCount() < GetEquippedHeroTableData().MaxWeaponCount;
}

// ---- totals

unsigned EquipmentViewModel::Version() const {
    // Because no counter falls, a change in any of them gives a new sum. If one were set back, say
    // from 3 to 2 while another rose by one, the sum would stay equal and old totals would be
    // served.
    return _heroVersion + _stageVersion + _playerViewModel->GrowthVersion();  // each only ever grows
}

float EquipmentViewModel::GetTotalAbility(AbilityType abilityType) const {
    const auto index = static_cast<std::size_t>(abilityType);
    // Guards the array below against an enum value outside the known stats.
    if (index >= STATS) return 0;
    // One change drops the totals of all stats, as an item can touch several. The version is
    // stored before anything is computed, because ComputeTotal may call back in here: the nested
    // call must find the cache current and not clear it again.
    if (const unsigned version = Version(); version != _totalsVersion) {
        _totals.fill({});
        _totalsVersion = version;
    }
    // A nested call fills a different slot of the fixed array, so this one stays valid meanwhile.
    if (!_totals[index]) _totals[index] = ComputeTotal(abilityType);
    return *_totals[index];
}

// All sources are simply added up, rates included: two bonuses of 10 percent make 20, not 21. A
// new source needs a counter in Version(), or its changes show only after some other change.
float EquipmentViewModel::ComputeTotal(AbilityType type) const {
    float sum = HasBaseValue(type) ? GetDefaultAbility(type) : 0;
    sum += static_cast<float>(_playerViewModel->GetPlayerGrowthValue(type));
    sum += GetAbilityValue(GetEquippedHeroTableData(), type);
    for (const auto& item : HeroEquipmentList()) {
        if (!item.IsEquip) continue;
        const bool isWeapon = item.EquipmentType == EquipmentType::HeroWeapon;
        // The hero's own weapon always gives its special effect, but its grade effect only from
        // grade 2. Other equipment has no special effect here and gives its grade effect at any
        // grade.
        if (isWeapon) sum += GetAbilityValueFromSpecialEffect(item.EquipmentIndex, type);
        if (!isWeapon || item.Grade >= 2)
            sum += GetAbilityValueFromGradeEffect(item.EquipmentIndex, type, item.Grade);
    }
    // Weapons of this climb add their special effect only; their grade plays no part.
    for (const auto& item : StageEquipmentList())
        if (item.EquipmentType == EquipmentType::StageWeapon)
            sum += GetAbilityValueFromSpecialEffect(item.EquipmentIndex, type);
    // Relics stack: an amount of 3 with a value of 5 adds 15. A relic whose row is missing adds
    // nothing.
    for (const auto& item : StageEquipmentList()) {
        const auto* relic = item.EquipmentType == EquipmentType::StageRelic
                                ? GetStageRelicTable(item.EquipmentIndex)
                                : nullptr;
        if (relic) sum += static_cast<float>(item.Amount) * GetAbilityValue(*relic, type);
    }
    sum += GetWeaponFeatureSetValue(type);
    // With this ability the speed total also counts as damage: 10 from the sources above and a
    // SpeedRate of 15 give 25. The recursion ends after one step, since SpeedRate does not enter
    // this branch.
    if (type == AbilityType::DamageRate &&
        CheckEquippedGradeSpecialData(EquipmentSpecialAbilityType::SpeedRatePerAddDamageRate))
        sum += GetTotalAbility(AbilityType::SpeedRate);
    return sum;
}

int EquipmentViewModel::GetMaxHp() const {
    return Engine::Truncate(
        std::max(GetTotalAbility(AbilityType::MaxHpValue), GetLimitMinAbility(AbilityType::MaxHpValue)));
}

float EquipmentViewModel::GetDefaultAbilityValue(AbilityType abilityType) const {
    return GetDefaultAbility(abilityType);
}

float EquipmentViewModel::GetCalculateTotalAbilityValue(AbilityType type, float value, float add) const {
    // The extra points join the total before the formula, so they act like any other bonus to the
    // stat.
    const float total = GetTotalAbility(type) + add;
    switch (SpecialAbilities::GetAbilityRefType(type)) {
        case MasterData::AbilityRefType::Time:
            // A positive total shortens a time: a value of 10 with a total of 20 becomes 8.
            return value + total * value * -0.01f;
        case MasterData::AbilityRefType::Int:
            return total + value;
        case MasterData::AbilityRefType::Percent: {
            // A value of 2 with a total of 25 gives a part of 0.5. That makes 2.5 for most rates,
            // but 1.5 for AtkSpeedRate, where the value is a delay between attacks.
            const float part = total * value * 0.01f;
            return type == AbilityType::AtkSpeedRate ? value - part : value + part;
        }
        default:
            return 0;
    }
}

const SpecialAbilityTable* EquipmentViewModel::CheckEquippedGradeSpecialData(
    EquipmentSpecialAbilityType type) const {
    // The first match in list order wins. Two items with the same ability do not add up.
    for (const auto& item : HeroEquipmentList()) {
        const Row* row = item.IsEquip ? GetHeroEquipmentTable(item.EquipmentIndex) : nullptr;
        if (!row) continue;
        // Entry i of the list is unlocked at grade i + 1: grade 2 opens entries 0 and 1. A
        // negative grade opens none, and a grade beyond the list opens all of it without reading
        // past the end.
        const auto unlocked =
            std::min(row->GradeAbilityIndexList.size(), static_cast<std::size_t>(std::max(0, item.Grade)));
        for (std::size_t i = 0; i < unlocked; ++i) {
            const auto* ability = GetSpecialAbilityTable(row->GradeAbilityIndexList[i]);
            if (ability && ability->SpecialAbilityType == type) return ability;
        }
    }
    return nullptr;
}

// ---- weapon families

std::vector<const EquipmentViewModel::Row*> EquipmentViewModel::CarriedWeapons() const {
    // Either source can give null: no weapon may be equipped, or an item may have no row.
    std::vector<const Row*> weapons{GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon)};
    for (const auto* held : GetStageEquipmentList(EquipmentType::StageWeapon))
        weapons.push_back(GetStageEquipmentTable(held->EquipmentIndex));
    // Callers use the pointers unchecked, so nulls must go. The order is kept, but without an own
    // weapon the first entry is one from this climb.
    std::erase(weapons, nullptr);
    return weapons;
}

std::vector<EquipmentFeatureType> EquipmentViewModel::GetEquipmentFeatureTypes(EquipmentType equipmentType,
                                                                               int equipmentIndex) const {
    // Without a row the answer is two Relic entries, not an empty list.
    const Row* row = GetWeaponTable(equipmentType, equipmentIndex);
    return row ? row->EquipmentFeatures
               : std::vector{EquipmentFeatureType::Relic, EquipmentFeatureType::Relic};
}

int EquipmentViewModel::GetEquipmentFeatureTypeTotalCountForFeatureSet(
    EquipmentFeatureType featureType) const {
    // Entries are counted, not weapons: a weapon that lists the family twice counts as two.
    std::ptrdiff_t count = 0;
    for (const Row* weapon : CarriedWeapons())
        count += std::count(weapon->EquipmentFeatures.begin(), weapon->EquipmentFeatures.end(), featureType);
    return static_cast<int>(count);
}

// A family's row has six values for each of its stats: the bonus for 1 to 6 weapons.
float EquipmentViewModel::GetWeaponFeatureSetValue(AbilityType abilityType) const {
    constexpr int SIZES = Constants::MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET;
    float value = 0;
    for (const auto* row : GetWeaponFeatureSetTableList(abilityType)) {
        // Limited to the number of values for each stat. A seventh weapon would otherwise read the
        // first value of the next stat, or past the end of the list.
        const int weapons =
            std::min(GetEquipmentFeatureTypeTotalCountForFeatureSet(row->EquipmentFeatureType), SIZES);
        if (weapons < 2) continue;  // one weapon is no set
        // The values lie in one flat list, stat after stat. For the second stat (i = 1) and three
        // weapons the index is 6 * 1 + 3 - 1 = 8. The check for fewer than two above also keeps
        // the index from falling below the stat's block.
        for (std::size_t i = 0; i < row->SetAbilityTypes.size(); ++i)
            if (row->SetAbilityTypes[i] == abilityType)
                value += row->SetAbilityValues[SIZES * i + static_cast<std::size_t>(weapons) - 1];
    }
    return value;
}

bool EquipmentViewModel::IsHaveWeaponFeatureType(const Row& table, EquipmentFeatureType featureType) {
    const auto& features = table.EquipmentFeatures;
    return std::find(features.begin(), features.end(), featureType) != features.end();
}

// ---- one weapon

float EquipmentViewModel::GetWeaponDefaultAbilityValue(const Row& row, AbilityType abilityType) const {
    return GetAbilityValue(row, abilityType);
}

float EquipmentViewModel::GetTotalWeaponAbility(const WeaponData& weaponData, AbilityType abilityType) const {
    // The weapon data must carry its table row, as the pointer is not checked.
    return GetTotalWeaponAbility(*weaponData.heroEquipmentTable, abilityType);
}

float EquipmentViewModel::GetTotalWeaponAbility(const Row& row, AbilityType type) const {
    // The weapon's own value from its row. The cases below decide whether and how the hero's total
    // joins it.
    const float own = GetAbilityValue(row, type);
    switch (type) {
        case AbilityType::HpStealRate:
        case AbilityType::CriRate:
        case AbilityType::CriDamageRate:
        case AbilityType::HpStealAmountValue:
            return own + GetTotalAbility(type);
        case AbilityType::KnockBackValue:
            // A negative total can cancel the knock-back but not reverse it: 5 with a total of -8
            // gives 0.
            return std::max(0.0f, own + GetTotalAbility(type));
        case AbilityType::WeaponAtkValue:
            // This is the damage without the idle bonus, which only GetTotalWeaponDamageValue
            // adds.
            return Damage(row);
        case AbilityType::RangeValue: {
            // The hero's range bonus counts in full for far weapons and by a percentage for near
            // ones. The weapon's own range is never scaled: a far weapon with 300 and a total of
            // 50 reaches 350.
            const bool isNear = row.WeaponDistanceType == MasterData::WeaponDistanceType::Near;
            const float share = isNear ? Constants::NEAR_WEAPON_RANGE_CORRECTION_RATE : 100;
            return std::max(0.0f, own + GetTotalAbility(type) * share / 100);
        }
        case AbilityType::CoolDownTime:
            // The cool-down is shortened by attack speed, not by a stat of its own. With 2
            // seconds, a total of 25 and an active bonus of 15 it is 2 - 2 * 0.4 = 1.2. The
            // minimum keeps a total of 100 or more from bringing it to zero or below.
            return std::max(GetCalculateTotalAbilityValue(
                                AbilityType::AtkSpeedRate, own,
                                ValueIfActive(EquipmentSpecialAbilityType::CriThenAddAtkSpeedRate)),
                            GetLimitMinAbility(AbilityType::AtkSpeedRate));
        // These say how strongly the weapon scales with the hero's stats, so the hero adds nothing
        // to them.
        case AbilityType::WeaponNearDamageRate:
        case AbilityType::WeaponFarDamageRate:
        case AbilityType::WeaponElementalDamageRate:
        case AbilityType::WeaponEngineeringRate:
        case AbilityType::WeaponRangeRate:
            return own;
        default:
            return 0;
    }
}

float EquipmentViewModel::GetTotalWeaponAtkValue(const Row& row) const {
    // The share of one hero stat that this weapon takes over. A total of 10 at a rate of 50 adds
    // 5, and a negative total lowers the attack.
    const auto part = [&](AbilityType stat, AbilityType rate) {
        return GetTotalAbility(stat) * (GetAbilityValue(row, rate) * 0.01f);
    };
    return GetAbilityValue(row, AbilityType::WeaponAtkValue) +
           part(AbilityType::NearDamageValue, AbilityType::WeaponNearDamageRate) +
           part(AbilityType::FarDamageValue, AbilityType::WeaponFarDamageRate) +
           part(AbilityType::ElementalDamageValue, AbilityType::WeaponElementalDamageRate) +
           part(AbilityType::EngineeringValue, AbilityType::WeaponEngineeringRate) +
           part(AbilityType::RangeValue, AbilityType::WeaponRangeRate);
}

float EquipmentViewModel::GetTotalWeaponDamageValue(const Row& row) const {
    // The flag is read at each call and not cached, so the bonus ends as soon as the flag is
    // cleared.
    const bool isIdle = HeroFlags::Get().isHeroIdle;
    return Damage(row, isIdle ? GetAbilityValueFromSpecialEffect(
                                    row.EquipmentIndex, EquipmentSpecialAbilityType::AddDamageRateForMoveStop)
                              : 0);
}

// Limited to the minimum in the table, since negative damage would heal the target.
float EquipmentViewModel::Damage(const Row& row, float extraRate) const {
    // The rates are added first and applied once: an attack of 50 with rates of 20, 10 and 20
    // gives 50 + 50 * 0.5 = 75.
    const float attack = GetTotalAbility(AbilityType::AtkValue) + GetTotalWeaponAtkValue(row);
    const float rate = GetTotalAbility(AbilityType::DamageRate) +
                       GetEquipmentSpecialAbilityForDodgeThenAddDamageRate() + extraRate;
    return std::max(attack + attack * rate * 0.01f, GetLimitMinAbility(AbilityType::WeaponAtkValue));
}

float EquipmentViewModel::GetStatusDamage(const SpecialAbilityTable& ability) const {
    // Bleeding scales with near damage, every other status with elemental damage. A default of 3,
    // a total of 20 and a rate of 50 give 13.
    const bool isBleeding = ability.SpecialAbilityType == EquipmentSpecialAbilityType::Bleeding;
    const float total =
        GetTotalAbility(isBleeding ? AbilityType::NearDamageValue : AbilityType::ElementalDamageValue);
    return std::max(
        0.0f, ability.SpecialAbilityDefaultDamageValue + total * ability.SpecialAbilityDamageRate * 0.01f);
}

// ---- one hit

std::pair<float, bool> EquipmentViewModel::GetFinalWeaponDamageValue(const WeaponData& weaponData,
                                                                     bool isMonsterFullHp) const {
    const float damage = GetTotalWeaponDamageValue(*weaponData.heroEquipmentTable);
    float rate = GetWeaponCriRate(weaponData);
    // The full-health bonus is added only here, so GetWeaponCriRate does not include it.
    if (isMonsterFullHp) rate += CheckSpecialAbilityForAddCriRate();
    if (!Util::RandomPercentage(rate)) return {damage, false};
    // CriDamageRate is a percentage of the whole damage, not an extra on top: 150 turns 40 into
    // 60.
    return {damage * GetTotalWeaponAbility(weaponData, AbilityType::CriDamageRate) * 0.01f, true};
}

float EquipmentViewModel::GetWeaponCriRate(const WeaponData& weaponData) const {
    // The effect replaces the total, so penalties to the critical rate cannot lower it.
    return weaponData.isActiveSpecialEffect_CriRate100
               ? 100
               : GetTotalWeaponAbility(weaponData, AbilityType::CriRate);
}

float EquipmentViewModel::CheckSpecialAbilityForAddCriRate() const {
    const auto* ability =
        CheckEquippedGradeSpecialData(EquipmentSpecialAbilityType::MonsterMaxHpThenAddCriRate);
    return ability ? ability->SpecialAbilityValue : 0;
}

float EquipmentViewModel::GetEquipmentSpecialAbilityForDodgeThenAddDamageRate() const {
    return ValueIfActive(EquipmentSpecialAbilityType::DodgeThenAddDamageRate);
}

float EquipmentViewModel::GetHpSteal(const WeaponData& weaponData) const {
    // Two stats work together: the rate decides whether this hit heals, the amount how much.
    if (!Util::RandomPercentage(GetTotalWeaponAbility(weaponData, AbilityType::HpStealRate))) return 0;
    return GetTotalWeaponAbility(weaponData, AbilityType::HpStealAmountValue);
}

int EquipmentViewModel::GetTotalDamage(float damage, bool isMaxHp) const {
    float defence = GetTotalAbility(AbilityType::DefenceValue);
    if (isMaxHp)
        if (const auto* ability =
                CheckEquippedGradeSpecialData(EquipmentSpecialAbilityType::MaxHpThenAddDefenceValue))
            defence += ability->SpecialAbilityValue;
    // Negative defence multiplies the damage, at most by ten. Without this limit, -30 would divide by zero,
    // and a lower defence would turn damage into healing.
    const float divisor = std::max(defence / 1.5f + 20, 2.0f);
    // The hero takes 20 / divisor of the damage. A defence of 0 leaves it unchanged, and 30 gives
    // a divisor of 40, so half gets through. Each further point helps less, and defence alone
    // never reaches full immunity.
    return std::max(0, Engine::Truncate(damage - (1 - 20 / divisor) * damage));
}

bool EquipmentViewModel::CheckDodge() const {
    // The limit caps only the roll. GetTotalAbility still returns the higher total.
    return Util::RandomPercentage(
        std::min(GetTotalAbility(AbilityType::DodgeRate), GetLimitMaxAbility(AbilityType::DodgeRate)));
}

float EquipmentViewModel::GetHpRegenerationTime() const {
    // A total of 1 gives a tick every 5 seconds, 3.2 one every 2.5. Zero still ticks, about every
    // 9.2 seconds. Negative totals count as 0, because -1.2 would make the divisor zero.
    return 5 / ((std::max(0.0f, GetTotalAbility(AbilityType::HpRegenerationValue)) - 1) / 2.2f + 1);
}
}  // namespace Brisel::ViewModel
