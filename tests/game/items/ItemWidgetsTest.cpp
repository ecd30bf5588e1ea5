/*
 * Puts item widgets from their templates on a screen and checks the texts, colours and active
 * parts they show for prices, amounts, stats and held items. The fixture fills a few small tables
 * and binds the player and equipment view models, from which the widgets and rows get their data.
 * Several tests set the same widget twice, because widgets are reused and nothing of the earlier
 * content may remain.
 */
#include <gmock/gmock.h>
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/AbilityInfo.h"
#include "game/items/EquipmentIconCellView.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/money/CostCurrencyInfo.h"
#include "game/items/money/SellCurrencyInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/hud/CurrencyInfo.h"
#include "tests/game/player/SmallTables.h"
#include "tests/Play.h"
using namespace Brisel;
using namespace MasterData;

namespace {
constexpr Engine::Color RED{1, 0, 0, 1}, WHITE;

struct ItemWidgets : testing::Test {
    Play play;
    ViewModel::PlayerViewModel player;
    ViewModel::EquipmentViewModel* equipment = nullptr;

    ItemWidgets() {
        Rows<HeroTable>({"1 1 1 1 Hero A 1 K I M D D 6 ElementalDamageValue 15"});
        Rows<HeroEquipmentTable>(
            {"2 1 StageWeapon 2001 1 2 1 9 4 weapon-horn W S K I A Near Prod 0 none "
             "Knife|None WeaponAtkValue 7 0 _"});
        Rows<StageRelicTable>({"1 1 StageRelic 3001 1 9 1 0 1 relic-cog K Relic|None AtkValue 1"});
        // The 60 is the upper limit of the dodge rate, which the stat row shows as "/60".
        Rows<DefaultAbilityValueTable>({"1 DodgeRate 0 0 60"});
        // Bound before any widget is made, since the price finds the player through the project
        // and not through a parameter.
        play.app.project.Bind(player);
        play.app.project.BindSingle<ViewModel::EquipmentViewModel>();
        player.Initialize();
        equipment = &play.app.project.Resolve<ViewModel::EquipmentViewModel>();
        equipment->Initialize();
    }
    Engine::SceneObject& Make(const std::string& widget) {
        return play.Make("<Object anchors='fill' template='Widgets/Items/" + widget + "'/>");
    }
    static Engine::Text& TextOf(Engine::SceneObject& object, const std::string& name) {
        return object.Find(name)->Need<Engine::Text>();
    }
};
}  // namespace

TEST_F(ItemWidgets, PricesAreRedIfPlayerCannotPay) {
    auto& object = Make("PriceButton");
    auto& price = object.Need<CostCurrencyInfo>();
    const auto& text = TextOf(object, "Content/Text");
    VelmorGames::Navigation::Parameters none;
    price.Push(none);
    price.SetCost(12345);
    EXPECT_EQ(text.GetText(), "12,345");
    EXPECT_EQ(text.color, RED);
    // The player now has exactly the price, which is enough; one less turns the text red again.
    // SetCost is not called in between, so the widget must follow the player's currency by itself.
    player.AddCurrency(CurrencyType::Gpoint, 12345, true);
    EXPECT_EQ(text.color, WHITE);
    player.AddCurrency(CurrencyType::Gpoint, -1, true);
    EXPECT_EQ(text.color, RED);
    // Must be white although the player still has less than the last price.
    price.SetCostFree();
    EXPECT_EQ(text.GetText(), "Free");
    EXPECT_EQ(text.color, WHITE);

    auto& sell = Make("SellButton");
    sell.Need<SellCurrencyInfo>().SetSellCost(1200);
    EXPECT_EQ(TextOf(sell, "Content/Text").GetText(), "Sell (+1,200)");
    // With nothing to gain, the amount in brackets is left out altogether.
    sell.Need<SellCurrencyInfo>().SetSellCost(0);
    EXPECT_EQ(TextOf(sell, "Content/Text").GetText(), "Sell");
}

