// Interruptions on every screen between two floors: background, restart, key presses, network, killed game.
#include <gmock/gmock.h>
#include <regex>
#include "engine/render/Camera.h"
#include "engine/ui/controls/Button.h"
#include "game/player/DataHelper.h"
#include "game/stage/cutins/BossTextAni.h"
#include "game/stage/cutins/FeverStartAni.h"
#include "game/stage/manual/ManualModeController.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/StageMonkey.h"
#include "tests/journeys/StageScreens.h"

using MasterData::CurrencyType;
using MasterData::EquipmentType;
using testing::AnyOf;
using testing::IsEmpty;

namespace {
// Most fights here start on this floor. Clearing it must lead to BossBoxOpenPopup, because
// ResumesIfBossBoxesOpenDuringOfflineReward counts the frames until that popup is on top. A
// different value has to be a floor with the same ending.
constexpr int BOSS_FLOOR = 5;

// The order matters. The short run lets the game handle PAUSE in normal frames. The delay is set
// after that, so the whole absence falls into the single frame that also receives RESUME. With the
// delay set earlier, a frame before the return would use it up.
void PutInBackground(StageGame& game, double seconds) {
    game.device.SendEvent({DeviceEvent::PAUSE});
    game.Run(0.02);
    game.device.DelayNextFrame(seconds);
    game.device.SendEvent({DeviceEvent::RESUME});
    game.app.RunFrame();
}

// Returns to the field and checks that touches, Back key, time, camera and sound work.
void ExpectUsable(Fight& fight) {
    StageGame& game = fight.game;
    // An ASSERT leaves this helper but not the calling test, so a loop over screens goes on with
    // the next screen after a failure here.
    ASSERT_TRUE(fight.screens.ReturnToField()) << fight.screens.Top();
    game.Run(0.5);
    ASSERT_TRUE(fight.screens.IsOnTheField()) << fight.screens.Top();
    EXPECT_EQ(game.app.time.scale, 1);
    EXPECT_FALSE(RunState::Get().isQuietVolume);
    EXPECT_TRUE(game.Battle().Owner().Find("Camera")->Need<Camera>().IsEnabled());
    // First the Back key, then the Pause button has to cover the field with something. Back closes
    // it both times, so the second pass starts from the field again. The printed byKey is 1 for
    // the key and 0 for the button.
    for (const bool byKey : {true, false}) {
        byKey ? game.PressBack() : game.Press("Pause");
        game.Run(0.5);
        EXPECT_FALSE(fight.screens.IsOnTheField()) << byKey;
        game.PressBack();
        game.Run(0.5);
        EXPECT_TRUE(fight.screens.IsOnTheField()) << byKey << fight.screens.Top();
    }
    // Comes last so that errors raised by the presses above count as well.
    EXPECT_THAT(game.errors, IsEmpty());
}
}  // namespace

TEST(StageInterruption, KeepsScreenAfterShortOrLongBackgroundTime) {
    for (const std::string screen : Fight::SCREENS) {
        // The short absence must leave the screen as it was. After an hour the offline reward must
        // lie on top, whatever screen was open before.
        for (const double away : {0.02, 3600.0}) {
            SCOPED_TRACE(fmt::format("{} {}", screen, away));
            Fight fight(BOSS_FLOOR);
            fight.GoTo(screen);
            ASSERT_EQ(fight.screens.Top(), screen);
            PutInBackground(fight.game, away);
            fight.game.Run(0.5);
            // The 100 just tells the two values of away apart. It is not a limit of the game, and
            // any number between 0.02 and 3600 would give the same test.
            EXPECT_EQ(fight.screens.Top(), away > 100 ? "OffLineRewardPopup" : screen);
            ExpectUsable(fight);
        }
    }
}

