/*
 * Checks the default values and limits of abilities first, and then the levels that players buy in
 * the growth menu. The tables hold only a starting price and a rate for each range of levels, so
 * CheckBands replays the purchase of all levels in order to find their prices and the sum.
 * CheckGrowth also compares the list of stats with the list of level ranges in both directions, so
 * that neither has entries without the other.
 */
#include <limits>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
// Tests first that the needed rows exist once, and then that their values and limits leave the
// hero able to play.
void CheckDefaults(Report& report) {
    report.ExpectUnique(DefaultAbilityValueTable::Manager(), "AbilityType",
                        [](const auto& row) { return row.AbilityType; });
    for (const AbilityType needed :
         {AbilityType::AtkValue, AbilityType::MaxHpValue, AbilityType::HpRegenerationAmountValue,
          AbilityType::HpStealAmountValue, AbilityType::GetRangeRate, AbilityType::SpeedRate}) {
        const auto& rows = TableExtension::GetDefaultAbilityValueTableList();
        report.Expect(std::any_of(rows.begin(), rows.end(),
                                  [=](const auto* row) { return row->AbilityType == needed; }),
                      "DefaultAbilityValueTable: no row for {}, which the game requires", NameOf(needed));
    }
    // Returns the value of the first matching row, or 0 if there is none. A missing SpeedRate row
    // is therefore reported twice: as missing above, and as a value that is not above 0 below.
    const auto value = [](AbilityType type) {
        for (const auto& row : DefaultAbilityValueTable::Manager())
            if (row.AbilityType == type) return row.AbilityValue;
        return 0.0f;
    };
    report.Expect(
        value(AbilityType::SpeedRate) > 0,
        "DefaultAbilityValueTable: AbilityValue of SpeedRate must be above 0, or the hero cannot move");
    report.Expect(value(AbilityType::GetRangeRate) > 0,
                  "DefaultAbilityValueTable: AbilityValue of GetRangeRate must be above 0, or the hero "
                  "cannot collect drops");
    // This is the upper limit of the total. At 0 it would cut off every chance to dodge, however
    // many bonuses the hero has.
    report.Expect(
        TableExtension::GetLimitMaxAbility(AbilityType::DodgeRate) > 0,
        "DefaultAbilityValueTable: MaxTotalValue of DodgeRate must be above 0, or the hero can never dodge");
    report.Expect(
        TableExtension::GetLimitMinAbility(AbilityType::AtkSpeedRate) > 0,
        "DefaultAbilityValueTable: MinTotalValue of AtkSpeedRate must be above 0, because it is the shortest "
        "cool-down of a weapon in seconds");
    // The lower limit catches totals that relics push down. These abilities need at least 1 there,
    // whatever their default value is.
    for (const AbilityType type :
         {AbilityType::MaxHpValue, AbilityType::SpeedRate, AbilityType::WeaponAtkValue})
        report.Expect(
            TableExtension::GetLimitMinAbility(type) >= 1,
            "DefaultAbilityValueTable: MinTotalValue of {} must be at least 1, or relics can reduce it to 0",
            NameOf(type));
}

// The price of a level, and the sum up to it, by the rules of the growth menu.
struct Price {
    float level = 0;
    // The sum is a double because a float holds whole numbers exactly only up to 16,777,216, far
    // below the limit of int that it is compared with.
    double all = 0;
};

// Walks the level ranges of one stat in the order of the list, which must be ascending and without
// gaps.
void CheckBands(Report& report, const PlayerGrowthTable& stat) {
    const auto& bands = TableExtension::GetPlayerGrowthValueTableListFromAbility(stat.AbilityType);
    // The return is needed, because the next check reads the first range.
    if (bands.empty())
        return report.Expect(stat, false, "PlayerGrowthValueTable has no levels for {}",
                             NameOf(stat.AbilityType));
    report.Expect(
        *bands[0], bands[0]->MinLevel == 1 && bands[0]->MaxLevel == 1 && bands[0]->AddGrowthValue == 0,
        "the first range of {} must be level 1 only, with AddGrowthValue 0, because every player has it",
        NameOf(stat.AbilityType));
    // The last level covered so far, 0 before the first range. Each range must begin one above it:
    // after 1 to 1 and 2 to 10, a range that starts at 12 is reported, because 11 is missing.
    int level = 0;
    Price price{float(stat.DefaultCostValue)};
    for (const PlayerGrowthValueTable* band : bands) {
        report.Expect(*band, band->MinLevel == level + 1 && band->MaxLevel >= band->MinLevel,
                      "MinLevel {} and MaxLevel {} must continue after level {}", band->MinLevel,
                      band->MaxLevel, level);
        for (level = band->MinLevel; level <= band->MaxLevel; ++level) {
            // The price rises before it is added, and the fraction of each rise is dropped at
            // once, so the steps cannot be replaced by one power. With a price of 110 and a rate
            // of 15, the rise is 16.5, cut to 16, which gives 126. The next is 18.9, cut to 18,
            // which gives 144.
            price.level += std::trunc(band->AddCostValueRate * price.level * 0.01f);
            price.all += price.level;
            // At this point price.level is what the step to level 2 costs. Only the attack stat
            // matters, because it is the one that the tutorial upgrades.
            if (level == 2 && stat.AbilityType == AbilityType::AtkValue)
                report.Expect(
                    stat, price.level <= Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT,
                    "the second level costs {} gold, more than the {} that the tutorial gives for it",
                    price.level, Constants::TUTORIAL_GIFT_BOX_GOLD_AMOUNT);
        }
        // The loop leaves level one above MaxLevel. Setting it back makes the next range continue
        // correctly: after 2 to 10 it is 11 here and must be 10 again.
        level = band->MaxLevel;
    }
    // The comparison is made in double, so a sum beyond int is still seen as too large instead of
    // wrapping around.
    report.Expect(stat, price.all <= std::numeric_limits<int>::max(),
                  "all levels together cost {} gold, which exceeds the range of int", price.all);
}
}  // namespace

void CheckGrowth(Report& report) {
    CheckDefaults(report);
    report.ExpectUnique(PlayerGrowthTable::Manager(), "AbilityType",
                        [](const auto& row) { return row.AbilityType; });
    report.Expect(TableExtension::GetPlayerGrowthTable(AbilityType::AtkValue),
                  "PlayerGrowthTable: no row for AtkValue, which the tutorial upgrades");
    for (const PlayerGrowthTable& stat : PlayerGrowthTable::Manager()) {
        report.Expect(stat, stat.CostCurrencyType == CurrencyType::Gold,
                      "CostCurrencyType is {}, but the menu badge only checks Gold",
                      NameOf(stat.CostCurrencyType));
        CheckBands(report, stat);
    }
    // The opposite direction of CheckBands: that one finds stats without levels, this one finds
    // levels without a stat.
    for (const PlayerGrowthValueTable& band : PlayerGrowthValueTable::Manager())
        report.Expect(band, TableExtension::GetPlayerGrowthTable(band.AbilityType),
                      "PlayerGrowthTable has no row for {}, so these levels are never used",
                      NameOf(band.AbilityType));
}
}  // namespace Check
