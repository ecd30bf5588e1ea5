// What the player does between two fights: he dresses, merges and grows.
#include <gmock/gmock.h>
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/StageGame.h"

using Brisel::Helper::LocalizeHelper;
using MasterData::AbilityType;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;

namespace {
constexpr int KNIFE = 1022, PISTOL = 2010;

struct Menus : StageGame {
    explicit Menus(StageStart start = {}) : StageGame((start.mode = GameMode::Auto, start)) { Run(1); }
    Brisel::ViewModel::EquipmentViewModel& Equipment() {
        return app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
    }
    std::string Give(int localIndex, int grade, int amount = 1) {
        std::string uID;
        const auto* row = MasterData::Extension::TableExtension::GetHeroEquipmentTable(localIndex, grade);
        for (int i = 0; i < amount; ++i) uID = *Equipment().AddHeroEquipmentModelData(row->EquipmentIndex, false).UniqueID;
        return uID;
    }
    std::size_t Things() { return Equipment().HeroEquipmentList().size(); }
    const MasterData::HeroEquipmentTable& Weapon() {
        return *Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon);
    }
    void Open(const std::string& menu) {
        Press("bottomMenuButton_" + menu);
        Run(0.5);
    }
    // A place of the list that is seen, as "row_column".
    void PressThing(const std::string& place) {
        Press("myHeroEquipmentIconCell_" + place);
        Run(0.5);
    }
};
}  // namespace

TEST(MenuJourney, Pictures) {
    Menus game({.stage = 8});
    for (int i = 1; i < 5; ++i) game.Give(KNIFE, i, 3), game.Give(PISTOL, i, 2);
    for (const int thing : {3001, 4001, 5001, 6001, 7001})
        for (int grade = 1; grade < 5; ++grade)
            if (MasterData::Extension::TableExtension::GetHeroEquipmentTable(thing, grade)) game.Give(thing, grade);
    game.Player().AddCurrency(CurrencyType::Gold, 3000, false);
    game.Open("Equipment");
    game.Picture("Outfit");
    game.PressThing("0_0");
    game.Picture("Weapon");
    game.Press("heroWeaponEquipButton");
    game.Run(0.5);
    game.Picture("OutfitAfter");
    game.Press("Tab2");
    game.Picture("MergeEmpty");
    game.PressThing("1_0");
    game.Picture("MergeBase");
    game.PressThing("0_1");
    game.PressThing("0_2");
    game.Picture("MergeReady");
    game.Press("Merge");
    game.Run(1);
    game.Picture("MergeResult");
    game.Press("Close");
    game.Run(0.5);
    game.Open("Growth");
    game.Picture("Growth");
    game.Open("Question");
    game.Picture("Question");
    game.Open("Shop");
    game.Picture("Shop");
    EXPECT_THAT(game.errors, IsEmpty());
}
