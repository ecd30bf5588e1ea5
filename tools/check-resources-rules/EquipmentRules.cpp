/*
 * Checks the tables from which players get, equip and merge their equipment: heroes, items,
 * relics, workshop offers and merging. The five checks share only the report and read their tables
 * anew, so none depends on the result of another, and their order only decides the order of the
 * messages. Some rules concern one row, while others need the whole table and therefore count or
 * collect across the rows before they report.
 */
#include <set>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
constexpr std::size_t OFFERS = 4;                    // cards in the workshop
constexpr int MERGE_SLOTS = 5;                       // capacity of the merge menu
constexpr int FIRST_CHOICES[] = {1101022, 1102010};  // the weapons offered to a new player

// Works for any row with these two lists; heroes and relics use it. A surplus in either list is
// reported, since the sizes must be equal.
template <class Row>
void ExpectStats(Report& report, const Row& row) {
    report.Expect(row, row.AbilityTypes.size() == row.AbilityValues.size(),
                  "{} AbilityTypes, but {} AbilityValues; each stat needs one value", row.AbilityTypes.size(),
                  row.AbilityValues.size());
}

void CheckHeroes(Report& report) {
    int defaults = 0;
    for (const HeroTable& hero : HeroTable::Manager()) {
        report.Expect(hero, hero.HeroIndex != 0,
                      "HeroIndex must not be 0, which means that no hero is chosen");
        report.Expect(hero, hero.MaxWeaponCount >= 2 && hero.MaxWeaponCount <= 6,
                      "MaxWeaponCount {} must be 2 to 6", hero.MaxWeaponCount);
        ExpectStats(report, hero);
        // The starting health is the hero's own value plus the default of all heroes. An own value
        // of -5 is fine with a default of 15, which gives 10, but not with a default of 5, which
        // gives 0.
        const float life = TableExtension::GetAbilityValue(hero, AbilityType::MaxHpValue) +
                           TableExtension::GetDefaultAbility(AbilityType::MaxHpValue);
        report.Expect(hero, life >= 1, "the hero starts with {} health, but needs at least 1", life);
        // Adding the flags counts the default heroes, as long as the column holds 0 or 1. The sum
        // can be judged only after the last row: 0 means no default and 2 means two of them.
        defaults += hero.DefaultEquip;
    }
    report.ExpectUnique(HeroTable::Manager(), "HeroIndex", [](const auto& hero) { return hero.HeroIndex; });
    report.Expect(defaults == 1,
                  "HeroTable: {} rows have DefaultEquip 1, but exactly one hero must be the default",
                  defaults);
}

// Only these two types must obey the rules of CheckWeapon. Other equipment needs neither a range
// nor a cool-down.
bool IsWeapon(const HeroEquipmentTable& row) {
    return row.EquipmentType == EquipmentType::HeroWeapon || row.EquipmentType == EquipmentType::StageWeapon;
}

void CheckWeapon(Report& report, const HeroEquipmentTable& row) {
    // Reads only the row's own values. Unlike the health in CheckHeroes, no default is added, so
    // the weapon itself must bring its cool-down and range.
    const auto own = [&](AbilityType type) { return TableExtension::GetAbilityValue(row, type); };
    report.Expect(row, own(AbilityType::CoolDownTime) > 0, "the ability CoolDownTime must be above 0");
    report.Expect(row, own(AbilityType::RangeValue) > 0,
                  "the ability RangeValue must be above 0, or the weapon reaches no monster");
    // Only three combinations pass: Near with Prod, Near with Wield, and Far with Shoot. Near with
    // Shoot makes both flags false and is reported.
    const bool near =
        row.WeaponDistanceType == WeaponDistanceType::Near &&
        (row.WeaponActionType == WeaponActionType::Prod || row.WeaponActionType == WeaponActionType::Wield);
    const bool far =
        row.WeaponDistanceType == WeaponDistanceType::Far && row.WeaponActionType == WeaponActionType::Shoot;
    report.Expect(row, near || far,
                  "WeaponDistanceType {} does not support WeaponActionType {}; use Near with Prod or Wield, "
                  "or Far with Shoot",
                  NameOf(row.WeaponDistanceType), NameOf(row.WeaponActionType));
    report.Expect(row, row.EquipmentFeatures.size() == Constants::MAX_EQUIPMENT_FEATURE_TYPE_COUNT,
                  "{} EquipmentFeatures, but a weapon needs {}; the second can be None",
                  row.EquipmentFeatures.size(), Constants::MAX_EQUIPMENT_FEATURE_TYPE_COUNT);
    // The rule below is about the grades of hero weapons, so stage weapons are finished here.
    if (row.EquipmentType != EquipmentType::HeroWeapon) return;
    // The list counts from 0 and grades from 1, so entry 0 belongs to grade 1. The entry is used
    // directly, so the list must not be empty and its index must refer to an existing row.
    const auto* first = TableExtension::GetSpecialAbilityTable(row.GradeAbilityIndexList[0]);
    report.Expect(row, first->SpecialAbilityType == EquipmentSpecialAbilityType::None,
                  "GradeAbilityIndexList: a weapon cannot have a special ability for grade 1");
}

