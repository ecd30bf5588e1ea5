// Developer panels, which release builds do not contain.
#include <gmock/gmock.h>
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "tests/journeys/CampMenus.h"
#include "tests/journeys/StageGame.h"

using Brisel::Helper::DataHelper;
using Brisel::Helper::NavigationHelper;
using Brisel::Helper::Popup;
using testing::IsEmpty;

#ifdef NDEBUG
// Sets the cheat flag by code, as no button for it is expected here, and then checks that the flag
// alone brings up none of the panels.
TEST(DeveloperPanels, AreMissingInReleaseBuild) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    DataHelper::SetIsCheat(true);
    game.Run(1);
    game.Press("Pause");
    game.Run(0.5);
    EXPECT_FALSE(game.Find("PausePopup/Cheat"));
    game.PressBack();
    game.Run(0.5);
    for (const char* panel : {"CheatBattle", "CheatIdle", "CheatManual", "CheatShop"})
        EXPECT_EQ(game.app.scenes.Current().root.Find(panel), nullptr) << panel;
    EXPECT_THAT(game.errors, IsEmpty());
}
#else
TEST(DeveloperPanels, AppearInDeveloperMode) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    CampMenus menus(game);
    game.Run(1);
    // The panel must be absent first, so that finding it later proves that the button in the pause
    // popup brought it up.
    EXPECT_FALSE(game.Find("CheatBattle"));
    menus.PressAndWait("Pause");
    menus.PressAndWait("PausePopup/Cheat");
    game.Picture("CheatPause");
    game.PressBack();
    // Ten seconds of play give the floor time to create monsters, which the counter on the panel
    // must then show as more than 0.
    game.Run(10);
    game.Picture("CheatBattle");
    ASSERT_TRUE(game.Find("CheatBattle"));
    EXPECT_GT(std::stoi(OnScreen::Read(game.Find("CheatBattle/MonstersCreated"))), 0);
    menus.PressAndWait("CheatBattle/NoDie");
    EXPECT_TRUE(RunState::Get().cheatIsHeroNodie);
    menus.PressAndWait("CheatBattle/Fever");

    menus.Open("Shop");
    game.Picture("CheatShop");
    // Pushed by code rather than through a button. From here the buttons form a chain: FindWeapon
    // leads to the list, a cell picks an entry, and AddEquipment grants it.
    NavigationHelper::PushPopup(Popup::CheatGetEquipmentPopup);
    game.Run(0.5);
    menus.PressAndWait("FindWeapon");
    game.Picture("CheatList");
    menus.PressAndWait("CheatSelectEquipmentListPopup/Cell");
    auto& equipment = game.Equipment();
    // Counted after the choice and just before AddEquipment, so that only this last press can
    // account for the growth.
    const std::size_t before = equipment.HeroEquipmentList().size();
    menus.PressAndWait("AddEquipment");
    game.Picture("CheatItems");
    EXPECT_GT(equipment.HeroEquipmentList().size(), before);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(DeveloperPanels, ResetAttendancePassAndNamePrice) {
    StageGame game({.mode = GameMode::Auto, .stage = 8});
    CampMenus menus(game);
    DataHelper::SetIsCheat(true);
    auto& shop = game.Shop();
    game.Player().stageData.ReachedMaxStage = 8;
    game.Run(1);
    // Sets up the state to be undone: premium is bought and the pass is closed, which takes its
    // button off the screen. ResetStamps must bring back both the button and the lock on premium.
    shop.PurchaseAttendancePassPremium(true);
    shop.attendancePassData.Status = MasterData::PassStatus::Close;
    game.Run(1.5);
    EXPECT_FALSE(game.Find("AttendancePass"));
    NavigationHelper::PushPopup(Popup::CheatGetEquipmentPopup);
    game.Run(0.5);
    menus.PressAndWait("ResetStamps");
    game.PressBack();
    game.Run(0.5);
    menus.PressAndWait("AttendancePass");
    EXPECT_TRUE(game.Find("PremiumLock"));
    game.PressBack();
    game.Run(0.5);

    // One counted name change ends the free offer. The Cheat button in the popup must restore it
    // while the popup stays open.
    game.Player().AddNameEditCount();
    menus.PressAndWait("Profile");
    menus.PressAndWait("EditNickName");
    EXPECT_FALSE(game.Find("ChangeNickName/Change/Free"));
    menus.PressAndWait("ChangeNickName/Cheat");
    game.Picture("CheatProfile");
    EXPECT_TRUE(game.Find("ChangeNickName/Change/Free"));
    EXPECT_THAT(game.errors, IsEmpty());
}
#endif