// The offline reward pauses the fight just as the boss boxes open above it.
TEST(StageInterruption, ResumesIfBossBoxesOpenDuringOfflineReward) {
    // Clears the stage and counts the frames until the boss boxes are on top, but stops after the
    // given number. The same function therefore measures the way to the boxes and later halts
    // shortly before them.
    const auto runToTheBoxes = [](Fight& fight, int most) {
        int frames = 0;
        fight.game.Clock().SetStageClear();
        for (; frames < most && fight.screens.Top() != "BossBoxOpenPopup"; ++frames)
            fight.game.app.RunFrame();
        return frames;
    };
    // This fight is just for measuring. The next ones start with the same settings, so its frame
    // count tells when their boxes would open.
    Fight first(BOSS_FLOOR);
    const int whole = runToTheBoxes(first, 1000);
    // Tries 1, 3, 5, 7 and 9 frames before the boxes. If they open after 200 frames, the fights
    // are interrupted after 199, 197, 195, 193 and 191.
    for (int before = 1; before < 10; before += 2) {
        SCOPED_TRACE(before);
        Fight fight(BOSS_FLOOR);
        runToTheBoxes(fight, whole - before);
        PutInBackground(fight.game, 3600);
        // Presses through whatever popups follow, in whatever order they come. The limit of 20
        // keeps a stuck popup from hanging the test; the checks below then report it.
        for (int i = 0; i < 20 && fight.screens.Top() != "StageClearRewardPopup"; ++i) {
            fight.game.Run(0.4);
            fight.screens.PressNext();
        }
        EXPECT_EQ(fight.game.app.time.scale, 1) << "the game is still paused";
        ExpectUsable(fight);
        // Exactly one, so a relic that got lost and a relic given twice both fail here.
        EXPECT_EQ(fight.Relics(), 1);
        EXPECT_TRUE(fight.IsInCamp());
    }
}

// While another popup is closing.
TEST(StageInterruption, OpensPauseOnceAfterTwoQuickBackgroundSwitches) {
    Fight fight(BOSS_FLOOR);
    fight.GoTo("PausePopup");
    // No frame runs between this press and the first PAUSE, so the popup is still on its way out
    // when the switches begin. Each event then gets one frame, which leaves no time for a
    // transition to end between them.
    fight.game.PressBack();
    for (const auto kind :
         {DeviceEvent::PAUSE, DeviceEvent::RESUME, DeviceEvent::PAUSE, DeviceEvent::RESUME}) {
        fight.game.device.SendEvent({kind});
        fight.game.app.RunFrame();
    }
    fight.game.Run(1);
    EXPECT_EQ(fight.screens.Top(), "PausePopup");
    // A single press has to be enough. If the switches had opened a second pause popup below the
    // first, the field would still be covered.
    fight.game.PressBack();
    fight.game.Run(1);
    EXPECT_TRUE(fight.screens.IsOnTheField());
    ExpectUsable(fight);
}

TEST(StageInterruption, KeepsNoticeAndPauseAfterBackgroundTime) {
    Fight fight(BOSS_FLOOR);
    using Brisel::Helper::NavigationHelper;
    // A notice that stops the game and offers neither Ok nor Cancel, so nothing but the test
    // itself can change what lies on top.
    NavigationHelper::PushPopup(Brisel::Helper::Popup::CommonPopup, NavigationHelper::SpawnParam()
                                                                        .Set("isPause", true)
                                                                        .Set("enableOk", false)
                                                                        .Set("enableCancel", false));
    fight.game.Run(0.5);
    for (const auto kind : {DeviceEvent::PAUSE, DeviceEvent::RESUME}) {
        fight.game.device.SendEvent({kind});
        fight.game.Run(0.5);
    }
    ASSERT_EQ(fight.screens.Top(), "PausePopup");
    fight.game.PressBack();
    fight.game.Run(1);
    EXPECT_EQ(fight.screens.Top(), "CommonPopup");
    // Closing the pause popup must not start time again, because the notice below still asks for a
    // pause. The comparison accepts a scale that is tiny but not exactly zero.
    EXPECT_LT(fight.game.app.time.scale, 0.001);
}

