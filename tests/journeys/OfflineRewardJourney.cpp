// The offline reward: gold for the time between two sessions.
#include <gmock/gmock.h>
#include "game/popups/CommonPopupController.h"
#include "game/services/TimeHelper.h"
#include "packages/utility/Util.h"
#include "tests/journeys/CopyLogin.h"
#include "tests/journeys/Spender.h"

using testing::IsEmpty;

namespace {
std::int64_t At(int hour) { return DateTime::Of(2026, 1, 1, hour).Ticks(); }

void ComeBackAfter(StageGame& game, double minutes) {
    game.device.SendEvent({DeviceEvent::PAUSE});
    game.Run(0.5);
    game.Player().lastPlayTime = Brisel::Helper::TimeHelper::GetServerTimeUtc().AddMinutes(-minutes);
    game.device.SendEvent({DeviceEvent::RESUME});
    game.Run(0.5);
}

// Two devices of one player with the same backend.
struct PhoneAndTablet {
    const TemporaryFolder folder;
    const std::filesystem::path phone = folder.path / "phone", tablet = folder.path / "tablet";
    PhoneAndTablet() {
        std::filesystem::create_directories(phone / "backend");
        std::filesystem::create_directories(tablet);
        std::filesystem::create_directory_symlink(phone / "backend", tablet / "backend");
    }
};
constexpr int GoldAMinute(int floor) { return 10 + floor; }
constexpr auto SHOWS_TAKEOVER = [] { return CampMenus::Top() == "CommonPopup"; };
}  // namespace

TEST(OfflineReward, PaysPerMinuteAndDoublesAfterAd) {
    struct Case {
        int stage;
        double minutes;
        int gold;
        const char* time;
    };
    const Case cases[] = {
        {1, 3, 33, "0 h 3 min"}, {0, 125, 1250, "2 h 5 min"}, {10, 5000, 7200, "6 h 0 min"}};
    for (const auto& [stage, minutes, gold, time] : cases) {
        StageGame game({.mode = GameMode::Auto, .stage = stage});
        game.StartAds();
        game.Run(2);
        game.Battle().monsterManager->SetFlowTime(false);
        const int before = game.Player().Gold();
        ComeBackAfter(game, minutes);
        EXPECT_EQ(game.Player().Gold() - before, gold);
        EXPECT_EQ(game.Read("Time"), time);
        game.Picture("Away" + std::to_string(stage));
        game.Press("Ad");
        game.Run(1);
        EXPECT_EQ(game.Player().Gold() - before, 2 * gold);
        EXPECT_FALSE(game.Find("Ad")->Need<Button>().IsInteractable());
        game.Press("Ok");
        game.Run(0.5);
        EXPECT_FALSE(game.Find("OffLineRewardPopup"));
        EXPECT_THAT(game.errors, IsEmpty());
    }
}

// After a timeout the player asks for a second ad. Both ads play later, but only one of them doubles the
// reward.
TEST(OfflineReward, IsDoubledOnceByDelayedAds) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.StartAds();
    game.Run(2);
    game.Battle().monsterManager->SetFlowTime(false);
    const int before = game.Player().Gold();
    ComeBackAfter(game, 60);
    game.device.Services().ads.callbackFaults = {{"DISPLAYED", {.late = 30}}};
    for (int i = 0; i < 2; ++i) {
        game.Press("Ad");
        game.Run(12);
    }
    EXPECT_NEAR(game.Player().Gold() - before, 1200, 100);
    game.Run(60);
    EXPECT_NEAR(game.Player().Gold() - before, 2400, 100);
}

TEST(OfflineReward, IsDoubledByAdThatAppearsAfterPopupWasClosed) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.StartAds();
    game.Run(2);
    game.Monsters().SetFlowTime(false);
    const int before = game.Player().Gold();
    ComeBackAfter(game, 60);
    game.device.Services().ads.callbackFaults = {{"DISPLAYED", {.late = 30}}};
    game.Press("Ad");
    game.Run(12);  // the request times out
    game.Press("Ok");
    game.Run(60);
    EXPECT_FALSE(game.Find("OffLineRewardPopup"));
    EXPECT_NEAR(game.Player().Gold() - before, 2400, 100);
}

