// When a floor is cleared: when its time is over and all bosses are defeated, but never while the hero is
// defeated.
#include "game/battle/BattlePage.h"
#include "game/battle/controls/DashButtonController.h"
#include "game/player/DataHelper.h"
#include "game/run/HeroFlags.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/manual/ManualModeController.h"
#include "tests/journeys/StageGame.h"

namespace {
// Puts the hero on a floor under a no-die flag, so that monsters cannot end a test early.
// DefeatHero takes that flag away again.
struct Fight : StageGame {
    explicit Fight(int stage) : StageGame({.stage = stage}) {
        Brisel::Helper::DataHelper::SetIsCheat(true);
        RunState::Get().cheatIsHeroNodie = true;
        // The tests count seconds from here, so the clock must be flowing before the constructor
        // returns.
        RunUntil([&] { return Clock().IsFlow(); }, 5);
    }
    bool IsCleared() { return Battle().isClear; }
    void WaitForBoss() {
        ASSERT_TRUE(RunUntil([&] { return !Monsters().GetBossMonsterList().empty(); }, 20));
        Run(1);
    }
    void DefeatHero() {
        RunState::Get().cheatIsHeroNodie = false;
        Hero().Cheat_HeroDie();
        ASSERT_TRUE(RunUntil([&] { return Hero().isDie; }, 2));
    }
};
}  // namespace

TEST(StageClock, ShowsSecondsAndClearsFloorAtZero) {
    Fight fight(1);
    // Each pass reads first and then runs one second: the first expects 30 at once, the last
    // expects 1, and the 0 is checked after the loop.
    for (int left = 30; left > 0; --left) {
        EXPECT_EQ(fight.Read("Seconds"), std::to_string(left));
        EXPECT_FALSE(fight.IsCleared());
        fight.Run(1);
    }
    EXPECT_EQ(fight.Read("Seconds"), "0");
    EXPECT_TRUE(fight.IsCleared());
    EXPECT_FALSE(fight.page->isEnablePause);
}

TEST(StageClock, ShowsOvertimeUntilBossIsDefeated) {
    Fight fight(5);
    fight.WaitForBoss();
    fight.Clock().Cheat_EndTime();
    fight.Run(1.1);
    EXPECT_TRUE(fight.Find("Overtime"));
    EXPECT_FALSE(fight.Find("Time"));
    // The count is still 0 after 1.1 seconds of overtime and reaches 2 after about 21, so the rise
    // comes with overtime and not with its start.
    EXPECT_EQ(RunState::Get().bossModeMonsterAtkUpCount, 0);
    fight.Run(20);
    EXPECT_EQ(RunState::Get().bossModeMonsterAtkUpCount, 2);

    fight.Monsters().CheatAllBossDie();
    // Pausing is blocked almost at once after the last boss, but the floor is cleared only later,
    // between 0.1 and 1.1 seconds after the defeat.
    fight.Run(0.1);
    EXPECT_FALSE(fight.page->isEnablePause);
    EXPECT_FALSE(fight.IsCleared());
    fight.Run(1);
    EXPECT_TRUE(fight.IsCleared());
}

TEST(StageClock, ContinuesToZeroAfterLastBossIsDefeated) {
    Fight fight(5);
    fight.WaitForBoss();
    fight.Monsters().CheatAllBossDie();
    fight.Run(3);
    // Three seconds would be enough in overtime, so only the remaining time keeps the floor open
    // here.
    EXPECT_FALSE(fight.IsCleared());
    fight.Clock().Cheat_EndTime();
    fight.Run(1.1);
    EXPECT_TRUE(fight.IsCleared());
}

TEST(StageClock, ClearsFloorOnlyAfterRevivalIfHeroAndLastBossAreDefeated) {
    Fight fight(5);
    fight.WaitForBoss();
    fight.Clock().Cheat_EndTime();
    fight.Run(1.1);
    fight.DefeatHero();
    fight.Monsters().CheatAllBossDie();
    // Time is over and the bosses are gone for longer than the 1.1 seconds that suffice with a
    // living hero, so only the defeat holds the floor back. Revival then clears it within the
    // call, without another frame.
    fight.Run(1.5);
    EXPECT_FALSE(fight.IsCleared());
    fight.page->ReviveHeroFromStageMode();
    EXPECT_TRUE(fight.IsCleared());
}

TEST(Revival, StartsFeverAndResumesClock) {
    // Each entry holds the health rate, the expected fever time and the life text. Rate 0 stands
    // for full health, not for none, while 50 gives half.
    const std::tuple<float, float, std::string> revivals[] = {{0, 7, "100/100"}, {50, 3, "50/100"}};
    for (const auto& [hpRate, feverTime, life] : revivals) {
        Fight fight(3);
        fight.Run(3);
        const int left = fight.Clock().GetRemainTime();
        fight.DefeatHero();
        fight.Run(2);
        EXPECT_EQ(fight.Clock().GetRemainTime(), left);
        // The rate has to be set before the revival, which takes the new health and fever time
        // from it.
        HeroFlags::Get().startHpRateForSpecialRevive = hpRate;
        fight.page->ReviveHeroFromStageMode();
        EXPECT_EQ(HeroFlags::Get().FEVER_TIME, feverTime);
        EXPECT_TRUE(HeroFlags::Get().isHeroFever);
        EXPECT_EQ(fight.Read("Life"), life);
        fight.Run(1.1);
        EXPECT_EQ(fight.Clock().GetRemainTime(), left - 1);
    }
}
