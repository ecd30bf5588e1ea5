// Rewarded ads in the game, shown as a card with a close button.
#include <gmock/gmock.h>
#include "app/services/ServiceDialogs.h"
#include "game/texts/LocalizeHelper.h"
#include "tests/journeys/ScreenDriver.h"
#include "tests/journeys/Spender.h"

using MasterData::CurrencyType;
using testing::IsEmpty;

namespace {
// Plays a stage with simulated ads on top. The tests take State() as text before an ad, then let
// WatchAd() finish or close it, and compare the texts, so a change of screen, status, time scale
// or hero shows up at once.
struct AdGame : StageGame {
    ScreenDriver screens{*this};
    Brisel::ServiceDialogs dialogs;

    explicit AdGame(const StageStart& start) : StageGame(start) {
        device.Services().SetUser(&dialogs);
        StartAds();
        Run(2);
    }
    // Watches the ad to its end, or closes it early.
    void WatchAd(bool toTheEnd) {
        // A failed ASSERT leaves this helper only, and the calling test goes on.
        ASSERT_TRUE(Find("SimulatedAd"));
        Picture("Ad");
        PressBack();  // does nothing
        Run(1);
        if (!toTheEnd) Press("SimulatedAd/Close");
        // With toTheEnd nothing is pressed, so the ad has to go away by itself, at most 6 seconds
        // after the one above.
        EXPECT_TRUE(RunUntil([&] { return !Find("SimulatedAd"); }, 6));
        Run(1);
    }
    // The state that an ad must not change.
    std::string State() {
        return Format("{0}, {1}, x{2}, hero {3}", screens.Top(), page->GetStatus(), app.time.scale,
                      Hero().isDie ? "down" : "up");
    }
    void Go(DeviceEvent::Kind kind) {
        // One frame follows the event, so the next line of a test sees the game after it.
        device.SendEvent({.kind = kind});
        app.RunFrame();
    }
};
}  // namespace

TEST(Ads, ReviveHeroOnlyIfWatchedToTheEnd) {
    AdGame game({.stage = 4});
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.RunUntil([&] { return game.screens.Top() == "GameOverAniPopup"; }, 10));
    game.Run(3.5);
    // Both the ad that is closed early and the one that a call interrupts must lead back to
    // exactly this text.
    const std::string fallen = game.State();
    const auto time = game.Clock().GetRemainTime();
    // Read before the first ad. The count ends at tries - 1 after two ads, so the one closed early
    // costs no revival.
    const int tries = game.Player().playerData.RemainRevive;
    game.screens.PressAndWait("Ad");
    game.WatchAd(false);
    EXPECT_EQ(game.State(), fallen);

    game.screens.PressAndWait("Ad");
    game.Go(DeviceEvent::PAUSE);  // an incoming call
    // The frame of the return comes 20 seconds late, longer than an ad runs in WatchAd(). The ad
    // must still be there afterwards, so time spent away does not count as watching.
    game.device.DelayNextFrame(20);
    game.Go(DeviceEvent::RESUME);
    EXPECT_EQ(game.State(), fallen);
    game.WatchAd(true);
    EXPECT_EQ(game.screens.Top(), "GamePage");
    EXPECT_FALSE(game.Hero().isDie);
    EXPECT_EQ(game.page->GetGameMode(), GameMode::Manual);
    EXPECT_EQ(game.Player().playerData.RemainRevive, tries - 1);
    // The fight goes on with the time that was left when the hero fell, instead of a full clock.
    // The tolerance leaves room for the second that WatchAd() runs after the ad.
    EXPECT_NEAR(static_cast<double>(game.Clock().GetRemainTime()), static_cast<double>(time), 2);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Ads, CloseQuestionAboutBaseCampWhenTheyReviveHero) {
    AdGame game({.stage = 4});
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.RunUntil([&] { return game.screens.Top() == "GameOverAniPopup"; }, 10));
    game.Run(3.5);
    // The report that the ad is displayed comes 30 seconds late. The player waits 12 of them, then
    // asks for the base camp, so the revival arrives while that question is open.
    game.device.Services().ads.callbackFaults = {{"DISPLAYED", {.late = 30}}};
    game.screens.PressAndWait("Ad", 12);
    game.screens.PressAndWait("BaseCamp");
    EXPECT_EQ(game.screens.Top(), "CommonPopup");
    EXPECT_TRUE(game.RunUntil([&] { return !game.Hero().isDie; }, 60));
    game.Run(1);
    // Both the question and the popup of the fallen hero must be gone for this page to be on top.
    EXPECT_EQ(game.screens.Top(), "GamePage");
}