TEST(OfflineReward, IsDoubledOnceByAdIfPlayerLeavesWhilePopupIsOpen) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.StartAds();
    game.Run(2);
    game.Monsters().SetFlowTime(false);
    const int before = game.Player().Gold();
    ComeBackAfter(game, 60);
    ComeBackAfter(game, 4);
    EXPECT_EQ(game.Read("Time"), "1 h 4 min");
    game.Press("Ad");
    EXPECT_TRUE(game.RunUntil([&] { return game.Player().Gold() - before == 2 * 64 * GoldAMinute(10); }, 1));
    ComeBackAfter(game, 5);  // while the popup still counts up to the doubled reward
    game.Run(0.5);
    EXPECT_EQ(game.Read("Time"), "0 h 5 min");
    EXPECT_EQ(game.Read("RewardAmount"), "100");
    game.Press("Ad");
    game.Run(1);
    EXPECT_EQ(game.Player().Gold() - before, 2 * 69 * GoldAMinute(10));
}

// The player leaves, returns, watches ads and closes the popup in any order.
TEST(OfflineReward, MatchesLedgerAfterRandomActions) {
    for (std::uint64_t seed = 1; seed <= 4; ++seed) {
        SCOPED_TRACE(seed);
        StageGame game({.mode = GameMode::Auto, .stage = 10});
        game.Monsters().SetFlowTime(false);  // before the first one appears: only the reward brings gold
        game.StartAds();
        game.Run(4);
        Random dice(seed);
        int owed = game.Player().Gold(), offered = 0;  // by the open popup, for an ad
        for (int i = 0; i < 40; ++i) {
            if (offered > 0 && dice.Range(0, 3) == 0) {
                game.Run(1);
                const bool isWatched = dice.Range(0, 2);
                game.device.Services().ads.outcome =
                    isWatched ? SimulatedAds::WATCHED : SimulatedAds::CLOSED_EARLY;
                game.Press("Ad");
                game.Run(5);  // until the next ad is loaded
                if (isWatched) owed += std::exchange(offered, 0);
            } else if (game.CanTouch("OffLineRewardPopup/Ok") && dice.Range(0, 3) == 0) {
                game.Press("Ok");
                game.Run(0.5);
                offered = 0;
            } else {
                constexpr int MINUTES[] = {0, 2, 3, 59, 359, 360, 1440};
                const int minutes = MINUTES[dice.Range(0, static_cast<int>(std::size(MINUTES)))];
                game.device.SendEvent({DeviceEvent::PAUSE});
                game.app.RunFrame();
                game.device.DelayNextFrame(minutes * 60 + 30);
                game.device.SendEvent({DeviceEvent::RESUME});
                game.app.RunFrame();
                game.Run(dice.Range(0.0f, 0.6f));
                const int gold = minutes < 3 ? 0 : std::min(minutes, 360) * GoldAMinute(10);
                owed += gold;
                offered += gold;
            }
            ASSERT_EQ(game.Player().Gold(), owed) << i;
        }
    }
}

// The popup of the first return is still opening or closing when the player leaves again.
TEST(OfflineReward, OpensOnePopupAfterSeveralQuickReturns) {
    for (const double secondsInGame : {0.02, 0.1, 0.2, 0.3}) {
        SCOPED_TRACE(secondsInGame);
        StageGame game({.mode = GameMode::Auto, .stage = 10});
        game.Run(2);
        for (int i = 0; i < 4; ++i) {
            game.device.SendEvent({DeviceEvent::PAUSE});
            game.app.RunFrame();
            game.device.DelayNextFrame(60 * 60 + 1);
            game.device.SendEvent({DeviceEvent::RESUME});
            game.app.RunFrame();
            game.Run(secondsInGame);
        }
        game.Run(2);
        EXPECT_EQ(game.Read("Time"), "4 h 0 min");
        game.Press("Ok");
        game.Run(0.5);
        EXPECT_FALSE(game.Find("OffLineRewardPopup"));
    }
}

// The next session lasts less than a second.
TEST(OfflineReward, IsKeptIfPlayerLeavesAtOnce) {
    for (int frames = 0; frames < 60; frames += 6) {
        SCOPED_TRACE(frames);
        const TemporaryFolder folder;
        Spender(folder.path, At(8)).game.link.WaitForUploads();
        {
            StageGame game(folder.path);
            game.device.SetUtcTicks(At(13));
            Game::Agree(game.device);
            ASSERT_TRUE(game.WalkIntoTower());
            for (int i = 0; i < frames; ++i) game.app.RunFrame();
            game.device.SendEvent({DeviceEvent::QUIT});
            game.app.RunFrame();
        }
        EXPECT_GT(Spender(folder.path, At(13)).game.Player().Gold(), 5000);
    }
}

