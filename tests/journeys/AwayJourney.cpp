// He comes back, and the hero has gathered gold meanwhile.
#include <gmock/gmock.h>
#include "game/popups/CommonPopupController.h"
#include "game/services/TimeHelper.h"
#include "packages/utility/Util.h"
#include "tests/journeys/Spender.h"

using testing::IsEmpty;

namespace {
std::int64_t At(int hour) { return DateTime::Of(2026, 1, 1, hour).Ticks(); }

void ComeBackAfter(StageGame& game, double minutes) {
    game.device.Happen({DeviceEvent::PAUSE});
    game.Run(0.5);
    game.Player().lastPlayTime = Brisel::Helper::TimeHelper::GetServerTimeUtc().AddMinutes(-minutes);
    game.device.Happen({DeviceEvent::RESUME});
    game.Run(0.5);
}

// Two devices of one player, with one backend.
struct PhoneAndTablet {
    const KeptFolder folder;
    const std::filesystem::path phone = folder.path / "phone", tablet = folder.path / "tablet";
    PhoneAndTablet() {
        std::filesystem::create_directories(phone / "backend");
        std::filesystem::create_directories(tablet);
        std::filesystem::create_directory_symlink(phone / "backend", tablet / "backend");
    }
    void SignInOnTablet() const {
        for (const char* login : {"session", "session.key"})
            std::filesystem::copy_file(phone / login, tablet / login);
    }
};
constexpr auto IS_TOLD = [] { return AtHome::Top() == "CommonPopup"; };
}  // namespace

TEST(Away, PaysGoldForEachMinuteAndTwiceForAVideo) {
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

// He is told that it is not there, asks once more, and has gone on by the time that they come.
TEST(Away, PaysOnceMoreForAVideoThatComesLate) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.StartAds();
    game.Run(2);
    game.Battle().monsterManager->SetFlowTime(false);
    const int before = game.Player().Gold();
    ComeBackAfter(game, 60);
    game.device.Services().ads.whims = {{"DISPLAYED", {.late = 30}}};
    for (int i = 0; i < 2; ++i) {
        game.Press("Ad");
        game.Run(12);
    }
    EXPECT_NEAR(game.Player().Gold() - before, 1200, 100);
    game.Press("Ok");
    game.Run(60);
    EXPECT_NEAR(game.Player().Gold() - before, 2400, 100);
}

TEST(Away, VideoDoublesEachRewardOnceIfPlayerLeavesWhilePopupIsOpen) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.StartAds();
    game.Run(2);
    game.Monsters().SetFlowTime(false);
    const int before = game.Player().Gold();
    ComeBackAfter(game, 60);
    ComeBackAfter(game, 4);
    EXPECT_EQ(game.Read("Time"), "1 h 4 min");
    game.Press("Ad");
    game.Run(1);
    EXPECT_EQ(game.Player().Gold() - before, 2 * 64 * 20);
    ComeBackAfter(game, 5);
    EXPECT_EQ(game.Read("Time"), "0 h 5 min");
    game.Press("Ad");
    game.Run(1);
    EXPECT_EQ(game.Player().Gold() - before, 2 * 69 * 20);
}

// The time of play is saved every few seconds, and with that his absence is over.
TEST(Away, PaysWhoeverOpensSomethingElseFirst) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    game.Player().lastPlayTime = Brisel::Helper::TimeHelper::GetServerTimeUtc().AddMinutes(-120);
    const int before = game.Player().Gold();
    ASSERT_TRUE(game.RunUntil([&] { return game.CanTouch("Pause"); }, 0.2));
    game.Press("Pause");
    game.Run(6);
    EXPECT_EQ(game.Read("Time"), "2 h 0 min");
    EXPECT_GE(game.Player().Gold() - before, 1200);
    game.Press("Ok");
    game.Run(0.5);
    EXPECT_TRUE(game.Find("PausePopup"));
}

// He has hardly opened the door.
TEST(Away, GoesOnForWhoeverLeavesAgainAtOnce) {
    for (int frames = 0; frames < 60; frames += 6) {
        SCOPED_TRACE(frames);
        const KeptFolder folder;
        Spender(folder.path, At(8)).game.Link().WaitForUploads();
        {
            StageGame game(folder.path);
            game.device.SetUtcTicks(At(13));
            GameStart::Agree(game.device);
            ASSERT_TRUE(GameStart::WalkIntoTower(game.device));
            for (int i = 0; i < frames; ++i) game.app.RunFrame();
            game.device.Happen({DeviceEvent::QUIT});
            game.app.RunFrame();
        }
        EXPECT_GT(Spender(folder.path, At(13)).game.Player().Gold(), 5000);
    }
}