// As when a floor is given up while the counter is still running.
TEST_F(ItemWidgets, CounterStopsAtLastAmountSet) {
    auto& counter =
        play.Make("<Object anchors='fill' template='Widgets/Stage/Counter'/>").Need<CurrencyInfo>();
    VelmorGames::Navigation::Parameters none;
    counter.Push(none);
    counter.UpdateAmount(1000);
    play.Run(0.3);
    // Comes while the counter is still on its way to 1000. If the count went on, it would
    // overwrite the 20 during the next second.
    counter.SetAmount(20);
    play.Run(1);
    EXPECT_EQ(TextOf(counter.Owner(), "Amount").GetText(), "20");
}

TEST_F(ItemWidgets, StatRowShowsLimitOnlyWithIcon) {
    auto& object = Make("StatLine");
    auto& row = object.Need<AbilityInfo>();
    const auto& value = TextOf(object, "Value");
    row.SetAbilityName(AbilityType::DodgeRate);
    // Without an icon the value alone is coloured and no limit is shown.
    row.SetAbilityValue(-4);
    EXPECT_EQ(value.GetText(), "-4");
    EXPECT_EQ(TextOf(object, "Name").color, WHITE);
    EXPECT_NE(value.color, WHITE);
    row.SetShowAbilitySprite(true);
    row.SetAbilityName(AbilityType::DodgeRate, true);
    row.SetAbilityValue(12.5f);
    // With the icon the limit follows in its own colour tag of eight hex digits, and the name
    // takes the colour of the value.
    EXPECT_THAT(value.GetText(), testing::MatchesRegex("12.5<color=#[0-9A-F]{8}>/60</color>"));
    EXPECT_EQ(TextOf(object, "Name").color, value.color);
    // After an explanation the same row must return to the plain number, without the limit of the
    // earlier value.
    row.SetAbilityExplain("an explanation", true);
    row.SetAbilityValue(3);
    EXPECT_EQ(value.GetText(), "3");
}

TEST_F(ItemWidgets, StatRowReplacesExplanationByValue) {
    auto& object = Make("StatRow");
    auto& row = object.Need<AbilityInfo>();
    row.SetAbilityExplain("an explanation");
    EXPECT_FALSE(object.Find("Line")->IsActive());
    // The explanation has hidden the line with name and value. Setting these must show the line
    // again and hide the sentence, or both would appear at once.
    row.SetAbilityName(AbilityType::CoolDownTime);
    row.SetAbilityValue(2);
    EXPECT_TRUE(object.Find("Line/Value")->IsActive());
    EXPECT_FALSE(object.Find("Sentence")->IsActive());
}

TEST_F(ItemWidgets, GridShowsHeldItemsAndPlaysMergeEffectOnce) {
    // Adding the same relic twice makes the "x2" that its cell shows below.
    equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, 3001);
    equipment->AddStageEquipmentModelData(EquipmentType::StageRelic, 3001);
    // Row 1 shows item 6 in C1 and item 7 in C2. Item 8 in C3 is left empty, so its icon must be
    // hidden.
    const auto items = std::make_shared<std::vector<ViewModel::EquipmentData>>(12);
    (*items)[6] = {EquipmentType::StageRelic, 3001, "relic"};
    (*items)[7] = {EquipmentType::StageWeapon, 2001, "horn"};
    EquipmentIconGroupItemCellData row;
    row.Datas = items;
    row.RowIndex = 1;
    row.equipmentViewModel = equipment;
    row.isHave = true;
    int pressed = -1;
    row.SelectAction = [&](const auto&, int index, EquipmentIconCellView&) { pressed = index; };

    auto& object = Make("ItemRow");
    auto& cells = object.Need<EquipmentIconGroupCellView>();
    cells.SetData(row);
    EXPECT_EQ(TextOf(object, "C1/Item/Count").GetText(), "x2");
    EXPECT_TRUE(object.Find("C1/Item/Count")->IsActive());
    EXPECT_FALSE(object.Find("C3/Item")->IsActive());
    auto& horn = object.Find("C2/Item")->Need<EquipmentIconInfo>();
    horn.btnSelect->OnSubmit();
    // The index counts through the whole list and not within the row.
    EXPECT_EQ(pressed, 7);
    horn.PlayMergeEffect("horn");
    EXPECT_TRUE(object.Find("C2/Item/MergeComplete")->IsActive());
    // Cells are filled again when the grid is refreshed, so SetData has to switch the effect off,
    // or it would show a second time.
    cells.SetData(row);
    EXPECT_FALSE(object.Find("C2/Item/MergeComplete")->IsActive());
}
