#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "game/tables/TableExtension.h"
#include "tests/Play.h"
#include "tools/check-resources-rules/Rules.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
// A copy of the shipped tables, in which a test can change a cell.
class ShippedTables {
public:
    ShippedTables() {
        std::string name = (std::filesystem::temp_directory_path() / "brisel-tables-XXXXXX").string();
        _folder = mkdtemp(name.data());
        std::filesystem::copy("resources/MasterData", _folder / "MasterData");
    }
    ~ShippedTables() { std::filesystem::remove_all(_folder); }

    void Change(const std::string& table, const std::string& index, const std::string& column,
                const std::string& cell) {
        const auto file = _folder / "MasterData" / (table + ".tsv");
        const std::string text = *Engine::ReadFile(file);
        std::string changed;
        std::size_t place = 0;
        for (const std::string_view line : Engine::Split(text, '\n')) {
            auto cells = Engine::Split(line, '\t');
            if (changed.empty())
                place = std::size_t(std::find(cells.begin(), cells.end(), column) - cells.begin());
            else
                changed += '\n';
            if (cells[0] == index) cells.at(place) = cell;
            for (std::size_t i = 0; i < cells.size(); ++i) changed.append(i ? "\t" : "").append(cells[i]);
        }
        ASSERT_NE(changed, text) << table << " " << index << " " << column;
        ASSERT_TRUE(Engine::ReplaceFile(file, changed));
    }

    void RemoveRows(const std::string& table) {
        const auto file = _folder / "MasterData" / (table + ".tsv");
        const std::string text = *Engine::ReadFile(file);
        ASSERT_TRUE(Engine::ReplaceFile(file, text.substr(0, text.find('\n'))));
    }

    std::vector<std::string> Complaints() const {
        Play play(_folder);
        Check::Report report;
        Check::CheckTables(report);
        return report.complaints;
    }

private:
    std::filesystem::path _folder;
};
}  // namespace

TEST(ResourceRules, AcceptShippedTables) { EXPECT_THAT(ShippedTables().Complaints(), ElementsAre()); }

TEST(ResourceRules, DoNotBlameEquipmentIfRelicsAreMissing) {
    ShippedTables tables;
    tables.RemoveRows("StageRelicTable");
    EXPECT_THAT(tables.Complaints(), Contains(HasSubstr("too few relics of this grade")));
    EXPECT_THAT(tables.Complaints(), Not(Contains(HasSubstr("HeroEquipmentTable"))));
}

// Each of these cells would stop the game, hang it, or silently have no effect.
TEST(ResourceRules, ReportTableAndReasonForInvalidCell) {
    const struct {
        const char *table, *index, *column, *cell, *complaint;
    } cases[] = {
        {"HeroTable", "2", "DefaultEquip", "1", "2 heroes are the default"},
        {"HeroTable", "3", "HeroIndex", "1", "Index 3: this HeroIndex is there already"},
        {"HeroTable", "1", "MaxWeaponCount", "7", "carries 7 weapons"},
        {"HeroEquipmentTable", "1", "EquipmentIndex", "1101023", "a new player chooses 1101022"},
        {"HeroEquipmentTable", "2", "Grade", "3", "line 1022 has grade 3 already"},
        {"HeroEquipmentTable", "5", "Mergable", "1", "merges into a grade that does not exist"},
        {"HeroEquipmentTable", "1", "GradeAbilityIndexList", "1|3|0|5|6", "no special ability 0"},
        {"HeroEquipmentTable", "1", "WeaponActionType", "Shoot", "Near and Shoot do not go together"},
        {"HeroEquipmentTable", "1", "AbilityTypes",
         "WeaponNearDamageRate|WeaponAtkValue|WeaponFarDamageRate|WeaponElementalDamageRate|"
         "WeaponEngineeringRate|"
         "WeaponRangeRate|CoolDownTime|RangeValue|CriRate|CriDamageRate|HpStealRate|HpStealAmountValue|"
         "KnockBackValue",
         "WeaponAtkValue is out of order"},
        {"HeroEquipmentTable", "1", "EquipmentFeatures", "", "column EquipmentFeatures: \"\" is no"},
        {"StageRelicTable", "1", "EquipmentIndex", "1101022", "EquipmentIndex 1101022 is there already"},
        {"StageRelicTable", "1", "AbilityTypes", "LuckValue", "LuckValue does nothing"},
        {"StageEquipmentAppearTable", "2", "MaxRate", "60", "the higher grades can come to"},
        {"StageEquipmentAppearTable", "1", "MinAppearStage", "2", "grade 1 is what remains"},
        {"SpecialAbilityTable", "3", "IsIncludeTotalAbility", "0",
         "works only as part of the total of NearDamageValue"},
        {"SpecialAbilityTable", "4", "SpecialAbilityValue", "2.5", "2.5 is a count"},
        {"WeaponFeatureSetTable", "2", "SetAbilityValues", "1|2|3", "3 stats and 3 values"},
        {"WeaponPositionTable", "3", "Angles", "30|150", "2 angles for 3 weapons"},
        {"DefaultAbilityValueTable", "16", "MaxTotalValue", "0", "nobody ever dodges"},
        {"PlayerGrowthTable", "1", "DefaultCostValue", "1200", "does not pay the second level"},
        {"PlayerGrowthValueTable", "2", "MinLevel", "3", "levels 3 to 30 do not follow level 1"},
        {"StageTable", "4", "StageNumber", "4", "stage 4 where 3 should be"},
        {"StageTable", "6", "BossAmount", "0", "BossKill with 0 bosses"},
        {"StageTable", "6", "MonsterGroupIndex", "5", "nobody is in group 5"},
        {"StageTable", "6", "BgColor", "FFFFF", "\"FFFFF\" is no colour"},
        {"MonsterTable", "1", "Hp", "0", "it cannot be beaten"},
        {"MonsterTable", "3", "FireAmount", "0", "would stand still"},
        {"MonsterTable", "8", "SliceDelayAttackTerm", "0.5", "strikes before the warning"},
        {"MonsterTable", "1", "MonsterStatusEffectScale", "1", "\"1\" is not a pair of numbers"},
        {"MonsterGroupTable", "1", "MonsterIndex", "99", "no monster 99"},
        {"MonsterSpecialAbilityTable", "7", "Value3", "99", "calls monster 99"},
        {"DropItemTable", "11", "RateStageMode", "5", "only bosses leave a box"},
        {"BossBoxTable", "1", "FirstBoxKey", "Coin", "Coin is no key"},
        {"Shop", "2", "GachaRate", "75|22|2|0|0", "the chances add up to 99 %"},
        {"Shop", "2", "ShopBoxButtonTypes", "Coin|Ad", "only the first can be Ad"},
        {"Shop", "4", "IapId", "502_coin_170", "the store has no \"502_coin_170\""},
        {"AttendancePass", "3", "Day", "4", "day 4 where 3 should be"},
        {"GiftBox", "1", "MaxCooldown", "10", "comes after 1800 to 10 s"},
        {"TutorialTable", "9", "GuideTargetPrefabName", "none", "0 ways lead on to the next step"},
    };
    for (const auto& each : cases) {
        ShippedTables tables;
        tables.Change(each.table, each.index, each.column, each.cell);
        const auto complaints = tables.Complaints();
        EXPECT_THAT(complaints, Contains(AllOf(HasSubstr(each.table), HasSubstr(each.complaint))))
            << each.table << " " << each.column << " = " << each.cell;
    }
}