// He has it behind other windows all morning, and ends it from there, or shuts the machine down.
TEST(Away, GoesOnForWhoeverEndsTheGameWithoutComingBackToIt) {
    const KeptFolder folder;
    {
        Spender there(folder.path, At(8));
        there.game.page->RestartIdleModePlay();  // his hero has just fallen
        there.game.device.Happen({DeviceEvent::PAUSE});
        there.game.Run(1);  // the other windows move: it is drawn anew
        there.game.device.DelayNextFrame(5 * 3600);
        there.game.device.Happen({DeviceEvent::QUIT});
        there.game.app.RunFrame();
    }
    EXPECT_GT(Spender(folder.path, At(13)).game.Player().Gold(), 5000);
}

// He comes back into the fight for his first floor.
TEST(Away, PaysWhoeverHasNotWonAFloorYet) {
    const KeptFolder folder;
    for (const int hour : {8, 14}) {
        StageGame game(folder.path);
        game.device.SetUtcTicks(At(hour));
        GameStart::Agree(game.device);
        ASSERT_TRUE(GameStart::WalkIntoTower(game.device));
        game.Run(1);
        EXPECT_EQ(game.Find("OffLineRewardPopup") != nullptr, hour == 14);
        game.device.Happen({DeviceEvent::QUIT});
        game.app.RunFrame();
    }
}

// He sets his clock to tomorrow, and back again, then to last week. A clock that was a year ahead holds nothing against
// him.
TEST(Away, PaysNoTimeTwice) {
    const KeptFolder folder;
    int gold = 0;
    const auto earn = [&](DateTime now) {
        const int before = gold;
        gold = Spender(folder.path, now.Ticks()).game.Player().Gold();
        return gold - before;
    };
    const DateTime today = DateTime::Of(2026, 1, 1, 8);
    earn(today);
    EXPECT_GT(earn(today.AddDays(1)), 5000);
    for (const int minutes : {1, 24 * 60 + 1, 2, -7 * 24 * 60, 3})
        EXPECT_LT(earn(today.AddMinutes(minutes)), 100) << minutes;
    EXPECT_GT(earn(today.AddDays(365)), 5000);
    earn(today.AddMinutes(4));
    EXPECT_GT(earn(today.AddMinutes(364)), 5000);
}

