
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
using Special = EquipmentSpecialAbilityType;
constexpr std::size_t OFFERS = 4;                    // cards in the workshop
constexpr int MERGE_SLOTS = 5;                       // capacity of the merge menu
constexpr int FIRST_CHOICES[] = {1101022, 1102010};  // the weapons offered to a new player

template <class Row>
void ExpectStats(Report& report, const Row& row) {
    report.Expect(row, row.AbilityTypes.size() == row.AbilityValues.size(),
                  "{} AbilityTypes, but {} AbilityValues", row.AbilityTypes.size(), row.AbilityValues.size());
}

void CheckHeroes(Report& report) {
    int index = 0, defaults = 0;
    for (const HeroTable& hero : HeroTable::Manager()) {
        report.Expect(hero, hero.Index == ++index, "heroes must be numbered from 1 in the order of the file");
        report.Expect(hero, hero.HeroIndex != 0, "HeroIndex 0 is reserved for no hero");
        report.Expect(hero, hero.MaxWeaponCount >= 2 && hero.MaxWeaponCount <= 6,
                      "carries {} weapons, not 2 to 6", hero.MaxWeaponCount);
        ExpectStats(report, hero);
        const float life = TableExtension::GetAbilityValue(hero, AbilityType::MaxHpValue) +
                           TableExtension::GetDefaultAbility(AbilityType::MaxHpValue);
        report.Expect(hero, life >= 1, "has {} life", life);
        defaults += hero.DefaultEquip;
    }
    report.ExpectUnique(HeroTable::Manager(), "HeroIndex", [](const auto& hero) { return hero.HeroIndex; });
    report.Expect(defaults == 1, "HeroTable: {} heroes are the default", defaults);
}

bool IsWeapon(const HeroEquipmentTable& row) {
    return row.EquipmentType == EquipmentType::HeroWeapon || row.EquipmentType == EquipmentType::StageWeapon;
}
bool IsStageWeapon(const HeroEquipmentTable& row) { return row.EquipmentType == EquipmentType::StageWeapon; }

void CheckWeapon(Report& report, const HeroEquipmentTable& row) {
    static const std::vector<AbilityType> ORDER = {
        AbilityType::WeaponAtkValue,
        AbilityType::WeaponNearDamageRate,
        AbilityType::WeaponFarDamageRate,
        AbilityType::WeaponElementalDamageRate,
        AbilityType::WeaponEngineeringRate,
        AbilityType::WeaponRangeRate,
        AbilityType::CoolDownTime,
        AbilityType::RangeValue,
        AbilityType::CriRate,
        AbilityType::CriDamageRate,
        AbilityType::HpStealRate,
        AbilityType::HpStealAmountValue,
        AbilityType::KnockBackValue,
    };
    constexpr std::size_t ALWAYS = 6;
    auto place = ORDER.begin();
    for (const AbilityType type : row.AbilityTypes) {
        place = std::find(place, ORDER.end(), type);
        report.Expect(row, place != ORDER.end(), "{} is out of order", NameOf(type));
    }
    report.Expect(row,
                  row.AbilityTypes.size() >= ALWAYS &&
                      std::equal(ORDER.begin(), ORDER.begin() + ALWAYS, row.AbilityTypes.begin()),
                  "a weapon must start with its damage and all five rates");
    const auto own = [&](AbilityType type) { return TableExtension::GetAbilityValue(row, type); };
    report.Expect(row, own(AbilityType::CoolDownTime) > 0, "needs a CoolDownTime above 0");
    report.Expect(row, own(AbilityType::RangeValue) > 0, "has no range");
    report.Expect(row, own(AbilityType::CriDamageRate) >= 100,
                  "a critical hit would be weaker than a normal one");

    const bool near =
        row.WeaponDistanceType == WeaponDistanceType::Near &&
        (row.WeaponActionType == WeaponActionType::Prod || row.WeaponActionType == WeaponActionType::Wield);
    const bool far =
        row.WeaponDistanceType == WeaponDistanceType::Far && row.WeaponActionType == WeaponActionType::Shoot;
    report.Expect(row, near || far, "{} and {} do not go together", NameOf(row.WeaponDistanceType),
                  NameOf(row.WeaponActionType));
    report.Expect(row, row.EquipmentFeatures.size() == Constants::MAX_EQUIPMENT_FEATURE_TYPE_COUNT,
                  "a weapon has two families");
    if (far)
        report.Expect(row, TableExtension::GetHeroEquipmentTable(row.EquipmentLocalIndex, 1),
                      "its line needs a grade 1, which prepares the bullets");
}

void CheckAbilitiesOf(Report& report, const HeroEquipmentTable& row) {
    for (const int special : row.SpecialAbilityIndexList)
        report.Expect(row, TableExtension::GetSpecialAbilityTable(special), "no special ability {}", special);
    const auto& grades = row.GradeAbilityIndexList;
    if (IsStageWeapon(row))
        return report.Expect(row, grades.empty(), "stage weapons have no abilities by grade");
    report.Expect(row, grades.size() == Constants::MAX_EQUIPMENT_GRADE, "{} abilities by grade, not 5",
                  grades.size());
    for (const int special : grades)
        report.Expect(row, TableExtension::GetSpecialAbilityTable(special), "no special ability {}", special);
    const auto* first = grades.empty() ? nullptr : TableExtension::GetSpecialAbilityTable(grades[0]);
    if (IsWeapon(row))
        report.Expect(row, first && first->SpecialAbilityType == Special::None,
                      "the grade 1 ability of a weapon must have no effect");
}