TEST(StageInterruption, RecoversFromRestartOnEveryScreen) {
    for (const std::string screen : Fight::SCREENS) {
        SCOPED_TRACE(screen);
        Fight fight(BOSS_FLOOR);
        fight.GoTo(screen);
        fight.game.page->RestartGame();
        fight.game.Run(3);
        ASSERT_TRUE(fight.game.WalkIntoTower());
        // Set before the next frames run, since the first tutorial would otherwise open over the
        // field and the checks below would meet it instead.
        fight.game.Player().SetPlayedTutorial(true);
        fight.game.Run(3);
        // The restart replaces the page that the game object pointed to. ExpectUsable works
        // through the new one, so it has to be looked up first.
        fight.game.FindPage();
        ExpectUsable(fight);
    }
}

TEST(StageInterruption, AcceptsBackKeyInManyFramesInARow) {
    for (const std::string screen : Fight::SCREENS) {
        Fight fight(BOSS_FLOOR);
        fight.GoTo(screen);
        SCOPED_TRACE(screen);
        // One press per frame hits popups while they are opening or closing. Which screen is left
        // after 30 presses does not matter, because ExpectUsable first finds its own way back to
        // the field.
        for (int moment = 0; moment < 30; ++moment) {
            fight.game.PressBack();
            fight.game.app.RunFrame();
        }
        ExpectUsable(fight);
    }
}

// Results wait for the network, ads explain the problem, and the workshop works offline.
TEST(StageInterruption, ShowsNetworkProblemAndContinues) {
    Fight fight(4);
    StageGame& game = fight.game;
    fight.game.StartAds();
    game.Player().AddCurrency(CurrencyType::Gpoint, 1000);
    // Cuts the connection, presses the button and expects a popup with some text, whose Ok leads
    // back to the same screen. The connection stays cut afterwards, so the caller has to restore
    // it if the next step needs it.
    const auto expectExplanation = [&](const char* button) {
        const std::string screen = fight.screens.Top();
        game.device.reachability = Reachability::None;
        fight.screens.PressAndWait(button, 0.6);
        EXPECT_EQ(fight.screens.Top(), "CommonPopup") << screen;
        EXPECT_FALSE(game.Read("Info").empty()) << screen;
        fight.screens.PressAndWait("Ok", 0.6);
        EXPECT_EQ(fight.screens.Top(), screen);
    };
    fight.Lose();
    expectExplanation("Ad");
    game.device.reachability = Reachability::Carrier;
    fight.WatchAd("Ad");
    ASSERT_TRUE(fight.screens.IsOnTheField());

    game.device.reachability = Reachability::None;
    fight.Win();
    // Without a connection, Ok must bring the same question back and time must stay stopped. Two
    // presses are made offline; the third, after the connection has returned, lets the results
    // appear.
    for (int asked = 0; asked < 2; ++asked) {
        EXPECT_EQ(fight.screens.Top(), "CommonPopup");
        EXPECT_LT(game.app.time.scale, 0.001);
        fight.screens.PressAndWait("Ok", 0.6);
    }
    game.device.reachability = Reachability::Carrier;
    fight.screens.PressAndWait("Ok", 2);
    EXPECT_EQ(fight.screens.Top(), "StageClearResultPopup");
    EXPECT_EQ(game.app.time.scale, 1);
    fight.screens.PressAndWait("Ok", 1.5);
    ASSERT_EQ(fight.screens.Top(), "StageClearRewardPopup");
    expectExplanation("ResetAd");
    const int gpoint = game.Player().GPoint();
    // The connection is still cut from the check above, so this purchase happens offline. The
    // price is not fixed here, which is why the test just asks for less money than before.
    fight.screens.PressAndWait("stageShopBuyButton_0", 1);
    EXPECT_LT(game.Player().GPoint(), gpoint);
    ExpectUsable(fight);
}

