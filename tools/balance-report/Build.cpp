/*
 * Turns the equipment, relics and growth of a simulated player into ability totals, and from these
 * into damage, pause and side effects of one weapon's strike. StrikeOf is the way in: it reads the
 * totals of the build, adds the weapon's own values and its line of the weapons sheet, and lets
 * the helpers work out lasting damage, delay and criticals. Totals are summed anew on each call,
 * so a change to the build counts at once. Slot 0 must hold a weapon, since the family count
 * dereferences it.
 */
#include "tools/balance-report/Build.h"
#include "game/tables/TableExtension.h"
#include "tools/masterdata-maker/Sheet.h"

namespace Balance {
using namespace MasterData::Extension;
using Special = EquipmentSpecialAbilityType;

std::vector<const HeroEquipmentTable*> Build::AllWeapons() const {
    std::vector<const HeroEquipmentTable*> all = {equipped[0]};
    all.insert(all.end(), weapons.begin(), weapons.end());
    return all;
}

// Each band adds its value once for each level reached within it. For a band from 11 to 20, level
// 13 counts 3 levels, level 5 gives -5 and is raised to 0, and level 25 gives 15 and is cut to 10.
int Build::GrowthOf(AbilityType type) const {
    const auto level = growth.find(type);
    if (level == growth.end()) return 0;
    int sum = 0;
    for (const auto* band : TableExtension::GetPlayerGrowthValueTableListFromAbility(type))
        sum += band->AddGrowthValue *
               std::clamp(level->second - band->MinLevel + 1, 0, band->MaxLevel - band->MinLevel + 1);
    return sum;
}

float Build::Total(AbilityType type) const {
    float sum = float(GrowthOf(type));
    // Only these four abilities start from a default value; for the others the sum holds nothing
    // but growth and bonuses.
    if (type == AbilityType::AtkValue || type == AbilityType::MaxHpValue ||
        type == AbilityType::HpRegenerationAmountValue || type == AbilityType::HpStealAmountValue)
        sum += TableExtension::GetDefaultAbility(type);
    for (const auto* item : equipped) {
        if (!item) continue;
        sum += TableExtension::GetAbilityValueFromGradeEffect(item->EquipmentIndex, type, item->Grade);
        // Special effects of worn items count for the hero weapon alone. Workshop weapons add
        // theirs below but no grade effects, because StrikeOf reads a weapon's own values
        // separately.
        if (item == equipped[0])
            sum += TableExtension::GetAbilityValueFromSpecialEffect(item->EquipmentIndex, type);
    }
    for (const auto* weapon : weapons)
        sum += TableExtension::GetAbilityValueFromSpecialEffect(weapon->EquipmentIndex, type);
    for (const auto* relic : relics) sum += TableExtension::GetAbilityValue(*relic, type);
    return sum + FamilyBonus(type);
}

float Build::FamilyBonus(AbilityType type) const {
    // SetAbilityValues is a flat list with six values for each ability of the set, one for each
    // weapon count.
    constexpr std::size_t COUNTS = 6;
    float sum = 0;
    for (const auto* set : TableExtension::GetWeaponFeatureSetTableList(type)) {
        std::size_t count = 0;
        // Two copies of a weapon count twice, and a weapon with several families counts for each
        // of them.
        for (const auto* weapon : AllWeapons())
            for (const auto family : weapon->EquipmentFeatures) count += family == set->EquipmentFeatureType;
        // One weapon gives no bonus. For the second ability (stat 1) and 3 weapons the index is 1
        // * 6 + 3 - 1 = 8; with 8 weapons the count is cut to 6, which gives 11.
        for (std::size_t stat = 0; stat < set->SetAbilityTypes.size(); ++stat)
            if (count >= 2 && set->SetAbilityTypes[stat] == type)
                sum += set->SetAbilityValues[stat * COUNTS + std::min(count, COUNTS) - 1];
    }
    return sum;
}

const Maker::WeaponLine& LineOf(const HeroEquipmentTable& weapon) {
    // Read once, on the first call, and kept until the program ends, so the returned references
    // stay valid.
    static const auto lines = Maker::ReadSheet<Maker::WeaponLine>("weapons");
    for (const auto& line : lines)
        if (line.Id == weapon.EquipmentLocalIndex) return line;
    throw std::invalid_argument("weapons.tsv has no " + weapon.PrefabName);
}

namespace {
// Damage per second of fire, bleeding and rust, multiplied by the fraction of time that they last.
float LastingDamage(const Build& build, const HeroEquipmentTable& weapon, float pause) {
    float sum = 0;
    for (const int index : weapon.SpecialAbilityIndexList) {
        const auto* special = TableExtension::GetSpecialAbilityTable(index);
        // Bleeding grows with near damage, the other two with elemental damage.
        const bool screw = special->SpecialAbilityType == Special::Bleeding;
        if (!screw && special->SpecialAbilityType != Special::Burn &&
            special->SpecialAbilityType != Special::Poisoning)
            continue;
        const float stat =
            build.Total(screw ? AbilityType::NearDamageValue : AbilityType::ElementalDamageValue);
        // A rate of 25 and a duration of 2 with a pause of 1 give 0.5. The cap at 1 means that a
        // renewed effect does not stack with itself.
        const float there =
            std::min(1.0f, special->SpecialAbilityConditionRate / 100 * special->SpecialAbilityValue / pause);
        sum += there *
               (special->SpecialAbilityDefaultDamageValue + stat * special->SpecialAbilityDamageRate / 100);
    }
    return sum;
}

// The average time that a hit delays a monster, by knock-back, stun, frost or oil.
float HoldingTime(const Build& build, const HeroEquipmentTable& weapon) {
    constexpr float PER_PUSH = 0.0012f;
    const float push = TableExtension::GetAbilityValue(weapon, AbilityType::KnockBackValue) +
                       build.Total(AbilityType::KnockBackValue);
    // A negative push counts as none, so it can't cancel the delay from the special abilities.
    float sum = std::max(0.0f, push) * PER_PUSH;
    for (const int index : weapon.SpecialAbilityIndexList) {
        const auto* special = TableExtension::GetSpecialAbilityTable(index);
        // Chance times duration: 50 percent of 2 seconds gives 1 second, of which frost counts 0.7
        // and oil 0.4.
        const float time = special->SpecialAbilityConditionRate / 100 * special->SpecialAbilityValue;
        if (special->SpecialAbilityType == Special::Lightning) sum += time;
        if (special->SpecialAbilityType == Special::Frozen) sum += time * 0.7f;
        if (special->SpecialAbilityType == Special::SlowDown) sum += time * 0.4f;
    }
    return sum;
}

float CriticalChance(const Build& build, const HeroEquipmentTable& weapon) {
    float chance =
        TableExtension::GetAbilityValue(weapon, AbilityType::CriRate) + build.Total(AbilityType::CriRate);
    // One certain critical in every SpecialAbilityValue strikes closes that share of the gap to
    // 100. With a chance of 20 and a value of 4, 80 / 4 adds 20, which makes 40.
    if (const auto* always =
            TableExtension::GetSpecialAbilityTable(weapon.EquipmentIndex, Special::CriRate100ForXAttackCount))
        chance += (100 - chance) / always->SpecialAbilityValue;
    return std::clamp(chance, 0.0f, 100.0f) / 100;
}
}  // namespace

Strike StrikeOf(const Build& build, const HeroEquipmentTable& weapon) {
    const auto own = [&](AbilityType type) { return TableExtension::GetAbilityValue(weapon, type); };
    const Maker::WeaponLine& line = LineOf(weapon);
    // The weapon's rates are percentages of the build's totals: 10 near damage at a rate of 80
    // adds 8.
    const float base =
        build.Total(AbilityType::AtkValue) + own(AbilityType::WeaponAtkValue) +
        build.Total(AbilityType::NearDamageValue) * own(AbilityType::WeaponNearDamageRate) / 100 +
        build.Total(AbilityType::FarDamageValue) * own(AbilityType::WeaponFarDamageRate) / 100 +
        build.Total(AbilityType::ElementalDamageValue) * own(AbilityType::WeaponElementalDamageRate) / 100 +
        build.Total(AbilityType::RangeValue) * own(AbilityType::WeaponRangeRate) / 100;
    // Assumes that the hero stands still half of the time.
    const float rate =
        build.Total(AbilityType::DamageRate) + TableExtension::GetAbilityValueFromSpecialEffect(
                                                   weapon.EquipmentIndex, Special::AddDamageRateForMoveStop) /
                                                   2;
    const float critical = (own(AbilityType::CriDamageRate) + build.Total(AbilityType::CriDamageRate)) / 100;
    const float rest = own(AbilityType::CoolDownTime) * (1 - build.Total(AbilityType::AtkSpeedRate) / 100);

    Strike strike;
    // The lower limit applies to the rest between strikes, not to the strike time. The pause must
    // be set before the damage, which uses it below.
    strike.pause =
        line.Strike + std::max(rest, TableExtension::GetLimitMinAbility(AbilityType::AtkSpeedRate));
    // With critical damage of 2 and a chance of 0.25 the average factor is 1.25. Lasting damage is
    // per second, so it is multiplied by the pause to fit a value per strike; OnOne divides it out
    // again.
    strike.damage =
        base * (1 + rate / 100) * (1 + CriticalChance(build, weapon) * (critical - 1)) * line.Bullets +
        LastingDamage(build, weapon, strike.pause) * strike.pause;
    // The damage already puts all bullets on one monster, so the crowd is divided among them: a
    // crowd of 6 with 3 bullets makes 2 targets.
    strike.targets = std::max(1.0f, line.Crowd / line.Bullets);
    strike.hold = HoldingTime(build, weapon);
    strike.healing = (own(AbilityType::HpStealRate) + build.Total(AbilityType::HpStealRate)) / 100 *
                     (own(AbilityType::HpStealAmountValue) + build.Total(AbilityType::HpStealAmountValue));
    return strike;
}
}  // namespace Balance
