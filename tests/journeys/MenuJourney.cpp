// The menus of idle play: equipment, merging, growth and tutorials.
#include <gmock/gmock.h>
#include "engine/ui/controls/ListView.h"
#include "game/battle/weapons/HeroWeapon.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/popups/TutorialManager.h"
#include "game/run/HeroFlags.h"
#include "game/stage/cutins/FeverStartAni.h"
#include "game/tables/GameDefine.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/ScreenDriver.h"

using Brisel::Helper::LocalizeHelper;
using MasterData::AbilityType;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::IsEmpty;

namespace {
// These are local indexes, which say what kind of item it is; the grade is given separately. The
// objects in the field carry the same number, as in "HeroWeapon2010".
constexpr int KNIFE = 1022, BOW = 2010, RING = 3001;

struct Menus : StageGame {
    // The comma sets the mode before the base class is built from the start. Tests name only what
    // matters to them, such as {.stage = 8}, and get idle play.
    explicit Menus(StageStart start = {}) : StageGame((start.mode = GameMode::Auto, start)) { Run(1); }
    // Adds separate items of the same kind and grade and returns the id of the last one, or an
    // empty string if the amount is 0.
    std::string Give(int localIndex, int grade, int amount = 1) {
        std::string uID;
        const auto* row = MasterData::Extension::TableExtension::GetHeroEquipmentTable(localIndex, grade);
        for (int i = 0; i < amount; ++i)
            uID = *Equipment().AddHeroEquipmentModelData(row->EquipmentIndex).UniqueID;
        return uID;
    }
    std::size_t ItemCount() { return Equipment().HeroEquipmentList().size(); }
    const MasterData::HeroEquipmentTable& Weapon() {
        // Relies on a weapon being equipped, which holds because the game does not let the player
        // take it off.
        return *Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon);
    }
    void Open(const std::string& menu) {
        Press("bottomMenuButton_" + menu);
        Run(0.5);
    }
    // Presses a visible cell of the list, given as "row_column".
    void PressItem(const std::string& place) {
        Press("myHeroEquipmentIconCell_" + place);
        Run(0.5);
    }
    void PressPlace(const std::string& name) {
        // Names such as "Ring" are looked up only below the equipped items, so an object of the
        // same name elsewhere is not tapped.
        device.Tap(CentreOf(*Find("EquippedManager")->Find(name)));
        Run(0.5);
    }
};
}  // namespace

