// The gift boxes that appear in idle play and open for an ad.
#include <gmock/gmock.h>
#include "game/tables/TableExtension.h"
#include "tests/journeys/StageScreens.h"

using MasterData::CurrencyType;
using testing::IsEmpty;

namespace {
struct GiftBoxes : Fight {
    GiftBoxes() : Fight({.mode = GameMode::Auto, .stage = 4}) {
        game.StartAds();
        game.Monsters().SetFlowTime(false);  // only the gift boxes bring currency
        game.Player().stageData.ReachedMaxStage = 4;
        // Gives the boxes time to appear before a test looks for them.
        game.Run(10);
    }
    // Puts the app in the background, then closes the offline reward.
    void ComeBackAfter(double seconds) {
        game.device.SendEvent({DeviceEvent::PAUSE});
        // The pause must be handled before the clock jumps, so that the time counts as spent in
        // the background.
        game.Run(0.1);
        game.device.DelayNextFrame(seconds);
        game.device.SendEvent({DeviceEvent::RESUME});
        game.Run(1);
        screens.ReturnToField();
        game.Run(10);
    }
};
}  // namespace

TEST(GiftBoxJourney, PaysOncePerAdAndRefillsNextDay) {
    GiftBoxes idle;
    StageGame& game = idle.game;
    game.Picture("GiftBoxes");
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), "6");
    const int before = game.Player().Gold();
    idle.WatchAd("GiftGold");
    ASSERT_EQ(idle.screens.Top(), "GetCurrencyPopup");
    game.Picture("GiftReward");
    const int paid = game.Player().Gold() - before;
    // The exact amount is not fixed here, only its lower bound: for stage 4 that is 60 * 5 = 300
    // gold.
    EXPECT_GE(paid, 60 * (4 + 1));
    EXPECT_EQ(game.Read("GetCurrencyPopup/Amount"), std::to_string(paid));
    // The popup is still open, so the reward must be saved before the player confirms it.
    EXPECT_EQ(idle.SavedAmount(CurrencyType::Gold), game.Player().Gold());
    idle.screens.PressAndWait("getCurrencyPopupOkButton", 11);
    // Only the box that was opened goes away. The other one stays usable.
    EXPECT_FALSE(game.Find("GiftGold"));
    EXPECT_TRUE(game.CanTouch("GiftCoin"));

    // After 20 minutes the box is back with one use less, 5 of 6. A further day restores the full
    // 6.
    idle.ComeBackAfter(20 * 60);
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), "5");
    idle.ComeBackAfter(24 * 60 * 60);
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), "6");
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(GiftBoxJourney, PaysNothingIfEmptyAndStaysAwayDuringTutorials) {
    GiftBoxes idle;
    StageGame& game = idle.game;
    for (auto& box : game.Player().giftBoxDataList) box.SetRemainAmount(0);
    game.Run(10);
    EXPECT_EQ(game.Read("GiftCoin/RemainAmount"), "0");
    const int before = game.Player().Coin();
    // With nothing left, the ad button must lead to no reward popup and leave the coins unchanged.
    idle.WatchAd("GiftCoin");
    EXPECT_EQ(idle.screens.Top(), "GamePage");
    EXPECT_EQ(game.Player().Coin(), before);
    game.Player().tutorialData.isNeedTutorial = true;
    game.Run(10);
    EXPECT_FALSE(game.Find("GiftCoin"));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(GiftBoxJourney, RefillsNextDayDuringIdlePlay) {
    GiftBoxes idle;
    StageGame& game = idle.game;
    for (auto& box : game.Player().giftBoxDataList) box.SetRemainAmount(0);
    game.Run(10);
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), "0");
    // Unlike ComeBackAfter, this sends no pause or resume. A single frame lasts a whole day, so
    // the refill must be noticed during play and not on return to the app.
    game.device.DelayNextFrame(24 * 60 * 60);
    game.app.RunFrame();
    game.Run(10);
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), "6");
}
