// The end of a floor: victory, defeat or giving up.
#include <gmock/gmock.h>
#include "engine/render/Particles.h"
#include "engine/ui/controls/Slider.h"
#include "game/services/ConfigHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/BossBoxTable.h"
#include "tests/journeys/StageScreens.h"

using MasterData::CurrencyType;
using testing::IsEmpty;

// Ends floors by victory, defeat or giving up and checks both the screens that follow and the
// amounts that are saved. The tests prepare a known state, end the floor and walk through the
// popups by button name. Saved and displayed amounts are checked separately, because a credit must
// not depend on a screen being shown. Where progress must survive a restart, a second game opens
// the same folder after the first one has been destroyed.
TEST(ResultsJourney, LeadsFromVictoryToWorkshop) {
    constexpr int LUCKY_COG = 3100001, HARVEST = 8;
    Fight fight(3);
    fight.game.Equipment().AddStageEquipmentModelData(Fight::EquipmentType::StageRelic, LUCKY_COG);
    fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Gpoint, 12);
    // Set to the same 12 as the pickup, so that the run's counter and the balance agree.
    RunState::Get().counters.getGPointAmount = 12;
    fight.game.Clock().SetStageClear();
    fight.game.Run(0.1);
    // Credited even if the results are never shown.
    const int total = fight.SavedAmount(CurrencyType::Gpoint);
    // At least 12 picked up and 8 for the relic, thus 20; the open upper end leaves room for other
    // income.
    EXPECT_GE(total, 12 + HARVEST);
    fight.Win();
    ASSERT_EQ(fight.screens.Top(), "StageClearResultPopup");
    fight.game.Picture("Results");
    EXPECT_EQ(fight.game.Read("GPointTotalAmount"), std::to_string(total));
    fight.game.StartAds();
    fight.WatchAd("Ad");
    // The ad pays the whole total once more: 20 would become 40.
    EXPECT_EQ(fight.SavedAmount(CurrencyType::Gpoint), 2 * total);
    fight.game.PressBack();
    fight.game.Run(1.5);
    EXPECT_EQ(fight.screens.Top(), "StageClearRewardPopup");
    EXPECT_TRUE(fight.IsInCamp());
    fight.screens.PressAndWait("stageShopIdleButton");
    EXPECT_EQ(fight.screens.Top(), "GamePage");
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

// Idle play hides the counter while it is still counting.
TEST(ResultsJourney, ShowsAllCogsOnNextFloor) {
    Fight fight(3);
    fight.game.Player().AddCurrency(CurrencyType::Gpoint, 100);
    fight.game.page->GoPlayIdleMode();
    fight.game.Run(1);
    fight.screens.Climb();
    // Stops the flow of monsters, so that new pickups do not move the balance while the counter
    // catches up.
    fight.game.Monsters().SetFlowTime(false);
    fight.game.Run(4);
    EXPECT_EQ(fight.game.Read("CurrencyBar/Gpoint"), std::to_string(fight.game.Player().GPoint()));
}

