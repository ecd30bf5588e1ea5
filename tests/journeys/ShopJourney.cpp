// The shop of idle play: prices, purchases and boxes.
#include <gmock/gmock.h>
#include "engine/ui/controls/ListView.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/StageGame.h"

using Brisel::Helper::LocalizeHelper;
using Brisel::ViewModel::EquipmentViewModel;
using Brisel::ViewModel::ShopViewModel;
using MasterData::CurrencyType;
using testing::IsEmpty;

namespace {
// Starts in automatic mode on stage 3, with ads available and the shop open, which the methods
// below rely on.
struct ShopGame : StageGame {
    explicit ShopGame(StageStart start = {.mode = GameMode::Auto, .stage = 3}) : StageGame(start) {
        StartAds();
        // Stops the flow of monsters, so that fights do not change the amounts that the tests
        // compare.
        Monsters().SetFlowTime(false);
        Press("bottomMenuButton_Shop");
        Run(0.5);
    }
    void Give(CurrencyType type, int amount) { Player().AddCurrency(type, amount); }
    // Without the initial weapon.
    std::size_t ItemCount() {
        // The list must hold the initial weapon, since the unsigned result would wrap around for
        // an empty list.
        return app.project.Resolve<EquipmentViewModel>().HeroEquipmentList().size() - 1;
    }
    void ScrollTo(const std::string& name) {
        auto& list = *Find("Shop")->GetBelow<ListView>();
        // Searches from the top in steps of 100 and lets frames pass after each, so that the list
        // can show the rows of the new position. A row without an active cell is not found by In
        // and the search goes on.
        for (float offset = 0; offset <= list.LongestOffset(); offset += 100) {
            list.ScrollTo(offset);
            Run(0.1);
            if (In(name) && OnScreen::CanTouch(In(name))) return;
        }
        FAIL() << "no " << name;
    }
    // Returns a visible row of the shop, or an object in it: "Golds/Pack1/Purchase".
    SceneObject* In(const std::string& path, const std::string& part = "") {
        // The part before the first slash names the row: "Golds" in "Golds/Pack1/Purchase".
        // Without a slash, substr returns the whole path, so a bare row name works too.
        const auto slash = path.find('/');
        for (const auto* cell : Find("Shop")->GetBelow<ListView>()->ActiveCells())
            if (cell->Owner().Name() == path.substr(0, slash)) {
                // The lookup gets the full path including the name of the row. If a part is asked
                // for, the path must exist, because the part is searched for below the object
                // found.
                SceneObject* found = cell->Owner().Find(path);
                return part.empty() ? found : found->Find(part);
            }
        // Null means that the row is not among the active cells at the current scroll position,
        // not that the shop lacks it.
        return nullptr;
    }
    void Tap(const std::string& path) {
        ASSERT_TRUE(OnScreen::CanTouch(In(path))) << path;
        device.Tap(OnScreen::CentreOf(*In(path)));
        Run(0.7);
    }
    void CloseBox() {
        // The box can be closed only once its opening has played, which may take several seconds.
        ASSERT_TRUE(RunUntil([&] { return CanTouch("TapToContinue"); }, 10));
        Press("TapToContinue");
        Run(0.5);
        EXPECT_FALSE(Find("ShopGachaResultPopup"));
    }
};
}  // namespace

// The second tap hits the popup that has opened in place of the price.
TEST(ShopJourney, KeepsPurchasePopupOpenAfterDoubleTap) {
    // The pauses place the second tap at different moments while the popup opens; each gets a
    // fresh game.
    for (const double pause : {0.25, 0.4, 0.55}) {
        ShopGame game;
        game.Give(CurrencyType::Coin, 1000);
        game.ScrollTo("Golds/Pack1/Purchase");
        // The position is kept, because the later taps must hit the same spot whatever covers it
        // by then.
        const Vector2 price = OnScreen::CentreOf(*game.In("Golds/Pack1/Purchase"));
        game.device.Tap(price);
        game.Run(pause);
        game.device.Tap(price);
        game.Run(1);
        EXPECT_TRUE(game.Find("PurchaseSuccessPopup")) << pause;
        // Once the popup has been open for a while, a tap at the same spot does close it.
        game.device.Tap(price);
        game.Run(0.5);
        EXPECT_FALSE(game.Find("PurchaseSuccessPopup"));
    }
}

