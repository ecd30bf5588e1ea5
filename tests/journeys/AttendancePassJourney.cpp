// The attendance pass, from its first day to the day after its end.
#include <gmock/gmock.h>
#include "engine/ui/controls/ListView.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/stage/idle/AutoModeController.h"
#include "tests/journeys/StageGame.h"

using Brisel::ViewModel::ShopViewModel;
using MasterData::CurrencyType;
using MasterData::PassStatus;
using testing::IsEmpty;

namespace {
struct AttendancePassGame : StageGame {
    // The pass is absent on floor 5 and appears once that is cleared, so each test begins on day 1
    // of the pass.
    AttendancePassGame() : StageGame({.mode = GameMode::Auto, .stage = 5}) {
        Run(1);
        Monsters().SetFlowTime(false);
        EXPECT_FALSE(Find("AttendancePass"));
        Player().SetStageClear();
        page->autoModeController->SetActive(true);
        Run(0.5);
    }
    ShopViewModel& Shop() { return app.project.Resolve<ShopViewModel>(); }
    // Index 0 is the normal track and 1 the premium one. Each holds the latest claimed day, not
    // the number of claims.
    const std::array<int, 2>& Claimed() { return Shop().attendancePassData.CheckedDay; }
    void Sleep(int nights) {
        // The nights pass in a single late frame: 2 nights make 172800 seconds.
        device.DelayNextFrame(nights * 24 * 3600.0);
        app.RunFrame();
        Run(1.5);
    }
    void Open() {
        Press("AttendancePass");
        Run(0.5);
        ASSERT_TRUE(Find("AttendancePassPopup"));
    }
    void Close() {
        PressBack();
        Run(0.5);
        ASSERT_FALSE(Find("AttendancePassPopup"));
    }
    // Returns the reward of the day if it is visible.
    SceneObject* Reward(int day, const char* track) {
        // The list has cells only for the rows in view, and their index starts at 0: day 9 is
        // found at dataIndex 8. Other days give null.
        for (auto* cell : Find("AttendancePassPopup")->GetBelow<ListView>()->ActiveCells())
            if (cell->dataIndex == day - 1) return cell->Owner().Find(track);
        return nullptr;
    }
    void Claim(SceneObject* reward) {
        ASSERT_TRUE(OnScreen::CanTouch(reward));
        // The tap goes to a place on the screen, so it reaches whatever lies on top there.
        device.Tap(OnScreen::CentreOf(*reward));
        Run(0.7);
    }
    void CloseReward() {
        ASSERT_TRUE(Find("GetCurrencyPopup"));
        Press("getCurrencyPopupOkButton");
        Run(0.7);
    }
};
}  // namespace