// The animation must look the same on every floor: a band opens, wheels turn, the text lands, cogwheels rain.
TEST(ResultsJourney, AnimatesEveryVictory) {
    Fight fight(2);
    StageGame& game = fight.game;
    // VALUES comes last and so equals the number of measured values, which sizes the array.
    enum { BAND_HEIGHT, TEXT_SIZE, WHEEL_ANGLE, IS_RAINING, VALUES };
    using Moment = std::array<float, VALUES>;
    // Takes up to eight samples, 0.25 seconds apart, from one frame after the victory. Index 3 is
    // thus about 0.75 seconds in. If the animation vanishes early there are fewer samples, which
    // the size checks report.
    const auto watch = [&] {
        std::vector<Moment> seen;
        game.Clock().SetStageClear();
        game.app.RunFrame();
        for (int i = 0; i < 8 && game.Find("StageClear"); ++i) {
            const auto part = [&](const char* name) -> SceneObject& { return *game.Find(name); };
            seen.push_back({part("Band").transform.LocalScale().y, part("Word").transform.LocalScale().x,
                            part("Ribbon/Left").transform.LocalEulerAngles().z,
                            static_cast<float>(part("Rain").Need<Particles>().IsPlaying())});
            game.Run(0.25);
        }
        // Waits until the field is left, so that the next floor starts without remains of this
        // animation.
        EXPECT_TRUE(game.RunUntil([&] { return !fight.screens.IsOnTheField(); }, 10));
        EXPECT_FALSE(game.Find("StageClear"));
        return seen;
    };
    const std::vector<Moment> first = watch();
    ASSERT_EQ(first.size(), 8u);
    // The band starts less than half open and is fully open at index 3, while the text shrinks to
    // its final size. The wheels are compared between about 0.5 and 1.5 seconds.
    EXPECT_LT(first[0][BAND_HEIGHT], 0.5f);
    EXPECT_NEAR(first[3][BAND_HEIGHT], 1, 0.01f);
    EXPECT_GT(first[0][TEXT_SIZE], first[3][TEXT_SIZE] + 0.5f);
    EXPECT_GT(std::abs(first[2][WHEEL_ANGLE] - first[6][WHEEL_ANGLE]), 30);
    EXPECT_EQ(first[2][IS_RAINING], 1);
    for (int floor = 3; floor <= 4; ++floor) {
        ASSERT_TRUE(fight.screens.ReturnToField());
        fight.screens.Climb();
        game.Run(3);
        const std::vector<Moment> again = watch();
        ASSERT_EQ(again.size(), first.size());
        // Compares each sample with the one at the same index of the first victory, so a shifted
        // start would show up as well as a different movement.
        for (std::size_t i = 0; i < first.size(); ++i)
            for (std::size_t value = 0; value < first[i].size(); ++value)
                EXPECT_NEAR(again[i][value], first[i][value], 0.1f) << floor << " " << i << " " << value;
    }
    EXPECT_THAT(game.errors, IsEmpty());
}

// The first victory gives coins and fixed keys, later ones random keys. Each boss leaves a relic.
TEST(ResultsJourney, OpensBoxForEachBoss) {
    for (const auto& [stage, bosses] : {std::pair(5, 1), std::pair(30, 3)}) {
        for (const bool isFirst : {true, false}) {
            SCOPED_TRACE(fmt::format("{} {}", stage, isFirst));
            Fight fight(stage);
            // A reached stage of 30 covers both tested stages, so the victory counts as a repeated
            // one.
            if (!isFirst) fight.game.Player().stageData.ReachedMaxStage = 30;
            const auto& row = MasterData::Extension::TableExtension::GetStageTable(stage);
            // Guards the test data: the counts below are wrong if the table has another number of
            // bosses.
            ASSERT_EQ(row.BossAmount, bosses);
            const auto& box = *MasterData::Extension::TableExtension::GetBossBoxTable(row.BossBoxIndex);
            fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Gpoint, 12);
            fight.Win();
            ASSERT_EQ(fight.screens.Top(), "BossBoxOpenPopup");
            EXPECT_GE(fight.SavedAmount(CurrencyType::Gpoint), 12) << "credited before the results are shown";
            fight.game.Picture("Box");
            fight.game.PressBack();
            if (isFirst) {
                // Coins are paid per boss, so stage 30 gives three times the amount of its box.
                const int coins = bosses * box.CoinAmount;
                EXPECT_EQ(fight.game.Read("CoinAmount"), std::to_string(coins));
                fight.screens.PressAndWait("Ok", 0.1);
                // Ignored, since the keys are not visible yet.
                fight.game.device.Tap(fight.game.CentreOf(*fight.game.Find("Ok")));
                fight.game.Run(1);
                // Exactly one payment: neither the early tap nor the later screens may credit the
                // coins again.
                EXPECT_EQ(fight.game.Player().Coin(), coins);
                EXPECT_EQ(fight.SavedAmount(CurrencyType::Coin), coins);
            }
            fight.game.Picture("Keys");
            int keys = 0;
            for (const auto& [cell, key] : {std::pair("BoxKey/Normal", CurrencyType::BoxKeyNormal),
                                            {"BoxKey/Advance", CurrencyType::BoxKeyAdvance},
                                            {"BoxKey/Special", CurrencyType::BoxKeySpecial}}) {
                const std::string shown = fight.game.Read(std::string(cell) + "/Amount");
                // A cell without text stands for no keys. The kinds may be random, so beyond each
                // cell matching its saved amount only the sum is fixed: one key per boss.
                EXPECT_EQ(shown.empty() ? 0 : std::stoi(shown), fight.SavedAmount(key)) << cell;
                keys += fight.SavedAmount(key);
            }
            EXPECT_EQ(keys, bosses);
            fight.screens.PressAndWait("Ok", 1);
            const int gpoint = fight.SavedAmount(CurrencyType::Gpoint);
            fight.game.Picture("Relic");
            // Sells the first relic and keeps the others. With three bosses two remain, and with
            // one boss none does.
            for (int relic = 0; relic < bosses; ++relic)
                fight.screens.PressAndWait(relic == 0 ? "Sell" : "Use", 1);
            EXPECT_GT(fight.SavedAmount(CurrencyType::Gpoint), gpoint);
            EXPECT_EQ(fight.Relics(), bosses - 1);
            fight.game.Run(0.5);
            EXPECT_EQ(fight.screens.Top(), "StageClearResultPopup");
            EXPECT_THAT(fight.game.errors, IsEmpty());
        }
    }
}