void CheckItems(Report& report) {
    for (const HeroEquipmentTable* row : TableExtension::GetHeroEquipmentTableList())
        if (IsWeapon(*row)) CheckWeapon(report, *row);

    // Items and relics share one set because their indices must differ across both tables, not
    // just within each. insert returns false in second for an index that is already there, so the
    // later row is reported. If an item and a relic both have 7, it is the relic, because items
    // are added first.
    std::set<int> indices;
    const auto expectOwnIndex = [&](const auto& row) {
        report.Expect(
            row, indices.insert(row.EquipmentIndex).second,
            "another item or relic has the same EquipmentIndex {}, so saves could not tell them apart",
            row.EquipmentIndex);
    };
    for (const auto* item : TableExtension::GetHeroEquipmentTableList()) expectOwnIndex(*item);
    for (const auto* relic : TableExtension::GetStageRelicTableList()) expectOwnIndex(*relic);
    // The row may be absent, so it is tested before its type is read, and the message names the
    // index instead of a row. A stage weapon with this index fails as well.
    for (const int choice : FIRST_CHOICES) {
        const auto* row = TableExtension::GetHeroEquipmentTable(choice);
        report.Expect(
            row && row->EquipmentType == EquipmentType::HeroWeapon,
            "HeroEquipmentTable: no hero weapon has EquipmentIndex {}, which is offered to new players",
            choice);
    }
}

void CheckRelics(Report& report) {
    for (const StageRelicTable& row : StageRelicTable::Manager()) {
        ExpectStats(report, row);
        for (const AbilityType ability : row.AbilityTypes)
            report.Expect(row, HasTotal(ability),
                          "AbilityTypes: {} has no effect, because the game never uses its total",
                          NameOf(ability));
    }
}

// Each grade that can be offered needs enough items, otherwise drawing offers never ends.
void CheckOffers(Report& report) {
    // grade counts the rows and is not read from them, so it is the grade that a row should have.
    // For the grades 1, 2, 4 the third row is reported as "Grade 4 should be 3", and its remaining
    // checks use 3.
    int grade = 0, stage = 0;
    float others = 0;
    for (const StageEquipmentAppearTable& row : StageEquipmentAppearTable::Manager()) {
        report.Expect(row, row.Grade == ++grade,
                      "Grade {} should be {}: the rows must be in order, without gaps", row.Grade, grade);
        // Equal stages are allowed, so two grades may appear together. The next row is compared
        // with this one even if this one was reported.
        report.Expect(row, row.MinAppearStage >= stage,
                      "MinAppearStage {} is below {}, that of the lower grade", row.MinAppearStage, stage);
        stage = row.MinAppearStage;
        // Grade 1 is left out of the sum, because it takes what the higher grades leave over.
        if (grade > 1) others += row.MaxRate;
        // Rows after the first pass at once through the first half of the condition.
        report.Expect(row,
                      grade > 1 || (row.MinAppearStage <= 1 && row.DefaultRate == 100 &&
                                    row.IncreaseRate == 0 && row.MaxRate == 100),
                      "grade 1 needs MinAppearStage 0 or 1, DefaultRate 100, IncreaseRate 0 and MaxRate 100, "
                      "because it fills the rest");
        report.Expect(
            row, TableExtension::GetStageRelicTableListForGrade(grade).size() >= OFFERS,
            "StageRelicTable has fewer than {} relics of grade {}, so the workshop could not fill its offers",
            OFFERS, grade);
        // Near and far weapons are counted separately. Six near and three far weapons are nine in
        // all, but the far ones are still reported, because three cannot fill 4 offers.
        const auto& weapons = TableExtension::GetStageEquipmentTableListForGrade(grade);
        for (const WeaponDistanceType distance : {WeaponDistanceType::Near, WeaponDistanceType::Far})
            report.Expect(row,
                          std::size_t(std::count_if(weapons.begin(), weapons.end(),
                                                    [=](const auto* weapon) {
                                                        return weapon->WeaponDistanceType == distance;
                                                    })) >= OFFERS,
                          "HeroEquipmentTable has fewer than {} stage weapons of grade {} with "
                          "WeaponDistanceType {}, so the workshop could not fill its offers",
                          OFFERS, grade, NameOf(distance));
    }
    // The sum is complete only after the loop. Maximum rates of 40, 25, 15 and 5, for example, add
    // up to 85 and leave 15 % for grade 1.
    report.Expect(others <= 100,
                  "StageEquipmentAppearTable: the MaxRate of grades 2 to 5 add up to {} %, but must leave a "
                  "rest for grade 1",
                  others);
}

void CheckMerging(Report& report) {
    report.ExpectUnique(HeroEquipmentMergeTable::Manager(), "Grade",
                        [](const auto& row) { return row.Grade; });
    // The loop goes over grades and not rows, so a grade without a row is noticed too. The highest
    // grade is left out, since there is nothing above it to merge into. A NeedAmount of 6 would
    // never fit into the 5 slots.
    for (int grade = 1; grade < Constants::MAX_EQUIPMENT_GRADE; ++grade) {
        const auto* row = TableExtension::GetHeroEquipmentMergeTableFromGrade(grade);
        report.Expect(
            row && row->NeedAmount >= 2 && row->NeedAmount <= MERGE_SLOTS,
            "HeroEquipmentMergeTable: NeedAmount of grade {} must be 2 to {}, the slots of the merge menu",
            grade, MERGE_SLOTS);
    }
}
}  // namespace

void CheckEquipment(Report& report) {
    CheckHeroes(report);
    CheckItems(report);
    CheckRelics(report);
    CheckOffers(report);
    CheckMerging(report);
}
}  // namespace Check
