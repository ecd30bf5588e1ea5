/*
 * Breaks the shipped tables in one place at a time and checks that the resource rules name the
 * table and the reason. ShippedTables copies resources/MasterData to a temporary folder, Change or
 * RemoveRows edits a file of that copy, and Problems() starts an application on it and returns
 * what CheckTables reported. The edits must come before Problems(). The tests look for parts of
 * messages, so further problems in the list do not make them fail.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "game/tables/TableExtension.h"
#include "tests/Play.h"
#include "tools/check-resources-rules/Rules.h"

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

namespace {
// A copy of the shipped tables, in which a test can change a cell.
class ShippedTables {
public:
    // mkdtemp replaces the X's in the string it is given and creates that folder, so the name must
    // be a writable local string.
    ShippedTables() {
        std::string name = (std::filesystem::temp_directory_path() / "brisel-tables-XXXXXX").string();
        _folder = mkdtemp(name.data());
        // The source path is relative: the test must run in the folder that contains resources.
        std::filesystem::copy("resources/MasterData", _folder / "MasterData");
    }
    ~ShippedTables() { std::filesystem::remove_all(_folder); }

    // Rewrites the file with a new cell in the row whose first cell is the index. The column is
    // looked up by name in the first line.
    void Change(const std::string& table, const std::string& index, const std::string& column,
                const std::string& cell) {
        const auto file = _folder / "MasterData" / (table + ".tsv");
        const std::string text = *Engine::ReadFile(file);
        std::string changed;
        std::size_t place = 0;
        for (const std::string_view line : Engine::Split(text, '\n')) {
            auto cells = Engine::Split(line, '\t');
            // An empty result marks the header line, the only one before which nothing was
            // written. Later lines put their line end in front, so a final line end in the file
            // survives and the changed cell stays the only difference.
            if (changed.empty())
                place = std::size_t(std::find(cells.begin(), cells.end(), column) - cells.begin());
            else
                changed += '\n';
            // An unknown column leaves place one past the header's last cell, and at() then throws
            // for a row of that length instead of writing out of bounds.
            if (cells[0] == index) cells.at(place) = cell;
            for (std::size_t i = 0; i < cells.size(); ++i) changed.append(i ? "\t" : "").append(cells[i]);
        }
        // Fails if no row has this index or if the cell already had this value, as the case would
        // then test nothing. ASSERT leaves only this function, not the calling test, and needs it
        // to return void.
        ASSERT_NE(changed, text) << table << " " << index << " " << column;
        ASSERT_TRUE(Engine::ReplaceFile(file, changed));
    }

    // Keeps the header line, so the table is still present and readable but empty.
    void RemoveRows(const std::string& table) {
        const auto file = _folder / "MasterData" / (table + ".tsv");
        const std::string text = *Engine::ReadFile(file);
        ASSERT_TRUE(Engine::ReplaceFile(file, text.substr(0, text.find('\n'))));
    }

    // Starts a new application for each call, so the tables of an earlier call cannot hide a
    // change in the folder.
    std::vector<std::string> Problems() const {
        Play play(_folder);
        Check::Report report;
        Check::CheckTables(report);
        return report.problems;
    }

private:
    std::filesystem::path _folder;
};
}  // namespace

// An empty relic table should be reported as such, without follow-up problems that point at the
// intact equipment table.
TEST(ResourceRules, DoNotBlameEquipmentIfRelicsAreMissing) {
    ShippedTables tables;
    tables.RemoveRows("StageRelicTable");
    EXPECT_THAT(tables.Problems(), Contains(HasSubstr("fewer than 4 relics of grade 1")));
    EXPECT_THAT(tables.Problems(), Not(Contains(HasSubstr("HeroEquipmentTable"))));
}

// Each of these cells would stop the game, hang it, or silently have no effect.
TEST(ResourceRules, ReportTableAndReasonForInvalidCell) {
    // Gives the table, the Index of the row, the column, its new cell and a part of the expected
    // message. Some messages also contain values from unchanged cells: the GiftBox case sets
    // MaxCooldown to 10 and expects the shipped MinCooldown of 1800. Changing such a value in the
    // resources means changing it here too.
    const struct {
        const char *table, *index, *column, *cell, *message;
    } cases[] = {
        {"HeroTable", "2", "DefaultEquip", "1", "2 rows have DefaultEquip 1"},
        {"HeroTable", "3", "HeroIndex", "1", "Index 3: duplicate HeroIndex 1, already used by Index 1"},
        {"HeroTable", "1", "MaxWeaponCount", "7", "MaxWeaponCount 7 must be 2 to 6"},
        {"HeroEquipmentTable", "1", "EquipmentIndex", "1101023", "no hero weapon has EquipmentIndex 1101022"},
        {"HeroEquipmentTable", "1", "WeaponActionType", "Shoot",
         "WeaponDistanceType Near does not support WeaponActionType Shoot"},
        {"HeroEquipmentTable", "1", "EquipmentFeatures", "",
         "column EquipmentFeatures: \"\" is not a member"},
        {"StageRelicTable", "1", "EquipmentIndex", "1101022", "same EquipmentIndex 1101022"},
        {"StageRelicTable", "1", "AbilityTypes", "LuckValue", "LuckValue has no effect"},
        {"StageEquipmentAppearTable", "2", "MaxRate", "60", "the MaxRate of grades 2 to 5 add up to"},
        {"StageEquipmentAppearTable", "1", "MinAppearStage", "2", "grade 1 needs MinAppearStage 0 or 1"},
        {"SpecialAbilityTable", "4", "SpecialAbilityValue", "2.5",
         "SpecialAbilityValue 2.5 must be a whole number"},
        {"DefaultAbilityValueTable", "16", "MaxTotalValue", "0",
         "MaxTotalValue of DodgeRate must be above 0"},
        {"PlayerGrowthTable", "1", "DefaultCostValue", "1200",
         "the second level costs 1296 gold, more than the 1000"},
        {"PlayerGrowthValueTable", "2", "MinLevel", "3",
         "MinLevel 3 and MaxLevel 30 must continue after level 1"},
        {"StageTable", "4", "StageNumber", "4", "StageNumber 4 should be 3"},
        {"StageTable", "6", "BgColor", "FFFFF", "colour \"FFFFF\" is not six hexadecimal digits"},
        {"MonsterTable", "1", "Hp", "0", "Hp 0 must be at least 1"},
        {"MonsterTable", "3", "FireAmount", "0", "FireAmount 0 must be at least 1"},
        {"MonsterTable", "8", "SliceDelayAttackTerm", "0.5", "SliceDelayAttackTerm 0.5 must be above 0.5 s"},
        {"MonsterTable", "1", "MonsterStatusEffectScale", "1", "\"1\" is not a pair of numbers"},
        {"MonsterSpecialAbilityTable", "7", "Value3", "99", "MonsterTable has no MonsterIndex 99 to create"},
        {"DropItemTable", "11", "RateStageMode", "5", "BossBox needs RateIdleMode 0"},
        {"BossBoxTable", "1", "FirstBoxKey", "Coin", "FirstBoxKey Coin is not a box key"},
        {"Shop", "2", "GachaRate", "75|22|2|0|0", "GachaRate \"75|22|2|0|0\" adds up to 99 %"},
        {"Shop", "2", "ShopBoxButtonTypes", "Coin|Ad", "only the first can be Ad"},
        {"Shop", "4", "IapId", "502_coin_170", "the store has no product \"502_coin_170\""},
        {"AttendancePass", "3", "Day", "4", "Day 4 should be 3"},
        {"GiftBox", "1", "MaxCooldown", "10", "MinCooldown 1800 must be above 0 and at most MaxCooldown 10"},
        {"TutorialTable", "9", "GuideTargetPrefabName", "none", "0 columns let the player continue"},
    };
    for (const auto& each : cases) {
        // A fresh copy for each case, so that exactly one cell is wrong and no case depends on the
        // one before.
        ShippedTables tables;
        tables.Change(each.table, each.index, each.column, each.cell);
        // Table and reason must occur in the same problem, hence AllOf inside Contains. EXPECT
        // lets the remaining cases run after a failure.
        EXPECT_THAT(tables.Problems(), Contains(AllOf(HasSubstr(each.table), HasSubstr(each.message))))
            << each.table << " " << each.column << " = " << each.cell;
    }
}