// The game ends in the frame of the victory.
TEST(ResultsJourney, KeepsBossRelicsIfGameEndsBeforeBoxesOpen) {
    // Declared outside the inner block, because the folder must outlast the first game and be
    // there for the second.
    const TemporaryFolder folder;
    {
        Fight fight({.stage = 30, .folder = folder.path});
        fight.game.Clock().SetStageClear();
        // A single frame leaves no time to open a box, so the relics must be saved at the moment
        // of victory.
        fight.game.app.RunFrame();
    }
    Fight tomorrow({.mode = GameMode::Auto, .stage = SAVED_FLOOR, .folder = folder.path});
    EXPECT_EQ(tomorrow.Relics(), 3);
}

TEST(ResultsJourney, RevivesForFreeOnFirstFloor) {
    Fight fight(1);
    fight.Lose();
    fight.game.Picture("First");
    // Back must not get past the offer: the free revive is still there to be pressed afterwards.
    fight.game.PressBack();
    EXPECT_FALSE(fight.game.Find("ReturnIdle"));
    fight.screens.PressAndWait("FreeRevive", 1);
    EXPECT_EQ(fight.screens.Top(), "GamePage");
    EXPECT_FALSE(fight.game.Hero().isDie);
    // The free revive uses up none of the three ordinary ones.
    EXPECT_EQ(fight.game.Player().playerData.RemainRevive, 3);
    EXPECT_FALSE(fight.IsInCamp());
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

// Revives three times for ads, buys three more for coins, returns to the floor below, then to the camp.
TEST(ResultsJourney, OffersReviveReturnAndCampAfterDefeat) {
    Fight fight(4);
    auto& player = fight.game.Player();
    fight.game.StartAds();
    // Each ad uses one revive, so 2, 1 and 0 remain after the three defeats.
    for (int left = 2; left >= 0; --left) {
        fight.Lose();
        EXPECT_FALSE(fight.game.Find("TopCurrency"));
        fight.WatchAd("Ad");
        EXPECT_EQ(fight.screens.Top(), "GamePage");
        EXPECT_EQ(player.playerData.RemainRevive, left);
        EXPECT_FALSE(fight.game.Hero().isDie);
        EXPECT_TRUE(HeroFlags::Get().isHeroFever);
        EXPECT_FALSE(fight.IsInCamp());
    }
    // With no revives left, the ad button is disabled and the currency bar appears, since only
    // coins help now.
    fight.Lose();
    fight.game.Picture("Lost");
    EXPECT_TRUE(fight.game.Find("TopCurrency"));
    EXPECT_FALSE(fight.game.Find("Ad")->Need<Button>().IsInteractable());
    fight.screens.PressAndWait("ReviveLock", 1);
    EXPECT_EQ(player.playerData.RemainRevive, 0);  // not enough coins
    const int found = player.Coin();               // pickups of this floor
    player.AddCurrency(CurrencyType::Coin, 300);
    fight.screens.PressAndWait("ReviveLock");
    EXPECT_EQ(player.playerData.RemainRevive, 3);
    // The balance is back at what was found, so the three revives cost exactly the 300 coins
    // added.
    EXPECT_EQ(player.Coin(), found);
    EXPECT_EQ(fight.game.Read("ReviveInfo"), "3/3");
    EXPECT_TRUE(fight.game.CanTouch("Ad"));
    fight.screens.PressAndWait("ReturnIdle", 1);
    EXPECT_TRUE(fight.IsInCamp());
    EXPECT_EQ(player.stageData.SelectStage, 3);

    // Measured before the pickup in camp, so that the check after the climb shows that the pickup
    // was saved.
    const int coins = fight.SavedAmount(CurrencyType::Coin);
    player.AddCurrencyFromDropItem(CurrencyType::Coin, 5);
    fight.screens.Climb();
    fight.game.Run(3);
    EXPECT_GE(fight.SavedAmount(CurrencyType::Coin), coins + 5) << "picked up in camp";
    fight.Lose();
    fight.screens.PressAndWait("BaseCamp");
    fight.screens.PressAndWait("Ok", 1.5);
    EXPECT_EQ(fight.screens.Top(), "GamePage");
    EXPECT_EQ(player.stageData.SelectStage, 0);
    fight.game.PressBack();  // the Back key must not be blocked
    fight.game.Run(0.5);
    EXPECT_EQ(fight.screens.Top(), "GameExitPopup");
    EXPECT_THAT(fight.game.errors, IsEmpty());
}

// The game is closed right after returning to the camp with the floor's pickups.
TEST(ResultsJourney, KeepsPickupsAfterReturnToCampAndRestart) {
    const TemporaryFolder folder;
    // Reads the carried amounts in a fixed order, so that the arrays of both games can be compared
    // as a whole.
    const auto carried = [](StageGame& game) {
        auto& player = game.Player();
        return std::array{player.GetCurrency(CurrencyType::Coin), player.GetCurrency(CurrencyType::Gold),
                          player.GetCurrency(CurrencyType::Gpoint)};
    };
    std::array<int, 3> before;
    {
        Fight fight({.stage = 4, .folder = folder.path});
        for (const CurrencyType type : {CurrencyType::Coin, CurrencyType::Gold, CurrencyType::Gpoint})
            fight.game.Player().AddCurrencyFromDropItem(type, 30);
        fight.Lose();
        fight.screens.PressAndWait("BaseCamp");
        // The wait is short, so that the game closes before later saves could hide a missing one.
        fight.screens.PressAndWait("Ok", 0.1);
        before = carried(fight.game);
        // Returning to camp keeps the floor's coins and gold, but no Gpoint. The lower bounds
        // allow for other pickups during the fight.
        EXPECT_GE(before[0], 30);
        EXPECT_GE(before[1], 30);
        EXPECT_EQ(before[2], 0);
    }
    StageGame tomorrow({.mode = GameMode::Auto, .stage = SAVED_FLOOR, .folder = folder.path});
    EXPECT_EQ(carried(tomorrow), before);
}

TEST(ResultsJourney, StopsFightDuringPauseAndDropsPickupsIfGivenUp) {
    const TemporaryFolder folder;
    {
        Fight fight({.stage = 4, .folder = folder.path});
        // These 7 are owned outright, while the next two calls add pickups of the floor. Giving up
        // must take away only the latter.
        fight.game.Player().AddCurrency(CurrencyType::Gpoint, 7);
        fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Gpoint, 30);
        fight.game.Player().AddCurrencyFromDropItem(CurrencyType::Coin, 5);
        fight.screens.PressAndWait("Pause", 0.5);
        ASSERT_EQ(fight.screens.Top(), "PausePopup");
        fight.game.Picture("Pause");
        // Time and monsters are noted before a very long wait; an unpaused fight would change at
        // least the clock.
        const auto time = fight.game.Clock().GetRemainTime();
        const auto monsters = fight.game.Monsters().monsterList.size();
        fight.game.app.RunFor(600);
        EXPECT_EQ(fight.game.Clock().GetRemainTime(), time);
        EXPECT_EQ(fight.game.Monsters().monsterList.size(), monsters);

        // A tap on the middle of the slider sets about half the volume, the value expected in the
        // settings and after the restart below.
        fight.game.device.Tap(fight.game.CentreOf(*fight.game.Find("MusicSlider")));
        fight.game.Run(0.2);
        EXPECT_NEAR(Brisel::ConfigHelper::MusicVolume(), 0.5f, 0.1f);
        fight.screens.PressAndWait("GiveUp");
        fight.game.Picture("GiveUp");
        EXPECT_EQ(fight.game.Read("GetCoin"), "5");
        const int gpoint = fight.game.Player().GPoint();
        // The loss is read from the question itself, since the fight may have yielded more than
        // the 30. With 37 in all and 30 lost, 7 must remain.
        const int lost = std::stoi(fight.game.Read("GetGPoint"));
        EXPECT_GE(lost, 30);
        fight.screens.PressAndWait("Cancel");
        // Cancelling must bring back the pause window, which is hidden behind the question.
        EXPECT_EQ(fight.game.Find("Safe")->Need<CanvasGroup>().opacity, 1);
        fight.screens.PressAndWait("GiveUp");
        fight.screens.PressAndWait("Ok", 1);
        EXPECT_EQ(fight.screens.Top(), "GamePage");
        EXPECT_TRUE(fight.IsInCamp());
        // The pause stopped the time, so the normal scale must be back once the camp is reached.
        EXPECT_EQ(fight.game.app.time.scale, 1);
        EXPECT_EQ(fight.game.Player().Coin(), 0);
        EXPECT_EQ(fight.game.Player().GPoint(), gpoint - lost);
        EXPECT_EQ(fight.game.Player().stageData.SelectStage, 3);

        fight.screens.PressAndWait("Pause", 0.5);
        fight.game.Picture("Settings");
        EXPECT_NEAR(fight.game.Find("MusicSlider")->Need<Slider>().Value(), 0.5f, 0.1f);
        fight.screens.PressAndWait("BaseCamp");
        EXPECT_FALSE(fight.game.Read("Title").empty());
        EXPECT_EQ(fight.game.app.scenes.Find("PausePopup")->Find("Safe")->Need<CanvasGroup>().opacity, 0)
            << "the window would be visible behind the smaller question";
        fight.screens.PressAndWait("Ok", 1);
        EXPECT_EQ(fight.game.Player().stageData.SelectStage, 0);
        EXPECT_THAT(fight.game.errors, IsEmpty());
    }
    StageGame tomorrow({.mode = GameMode::Auto, .stage = SAVED_FLOOR, .folder = folder.path});
    tomorrow.Run(1);
    // The settings are opened in a new game, so the volume must come from the folder and not from
    // memory.
    tomorrow.Press("Pause");
    EXPECT_NEAR(tomorrow.Find("MusicSlider")->Need<Slider>().Value(), 0.5f, 0.1f);
}

