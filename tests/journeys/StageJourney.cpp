// Whole fights in the tower, and idle play.
#include <gmock/gmock.h>
#include <set>
#include "engine/ui/controls/Button.h"
#include "game/battle/BattlePage.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/run/HeroFlags.h"
#include "tests/journeys/AllocatedBytes.h"
#include "tests/journeys/ScreenDriver.h"
#include "tests/journeys/UsualPurchases.h"

using testing::IsEmpty;

namespace {
bool IsInCamp(StageGame& game) { return game.page->GetGameMode() == GameMode::Auto; }
// The clock stands still during the intro and after giving up, so leaving the camp does not yet
// count as fighting.
bool IsFighting(StageGame& game) { return !IsInCamp(game) && game.Clock().IsFlow(); }

// Gives up the floor from any screen, by pressing its buttons.
void GiveUp(StageGame& game) {
    const ScreenDriver screens(game);
    // Both conditions are needed, since the camp may already be active while a popup still covers
    // it. Each pass presses at most one dialog button and then waits 0.3 seconds for the screen to
    // change.
    for (int presses = 0; presses < 30 && !(IsInCamp(game) && screens.IsOnTheField()); ++presses) {
        // On the field there is no button to give up, so Back has to open the pause popup first.
        // If the field is still on top after this press, the next pass goes on.
        if (screens.IsOnTheField()) game.PressBack();
        for (const char* button : {"GiveUp", "Ok", "ReturnIdle"})
            if (!screens.IsOnTheField() && game.CanTouch(button)) {
                game.Press(button);
                break;
            }
        game.Run(0.3);
    }
}
}  // namespace

// The hero wins without any input.
TEST(StageJourney, WinsFirstFloorWithoutInput) {
    for (std::uint64_t seed = 1; seed <= 8; ++seed) {
        StageGame game({.seed = seed});
        // Waits for the first thing that covers the field. It must be the victory screen, so a
        // defeat fails in the next line.
        ASSERT_TRUE(game.RunUntil([&] { return !ScreenDriver(game).IsOnTheField(); }, 60));
        EXPECT_EQ(ScreenDriver(game).Top(), "StageClearResultPopup") << seed;
        EXPECT_TRUE(game.Player().CheckStageClear()) << seed;
    }
}

// Allows a few defeats.
TEST(StageJourney, ClimbsTheFirstThreeFloorsOfANewGame) {
    constexpr int FLOORS = 3, MOST_DEFEATS = 2;
    StageGame game;
    ScreenDriver screens(game);
    int fights = 0;
    // Stops once floor 3 is reached or after 3 + 2 = 5 fights. Three of them have to be victories,
    // which leaves two for defeats.
    for (; game.Player().stageData.ReachedMaxStage < FLOORS && fights < FLOORS + MOST_DEFEATS; ++fights) {
        ASSERT_TRUE(screens.PlayFloor(120));
        // Gives every round the same total time: the first ends at 120 seconds or later, the
        // second at 240, the third at 360. A short fight therefore leaves more time for idle play,
        // and the hero must also be alive again before the workshop.
        game.RunUntil([&] { return !game.Hero().isDie && game.device.Seconds() >= 120 * (fights + 1); }, 240);
        screens.VisitWorkshop();  // spends what the hero has collected in idle play
        const std::size_t weapons =
            1 + game.Equipment().GetStageEquipmentList(MasterData::EquipmentType::StageWeapon).size();
        EXPECT_EQ(game.Hero().weaponManager->Weapons().size(), weapons);
        UsualPurchases(game).Make();
        screens.Climb();
        game.Run(3);
        EXPECT_EQ(game.Hero().weaponManager->Weapons().size(), weapons);
    }
    EXPECT_EQ(game.Player().stageData.ReachedMaxStage, FLOORS) << fights << " fights";
    EXPECT_THAT(game.errors, IsEmpty());
}

// The highest floor has three random bosses.
TEST(StageJourney, MeetsEveryBoss) {
    constexpr std::size_t BOSSES = 6;
    std::set<std::string> met;
    // Tries new seeds until all six names have been seen, at most 20. The set ignores bosses met
    // before.
    for (std::uint64_t seed = 1; seed <= 20 && met.size() < BOSSES; ++seed) {
        StageGame game({.stage = 30, .seed = seed});
        Brisel::Helper::DataHelper::SetIsCheat(true);
        // The hero must survive until all three bosses are there and for 20 seconds longer,
        // whatever they do.
        RunState::Get().cheatIsHeroNodie = true;
        EXPECT_TRUE(game.PlayUntil([&] { return game.Monsters().GetBossMonsterList().size() == 3; }, 30))
            << seed;
        for (const auto* boss : game.Monsters().GetBossMonsterList()) met.insert(boss->Owner().Name());
        // The condition is never true, so this simply plays on for 20 seconds to let the bosses
        // attack and reveal errors.
        game.PlayUntil([] { return false; }, 20);
        EXPECT_THAT(game.errors, IsEmpty()) << seed;
    }
    EXPECT_EQ(met.size(), BOSSES);
}