TEST(StageInterruption, AsksToRestartAboveOpeningTutorial) {
    Fight fight(4);
    fight.game.Player().tutorialData = {.isNeedTutorial = true};
    fight.Win();
    fight.game.Press("Ok");  // the workshop and its tutorial follow
    // The connection is lost and the app sent away right after the press, while the workshop and
    // the tutorial are still about to open. Both popups then compete for the top.
    fight.game.device.reachability = Reachability::None;
    PutInBackground(fight.game, 1);
    fight.game.Run(1);
    EXPECT_TRUE(fight.game.Find("TutorialPopup"));
    EXPECT_EQ(fight.screens.Top(), "CommonPopup");
    // Being listed on top is not enough: the tutorial must not swallow the touch, or the player
    // could not answer.
    EXPECT_TRUE(fight.game.CanTouch("Ok"));
}

// Plays the same game with a single and with a double tap on each button; the results must be equal.
TEST(StageInterruption, CountsDoubleTapOnce) {
    // Starts a new game, taps one button of the screen and returns everything that could have
    // changed as text. A pause of 0 means a single tap. The text begins with the name of the
    // button, so an empty result can only mean that there is no button with this number.
    const auto outcome = [](const std::string& screen, std::size_t button, double pause) -> std::string {
        Fight fight(BOSS_FLOOR);
        fight.game.Player().AddCurrency(CurrencyType::Gpoint, 1000);
        fight.game.Player().AddCurrency(CurrencyType::Coin, 1000);
        fight.GoTo(screen);
        std::vector<Vector2> places;
        std::vector<std::string> names;
        auto* view = VelmorGames::Navigation::SingleNavigation::Instance().GetViewController(screen);
        for (const Button* each : view->Owner().GetAllBelow<Button>())
            if (each->IsInteractable() && OnScreen::CanTouch(&each->Owner())) {
                // Places are stored before the first tap, because that tap may close the popup and
                // remove its buttons. The second tap then hits the same spot, whatever lies there
                // by then, just as a finger would.
                places.push_back(fight.game.CentreOf(each->Owner()));
                names.push_back(each->Owner().Name());
            }
        if (button >= places.size()) return "";
        fight.game.device.Tap(places[button]);
        fight.game.Run(pause);
        if (pause > 0) fight.game.device.Tap(places[button]);
        // The whole run lasts 2 seconds after the first tap in each case, for example 0.12 + 1.88.
        // Otherwise the games would differ by their playing time alone.
        fight.game.Run(2 - pause);
        const PlayerSnapshot all = PlayerSnapshot::Now();
        std::string state = names[button] + " " + fight.screens.Top() + ToJson(all.money);
        for (const auto& [slot, text] : all.sections) state += "\n" + text;
        // Ids of 32 hexadecimal digits may differ between two games that are otherwise equal, so
        // they are replaced before the comparison.
        return std::regex_replace(state, std::regex("[0-9a-f]{32}"), "id");
    };
    for (const std::string screen : Fight::SCREENS)
        for (std::size_t button = 0; button < 30; ++button) {
            const std::string once = outcome(screen, button, 0);
            // Ends the loop after the last button of this screen; 30 is merely an upper bound.
            if (once.empty()) break;
            for (const double pause : {0.12, 0.55}) EXPECT_EQ(outcome(screen, button, pause), once) << screen;
        }
}

// "tools/monkey climb" runs more players for longer.
TEST(StageInterruption, ReturnsToFieldAfterRandomInput) {
    for (unsigned seed = 1; seed <= 4; ++seed) {
        StageMonkey player(seed);
        player.Play(100);
        EXPECT_EQ(player.fault, "") << seed;
    }
}

namespace {
// The game just before a tap that buys or sells something. All slots hold the same weapon.
struct Trade {
    Fight fight;