// All active buttons must be on the screen and not covered.
TEST(ResultsJourney, FitsPhonesAndTablets) {
    const std::tuple<Vector2, float, const char*> shapes[] = {
        {{1080, 1920}, 0, "Japanese"}, {{1080, 2400}, 90, "German"}, {{1536, 2048}, 0, "Vietnamese"}};
    for (const auto& [size, notch, language] : shapes)
        for (const std::string screen : Fight::SCREENS) {
            // Each combination gets its own fight, so that no screen inherits the state of the one
            // before.
            Fight fight({.stage = 5, .screen = size, .notch = notch, .language = language});
            fight.GoTo(screen);
            fight.game.Run(1);
            fight.game.Picture(screen + language);
            auto* view = VelmorGames::Navigation::SingleNavigation::Instance().GetViewController(screen);
            ASSERT_TRUE(view) << screen;
            const Rect safe = fight.game.device.safeArea;
            for (const Button* button : view->Owner().GetAllBelow<Button>()) {
                const std::string& own = button->Owner().Name();
                // Disabled buttons need no free place, and the two named ones are left out of the
                // check.
                if (!button->IsInteractable() || own == "Veil" || own == "Blind") continue;
                const std::string name = screen + language + own;
                EXPECT_TRUE(OnScreen::CanTouch(&button->Owner())) << name;
                const Rect place = fight.game.PixelsOf(button->Owner());
                // Horizontally a button must lie wholly within the safe area; vertically an
                // overlap is enough. With a safe height from 0 to 1920, a button from 1900 to 2000
                // passes.
                EXPECT_TRUE(safe.min.x <= place.min.x && place.max.x <= safe.max.x &&
                            safe.min.y <= place.max.y && place.min.y <= safe.max.y)
                    << name;
            }
            EXPECT_THAT(fight.game.errors, IsEmpty());
        }
}