TEST(Ads, OpenGiftsAndLeaveIdlePlayUnchanged) {
    AdGame game({.mode = GameMode::Auto, .stage = 3});
    game.Player().tutorialData.isNeedTutorial = false;
    game.Player().stageData.ReachedMaxStage = 3;
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("GiftGold"); }, 20));
    game.Monsters().SetFlowTime(false);
    const std::string before = game.State(), left = game.Read("GiftGold/RemainAmount");
    game.screens.PressAndWait("GiftGold");
    game.WatchAd(false);
    EXPECT_EQ(game.State(), before);
    // An ad closed early uses up none of the remaining gifts.
    EXPECT_EQ(game.Read("GiftGold/RemainAmount"), left);
    game.screens.PressAndWait("GiftGold");
    game.WatchAd(true);
    EXPECT_EQ(game.screens.Top(), "GetCurrencyPopup");
    game.Picture("Gift");
    game.PressBack();
    game.Run(0.5);
    EXPECT_EQ(game.State(), before);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Ads, GrantRewardIfGameRestartsBeforeTheyEnd) {
    for (const double delay : {3, 15}) {  // the ad ends while the save is loaded, or in camp
        // Each delay gets a folder of its own, so gold and gifts of the first pass do not reach
        // the second.
        const TemporaryFolder folder;
        Spender player(folder.path);
        StageGame& game = player.game;
        ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("GiftGold"); }, 20));
        const int before = game.Player().Gold();
        // Set before the tap, because the tap is what shows the ad.
        game.device.Services().ads.callbackFaults["DISPLAYED"] = {.late = delay};
        game.Press("GiftGold");
        game.page->RestartGame();
        ASSERT_TRUE(game.Meet("LobbyPage"));
        player.EnterTower();
        // Counted anew after the restart, so the late report is due by now for either delay,
        // however long the restart took.
        game.Run(delay);
        EXPECT_EQ(game.Player().GetGiftBoxAmount(CurrencyType::Gold).first, 5) << delay;
        // A lower bound, so gold earned by other means meanwhile does not fail the test.
        EXPECT_GT(game.Player().Gold(), before + 60 * (Spender::FLOOR + 1)) << delay;
    }
}

// As with a delayed ad that appears after the player has paused the game.
TEST(Ads, KeepFightPausedIfShownDuringPause) {
    AdGame game({.stage = 4});
    game.screens.PressAndWait("Pause", 0.5);
    const std::string paused = game.State();
    const auto monsters = game.Monsters().monsterList.size();
    int watched = 0;
    // Called directly instead of through a button, while the pause popup is open. The callback
    // counts its calls, so a reward granted twice would fail as well as one that is lost.
    Brisel::Helper::MediationHelper::Show(Brisel::Helper::AdKey::RewardedVideo,
                                          Brisel::Helper::Ad_revenue::None, [&watched] { ++watched; });
    game.Run(0.5);
    game.WatchAd(true);
    EXPECT_EQ(watched, 1);
    EXPECT_EQ(game.State(), paused);
    // No monster may join or leave while the ad runs over the paused fight.
    EXPECT_EQ(game.Monsters().monsterList.size(), monsters);
    game.PressBack();
    game.Run(0.5);
    EXPECT_EQ(game.screens.Top(), "GamePage");
    EXPECT_EQ(game.app.time.scale, 1);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(Ads, ShowReasonIfNoneIsAvailable) {
    AdGame game({.mode = GameMode::Auto, .stage = 3});
    game.Player().tutorialData.isNeedTutorial = false;
    game.Player().stageData.ReachedMaxStage = 3;
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("GiftGold"); }, 20));
    // This comes after the ads have started, and the ad that is ready can still be shown once. The
    // first tap below uses it up, and the second finds none.
    game.device.Services().ads.loads = false;
    game.screens.PressAndWait("GiftGold");
    game.WatchAd(false);
    game.screens.PressAndWait("GiftGold", 0.5);
    EXPECT_FALSE(game.Find("SimulatedAd"));
    EXPECT_EQ(game.Read("ToastController/Message"), Brisel::Helper::LocalizeHelper::FromPopup("Ads_TimeOut"));
    game.Picture("NoAd");
    game.device.reachability = Reachability::None;
    // The same tap without a network opens a popup instead of the short message.
    game.screens.PressAndWait("GiftGold", 0.5);
    EXPECT_EQ(game.screens.Top(), "CommonPopup");
    EXPECT_THAT(game.errors, IsEmpty());
}