// The app is in the background all morning and is then closed, or the system shuts down.
TEST(OfflineReward, CountsBackgroundTimeIfGameIsClosedThere) {
    const TemporaryFolder folder;
    {
        Spender there(folder.path, At(8));
        there.game.page->RestartIdleModePlay();  // as after a defeat
        there.game.device.SendEvent({DeviceEvent::PAUSE});
        there.game.Run(1);  // frames continue, since the window is redrawn
        there.game.device.DelayNextFrame(5 * 3600);
        there.game.device.SendEvent({DeviceEvent::QUIT});
        there.game.app.RunFrame();
    }
    EXPECT_GT(Spender(folder.path, At(13)).game.Player().Gold(), 5000);
}

// The player returns to the fight on the first floor.
TEST(OfflineReward, IsGrantedBeforeFirstVictory) {
    const TemporaryFolder folder;
    for (const int hour : {8, 14}) {
        StageGame game(folder.path);
        game.device.SetUtcTicks(At(hour));
        Game::Agree(game.device);
        ASSERT_TRUE(game.WalkIntoTower());
        game.Run(1);
        EXPECT_EQ(game.Find("OffLineRewardPopup") != nullptr, hour == 14);
        game.device.SendEvent({DeviceEvent::QUIT});
        game.app.RunFrame();
    }
}

// One start with a wrong clock, which is then corrected. From then on, the player returns every six hours.
TEST(OfflineReward, IsMissingAtMostOnceAfterClockWasSetForward) {
    constexpr int GOLD = 360 * GoldAMinute(Spender::FLOOR);
    const DateTime today = DateTime::Of(2026, 1, 1, 8);
    for (const int daysAhead : {1, 365}) {
        const TemporaryFolder folder;
        const auto come = [&](DateTime now) {
            return Spender(folder.path, now.Ticks()).game.Player().Gold();
        };
        const int before = come(today);
        come(today.AddDays(daysAhead));
        int gold = 0;
        for (int absences = 1; absences <= 24; ++absences) gold = come(today.AddMinutes(absences * 361));
        EXPECT_NEAR(gold - before, 23.5 * GOLD, 0.6 * GOLD) << daysAhead;
    }
}

TEST(OfflineReward, AppearsBeforeTutorial) {
    StageGame game({.mode = GameMode::Auto, .stage = 2});
    game.Player().tutorialData = {.isNeedTutorial = true, .tutorialComplete_RewardPopup = true};
    game.page->CheckOffLineReward(120).Forget();
    game.Run(1);
    EXPECT_EQ(game.Read("Time"), "2 h 0 min");
    EXPECT_FALSE(game.Find("TutorialPopup"));
    game.Press("Ok");
    game.Run(1);
    EXPECT_TRUE(game.Find("TutorialPopup"));
}

// The player returns without a network several times.
TEST(OfflineReward, CountsTimeUntilNetworkIsAvailable) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    const auto pauseFor = [&](double seconds, Reachability found) {
        game.device.SendEvent({DeviceEvent::PAUSE});
        game.app.RunFrame();
        game.device.DelayNextFrame(seconds);
        game.device.reachability = found;
        game.device.SendEvent({DeviceEvent::RESUME});
        game.app.RunFrame();
        game.Run(1);
    };
    game.Run(1);
    const auto saved = [&] { return game.device.Preferences().GetString("LastPlayTimeLocalData"); };
    const std::string first = saved();
    ASSERT_TRUE(game.RunUntil([&] { return saved() != first; }, 4));
    game.Run(2.9);  // the next save of the play time is due
    pauseFor(3600, Reachability::None);
    pauseFor(60, Reachability::None);
    EXPECT_FALSE(game.Find("OffLineRewardPopup"));
    EXPECT_EQ(game.app.scenes.Persistent().GetAllBelow<Brisel::CommonPopupController>().size(), 1u);
    pauseFor(60, Reachability::Local);
    EXPECT_EQ(game.Read("Time"), "1 h 2 min");
}

TEST(OfflineReward, KeepsPausedFightPaused) {
    StageGame game({.stage = 3});
    game.Run(6);
    ComeBackAfter(game, 10);
    ASSERT_TRUE(game.Find("OffLineRewardPopup"));
    EXPECT_LT(game.app.time.scale, 0.001);
    game.Picture("AwayInAFloor");
    game.Press("Ok");
    game.Run(0.5);
    EXPECT_TRUE(game.Find("PausePopup"));
    EXPECT_LT(game.app.time.scale, 0.001);
    EXPECT_THAT(game.errors, IsEmpty());
}