TEST(StageJourney, ContinuesIdlePlayAfterDefeat) {
    StageGame game({.mode = GameMode::Auto, .stage = 12});
    for (int i = 0; i < 4; ++i) {
        ASSERT_TRUE(game.RunUntil([&] { return game.Hero().isDie; }, 600));
        // A dead hero must not be able to start the next floor; the button has to come back as
        // soon as the new hero has appeared.
        EXPECT_FALSE(game.Find("nextStageButton")->Need<Button>().IsInteractable());
        ASSERT_TRUE(game.RunUntil([&] { return !game.Hero().isDie && HeroFlags::Get().IsHeroAppear; }, 10));
        EXPECT_TRUE(game.Find("nextStageButton")->Need<Button>().IsInteractable());
        EXPECT_FLOAT_EQ(game.Hero().GetNowHp(), game.Hero().GetMaxHp());
    }
    // Four defeats must not move the hero to another floor.
    EXPECT_EQ(game.Player().stageData.SelectStage, 12);
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(StageJourney, UploadsIdlePickupsEachMinuteDespiteDefeats) {
    StageGame game({.mode = GameMode::Auto, .stage = 3});
    int sent = 0;
    for (int defeat = 0; defeat < 5; ++defeat) {
        // Five rounds of 40 seconds make 200 seconds, enough for uploads after 60, 120 and 180. If
        // a defeat restarted the minute, no round would be long enough and nothing would be sent.
        for (const double end = game.device.Seconds() + 40; game.device.Seconds() < end;) {
            const bool hadPickups = !game.Player().GetTempItemListForSendServer().empty();
            game.app.RunFrame();
            // An upload shows as a list that held something before the frame and is empty after
            // it.
            if (hadPickups && game.Player().GetTempItemListForSendServer().empty()) ++sent;
        }
        game.Hero().AddHp(-1'000'000);
    }
    EXPECT_EQ(sent, 3);
}

// benchmarks/fight.cpp plays two hours of it.
TEST(StageJourney, KeepsMemoryConstantDuringIdlePlay) {
    StageGame game({.mode = GameMode::Auto, .stage = 12});
    // A growing record of device calls would look like a leak.
    game.device.recordsCalls = false;
    // The first three minutes fill lists and caches; growth is measured over the seven minutes
    // after that.
    game.Run(180);
    const long before = AllocatedBytes();
    game.Run(420);
    EXPECT_LT(AllocatedBytes() - before, 200'000);
    const auto& monsters = game.Monsters().monsterList;
    EXPECT_LT(monsters.size(), 40u);
    // No monster has survived since the start.
    if (!monsters.empty()) EXPECT_LT(monsters.back()->createIndex - monsters.front()->createIndex, 100);
    EXPECT_THAT(game.errors, IsEmpty());
}

// If the game ended between the victory and the results, the workshop would otherwise show old offers.
TEST(StageJourney, ResetsWorkshopOffersAtVictory) {
    StageGame game({.stage = 3});
    auto& equipment = game.Equipment();
    // Four empty offers still make a list that is not empty. Together with the raised reset count,
    // this gives the victory something to clear.
    equipment.SetSelectableStageEquipmentList({{}, {}, {}, {}});
    game.Player().AddStageRewardResetCount(MasterData::CurrencyType::Gpoint);
    ASSERT_TRUE(game.RunUntil([&] { return IsFighting(game); }, 10));
    // No frame runs between this call and the checks. The offers must be reset at once, so that a
    // game ended right here would already have dropped them.
    game.Clock().SetStageClear();
    EXPECT_TRUE(game.Player().CheckStageClear());
    EXPECT_THAT(equipment.SelectableStageEquipmentList(), IsEmpty());
    EXPECT_EQ(game.Player().playerData.StageRewardResetCount, 0);
}

// Returns to the camp at moments from the intro to the end of a defeat. Idle play must then run normally.
TEST(StageJourney, ReturnsToCampAtAnyMoment) {
    constexpr double INTRO = 4;  // seconds; later moments are those after a defeat
    // Makes 19 games. Moments 0.05 to 3.75 fall into the intro. From 4.12 on the hero is defeated
    // after 2.3 seconds, and the rest counts from there: 4.12 returns 0.12 seconds after the
    // defeat, 6.71 returns 2.71 seconds after it.
    for (double moment = 0.05; moment < INTRO + 3; moment += 0.37) {
        StageGame game({.stage = 3});
        if (moment > INTRO) game.Run(2.3), game.Hero().AddHp(-1000);
        game.Run(moment > INTRO ? moment - INTRO : moment);
        game.device.SendEvent({DeviceEvent::PAUSE});
        game.device.SendEvent({DeviceEvent::RESUME});
        game.PressBack();
        GiveUp(game);
        game.Run(6);
        EXPECT_TRUE(IsInCamp(game)) << moment;
        EXPECT_FALSE(game.Clock().IsFlow()) << moment;
        EXPECT_FALSE(game.Hero().isDie) << moment;
        // Giving up floor 3 leaves the hero on the floor below.
        EXPECT_EQ(game.Player().stageData.SelectStage, 2) << moment;
        game.Press("nextStageButton");
        EXPECT_TRUE(game.RunUntil([&] { return IsFighting(game); }, 3)) << moment;
        // The new fight must start with its full time, with nothing carried over from the one
        // given up.
        EXPECT_EQ(game.Clock().GetRemainTime(), 40) << moment;
        EXPECT_THAT(game.errors, IsEmpty()) << moment;
    }
}

TEST(StageJourney, ContinuesAfterRestartDuringFight) {
    StageGame game({.stage = 5});
    game.PlayUntil([] { return false; }, 12);
    bool isLeftAlone = false;  // a fight without its page would create monsters in the next scene
    // Runs beside the game and looks at every frame of the restart. It holds the old battle
    // through a Ref, and its loop ends when that battle is gone.
    game.app.Run([&game, &isLeftAlone, battle = Ref(&game.Battle())]() -> Task<> {
        for (; battle; co_await NextFrame()) isLeftAlone |= !game.page && battle->IsOn();
    });
    game.page->RestartGame();
    game.Run(3);
    EXPECT_FALSE(isLeftAlone);
    ASSERT_TRUE(game.WalkIntoTower());
    game.Run(3);
    // The restart has removed the old page, so the pointer must be renewed before use.
    game.FindPage();
    ASSERT_TRUE(game.page);
    EXPECT_EQ(game.Player().stageData.SelectStage, 1);  // this game saves nothing
    EXPECT_TRUE(game.RunUntil([&] { return HeroFlags::Get().IsHeroAppear; }, 10));
    EXPECT_THAT(game.errors, IsEmpty());
}

TEST(StageJourney, IsDeterministicForEqualSeeds) {
    const auto fight = [](std::uint64_t seed) {
        StageGame game({.stage = 9, .seed = seed});
        game.PlayUntil([&] { return game.device.Seconds() >= 25; }, 30);
        return game.app.StateHash();
    };
    EXPECT_EQ(fight(7), fight(7));
    // Shows that the hash really depends on the fight; a constant one would pass the line above.
    EXPECT_NE(fight(7), fight(8));
}

// The buttons must be reachable, and the status bars must not overlap.
TEST(StageJourney, FitsPhonesAndTablets) {
    const std::tuple<Vector2, float, const char*> screens[] = {{{1080, 1920}, 0, "English"},
                                                               {{1080, 2400}, 90, "German"},
                                                               {{1536, 2048}, 0, "Vietnamese"},
                                                               {{1080, 1920}, 0, "Indonesian"}};
    for (const auto& [size, notch, language] : screens) {
        // Language and height together, such as "German2400", keep the pictures apart although two
        // screens share one size.
        const std::string name = std::string(language) + fmt::format("{:.0f}", size.y);
        StageGame idle(
            {.mode = GameMode::Auto, .stage = 4, .screen = size, .notch = notch, .language = language});
        idle.Run(3);
        for (const char* button : {"nextStageButton", "Workshop", "Pause"})
            EXPECT_TRUE(idle.CanTouch(button)) << name << button;
        idle.Picture("Idle" + name);
        // The dash control is checked while a finger is held on the screen, so this touch is not
        // ended.
        idle.device.Touch(TouchPhase::Began, size * 0.5f);
        idle.Run(0.5);
        EXPECT_TRUE(idle.CanTouch("DashFace")) << name;

        StageGame fight({.stage = 10, .screen = size, .notch = notch, .language = language});
        fight.Run(3.5);
        for (const char* button : {"Pause", "DashFace"})
            EXPECT_TRUE(fight.CanTouch(button)) << name << button;
        const Rect safe = fight.device.safeArea;
        for (const char* part : {"Life", "Fever", "Clock", "Gpoint", "Coin", "Pause", "Dash"}) {
            const Rect place = fight.PixelsOf(*fight.Find(part));
            // Compares the left, right and upper ends of each part with the area beside the notch.
            // The lower end is not compared.
            EXPECT_TRUE(safe.min.x <= place.min.x && place.max.x <= safe.max.x && place.max.y <= safe.max.y)
                << name << part;
        }
        // Life, clock and money stand side by side, so each must end before the next begins. Long
        // texts or a narrow screen would push them together.
        EXPECT_LT(fight.PixelsOf(*fight.Find("Life")).max.x, fight.PixelsOf(*fight.Find("Clock")).min.x);
        EXPECT_LT(fight.PixelsOf(*fight.Find("Clock")).max.x, fight.PixelsOf(*fight.Find("Gpoint")).min.x);
        fight.Picture("Fight" + name);
    }
}