TEST(MenuJourney, EquipsAndUnequipsItem) {
    Menus game({.stage = 8});
    game.Give(RING, 2);
    game.Open("Equipment");
    game.Picture("Outfit");
    game.PressItem("0_0");
    game.Press("heroWeaponEquipButton");
    game.Run(0.5);
    EXPECT_EQ(game.Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroRing)->Grade, 2);
    // An equipped ring leaves the list. It was the only item there, so the first cell disappears,
    // and it returns once the ring is taken off.
    EXPECT_FALSE(game.Find("myHeroEquipmentIconCell_0_0"));
    game.PressPlace("Ring");
    game.Press("UnEquip");
    game.Run(0.5);
    EXPECT_FALSE(game.Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroRing));
    EXPECT_TRUE(game.Find("myHeroEquipmentIconCell_0_0"));
    game.PressPlace("Weapon");  // the weapon cannot be removed
    EXPECT_FALSE(game.Find("UnEquip"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(MenuJourney, UsesNewWeaponAtOnce) {
    Menus game({.stage = 3});
    game.Give(BOW, 3);
    game.Open("Equipment");
    game.PressItem("0_0");
    game.Picture("Weapon");
    game.Press("heroWeaponEquipButton");
    game.Run(0.5);
    EXPECT_EQ(game.Weapon().EquipmentLocalIndex, BOW);
    // Checks the hero in the field as well as the data: the new weapon's object must exist and
    // that of the old one must be gone.
    EXPECT_TRUE(game.Find("HeroWeapon2010"));
    EXPECT_FALSE(game.Find("HeroWeapon1022"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(MenuJourney, MergesThreeEqualItems) {
    Menus game({.stage = 8});
    game.Give(KNIFE, 1, 3);  // besides the equipped one
    game.Open("Equipment");
    game.Press("Tab2");
    // The first item pressed is the base of the merge; those pressed afterwards are the material.
    // Two are needed before the button appears.
    game.PressItem("0_1");
    game.Picture("MergeBase");
    EXPECT_TRUE(game.Find("ResultInfo"));  // the result is shown before merging
    EXPECT_FALSE(game.Find("Merge"));
    game.PressItem("0_2");
    game.PressItem("0_3");
    EXPECT_TRUE(game.Find("Merge"));
    game.PressItem("0_3");  // deselects it
    EXPECT_FALSE(game.Find("Merge"));
    game.PressItem("0_1");  // equipped items are no material
    EXPECT_FALSE(game.Find("Merge"));
    game.PressItem("0_3");
    game.Picture("MergeReady");
    game.Press("Merge");
    game.Run(1);
    game.Picture("MergeResult");
    // There were four knives, the equipped one and three others. Three became one: 4 - 3 + 1 = 2.
    EXPECT_EQ(game.ItemCount(), 2u);
    // The equipped knife took no part in this merge and keeps its grade.
    EXPECT_EQ(game.Weapon().Grade, 1);
    EXPECT_FALSE(game.Find("heroWeaponEquipButton"));
    game.Press("Close");
    game.Run(0.5);

    // Merging into an equipped item keeps it equipped. The list shows the best items first.
    game.Give(KNIFE, 1, 2);
    game.Press("Tab2");
    // A place is a position, not a fixed item. The first "0_1" chooses the equipped knife as the
    // base; the list then changes, and the second "0_1" is already the first piece of material.
    for (const char* place : {"0_1", "0_1", "0_2"}) game.PressItem(place);
    game.Press("Merge");
    game.Run(1);
    // Two knives were left and two were added, and again three became one: 4 - 3 + 1 = 2.
    EXPECT_EQ(game.ItemCount(), 2u);
    EXPECT_EQ(game.Weapon().Grade, 2);
    EXPECT_EQ(game.Hero().weaponManager->Weapons().at(0)->Row().Grade, 2);  // in use at once
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(MenuJourney, BuysGrowthUpToLimitAndGold) {
    Menus game({.stage = 8});
    game.Player().stageData.ReachedMaxStage = 2;  // which limits growth to level 6
    game.Player().AddCurrency(CurrencyType::Gold, 100'000);
    const auto level = [&] { return game.Player().GetPlayerGrowthLevel(AbilityType::AtkValue); };
    const auto gold = [&] { return game.Player().GetCurrency(CurrencyType::Gold); };
    game.Open("Growth");
    game.Picture("Growth");
    const std::string button = "growthBuyButton_AtkValue";
    // The button shows its price with separators, which std::stoi would stop at: "1,234" would be
    // read as 1.
    std::string price = game.Read(button);
    std::erase(price, ',');
    const int before = gold();
    game.Press(button);
    EXPECT_EQ(level(), 2);
    EXPECT_NEAR(before - gold(), std::stoi(price), 20);  // the hero collects some meanwhile

    // Holding the button buys repeatedly, up to the limit.
    const Vector2 thumb = game.CentreOf(*game.Find(button));
    // The finger stays down for 1.6 seconds in total. Within the first 0.6 more than one level
    // must be bought, and at the end the level must be exactly 6, no matter how long the button is
    // held.
    game.device.Touch(TouchPhase::Began, thumb);
    game.Run(0.6);
    EXPECT_GT(level(), 2);
    game.Run(1);
    game.device.Touch(TouchPhase::Ended, thumb);
    game.Run(0.2);
    EXPECT_EQ(level(), 6);
    // At the limit the button is gone, so there is nothing left to press.
    EXPECT_FALSE(game.Find(button));

    // Without enough gold, the price is shown, and a tap explains the problem.
    game.Player().SubCurrency(CurrencyType::Gold, gold());
    // Taps the place directly, since Press() looks for a button by name. The space at the end
    // belongs to the name of the row.
    game.device.Tap(game.CentreOf(*game.Find("[Row] growth 1 ")->FindChild("Growth")));
    game.Run(0.1);
    // Compared with the text from the table, so that new wording does not break the test.
    EXPECT_EQ(game.Read("ToastController"), LocalizeHelper::FromCommon("Not_Enough_Currency"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(MenuJourney, StopsRepeatedPurchaseIfPopupOpens) {
    Menus game({.stage = 8});
    game.Player().stageData.ReachedMaxStage = 8;  // so that the growth limit is not reached
    game.Player().AddCurrency(CurrencyType::Gold, 100'000);
    const auto level = [&] { return game.Player().GetPlayerGrowthLevel(AbilityType::AtkValue); };
    game.Open("Growth");
    // The finger is not lifted again in this test, so only the popup can stop the purchases.
    game.device.Touch(TouchPhase::Began, game.CentreOf(*game.Find("growthBuyButton_AtkValue")));
    game.Run(0.7);
    game.PressBack();
    const int before = level();
    // Proves that repeated buying had begun. Otherwise the unchanged level below would mean
    // nothing.
    EXPECT_GT(before, 1);
    game.Run(1);
    EXPECT_EQ(level(), before);
}

// The menu covers the field and must stay open during the hero's defeat.
TEST(MenuJourney, KeepsMenuOpenDuringDefeat) {
    Menus game({.stage = 12});
    game.Open("Equipment");
    // The stage must be hard enough for the hero to fall within ten minutes of play.
    ASSERT_TRUE(game.RunUntil([&] { return game.Hero().isDie; }, 600));
    // Waits for the end of the whole defeat: the hero is alive again and has appeared on the
    // field.
    ASSERT_TRUE(game.RunUntil([&] { return !game.Hero().isDie && HeroFlags::Get().IsHeroAppear; }, 10));
    EXPECT_TRUE(game.Find("EquippedManager"));
    EXPECT_FALSE(game.Find("Idle"));  // title of the floor
    game.Open("Equipment");           // the same button closes the menu
    EXPECT_TRUE(game.Find("Idle"));
    EXPECT_TRUE(game.CanTouch("nextStageButton"));
}

namespace {
// Returns false if the tutorial does not end.
bool FollowTutorial(Menus& game) {
    ScreenDriver screens(game);
    // The third argument is the step that RunUntil repeats while it waits: do what the tutorial
    // asks for, then let 0.2 seconds pass.
    return game.RunUntil([] { return !ScreenDriver::IsInTutorial(); }, 60,
                         [&] { screens.FollowTutorial(), game.Run(0.2); });
}
}  // namespace

TEST(MenuJourney, HidesFeverBannerIfMenuCoversField) {
    Menus game({.stage = 3});
    game.Run(2);
    game.Hero().StartFever();
    const auto& banner = game.page->feverStartAni->Owner();
    // Growth leaves the banner visible, which also shows that the banner is still playing. When
    // the Shop then hides it, the reason is the menu and not the end of the animation.
    game.Open("Growth");
    EXPECT_TRUE(banner.IsActive());
    game.Open("Shop");
    EXPECT_FALSE(banner.IsActive());
}

TEST(MenuJourney, StartsNextFloorAfterTutorials) {
    Menus game({.stage = 1});
    // With no group completed, the next tutorial is the first one.
    game.CompleteTutorialsUpTo(0);
    game.page->GoPlayIdleMode();
    game.Run(1);
    ASSERT_TRUE(Brisel::TutorialManager::Instance().isActiveTutorial);
    game.Picture("TutorialOpen");
    game.PressBack();  // same as OK while a menu is unlocked
    game.Run(2);
    game.Picture("TutorialDialog");
    game.PressBack();  // ignored from now on
    EXPECT_TRUE(FollowTutorial(game));
    // The first tutorial has the player buy one level of growth, from 1 to 2, and ends by starting
    // the floor, which changes the mode to Manual.
    EXPECT_EQ(game.Player().GetPlayerGrowthLevel(AbilityType::AtkValue), 2);
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Manual);
    EXPECT_EQ(game.Player().tutorialData.tutorialComplete_Group, 1);

    // Skips the second group, so that the next tutorial is the third, which equips an item.
    game.Player().tutorialData.tutorialComplete_Group = 2;
    game.Give(RING, 3);  // takes the first cell, where the tutorial expects a weapon
    // The last tutorial has left a floor running. Giving it up returns to idle play, where the
    // next tutorial can begin.
    game.page->GoIdleModeFromGiveUp();
    game.Run(1);
    EXPECT_TRUE(FollowTutorial(game));
    // The tutorial equips whatever lies in the first cell. It must reach its end with a ring
    // there, too.
    EXPECT_TRUE(game.Equipment().GetHeroEquipmentEquippedTableData(EquipmentType::HeroRing));
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Manual);
    EXPECT_THAT(game.errors, IsEmpty());
}

// The player starts a floor or opens the settings before the tutorial appears.
TEST(MenuJourney, DelaysTutorialUntilFieldIsVisible) {
    Menus game({.stage = 1});
    const auto hasBegun = [] { return Brisel::TutorialManager::Instance().isActiveTutorial; };
    game.CompleteTutorialsUpTo(0);
    game.page->GoPlayIdleMode();
    // Pressed right after the return to idle play, before the tutorial has had time to open. It
    // must not appear during the floor either.
    game.Press("nextStageButton");
    game.Run(5);
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Manual);
    EXPECT_FALSE(hasBegun());
    game.page->GoIdleModeFromGiveUp();
    // The same with the settings open. As soon as Back closes them, the tutorial must begin within
    // a second.
    game.Press("Pause");
    game.Run(3);
    EXPECT_FALSE(hasBegun());
    game.PressBack();
    game.Run(1);
    EXPECT_TRUE(hasBegun());
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(MenuJourney, KeepsTutorialHighlightOnButtonAfterResize) {
    Menus game({.stage = 1, .screen = {1080, 2400}});
    ScreenDriver screens(game);
    game.CompleteTutorialsUpTo(1);
    game.page->GoPlayIdleMode();
    const auto isLit = [&] { return game.Find("TutorialPopup/Target") != nullptr; };
    // Follows the tutorial only as far as its first highlight, so that the screen changes while a
    // button is lit.
    ASSERT_TRUE(game.RunUntil(isLit, 20, [&] { screens.FollowTutorial(), game.Run(0.2); }));
    game.device.screenSize = {1080, 1920};
    // The device keeps the safe area apart from the screen size, so both have to be changed
    // together.
    game.device.safeArea = {{}, game.device.screenSize};
    game.Run(0.1);
    const Vector2 light = game.CentreOf(*game.Find("TutorialPopup/Target"));
    // Both centres are read after the resize and may differ by less than one pixel.
    EXPECT_LT((light - game.CentreOf(*game.Find("bottomMenuButton_Shop"))).Length(), 1);
}

// The shop is already open when its tutorial starts.
TEST(MenuJourney, CompletesTutorialIfItsMenuIsAlreadyOpen) {
    Menus game({.stage = 1});
    game.CompleteTutorialsUpTo(1);
    game.Open("Shop");
    // The tutorial is asked for directly, because the return to idle play, which the other tests
    // use, is not part of this case.
    ASSERT_TRUE(Brisel::TutorialManager::Instance().CheckTutorialGroup());
    const std::size_t items = game.ItemCount();
    EXPECT_TRUE(FollowTutorial(game));
    // The tutorial has the player open a box, which must bring at least one item.
    EXPECT_GT(game.ItemCount(), items);
    // It began with one group completed and ends with three, so two groups are followed in one go.
    EXPECT_EQ(game.Player().tutorialData.tutorialComplete_Group, 3);
    EXPECT_THAT(game.errors, IsEmpty());
}

// The game ended before the player opened the first box, so there is nothing to equip.
TEST(MenuJourney, EndsTutorialIfItsItemIsMissing) {
    Menus game({.stage = 1});
    // With two groups completed, the tutorial about equipping is next, although this player has no
    // new item.
    game.CompleteTutorialsUpTo(2);
    game.page->GoPlayIdleMode();
    game.Run(1);
    EXPECT_TRUE(FollowTutorial(game));
    // The tutorial must have taken its overlay away, so that the menu can be touched again.
    EXPECT_TRUE(game.CanTouch("bottomMenuButton_Home"));
    EXPECT_THAT(game.errors, IsEmpty());
}

// All texts must fit into their boxes, including those of all shop offers and all equipment.
TEST(MenuJourney, FitsEveryMenuInEveryLanguage) {
    using namespace Brisel::Helper;
    // The language is set at the start, so each one gets a game of its own.
    for (const std::string language : Brisel::Define::GameDefine::aLanguage) {
        Menus game({.stage = 8, .language = language});
        game.Player().AddCurrency(CurrencyType::Gold, 123'456'789);
        // Waits 0.3 seconds for the layout, then looks for texts that overflow in all menus and
        // popups, which lie in the persistent scene. The name of the screen appears in the message
        // of a failure.
        const auto check = [&](const std::string& screen) {
            game.Run(0.3);
            EXPECT_THAT(OnScreen::OverflowingTexts(game.app.scenes.Persistent()), IsEmpty())
                << language << " " << screen;
        };
        for (const std::string menu : {"Growth", "Question", "Shop", "Equipment"}) {
            game.Open(menu);
            check(menu);
            if (menu != "Shop") continue;
            ListView& offers = *game.Find(menu)->GetBelow<ListView>();
            // The top of the list has been checked above. The loop then scrolls by 400 at a time
            // and checks after each step; the last step is cut to the end of the list. A list of
            // 1000 is checked at 400, 800 and 1000, and one that cannot scroll skips the loop.
            for (float offset = 0; offset < offers.LongestOffset(); check(menu))
                offers.ScrollTo(offset = std::min(offset + 400, offers.LongestOffset()));
        }
        // Goes through every kind of equipment in every grade, since each has texts of its own.
        // The item is really added to the player, because the popup shows an owned item.
        for (int grade = 1; grade <= MasterData::Constants::MAX_EQUIPMENT_GRADE; ++grade)
            for (const auto* row :
                 MasterData::Extension::TableExtension::GetHeroEquipmentTableListFromGrade(grade)) {
                const auto item = game.Equipment().AddHeroEquipmentModelData(row->EquipmentIndex);
                const bool isWeapon = row->EquipmentType == EquipmentType::HeroWeapon;
                NavigationHelper::PushPopup(
                    isWeapon ? Popup::MyHeroWeaponInfoPopup : Popup::MyHeroEquipmentInfoPopup,
                    NavigationHelper::SpawnParam().Set("equipment_data", item));
                check(std::to_string(row->EquipmentIndex));
                // Each popup must be closed before the next one opens. Otherwise they would pile
                // up, and an overflowing text would be reported again for later items.
                game.PressBack();
                game.Run(0.3);
            }
        EXPECT_THAT(game.errors, IsEmpty());
    }
}
