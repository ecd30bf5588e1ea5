/*
 * Feeds small tables, written as text, through the table loader and checks the rows, warnings and
 * exceptions that come out. OneTable writes one .tsv file, starts an application on its folder and
 * gives the row type's manager a loader; rows are read when the test calls Load(). The test then
 * looks at the rows, at the warnings recorded by the scripted device, or at the exception text
 * that MessageOf returns. Tables belong to the running application, so a Play has to exist before
 * they are asked for, and rows do not carry over to the next one.
 */
#include <gmock/gmock.h>
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"
#include "game/tables/TsvTableData.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

using namespace MasterData;
using Engine::FormatError;
using Engine::OverflowError;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {
// An application whose resources contain only this table.
template <class Row>
struct OneTable {
    // The order of these members matters, because they are initialised from top to bottom: the
    // files must exist before the application starts on their folder, and the application must run
    // before the manager is fetched.
    ResourceFiles files;
    Play play{files.folder};
    BaseManager<Row>& rows = Row::Manager();

    explicit OneTable(const std::string& text)
        : files{{"MasterData/" + BaseManager<Row>::TableName() + ".tsv", text}} {
        rows.AddLoader(std::make_shared<LoadFromResources>("MasterData"));
    }
    std::vector<std::string> Warnings() const {
        return play.device.RecordedCalls(Engine::ScriptedDevice::RecordedCall::WARNING);
    }
};

// A missing exception gives "", so comparing the result with a message also fails if nothing was
// thrown.
std::string MessageOf(const std::function<void()>& action) {
    try {
        action();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}
}  // namespace

TEST(TableLoading, ReadsRowsInFileOrder) {
    // Covers what a cell or line may look like: blanks around a number, a plus sign, Windows line
    // ends and a last line without an end. The first line is skipped as the header.
    OneTable<HeroEquipmentMergeTable> table("Index\tGrade\tNeedAmount\r\n7\t 2 \t+3\r\n5\t1\t2");
    table.rows.Load();
    ASSERT_EQ(table.rows.size(), 2u);
    // operator[] goes by position in the file, so 7 comes before 5, while GetItemByIndex searches
    // for the Index value.
    EXPECT_EQ(table.rows[0].Index, 7);
    EXPECT_EQ(table.rows[0].Grade, 2);
    EXPECT_EQ(table.rows.GetItemByIndex(5).NeedAmount, 2);
    EXPECT_THAT(table.Warnings(), ElementsAre());
    EXPECT_EQ(MessageOf([&] { table.rows.GetItemByIndex(9); }),
              "HeroEquipmentMergeTableManager에 9가 존재하지 않는다.");
}

TEST(TableLoading, NotifiesTableAfterLastRow) {
    // A second manager beside the application's own. Its size() within the hook is 2 only if both
    // rows were added before the call.
    struct Merges : BaseManager<HeroEquipmentMergeTable> {
        void CompletedTableLoad(const std::string& msg) override {
            message = msg + " " + std::to_string(size());
        }
        std::string message;
    } merges;
    // Supplies just the file and the application here; the rows are loaded into merges, not into
    // table.rows.
    OneTable<HeroEquipmentMergeTable> table("header\n1\t1\t3\n2\t2\t3");
    IMasterDataManager& manager = merges.AddLoader(std::make_shared<LoadFromResources>("MasterData"));
    manager.Load();
    EXPECT_EQ(merges.message, "HeroEquipmentMergeTable 2");
}

TEST(TableLoading, SkipsRowWithWrongCellCountAndLogsWarning) {
    // The tab at the end of the first row makes a fourth, empty cell. The final line end leaves an
    // empty line, which counts as one cell and is reported as row 3. The row between them is still
    // loaded.
    OneTable<HeroEquipmentMergeTable> table("header\n1\t1\t3\t\n2\t2\t3\n");
    table.rows.Load();
    EXPECT_EQ(table.rows.size(), 1u);
    EXPECT_THAT(table.Warnings(),
                ElementsAre("[File: HeroEquipmentMergeTable, Row: 1] 필드 수량 불일치 4 != 3",
                            "[File: HeroEquipmentMergeTable, Row: 3] 필드 수량 불일치 1 != 3"));
}

TEST(TableLoading, ParsesColumnsByFieldType) {
    // Each odd cell shows a rule: "true" is not 1 and so reads as false, the comma in "0,5" is
    // ignored and gives 5, "-1e1" is -10, and -1 selects an enum member by its number. Blanks are
    // dropped around an enum name but kept in text.
    OneTable<SpecialAbilityTable> plain(
        "header\n1\t2\t Burn \t-1\ttrue\t0.5\t0,5\t-1e1\t 3 \t0\t0\t two words \t0");
    plain.rows.Load();
    const SpecialAbilityTable& row = plain.rows[0];
    EXPECT_EQ(row.SpecialAbilityType, EquipmentSpecialAbilityType::Burn);
    EXPECT_EQ(row.AbilityType, AbilityType::None);
    EXPECT_FALSE(row.IsIncludeTotalAbility);
    EXPECT_EQ(row.SpecialAbilityConditionRate, 5);
    EXPECT_EQ(row.SpecialAbilityConditionCri, -10);
    EXPECT_EQ(row.SpecialAbilityProjectile, " two words ");

    OneTable<MonsterSpecialAbilityTable> pairs("header\n1\t2\tMagicHeal\t3|4.5\t1\t0\t0");
    pairs.rows.Load();
    EXPECT_EQ(pairs.rows[0].RandomMinMaxValue, (VelmorGames::Utility::RangeF{3, 4.5f}));

    // Names and numbers can be mixed in an enum list: 102 is Gold. The last tab is needed to give
    // the row its empty Amount cell, which becomes an empty list.
    OneTable<AttendancePass> lists("header\n1\t1\tNormal|Premium\tCoin|102\t");
    lists.rows.Load();
    EXPECT_THAT(lists.rows[0].CurrencyType, ElementsAre(CurrencyType::Coin, CurrencyType::Gold));
    EXPECT_THAT(lists.rows[0].Amount, ElementsAre());
}

TEST(TableLoading, ParsesOrRejectsSingleCells) {
    EXPECT_TRUE(CellParser::Parsing<bool>("1"));
    // Unlike numbers and enums, a bool does not tolerate a blank: " 1" is false.
    for (const char* no : {"true", "0", "", " 1"}) EXPECT_FALSE(CellParser::Parsing<bool>(no)) << no;
    EXPECT_EQ(CellParser::Parsing<float>(" -0.5 "), -0.5f);
    EXPECT_EQ(CellParser::Parsing<float>("0,5"), 5);
    EXPECT_EQ(CellParser::Parsing<double>("1e2"), 100);
    EXPECT_EQ(CellParser::ParsingEnum<MonsterType>("Boss"), MonsterType::Boss);
    EXPECT_EQ(CellParser::ParsingEnum<EquipmentType>(" 20 "), EquipmentType::StageWeapon);
    // Enum names are case-sensitive.
    EXPECT_THROW(CellParser::ParsingEnum<MonsterType>("boss"), std::invalid_argument);
    // An empty cell means something different to each list type: an error for enums, no elements
    // for numbers, and one empty string for text.
    EXPECT_THROW(CellParser::ParsingEnumList<MonsterType>(""), std::invalid_argument);
    EXPECT_THAT(CellParser::ParsingList<int>(""), ElementsAre());
    EXPECT_THROW(CellParser::ParsingList<int>("1||2"), FormatError);
    EXPECT_THAT(CellParser::ParsingStringList(""), ElementsAre(""));
}

TEST(TableLoading, StopsAtInvalidCellAndReportsItsPosition) {
    // Row 2 ends the whole load: row 1 stays in the table and row 3 is not added, hence the size
    // of 1.
    OneTable<HeroEquipmentMergeTable> number("header\n1\t1\t3\n2\tzwei\t3\n3\t3\t3");
    EXPECT_EQ(MessageOf([&] { number.rows.Load(); }),
              "HeroEquipmentMergeTable, row 2, column Grade: \"zwei\" is not a number");
    EXPECT_THAT(number.Warnings(), ElementsAre("2 = 2\tzwei\t3"));
    EXPECT_EQ(number.rows.size(), 1u);

    // 3000000000 is a number but above the int maximum of 2147483647, so it has an exception type
    // of its own and logs no warning.
    OneTable<HeroEquipmentMergeTable> large("header\n1\t1\t3000000000");
    EXPECT_THROW(large.rows.Load(), OverflowError);
    EXPECT_THAT(large.Warnings(), ElementsAre());

    OneTable<HeroEquipmentMergeTable> twice("header\n1\t1\t3\n1\t2\t3");
    EXPECT_THAT(MessageOf([&] { twice.rows.Load(); }), HasSubstr("row 2, column Index: duplicate value 1"));
}

TEST(TableLoading, IsCompleteOnlyIfAllTablesWereLoaded) {
    ResourceFiles broken{{"MasterData/GiftBox.tsv", "header\n1\tBeans\t1\t1\t1\t1\t1\t1\t1"},
                         {"MasterData/BossBoxTable.tsv", "header\n1\t1\t1\tCoin\t1\t1"},
                         {"MasterData/Shop.tsv", "header"}};
    {
        // This application must end before the next one starts, hence the inner block.
        Play play(broken.folder);
        TsvTableData::Initialize("MasterData");
        EXPECT_THAT(MessageOf([] { TsvTableData::Load(); }),
                    HasSubstr("GiftBox, row 1, column CurrencyType: \"Beans\""));
        EXPECT_FALSE(TsvTableData::IsLoaded());
        EXPECT_EQ(BossBoxTable::Manager().size(), 1u);  // loaded before the error
    }
    ResourceFiles nothing{};
    Play play(nothing.folder);
    EXPECT_EQ(BossBoxTable::Manager().size(), 0u);  // each application has its own tables
    // A missing file is only a warning, so loading from an empty folder completes with one warning
    // per table. An invalid cell, as above, leaves the set incomplete.
    TsvTableData::Initialize("MasterData");
    TsvTableData::Load();
    EXPECT_TRUE(TsvTableData::IsLoaded());
    const auto warnings = play.device.RecordedCalls(Engine::ScriptedDevice::RecordedCall::WARNING);
    ASSERT_EQ(warnings.size(), std::size_t(TsvTableData::NumberOfTable));
    EXPECT_EQ(warnings[0],
              "[LoadFromResources] MasterData의 Data 파일이 존재하지 않는다. : MasterData/AttendancePass");
}

TEST(TableLoading, ReturnsLinesInNextFrameIfAsynchronous) {
    OneTable<GiftBox> table("header\nrow");
    std::vector<std::string> lines;
    LoadFromResources("MasterData").LoadAsync("GiftBox").Forget();  // cancelled with its loader
    const LoadFromResources loader("MasterData");
    // The task fills lines by reference once the loader resumes it, so both lines and loader must
    // outlive the frames below. The result includes the header, as a loader returns plain lines.
    table.play.app.Run([&]() -> Engine::Task<> { lines = co_await loader.LoadAsync("GiftBox"); });
    EXPECT_THAT(lines, ElementsAre());
    table.play.Frames(2);
    EXPECT_THAT(lines, ElementsAre("header", "row"));
}
