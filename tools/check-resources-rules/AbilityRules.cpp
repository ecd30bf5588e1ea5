#include <cmath>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;

bool HasTotal(AbilityType ability) {
    switch (ability) {
        case AbilityType::LuckValue:
        case AbilityType::MonsterSpeedRate:
        case AbilityType::CostRate:
        case AbilityType::EnemiesRate:
        case AbilityType::PriceRate:
        case AbilityType::CoolDownTime:
        case AbilityType::WeaponAtkValue:
        case AbilityType::WeaponNearDamageRate:
        case AbilityType::WeaponFarDamageRate:
        case AbilityType::WeaponElementalDamageRate:
        case AbilityType::WeaponEngineeringRate:
        case AbilityType::WeaponRangeRate:
            return false;
        default:
            return true;
    }
}

namespace {
using Special = EquipmentSpecialAbilityType;

// The stat that a special ability of this type must increase; None if there is none.
AbilityType StatOf(Special type) {
    switch (type) {
        case Special::AddMaxHp:
            return AbilityType::MaxHpValue;
        case Special::AddDefence:
        case Special::GradeDefenceValue:
            return AbilityType::DefenceValue;
        case Special::AddHarvesting:
            return AbilityType::HarvestingValue;
        case Special::AddSpeedRate:
        case Special::GradeSpeedRate:
            return AbilityType::SpeedRate;
        case Special::GradeNearDamageValue:
            return AbilityType::NearDamageValue;
        case Special::GradeFarDamageValue:
            return AbilityType::FarDamageValue;
        case Special::GradeElementalDamageValue:
            return AbilityType::ElementalDamageValue;
        case Special::GradeDamageRate:
            return AbilityType::DamageRate;
        case Special::GradeCriRate:
            return AbilityType::CriRate;
        case Special::GradeCriDamageRate:
            return AbilityType::CriDamageRate;
        case Special::GradeCoolDownTime:
            return AbilityType::AtkSpeedRate;
        case Special::GradeExplosionDamageRate:
            return AbilityType::ExplosionDamageRate;
        case Special::GradeExplosionRangeValue:
            return AbilityType::ExplosionRangeValue;
        case Special::GradeDodgeRate:
            return AbilityType::DodgeRate;
        default:
            return AbilityType::None;
    }
}

void CheckSpecialValue(Report& report, const SpecialAbilityTable& row) {
    const float value = row.SpecialAbilityValue;
    switch (row.SpecialAbilityType) {
        case Special::Penetrate:
        case Special::Bounce:
        case Special::Burn:
        case Special::Bleeding:
        case Special::Poisoning:
        case Special::CriRate100ForXAttackCount:
            return report.Expect(row, value >= 1 && value == std::floor(value),
                                 "SpecialAbilityValue {} must be a whole number of at least 1 for {}", value,
                                 NameOf(row.SpecialAbilityType));
        case Special::ProjectileFar:
        case Special::ProjectileElement:
            report.Expect(row, value >= 1 && value <= Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT,
                          "SpecialAbilityValue {} must be 1 to {}, the number of bullets", value,
                          Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT);
            return report.Expect(
                row,
                row.SpecialAbilityProjectile == "SpecialEffectProjectile1002" ||
                    row.SpecialAbilityProjectile == "SpecialEffectProjectile1036",
                "SpecialAbilityProjectile \"{}\" is not preloaded; use SpecialEffectProjectile1002 or "
                "SpecialEffectProjectile1036",
                row.SpecialAbilityProjectile);
        case Special::DodgeThenRecoverHp:
        case Special::DodgeThenAddDamageRate:
        case Special::CriThenAddAtkSpeedRate:
            return report.Expect(row, row.CoolDownTime > 0,
                                 "CoolDownTime {} must be above 0, or {} would end at once", row.CoolDownTime,
                                 NameOf(row.SpecialAbilityType));
        case Special::ReviveAndStartHpRate:
        case Special::ReviveAndStartHpMax:
            return report.Expect(row, value > 0 && value <= 100,
                                 "SpecialAbilityValue {} must be above 0 and at most 100, the percentage of "
                                 "health after a revival",
                                 value);
        case Special::PoisoningPool:
        case Special::AddBulletThree:
            return report.Expect(row, false, "SpecialAbilityType {} has no effect in the game",
                                 NameOf(row.SpecialAbilityType));
        default:
            return;
    }
}

void CheckSpecials(Report& report) {
    report.ExpectUnique(SpecialAbilityTable::Manager(), "SpecialAbilityIndex",
                        [](const auto& row) { return row.SpecialAbilityIndex; });
    bool none = false;
    for (const SpecialAbilityTable& row : SpecialAbilityTable::Manager()) {
        report.Expect(row, row.SpecialAbilityIndex >= 1,
                      "SpecialAbilityIndex {} must be at least 1, because 0 means an empty slot",
                      row.SpecialAbilityIndex);
        none |= row.SpecialAbilityType == Special::None;
        CheckSpecialValue(report, row);
        const AbilityType stat = StatOf(row.SpecialAbilityType);
        report.Expect(
            row, stat == AbilityType::None || (row.IsIncludeTotalAbility && row.AbilityType == stat),
            "SpecialAbilityType {} has no effect unless AbilityType is {} and IsIncludeTotalAbility is 1",
            NameOf(row.SpecialAbilityType), NameOf(stat));
        report.Expect(row, !row.IsIncludeTotalAbility || HasTotal(row.AbilityType),
                      "AbilityType {} has no effect, because the game never uses its total",
                      NameOf(row.AbilityType));
    }
    report.Expect(none,
                  "SpecialAbilityTable: no row has SpecialAbilityType None, which weapons need at grade 1");
}

void CheckFamilies(Report& report) {
    constexpr std::size_t COUNTS = Constants::MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET;
    constexpr std::size_t STATS = Constants::MAX_SET_COUNT_PER_WEAPON_FEATURE;
    report.ExpectUnique(WeaponFeatureSetTable::Manager(), "EquipmentFeatureType",
                        [](const auto& row) { return row.EquipmentFeatureType; });
    report.Expect(WeaponFeatureSetTable::Manager().size() == 15,
                  "WeaponFeatureSetTable: {} rows, but there are 15 weapon families",
                  WeaponFeatureSetTable::Manager().size());
    for (const WeaponFeatureSetTable& row : WeaponFeatureSetTable::Manager()) {
        const auto& values = row.SetAbilityValues;
        if (row.SetAbilityTypes.size() != STATS || values.size() != STATS * COUNTS) {
            report.Expect(row, false,
                          "{} SetAbilityTypes and {} SetAbilityValues, but the game reads {} and {}",
                          row.SetAbilityTypes.size(), values.size(), STATS, STATS * COUNTS);
            continue;
        }
        for (std::size_t stat = 0; stat < STATS; ++stat) {
            report.Expect(row, values[stat * COUNTS] == 0,
                          "SetAbilityValues: the bonus of {} for a single weapon is {}, but must be 0",
                          NameOf(row.SetAbilityTypes[stat]), values[stat * COUNTS]);
            report.Expect(row, HasTotal(row.SetAbilityTypes[stat]),
                          "SetAbilityTypes: {} has no effect, because the game never uses its total",
                          NameOf(row.SetAbilityTypes[stat]));
        }
    }
}

void CheckPositions(Report& report) {
    int most = 0;
    for (const HeroTable& hero : HeroTable::Manager()) most = std::max(most, hero.MaxWeaponCount);
    report.ExpectUnique(WeaponPositionTable::Manager(), "EquipmentCount",
                        [](const auto& row) { return row.EquipmentCount; });
    report.Expect(int(WeaponPositionTable::Manager().size()) >= most,
                  "WeaponPositionTable: {} rows, but a hero can carry {} weapons",
                  WeaponPositionTable::Manager().size(), most);
    int count = 0;
    for (const WeaponPositionTable& row : WeaponPositionTable::Manager()) {
        report.Expect(row, row.EquipmentCount == ++count,
                      "EquipmentCount {} should be {}: the rows must be in order, without gaps",
                      row.EquipmentCount, count);
        report.Expect(row, int(row.Angles.size()) == row.EquipmentCount,
                      "{} Angles, but positions for {} weapons are needed", row.Angles.size(),
                      row.EquipmentCount);
    }
}
}  // namespace

void CheckAbilities(Report& report) {
    CheckSpecials(report);
    CheckFamilies(report);
    CheckPositions(report);
}
}  // namespace Check
