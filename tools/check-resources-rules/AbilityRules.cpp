/*
 * Checks the special abilities row by row, with a rule chosen by the type of the ability, and then
 * the bonuses of the weapon families. It also decides which abilities work as a total. The family
 * check here and the relic check of the equipment rules both ask HasTotal, so a bonus is judged
 * the same way in both tables.
 */
#include <cmath>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;

// Tells whether the game uses the total of an ability, so that a bonus to it has an effect. The
// cases list the exceptions, and an ability that is not listed counts as usable. If the game stops
// or starts using a total, this list must change with it, or the table checks accept useless
// bonuses or reject good ones.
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

// A row meets at most one rule, because each case returns after its single check. What
// SpecialAbilityValue means depends on the type, so there is no common range.
void CheckSpecialValue(Report& report, const SpecialAbilityTable& row) {
    const float value = row.SpecialAbilityValue;
    switch (row.SpecialAbilityType) {
        case Special::Penetrate:
        case Special::Bounce:
        case Special::Burn:
        case Special::Bleeding:
        case Special::Poisoning:
        case Special::CriRate100ForXAttackCount:
            // Comparing with the floor rejects fractions: 2 passes, 2.5 fails because its floor is
            // 2, and 0 fails the lower bound.
            return report.Expect(row, value >= 1 && value == std::floor(value),
                                 "SpecialAbilityValue {} must be a whole number of at least 1 for {}", value,
                                 NameOf(row.SpecialAbilityType));
        case Special::ProjectileFar:
        case Special::ProjectileElement:
            return report.Expect(
                row, value >= 1 && value <= Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT,
                "SpecialAbilityValue {} must be 1 to {}, the number of bullets", value,
                Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT);
        // For these types the rule is about CoolDownTime and not the value, because it decides how
        // long the effect lasts.
        case Special::DodgeThenRecoverHp:
        case Special::DodgeThenAddDamageRate:
        case Special::CriThenAddAtkSpeedRate:
            return report.Expect(row, row.CoolDownTime > 0,
                                 "CoolDownTime {} must be above 0, or {} would end at once", row.CoolDownTime,
                                 NameOf(row.SpecialAbilityType));
        // The value is a percentage and not a fraction: 50 means half of the health, and 100 is
        // still allowed.
        case Special::ReviveAndStartHpRate:
        case Special::ReviveAndStartHpMax:
            return report.Expect(row, value > 0 && value <= 100,
                                 "SpecialAbilityValue {} must be above 0 and at most 100, the percentage of "
                                 "health after a revival",
                                 value);
        // The condition is a constant false, so a row with one of these types is reported whatever
        // its values are.
        case Special::PoisoningPool:
        case Special::AddBulletThree:
            return report.Expect(row, false, "SpecialAbilityType {} has no effect in the game",
                                 NameOf(row.SpecialAbilityType));
        // Types without a case pass with any value. A new type that needs a range must get its own
        // case above.
        default:
            return;
    }
}

void CheckFamilies(Report& report) {
    report.ExpectUnique(WeaponFeatureSetTable::Manager(), "EquipmentFeatureType",
                        [](const auto& row) { return row.EquipmentFeatureType; });
    // The count and the unique types work together. With 15 rows alone, a family could be listed
    // twice while another is missing.
    report.Expect(WeaponFeatureSetTable::Manager().size() == 15,
                  "WeaponFeatureSetTable: {} rows, but there are 15 weapon families",
                  WeaponFeatureSetTable::Manager().size());
    // A set can give several stats, and each is reported separately. LuckValue, for example, is
    // rejected because HasTotal returns false for it.
    for (const WeaponFeatureSetTable& row : WeaponFeatureSetTable::Manager())
        for (const AbilityType stat : row.SetAbilityTypes)
            report.Expect(row, HasTotal(stat),
                          "SetAbilityTypes: {} has no effect, because the game never uses its total",
                          NameOf(stat));
}
}  // namespace

void CheckAbilities(Report& report) {
    for (const SpecialAbilityTable& row : SpecialAbilityTable::Manager()) CheckSpecialValue(report, row);
    CheckFamilies(report);
}
}  // namespace Check