    Trade(const std::filesystem::path& folder, const std::string& button)
        : fight({.mode = button == "ReviveLock" ? GameMode::Manual : GameMode::Auto,
                 .stage = 4,
                 .folder = folder}) {
        Brisel::Helper::DataHelper::SetResetRewardSelectableEquipment_For_v0_1_8(true);  // keeps the offers
        auto& player = fight.game.Player();
        player.AddCurrency(CurrencyType::Gpoint, 5000);
        player.AddCurrency(CurrencyType::Coin, 1000);
        // This trade takes place on the defeat screen of a manual fight. The free revives are used
        // up first, then the hero loses. The workshop steps below do not apply, hence the early
        // return.
        if (button == "ReviveLock") {
            for (int left = player.playerData.RemainRevive; left > 0; --left) player.SubRemainRevive();
            fight.Lose();
            return;
        }
        // Drops picked up later would change the money, and Balance could no longer tell the trade
        // from ordinary income.
        fight.game.Monsters().SetFlowTime(false);
        fight.game.Run(10);  // until the remaining drops are collected
        const int weapon = Fight::SomeWeapon();
        // Fills the weapon list until no more fits. The second buy button is left out, so that the
        // two purchases cover both a full list and one with room.
        while (button != "stageShopBuyButton_1" && fight.game.Equipment().IsEnableAddWeaponCount())
            fight.game.Equipment().AddStageEquipmentModelData(EquipmentType::StageWeapon, weapon);
        fight.game.Equipment().SetSelectableStageEquipmentList(
            {{EquipmentType::StageWeapon, weapon, {}}, {EquipmentType::StageWeapon, weapon, {}}, {}, {}});
        fight.screens.PressAndWait("Workshop", 1);
        // Selling and merging act on a chosen weapon, so one of the held ones is pressed first.
        if (button == "Sell" || button == "Merge")
            fight.screens.PressIcon(
                *fight.game.Equipment().GetStageEquipmentList(EquipmentType::StageWeapon)[0]->UniqueID);
    }

    // The money, and what was bought with it.
    static std::string Balance() {
        // Resolved anew on each call, so the same function reads whichever game is running. A game
        // must exist at that time.
        auto& player = App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        auto& equipment = App().project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        std::string all = fmt::format("{} gpoint, {} coins, {}", player.GetCurrency(CurrencyType::Gpoint),
                                      player.GetCurrency(CurrencyType::Coin), ToJson(player.playerData));
        for (const auto& held : equipment.StageEquipmentList())
            all += fmt::format(" {}", held.EquipmentIndex);
        all += " of";
        // Offers without a type are written as 0. Two offers of weapon 7 followed by two empty
        // ones end the text with "of 7 7 0 0".
        for (const auto& offer : equipment.SelectableStageEquipmentList())
            all += fmt::format(" {}", offer.equipmentType == EquipmentType::None ? 0 : offer.equipmentIndex);
        return all;
    }
};
}  // namespace

// The change must happen within one frame, and a game killed in that frame must restore either state.
TEST(StageInterruption, KeepsTradesAtomicIfKilled) {
    for (const std::string button : {"stageShopBuyButton_0", "stageShopBuyButton_1", "Sell", "Merge",
                                     "ResetItem", "ResetCoin", "ReviveLock"}) {
        SCOPED_TRACE(button);
        std::string before, after;
        {
            // The first game shows what the complete trade looks like. It has a folder of its own,
            // so nothing it saves reaches the second game.
            const TemporaryFolder folder;
            Trade trade(folder.path, button);
            before = Trade::Balance();
            trade.fight.screens.PressAndWait(button, 2);
            after = Trade::Balance();
            ASSERT_NE(after, before);
        }
        // Declared outside the block, because the folder must outlive the killed game: the next
        // one loads from it.
        const TemporaryFolder folder;
        {
            Trade trade(folder.path, button);
            StageGame& game = trade.fight.game;
            game.device.Tap(game.CentreOf(*game.Find(button)));
            // Stops at the first frame in which anything has changed. If the money left in one
            // frame and the goods came in a later one, the balance here would match neither text.
            for (int frame = 0; frame < 20 && Trade::Balance() == before; ++frame) game.app.RunFrame();
            EXPECT_EQ(Trade::Balance(), after);
            // Stands for the kill: what the game has not saved by this frame is gone, and the next
            // game sees the rest.
            game.device.Preferences().DiscardUnsavedChanges();
        }
        StageGame next({.mode = GameMode::Auto, .stage = SAVED_FLOOR, .folder = folder.path});
        EXPECT_THAT(Trade::Balance(), AnyOf(before, after));
    }
}