// The gold and the new play time must be saved together: a game killed between them would lose the reward.
// Meanwhile another popup opens, and the app goes into the background again.
TEST(OfflineReward, IsSavedInTheFrameThatGrantsIt) {
    StageGame game({.stage = 3});
    game.Run(6);
    const int before = game.Player().Gold();
    game.device.SendEvent({DeviceEvent::PAUSE});
    game.app.RunFrame();
    game.Player().lastPlayTime = game.Player().lastPlayTime.AddMinutes(-30);
    const auto kept = [&] { return game.device.Preferences().GetString("LastPlayTimeLocalData"); };
    const std::string atFirst = kept();
    game.device.SendEvent({DeviceEvent::RESUME});
    for (int i = 0; i < 60; ++i) {
        if (i == 1) game.device.SendEvent({DeviceEvent::PAUSE});
        if (i == 2) game.device.SendEvent({DeviceEvent::RESUME});
        game.app.RunFrame();
        ASSERT_EQ(kept() != atFirst, game.Player().Gold() != before) << i;
    }
    EXPECT_GT(game.Player().Gold(), before);
}

// The device also redraws the game in the background, when other windows move.
TEST(OfflineReward, IsPaidInFullIfPlayerLeavesBeforePopupOpens) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.Run(2);
    game.Monsters().SetFlowTime(false);
    const int before = game.Player().Gold();
    for (const double secondsInGame : {1.0, 0.05, 1.0}) {
        game.device.SendEvent({DeviceEvent::PAUSE});
        game.app.RunFrame();
        for (const auto event : {DeviceEvent::RESIZED, DeviceEvent::RESIZED, DeviceEvent::RESUME}) {
            game.device.DelayNextFrame(20 * 60);
            game.device.SendEvent({event});
            game.app.RunFrame();
        }
        game.Run(secondsInGame);
    }
    EXPECT_NEAR(game.Player().Gold() - before, 3 * 60 * GoldAMinute(10), 3 * GoldAMinute(10));
}

// The reward popup opens below the defeat screen and pauses the game.
TEST(OfflineReward, KeepsDefeatScreenUsable) {
    StageGame game({.stage = 3});
    game.Run(6);
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.PlayUntil([&] { return game.Find("GameOverAniPopup") != nullptr; }, 10));
    VelmorGames::Utility::Util::PauseTime();
    game.Run(6);
    EXPECT_TRUE(game.CanTouch("ReturnIdle"));
}

// The reward is granted on the phone after a tablet has taken over the session, so the phone's changes are
// lost.
TEST(OfflineReward, IsGrantedAgainIfItsSaveWasLost) {
    const PhoneAndTablet devices;
    int gold = 0;
    {
        Spender there(devices.phone, At(8));
        there.game.link.WaitForUploads();
        CopyLogin(devices.phone, devices.tablet);
        there.game.device.SendEvent({DeviceEvent::PAUSE});
        there.game.app.RunFrame();
        {
            Spender here(devices.tablet, At(9));
            gold = here.game.Player().Gold();
            here.game.Player().SubRemainRevive();
            here.game.link.WaitForUploads();
        }
        there.game.device.DelayNextFrame(2 * 3600);
        there.game.device.SendEvent({DeviceEvent::RESUME});
        there.game.app.RunFrame();
        EXPECT_TRUE(there.game.RunUntil(SHOWS_TAKEOVER, 10));
        EXPECT_GT(there.game.Player().Gold(), gold);
    }
    constexpr int GOLD_A_MINUTE = GoldAMinute(Spender::FLOOR);
    Spender again(devices.phone, At(11));
    EXPECT_NEAR(again.game.Player().Gold(), gold + 120 * GOLD_A_MINUTE, GOLD_A_MINUTE);
}

// The phone shows that a tablet has taken over the session, until the morning. That time counts as offline.
TEST(OfflineReward, CountsTimeWhileSessionIsTakenOver) {
    const PhoneAndTablet devices;
    {
        Spender there(devices.phone, At(2));
        there.game.link.WaitForUploads();
        CopyLogin(devices.phone, devices.tablet);
        Spender(devices.tablet, At(2)).game.link.WaitForUploads();
        there.game.app.time.scale = 1;
        ASSERT_TRUE(there.game.RunUntil(SHOWS_TAKEOVER, 150));
        for (const auto look : {DeviceEvent::PAUSE, DeviceEvent::RESUME}) {
            there.game.device.SendEvent({look});
            there.game.Run(1);
        }
        there.game.device.DelayNextFrame(5 * 3600);
        there.game.app.RunFrame();
        there.game.device.SendEvent({DeviceEvent::QUIT});
        there.game.app.RunFrame();
    }
    EXPECT_GT(Spender(devices.phone, At(8)).game.Player().Gold(), 5000);
}
