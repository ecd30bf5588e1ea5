/*
 * Fills tables with a few rows and checks the lookups, sums and lists that TableExtension derives
 * from them. The helpers format a line as it would stand in a table file and pass it to ReadRow,
 * so no files are needed. A test creates its Play first, because the tables belong to the
 * application, and then adds just the rows it needs. IndicesOf reduces a result to its Index
 * values, which shows both the choice and the order of rows.
 */
#include <gmock/gmock.h>
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "tests/Play.h"

using namespace MasterData;
using namespace MasterData::Extension::TableExtension;
using testing::ElementsAre;

namespace {
// Adds a row from a line of a table file.
template <class Row>
void Add(const std::string& line) {
    // The line must have a cell for each column, in the order of the table, including the empty
    // ones.
    Row::Manager().ReadRow(Engine::Split(line, '\t'));
}
// Defaults for a plain row, so a test names only what matters to it. Designated initialisers must
// keep the order of these fields.
struct Item {
    int id, line = 1, grade = 1;
    std::string families = "None|None", distance = "Near", specials = "", grades = "";
    bool isEnabled = true;
};
// The cells are in another order than the fields of Item: distance comes before families. The type
// is written as its number. Each item gets the abilities CriRate 5 and AtkValue 0.
void Add(int index, EquipmentType type, const Item& item) {
    Add<HeroEquipmentTable>(fmt::format(
        "{}\t{}\t{}\t{}\t{}\t{}\t0\t0\t0\t\t\t\t\t\t\t{}\tProd\t0\tnone\t{}\tCriRate|AtkValue\t5|0\t"
        "{}\t{}",
        index, int(item.isEnabled), int(type), item.id, item.line, item.grade, item.distance, item.families,
        item.specials, item.grades));
}
// The index serves both as the row's Index and as the SpecialAbilityIndex by which equipment
// refers to it.
void AddSpecial(int index, const std::string& type, const std::string& ability, bool isInTotal, float value) {
    Add<SpecialAbilityTable>(fmt::format("{}\t{}\t{}\t{}\t{}\t0\t0\t0\t{}\t0\t0\t\t0", index, index, type,
                                         ability, int(isInTotal), value));
}

std::vector<int> IndicesOf(const auto& rows) {
    std::vector<int> indices;
    for (const auto* row : rows) indices.push_back(row->Index);
    return indices;
}
}  // namespace

TEST(TableExtension, FindsOnlyEnabledEquipmentInFileOrder) {
    Play play;
    EXPECT_EQ(GetHeroEquipmentTable(7), nullptr);  // must not cache the missing result
    using enum EquipmentType;
    Add(1, HeroWeapon, {.id = 7, .line = 22});
    Add(2, HeroRing, {.id = 8, .line = 23, .isEnabled = false});
    Add(3, StageWeapon, {.id = 9, .line = 22, .families = "Gun|Tool", .distance = "Far"});
    Add(4, StageWeapon, {.id = 10, .line = 24, .families = "Tool|Gun|Knife", .distance = "Far"});
    Add(5, StageWeapon, {.id = 11, .line = 24, .grade = 2, .families = "Knife|None"});

    // This list holds stage weapons too; only the disabled row 2 is missing.
    EXPECT_THAT(IndicesOf(GetHeroEquipmentTableList()), ElementsAre(1, 3, 4, 5));
    EXPECT_EQ(GetHeroEquipmentTable(7)->Index, 1);
    EXPECT_EQ(GetHeroEquipmentTable(8), nullptr);
    EXPECT_EQ(GetHeroEquipmentTable(22, 1)->Index, 1);
    EXPECT_EQ(GetStageEquipmentTable(22, 1)->Index, 3);
    // The id 7 exists, but belongs to a hero weapon.
    EXPECT_EQ(GetStageEquipmentTable(7), nullptr);
    EXPECT_EQ(GetStageEquipmentTable(9)->Index, 3);
    // Rows 3 and 4 also have grade 1, but are left out as stage weapons.
    EXPECT_THAT(IndicesOf(GetHeroEquipmentTableListFromGrade(1)), ElementsAre(1));
    EXPECT_THAT(IndicesOf(GetHeroEquipmentTableList(EquipmentType::StageWeapon, 1)), ElementsAre(3, 4));
    // Row 4 has Gun as its second family, which is enough for a match.
    EXPECT_THAT(IndicesOf(GetStageEquipmentTableList(1, WeaponDistanceType::Far, EquipmentFeatureType::Gun)),
                ElementsAre(3, 4));
    EXPECT_THAT(
        IndicesOf(GetStageEquipmentTableList(1, WeaponDistanceType::Far, EquipmentFeatureType::Knife)),
        ElementsAre());  // only the first two families count
    EXPECT_EQ(GetAbilityValue(*GetHeroEquipmentTable(7), AbilityType::CriRate), 5);
    EXPECT_EQ(GetAbilityValue(*GetHeroEquipmentTable(7), AbilityType::MaxHpValue), 0);
    // CriRate counts, while AtkValue is 0 and does not.
    EXPECT_EQ(GetValidAbilityCount(*GetHeroEquipmentTable(7)), 1);
}