// On floors with several bosses, a second one may be defeated while the first message is shown. The message
// must restart at full length.
TEST(StageInterruption, RestartsBossMessageForSecondBoss) {
    Fight fight(20);
    fight.game.Monsters().SetFlowTime(false);  // no new monsters
    const auto& banner = fight.game.page->manualModeController->bossTextAni->Owner();
    // Starts the message and counts the frames until its banner disappears. The limit of 300 ends
    // the loop if it stays.
    const auto framesSeen = [&] {
        fight.game.Battle().Page().PlayBossTextAni(false);
        int frames = 0;
        for (; banner.IsActive() && frames < 300; ++frames) fight.game.app.RunFrame();
        return frames;
    };
    const int whole = framesSeen();
    // Starts a message and interrupts it after 1.5 seconds with the one that framesSeen plays. If
    // that one merely continued the first, its count would fall short of the full length.
    fight.game.Battle().Page().PlayBossTextAni(false);
    fight.game.Run(1.5);
    EXPECT_NEAR(framesSeen(), whole, 1);
}

TEST(StageInterruption, HidesBannersIfPlayerGivesUp) {
    Fight fight(5);
    Brisel::GamePageController& page = *fight.game.page;
    page.Battle().Page().PlayBossTextAni(true);
    page.Battle().Page().PlayFeverStartAni(*MasterData::Extension::TableExtension::GetHeroTableList()[0]);
    fight.game.Run(0.5);
    const auto isShown = [](const auto& banner) { return banner->Owner().IsActive(); };
    EXPECT_TRUE(isShown(page.manualModeController->bossTextAni) && isShown(page.feverStartAni));
    page.GoIdleModeFromGiveUp();
    // No frame runs after giving up, so the banners have to vanish within that call and not in a
    // later update.
    EXPECT_FALSE(isShown(page.manualModeController->bossTextAni) || isShown(page.feverStartAni));
}

// The first tutorial opens at the end of the intro, above a pause popup that has just opened.
TEST(StageInterruption, KeepsPauseDuringFirstTutorial) {
    const auto isOpen = [](const char* name) {
        return VelmorGames::Navigation::SingleNavigation::Instance().GetViewController(name) != nullptr;
    };
    // Creates a game that still needs its first tutorial and runs it for the given number of
    // frames. The flag is cleared before the first frame, in time for the intro.
    const auto begin = [&](int frames) {
        auto game = std::make_unique<StageGame>();
        game->Player().SetPlayedTutorial(false);
        for (; frames > 0; --frames) game->app.RunFrame();
        return game;
    };
    int untilTutorial = 0;
    // Measures how many frames pass until the tutorial opens. The game lives in the loop header,
    // so it is gone before the next one is created.
    for (const auto game = begin(0); !isOpen("ManualTutorialPopup") && untilTutorial < 600; ++untilTutorial)
        game->app.RunFrame();
    bool wereBothOpen = false;
    // Presses Back from 5 frames before the tutorial up to the very frame in which it opened.
    for (int before = 0; before < 6; ++before) {
        const auto game = begin(untilTutorial - before);
        game->PressBack();
        game->Run(1);
        wereBothOpen |= isOpen("PausePopup") && isOpen("ManualTutorialPopup");
        while (isOpen("ManualTutorialPopup")) game->PressBack(), game->Run(0.6);
        // The tutorial has been closed by now. If the pause popup is still there, closing the
        // tutorial must not have set time running.
        if (isOpen("PausePopup")) EXPECT_LT(game->app.time.scale, 0.001) << before;
    }
    // At least one of the six moments must have had both popups open, or the loop would have
    // tested nothing.
    EXPECT_TRUE(wereBothOpen);
}