// One start with a wrong clock, which is put right. From then on he comes every six hours.
TEST(Away, LosesOneAbsenceAtMostByAClockThatWasAhead) {
    constexpr int GOLD = 360 * (10 + 7);
    const DateTime today = DateTime::Of(2026, 1, 1, 8);
    for (const int daysAhead : {1, 2, 4}) {
        const KeptFolder folder;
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

TEST(Away, PaysANewcomerBeforeItTeachesHim) {
    StageGame game({.mode = GameMode::Auto, .stage = 2});
    game.Player().tutorialData = {.isNeedTutorial = true, .tutorialComplete_RewardPopup = true};
    game.Player().lastPlayTime = Brisel::Helper::TimeHelper::GetServerTimeUtc().AddMinutes(-120);
    game.Run(1);
    EXPECT_EQ(game.Read("Time"), "2 h 0 min");
    EXPECT_FALSE(game.Find("TutorialPopup"));
    game.Press("Ok");
    game.Run(1);
    EXPECT_TRUE(game.Find("TutorialPopup"));
}

// He finds no network, and leaves again and again to switch it on.
TEST(Away, LastsUntilThereIsANetwork) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    const auto beAwayFor = [&](double seconds, Reachability found) {
        game.device.Happen({DeviceEvent::PAUSE});
        game.app.RunFrame();
        game.device.DelayNextFrame(seconds);
        game.device.reachability = found;
        game.device.Happen({DeviceEvent::RESUME});
        game.app.RunFrame();
        game.Run(1);
    };
    game.Run(1);
    const auto saved = [&] { return game.device.Preferences().GetString("LastPlayTimeLocalData"); };
    const std::string first = saved();
    ASSERT_TRUE(game.RunUntil([&] { return saved() != first; }, 4));
    game.Run(2.9);  // the next save of the time of play is due
    beAwayFor(3600, Reachability::None);
    beAwayFor(60, Reachability::None);
    EXPECT_FALSE(game.Find("OffLineRewardPopup"));
    EXPECT_EQ(game.app.scenes.Kept().GetAllBelow<Brisel::CommonPopupController>().size(), 1u);
    beAwayFor(60, Reachability::Local);
    EXPECT_EQ(game.Read("Time"), "1 h 2 min");
}

TEST(Away, LeavesAFightThatRestsAtRest) {
    StageGame game({.stage = 3});
    game.Run(6);
    ComeBackAfter(game, 10);
    ASSERT_TRUE(game.Find("OffLineRewardPopup"));
    EXPECT_LT(game.app.time.scale, 0.001);
    game.Picture("AwayInAFloor");
    game.Press("Ok");
    game.Run(0.5);
    const bool isPausedBelow = game.Find("PausePopup") != nullptr;
    EXPECT_EQ(game.app.time.scale < 0.001, isPausedBelow);
    EXPECT_THAT(game.errors, IsEmpty());
}

// Whoever is killed between the two would have been away for nothing. Another popup is still opening, and he looks away once
// more.
TEST(Away, EndsInTheFrameThatPays) {
    StageGame game({.stage = 3});
    game.Run(6);
    const int before = game.Player().Gold();
    game.device.Happen({DeviceEvent::PAUSE});
    game.app.RunFrame();
    game.Player().lastPlayTime = game.Player().lastPlayTime.AddMinutes(-30);
    const auto kept = [&] { return game.device.Preferences().GetString("LastPlayTimeLocalData"); };
    const std::string atFirst = kept();
    game.device.Happen({DeviceEvent::RESUME});
    for (int i = 0; i < 60; ++i) {
        if (i == 1) game.device.Happen({DeviceEvent::PAUSE});
        if (i == 2) game.device.Happen({DeviceEvent::RESUME});
        game.app.RunFrame();
        ASSERT_EQ(kept() != atFirst, game.Player().Gold() != before) << i;
    }
    EXPECT_GT(game.Player().Gold(), before);
}

// The device also redraws the game in the background, when other windows move.
TEST(Away, IsPaidInFullIfPlayerLeavesBeforePopupOpens) {
    StageGame game({.mode = GameMode::Auto, .stage = 10});
    game.Run(2);
    game.Monsters().SetFlowTime(false);
    const int before = game.Player().Gold();
    for (const double secondsInGame : {1.0, 0.05, 1.0}) {
        game.device.Happen({DeviceEvent::PAUSE});
        game.app.RunFrame();
        for (const auto event : {DeviceEvent::RESIZED, DeviceEvent::RESIZED, DeviceEvent::RESUME}) {
            game.device.DelayNextFrame(20 * 60);
            game.device.Happen({event});
            game.app.RunFrame();
        }
        game.Run(secondsInGame);
    }
    constexpr int GOLD_A_MINUTE = 10 + 10;
    EXPECT_NEAR(game.Player().Gold() - before, 3 * 60 * GOLD_A_MINUTE, 3 * GOLD_A_MINUTE);
}

// Gold that comes while he falls lies under the end of the floor, and has stopped the time of the game.
TEST(Away, LeavesAWayOnForWhoHasFallenMeanwhile) {
    StageGame game({.stage = 3});
    game.Run(6);
    game.Hero().AddHp(-1'000'000);
    ASSERT_TRUE(game.PlayUntil([&] { return game.Find("GameOverAniPopup") != nullptr; }, 10));
    VelmorGames::Utility::Util::PauseTime();
    game.Run(6);
    EXPECT_TRUE(game.CanTouch("ReturnIdle"));
}

// He is paid on his phone, but a tablet has taken its place: what he does on the phone no longer counts.
TEST(Away, GoesOnWhereItsEndDidNotCount) {
    const PhoneAndTablet his;
    int gold = 0;
    {
        Spender there(his.phone, At(8));
        there.game.Link().WaitForUploads();
        his.SignInOnTablet();
        there.game.device.Happen({DeviceEvent::PAUSE});
        there.game.app.RunFrame();
        {
            Spender here(his.tablet, At(9));
            gold = here.game.Player().Gold();
            here.game.Player().SubRemainRevive();
            here.game.Link().WaitForUploads();
        }
        there.game.device.DelayNextFrame(2 * 3600);
        there.game.device.Happen({DeviceEvent::RESUME});
        there.game.app.RunFrame();
        EXPECT_TRUE(there.game.RunUntil(IS_TOLD, 10));
        EXPECT_GT(there.game.Player().Gold(), gold);
    }
    constexpr int GOLD_A_MINUTE = 10 + 7;
    Spender again(his.phone, At(11));
    EXPECT_NEAR(again.game.Player().Gold(), gold + 120 * GOLD_A_MINUTE, GOLD_A_MINUTE);
}

// He takes his tablet to bed, with a last look at the phone. In the morning that still shows that it has lost its place.
TEST(Away, LastsAsLongAsTheGameRestsForAnotherDevice) {
    const PhoneAndTablet his;
    {
        Spender there(his.phone, At(2));
        there.game.Link().WaitForUploads();
        his.SignInOnTablet();
        Spender(his.tablet, At(2)).game.Link().WaitForUploads();
        there.game.app.time.scale = 1;
        ASSERT_TRUE(there.game.RunUntil(IS_TOLD, 150));
        for (const auto look : {DeviceEvent::PAUSE, DeviceEvent::RESUME}) {
            there.game.device.Happen({look});
            there.game.Run(1);
        }
        there.game.device.DelayNextFrame(5 * 3600);
        there.game.app.RunFrame();
        there.game.device.Happen({DeviceEvent::QUIT});
        there.game.app.RunFrame();
    }
    EXPECT_GT(Spender(his.phone, At(8)).game.Player().Gold(), 5000);
}