// Prices that the player cannot afford are marked, and keys are used before coins.
TEST(Shop, ShowsPricesAndMarksUnaffordableOnes) {
    ShopGame game;
    game.Give(CurrencyType::Coin, 60);
    game.Give(CurrencyType::BoxKeySpecial, 2);
    game.Run(0.2);
    const auto shows = [&](const char* button, const char* part) {
        // Looks the button up at each call, since scrolling changes which rows are active.
        return game.In(button, part)->IsActive();
    };
    EXPECT_TRUE(shows("BoxSpecial/Front/Open1", "BoxKey"));
    EXPECT_EQ(OnScreen::Read(game.In("BoxSpecial/Front/Open1", "BoxKeyAmountInfo")), "2/1");
    // Two keys pay for one box but not for the larger offer, so that button falls back to its
    // price in coins, which 60 coins cannot cover.
    EXPECT_TRUE(shows("BoxSpecial/Front/Open2", "Coin"));
    EXPECT_TRUE(shows("BoxSpecial/Front/Open2", "OutOfReach"));
    game.Tap("BoxSpecial/Front/Open2");
    EXPECT_EQ(OnScreen::Read(game.Find("Shop")->Find("ToastMessage")),
              LocalizeHelper::FromCommon("Not_Enough_Currency"));
    // The refused tap must leave the balance as it was.
    EXPECT_EQ(game.Player().Coin(), 60);
    game.Picture("ShopTop");

    game.ScrollTo("BoxOther/Box2/Open2");
    EXPECT_FALSE(shows("BoxOther/Box2/Open2", "OutOfReach"));
    // Tests the exact limit: 60 coins are enough and 59 are not. No frame runs in between, so the
    // mark must follow the balance at once.
    game.Give(CurrencyType::Coin, -1);
    EXPECT_TRUE(shows("BoxOther/Box2/Open2", "OutOfReach"));
    game.Tap("BoxOther/Box2/InfoButton");
    game.Picture("Chances");
    EXPECT_EQ(OnScreen::Read(game.Find("Rate1")->Find("Rate")), "35%");
    EXPECT_EQ(OnScreen::Read(game.Find("Rate5")->Find("Rate")), "0%");
    game.PressBack();
    game.Run(0.5);
    game.ScrollTo("Golds/Pack1/Purchase");
    game.Picture("ShopEnd");
    game.Tap("Golds/Pack1/Purchase");
    game.Picture("Bought");
    // The pack costs 50 of the remaining 59 coins.
    EXPECT_EQ(game.Player().Coin(), 9);
    EXPECT_EQ(game.Player().Gold(), 3000);
    game.Press("Ok");
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Shop, AddsPaidNumberOfItems) {
    constexpr float SYSTEM_BAR = 110;
    ShopGame game;
    game.device.safeArea.min.y = SYSTEM_BAR;
    game.Give(CurrencyType::Coin, 1500);
    game.Give(CurrencyType::BoxKeySpecial, 1);
    game.Tap("BoxSpecial/Front/Open1");
    EXPECT_EQ(game.Player().BoxKeySpecial(), 0);
    // The single key paid for the box, so the coins are untouched.
    EXPECT_EQ(game.Player().Coin(), 1500);
    EXPECT_EQ(game.ItemCount(), 1u);  // owned before the box is shown open
    // Back during the opening must not close the popup; it is still expected 1.5 seconds later.
    game.PressBack();
    game.Run(1.5);
    game.Picture("OneItem");
    EXPECT_TRUE(game.Find("ShopGachaResultPopup"));
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("TapToContinue"); }, 10));
    // The word must lie beyond the strip that the safe area leaves out at low y values.
    EXPECT_GT(game.PixelsOf(*game.Find("TapToContinue/Word")).min.y, SYSTEM_BAR);
    game.CloseBox();

    game.Tap("BoxSpecial/Front/Open2");
    // No key is left, so the ten boxes cost 1350 of the 1500 coins.
    EXPECT_EQ(game.Player().Coin(), 150);
    // One item from the first box and ten from this purchase.
    EXPECT_EQ(game.ItemCount(), 11u);
    game.Run(4);
    game.Picture("TenItems");
    game.CloseBox();
    game.PressBack();  // the Back key must not be blocked
    game.Run(0.5);
    EXPECT_TRUE(game.Find("GameExitPopup"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Shop, LimitsAdBoxesPerDay) {
    ShopGame game;
    game.ScrollTo("BoxOther/Box2/Open2");
    const std::string adButton = "BoxOther/Box1/shopAdButton_BoxNormal";
    // The count stands inside a colour tag, so the checks below look for the end of the tag
    // together with the daily limit.
    const auto left = [&] { return OnScreen::Read(game.In(adButton, "AdRemainAmount")); };
    const auto time = [&] { return game.In(adButton, "AdRemainTime"); };
    for (std::size_t seen = 1; seen <= 3; ++seen) {
        EXPECT_TRUE(game.In(adButton, "Noti")->IsActive());
        game.Tap(adButton);
        game.Run(0.6);
        EXPECT_EQ(game.ItemCount(), seen);
        game.CloseBox();
        game.Tap(adButton);
        EXPECT_EQ(game.ItemCount(), seen);  // the next ad is not available yet
        // Leaves before the wait, so that the checks after the loop see the state right after the
        // third ad.
        if (seen == 3) break;
        EXPECT_TRUE(time()->IsActive());
        game.Picture("NextAd");
        // The next ad becomes available after five minutes.
        game.Run(300);
        EXPECT_FALSE(time()->IsActive());
    }
    EXPECT_THAT(left(), testing::HasSubstr(">0</color>/3"));
    EXPECT_TRUE(time()->IsActive());
    game.Run(0.5);
    game.Picture("NoAd");
    // Lets a whole day pass within a single frame, as if the game had been suspended; the count
    // must return to three without a restart.
    game.device.DelayNextFrame(24 * 3600);
    game.app.RunFrame();
    game.Run(2);
    EXPECT_THAT(left(), testing::HasSubstr(">3</color>/3"));
    EXPECT_THAT(game.errors, IsEmpty());
}