TEST(AttendancePass, GrantsDailyRewardsUntilItsEnd) {
    AttendancePassGame game;
    auto& player = game.Player();
    const auto money = [&] {
        return std::pair(player.GetCurrency(CurrencyType::Gold), player.GetCurrency(CurrencyType::Coin));
    };
    const auto [gold, coins] = money();
    for (int day = 1; day <= 7; ++day) {
        SCOPED_TRACE(day);
        game.Open();
        if (day == 1) game.Picture("PassFirstDay");
        // The reward of the next day is already in view, but cannot be taken early.
        EXPECT_FALSE(game.Reward(day + 1, "Normal")->Need<Button>().IsInteractable());
        game.Claim(game.Reward(day, "Normal"));
        if (day == 7) game.Picture("PassReward");
        game.CloseReward();
        EXPECT_EQ(game.Claimed()[0], day);
        game.Close();
        // The mark goes out with the claim and is back after one night.
        EXPECT_FALSE(game.Find("AttendancePass")->Find("Noti")->IsActive());
        game.Sleep(1);
        EXPECT_TRUE(game.Find("AttendancePass")->Find("Noti")->IsActive());
    }
    // The seven normal rewards together, compared exactly, so other income during the week would
    // fail here too.
    EXPECT_EQ(money(), std::pair(gold + 2500, coins + 25));

    game.Sleep(1);  // day 9, while the reward of day 8 is unclaimed
    game.Open();
    game.Picture("PassNinthDay");
    game.Claim(game.Reward(9, "Normal"));
    game.CloseReward();
    // Eight claims were made, yet the value is 9. The claim has passed over day 8, and the button
    // for all rewards no longer offers it.
    EXPECT_EQ(game.Claimed()[0], 9);
    EXPECT_FALSE(game.Find("GetAll")->Need<Button>().IsInteractable());
    // Without the premium track, a tap on its reward leads to the purchase guide instead of a
    // claim.
    game.Claim(game.Reward(9, "Premium"));
    EXPECT_TRUE(game.Find("PurchaseGuideForGuestPopup"));
    game.Picture("PassGuest");
    game.PressBack();
    game.Run(0.5);

    // Credited directly while the popup is open. The popup must drop its purchase button without
    // being opened again.
    game.Shop().PurchaseAttendancePassPremium(true);
    game.Run(0.3);
    game.Picture("PassPremium");
    EXPECT_FALSE(game.Find("Purchase"));
    game.Press("GetAll");
    game.Run(0.5);
    game.CloseReward();
    // One press has claimed the premium track from its first day to the ninth.
    EXPECT_EQ(game.Claimed()[1], 9);
    game.Close();

    game.Sleep(30);  // a premium pass can still be claimed after its end
    game.Open();
    game.Press("GetAll");
    game.Run(0.5);
    game.CloseReward();
    // Day 9 and 30 nights make day 39, but both tracks stop at 14, the last day of the pass.
    EXPECT_EQ(game.Claimed(), (std::array{14, 14}));
    game.Close();
    EXPECT_TRUE(game.Find("AttendancePass"));  // until the end of the day
    game.Sleep(1);
    EXPECT_FALSE(game.Find("AttendancePass"));
    EXPECT_THAT(game.errors, IsEmpty());
}

// The second tap hits the reward popup that has opened in place of the button.
TEST(AttendancePass, KeepsRewardPopupOpenAfterDoubleTap) {
    for (const double pause : {0.25, 0.4, 0.55}) {
        AttendancePassGame game;
        game.Open();
        // Remembered before the first tap, since the second must hit the same place whatever is
        // there by then.
        const Vector2 all = game.CentreOf(*game.Find("GetAll"));
        game.device.Tap(all);
        game.Run(pause);
        game.device.Tap(all);
        game.Run(1);
        EXPECT_TRUE(game.Find("GetCurrencyPopup")) << pause;
    }
}

// The pass ends while its popup is open.
TEST(AttendancePass, IsNotSoldAfterItsEnd) {
    AttendancePassGame game;
    // Twelve nights after day 1 it is day 13, and the pass is still on sale. The two nights below
    // lead to day 15, one past the end, with the popup open all the time.
    game.Sleep(12);
    game.Open();
    EXPECT_TRUE(game.Find("Purchase"));
    game.Sleep(2);
    EXPECT_FALSE(game.Find("Purchase"));
    EXPECT_FALSE(game.Find("AttendancePassPopup")->Find("Time")->IsActive());
    // The last premium reward can still be tapped, but must no longer lead to a purchase.
    game.Claim(game.Reward(14, "Premium"));
    EXPECT_FALSE(game.Find("PurchaseGuideForGuestPopup"));
    game.Close();
    EXPECT_FALSE(game.Find("AttendancePass"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(AttendancePass, ReturnsIfPremiumTrackIsCreditedAfterItsEnd) {
    AttendancePassGame game;
    // On day 16 nothing is left of the pass on the screen. The credit alone has to bring its
    // button back, without a restart.
    game.Sleep(15);
    EXPECT_FALSE(game.Find("AttendancePass"));
    game.Shop().PurchaseAttendancePassPremium(true);
    game.Run(1.1);
    EXPECT_TRUE(game.Find("AttendancePass"));
}