TEST(TableExtension, SumsSpecialAbilitiesAndSkipsUnknownIds) {
    Play play;
    AddSpecial(1, "None", "None", false, 0);
    AddSpecial(2, "GradeCriRate", "CriRate", true, 3);
    AddSpecial(3, "GradeCriRate", "CriRate", false, 10);
    AddSpecial(4, "Burn", "None", false, 5);
    // Ability 2 is listed twice, 3 does not count towards totals, and 0 and 99 add nothing. The
    // sum for CriRate is therefore 3 + 3 = 6, while the sum by type also takes ability 3: 3 + 10 +
    // 3 = 16.
    Add(1, EquipmentType::HeroRing, {.id = 7, .grade = 3, .specials = "0|2|3|99|2", .grades = "1|2|0|99|2"});

    EXPECT_EQ(GetAbilityValueFromSpecialEffect(7, AbilityType::CriRate), 6);
    EXPECT_EQ(GetAbilityValueFromSpecialEffect(7, EquipmentSpecialAbilityType::GradeCriRate), 16);
    // A grade covers that many entries of the list 0, 2, 3, 99, 2. Grade 2 reaches the first 2 and
    // gives 3, grades 3 and 4 add nothing, grade 5 reaches the second 2 and gives 6. Grade 6 is
    // beyond the end and stays at 6.
    const std::vector<float> byGrade = {0, 0, 3, 3, 3, 6, 6};
    for (int grade = 0; grade < 7; ++grade)
        EXPECT_EQ(GetAbilityValueFromGradeEffect(7, AbilityType::CriRate, grade), byGrade[std::size_t(grade)])
            << grade;
    // Ability 3 has this type as well; the first in the equipment's list is returned.
    EXPECT_EQ(GetSpecialAbilityTable(7, EquipmentSpecialAbilityType::GradeCriRate)->SpecialAbilityIndex, 2);
    EXPECT_EQ(GetSpecialAbilityTable(7, EquipmentSpecialAbilityType::Burn), nullptr);
    // No equipment has the id 8: the result is 0 or null, not an exception.
    EXPECT_EQ(GetAbilityValueFromSpecialEffect(8, AbilityType::CriRate), 0);
    EXPECT_EQ(GetSpecialAbilityTable(8, EquipmentSpecialAbilityType::Burn), nullptr);
}

TEST(TableExtension, ThrowsUnlessExactlyOneRowMatches) {
    Play play;
    EXPECT_THROW(GetWeaponPositionTable(2), std::logic_error);
    Add<WeaponPositionTable>("1\t2\t1.5\t0|180");
    EXPECT_EQ(GetWeaponPositionTable(2).Distance, 1.5f);
    // A second row with the same number makes the lookup ambiguous, so the call that just
    // succeeded now throws.
    Add<WeaponPositionTable>("2\t2\t1\t0|180");
    EXPECT_THROW(GetWeaponPositionTable(2), std::logic_error);

    EXPECT_THROW(GetStageLastTable(), std::logic_error);
    EXPECT_THROW(GetTutorialTableLastGroupIndex(), std::logic_error);
    EXPECT_THROW(GetDefaultAbility(AbilityType::CriRate), std::logic_error);
    // Unlike the lookups above, a missing limit is no error and reads as 0.
    EXPECT_EQ(GetLimitMaxAbility(AbilityType::CriRate), 0);
}

TEST(TableExtension, FindsWeaponFamiliesByFirstThreeStats) {
    Play play;
    const std::string values = "0|1|2|3|4|5|0|0|0|0|0|0|0|0|0|0|0|0";
    Add<WeaponFeatureSetTable>("1\tGun\tAtkSpeedRate|None|None\t" + values);
    // CriRate is the fourth stat here and must not be found. None is matched like any other stat
    // among the first three.
    Add<WeaponFeatureSetTable>("2\tTool\tHarvestingValue|AtkSpeedRate|None|CriRate\t" + values);
    EXPECT_THAT(IndicesOf(GetWeaponFeatureSetTableList(AbilityType::AtkSpeedRate)), ElementsAre(1, 2));
    EXPECT_THAT(IndicesOf(GetWeaponFeatureSetTableList(AbilityType::None)), ElementsAre(1, 2));
    EXPECT_THAT(IndicesOf(GetWeaponFeatureSetTableList(AbilityType::CriRate)), ElementsAre());
    EXPECT_EQ(GetWeaponFeatureSetTable(EquipmentFeatureType::Tool).Index, 2);
}

TEST(TableExtension, ReturnsDayRangeIncludingBothEnds) {
    Play play;
    for (const int day : {1, 2, 3, 4})
        Add<AttendancePass>(fmt::format("{}\t{}\tNormal|Premium\tCoin|Gold\t1|2", day, day));
    EXPECT_THAT(IndicesOf(GetAttendancePassTableRange(2, 3)), ElementsAre(2, 3));
    EXPECT_THAT(IndicesOf(GetAttendancePassTableRange(3, 3)), ElementsAre(3));
    // A range whose start lies after its end is empty; the ends are not swapped.
    EXPECT_THAT(IndicesOf(GetAttendancePassTableRange(4, 3)), ElementsAre());
    EXPECT_EQ(GetAttendancePassTable(5), nullptr);
}

TEST(TableExtension, LogsUnknownRelic) {
    Play play;
    // The message is logged at the Verbose level, as its [V] shows, so the level must let it
    // through.
    Log::SetLevel(Log::LogLevel::Verbose);
    EXPECT_EQ(GetStageRelicTable(12), nullptr);
    EXPECT_THAT(play.device.RecordedCalls(Engine::ScriptedDevice::RecordedCall::LOG),
                ElementsAre("[V] [TableExtension] StageRelicTable equipmentIndex: 12 없음"));
}
