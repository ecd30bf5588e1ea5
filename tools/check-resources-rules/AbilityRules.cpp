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
            return report.Expect(row, value >= 1 && value == std::floor(value), "{} is a count", value);
        case Special::ProjectileFar:
        case Special::ProjectileElement:
            report.Expect(row, value >= 1 && value <= Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT,
                          "{} bullets", value);
            return report.Expect(row,
                                 row.SpecialAbilityProjectile == "SpecialEffectProjectile1002" ||
                                     row.SpecialAbilityProjectile == "SpecialEffectProjectile1036",
                                 "there are no bullets called \"{}\"", row.SpecialAbilityProjectile);
        case Special::DodgeThenRecoverHp:
        case Special::DodgeThenAddDamageRate:
        case Special::CriThenAddAtkSpeedRate:
            return report.Expect(row, row.CoolDownTime > 0, "needs a CoolDownTime above 0");
        case Special::ReviveAndStartHpRate:
        case Special::ReviveAndStartHpMax:
            return report.Expect(row, value > 0 && value <= 100, "revives with {} % life", value);
        case Special::PoisoningPool:
        case Special::AddBulletThree:
            return report.Expect(row, false, "this type does nothing");
        default:
            return;
    }
}

void CheckSpecials(Report& report) {
    report.ExpectUnique(SpecialAbilityTable::Manager(), "SpecialAbilityIndex",
                        [](const auto& row) { return row.SpecialAbilityIndex; });
    bool none = false;
    for (const SpecialAbilityTable& row : SpecialAbilityTable::Manager()) {
        report.Expect(row, row.SpecialAbilityIndex >= 1, "index {} is reserved for empty slots",
                      row.SpecialAbilityIndex);
        none |= row.SpecialAbilityType == Special::None;
        CheckSpecialValue(report, row);
        const AbilityType stat = StatOf(row.SpecialAbilityType);
        report.Expect(
            row, stat == AbilityType::None || (row.IsIncludeTotalAbility && row.AbilityType == stat),
            "{} works only as part of the total of {}", NameOf(row.SpecialAbilityType), NameOf(stat));
        report.Expect(row, !row.IsIncludeTotalAbility || HasTotal(row.AbilityType), "{} does nothing",
                      NameOf(row.AbilityType));
    }
    report.Expect(none, "SpecialAbilityTable lacks a row without effect, which weapons need at grade 1");
}

void CheckFamilies(Report& report) {
    constexpr std::size_t COUNTS = Constants::MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET;
    constexpr std::size_t STATS = Constants::MAX_SET_COUNT_PER_WEAPON_FEATURE;
    report.ExpectUnique(WeaponFeatureSetTable::Manager(), "family",
                        [](const auto& row) { return row.EquipmentFeatureType; });
    report.Expect(WeaponFeatureSetTable::Manager().size() == 15, "WeaponFeatureSetTable: {} families, not 15",
                  WeaponFeatureSetTable::Manager().size());
    for (const WeaponFeatureSetTable& row : WeaponFeatureSetTable::Manager()) {
        const auto& values = row.SetAbilityValues;
        if (row.SetAbilityTypes.size() != STATS || values.size() != STATS * COUNTS) {
            report.Expect(row, false, "{} stats and {} values, not 3 and 18", row.SetAbilityTypes.size(),
                          values.size());
            continue;
        }
        for (std::size_t stat = 0; stat < STATS; ++stat) {
            report.Expect(row, values[stat * COUNTS] == 0, "the bonus for a single weapon must be 0");
            report.Expect(row, HasTotal(row.SetAbilityTypes[stat]), "{} does nothing",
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
                  "WeaponPositionTable: no row for {} weapons", most);
    int count = 0;
    for (const WeaponPositionTable& row : WeaponPositionTable::Manager()) {
        report.Expect(row, row.EquipmentCount == ++count, "the counts must be consecutive from 1");
        report.Expect(row, int(row.Angles.size()) == row.EquipmentCount, "{} angles for {} weapons",
                      row.Angles.size(), row.EquipmentCount);
    }
}
}  // namespace

void CheckAbilities(Report& report) {
    CheckSpecials(report);
    CheckFamilies(report);
    CheckPositions(report);
}
}  // namespace Check