void CheckItems(Report& report) {
    std::set<std::pair<int, int>> lines[2];
    for (const HeroEquipmentTable* item : TableExtension::GetHeroEquipmentTableList()) {
        const HeroEquipmentTable& row = *item;
        report.Expect(row, row.Grade >= 1 && row.Grade <= Constants::MAX_EQUIPMENT_GRADE, "grade {}",
                      row.Grade);
        ExpectStats(report, row);
        CheckAbilitiesOf(report, row);
        if (IsWeapon(row)) CheckWeapon(report, row);

        report.Expect(row, lines[IsStageWeapon(row)].insert({row.EquipmentLocalIndex, row.Grade}).second,
                      "line {} has grade {} already", row.EquipmentLocalIndex, row.Grade);
        if (!IsStageWeapon(row))
            report.Expect(row, !lines[true].contains({row.EquipmentLocalIndex, row.Grade}),
                          "must stand before the stage weapon of its line, or merging finds that one");
        const auto& same = TableExtension::GetHeroEquipmentTableList(row.EquipmentType, row.Grade + 1);
        const bool next = std::any_of(same.begin(), same.end(), [&](const HeroEquipmentTable* other) {
            return other->EquipmentLocalIndex == row.EquipmentLocalIndex;
        });
        report.Expect(row, next || !row.Mergable, "merges into a grade that does not exist");
        report.Expect(row, row.EquipmentIndex > 0, "has no index");
    }

    std::set<int> indices;
    for (const auto* row : TableExtension::GetHeroEquipmentTableList())
        report.Expect(*row, indices.insert(row->EquipmentIndex).second, "EquipmentIndex {} is there already",
                      row->EquipmentIndex);
    for (const auto* row : TableExtension::GetStageRelicTableList())
        report.Expect(*row, indices.insert(row->EquipmentIndex).second, "EquipmentIndex {} is there already",
                      row->EquipmentIndex);
    for (const int choice : FIRST_CHOICES) {
        const auto* row = TableExtension::GetHeroEquipmentTable(choice);
        report.Expect(row && row->EquipmentType == EquipmentType::HeroWeapon,
                      "HeroEquipmentTable: a new player chooses {}, which is no hero weapon", choice);
    }
    report.Expect(
        !TableExtension::GetHeroEquipmentTableList(EquipmentType::HeroWeapon, 2).empty(),
        "HeroEquipmentTable: the box of the tutorial holds a hero weapon of grade 2; there is none");
}

void CheckRelics(Report& report) {
    for (const StageRelicTable& row : StageRelicTable::Manager()) {
        report.Expect(row, row.EquipmentType == EquipmentType::StageRelic, "is no relic");
        report.Expect(row, row.EquipmentFeatures.size() == 2, "{} families, not two",
                      row.EquipmentFeatures.size());
        ExpectStats(report, row);
        for (const AbilityType ability : row.AbilityTypes)
            report.Expect(row, HasTotal(ability), "{} does nothing", NameOf(ability));
    }
}

// Each grade that can be offered needs enough items, otherwise drawing offers never ends.
void CheckOffers(Report& report) {
    const auto& table = StageEquipmentAppearTable::Manager();
    int grade = 0, stage = 0;
    float others = 0;
    for (const StageEquipmentAppearTable& row : table) {
        report.Expect(row, row.Grade == ++grade, "row {} must be for grade {}", grade, grade);
        report.Expect(row, row.MinAppearStage >= stage, "MinAppearStage must rise with the grade");
        stage = row.MinAppearStage;
        if (grade > 1) others += row.MaxRate;
        report.Expect(row, TableExtension::GetStageRelicTableListForGrade(grade).size() >= OFFERS,
                      "too few relics of this grade");
        const auto& weapons = TableExtension::GetStageEquipmentTableListForGrade(grade);
        for (const WeaponDistanceType distance : {WeaponDistanceType::Near, WeaponDistanceType::Far})
            report.Expect(row,
                          std::size_t(std::count_if(weapons.begin(), weapons.end(),
                                                    [=](const auto* weapon) {
                                                        return weapon->WeaponDistanceType == distance;
                                                    })) >= OFFERS,
                          "too few {} weapons of this grade", NameOf(distance));
    }
    report.Expect(others <= 100, "StageEquipmentAppearTable: the higher grades can come to {} %", others);
    if (table.size() == 0) return report.Expect(false, "StageEquipmentAppearTable is empty");
    const auto& first = table[0];
    report.Expect(first,
                  first.MinAppearStage <= 1 && first.DefaultRate == 100 && first.IncreaseRate == 0 &&
                      first.MaxRate == 100,
                  "grade 1 is what remains: from stage 1 on, 100 %, 0, 100 %");
}

void CheckMerging(Report& report) {
    report.ExpectUnique(HeroEquipmentMergeTable::Manager(), "Grade",
                        [](const auto& row) { return row.Grade; });
    for (int grade = 1; grade < Constants::MAX_EQUIPMENT_GRADE; ++grade) {
        const auto* row = TableExtension::GetHeroEquipmentMergeTableFromGrade(grade);
        report.Expect(row && row->NeedAmount >= 2 && row->NeedAmount <= MERGE_SLOTS,
                      "HeroEquipmentMergeTable: grade {} merges from 2 to {} things", grade, MERGE_SLOTS);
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
