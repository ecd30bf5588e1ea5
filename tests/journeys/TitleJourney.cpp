// The title screen, with all problems that can occur during a start.
#include <gmock/gmock.h>
#include <fstream>
#include "app/services/Version.h"
#include "game/boot/TitlePageController.h"
#include "game/player/DataHelper.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/VelmorService.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorInitializer.h"
#include "tests/journeys/AllocatedBytes.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/PlayerSnapshot.h"
#include "tests/journeys/TemporaryFolder.h"

using namespace Engine;
using Brisel::Helper::DataHelper;
using Brisel::Helper::LocalizeHelper;
using Brisel::Helper::RunState;
using testing::ElementsAre;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {
// Plays complete starts of the game, from the first frame to the lobby, while consent, network,
// services, disk or server replies misbehave. Each test has its own data folder, and the games it
// creates one after another share it, so a later game finds the account and progress of an earlier
// one. Many tests first let PlayOnce() create a player, then disturb a second start and compare
// the stored snapshot to prove that nothing was lost. Faults are usually timed by the percentage
// on the title, and uploads are awaited before a folder is reused.
struct TitleJourney : testing::Test {
    const TemporaryFolder data;
    // Refers into data, which therefore has to be declared first.
    const fs::path& folder = data.path;

    // Call it before Begin(), so that the reply is in place when the start asks for it.
    void ConfigureAppServer(const std::string& json) const {
        ASSERT_TRUE(ReplaceFile(folder / "backend/app-server.json", json));
    }
    // Creates a player with some progress, and returns it.
    PlayerSnapshot PlayOnce() const {
        Game game(folder);
        Game::Agree(game.device);
        game.Begin();
        EXPECT_TRUE(game.Meet("LobbyPage", 20));
        Random dice;
        RandomActions actions(dice);
        actions.Begin(PlayerSnapshot::Now().money);
        // At least 100 actions, then as many more as it takes to be back in Auto mode, so the
        // snapshot is not taken in the middle of a fight.
        for (int i = 0; i < 100 || RunState::Get().gameMode != MasterData::GameMode::Auto; ++i)
            actions.DoOne();
        // Without this the game could be destroyed before the backend has the last changes, and
        // later comparisons would differ.
        game.link.WaitForUploads();
        return PlayerSnapshot::Stored();
    }
    // Empty while a popup covers the title, so waiting for a percentage also means waiting until
    // the title is on top.
    static std::string Percent() { return Game::Top() == "TitlePage" ? Game::Read("Progress") : ""; }
    // Runs until the lobby opens, and returns all percentages that the title has shown.
    static std::vector<std::string> PercentsUntilLobby(Game& game) {
        std::vector<std::string> seen;
        const auto isInLobby = [&] {
            const std::string percent = Percent();
            // Adds a value only when it changes, because the check runs many times during the same
            // step.
            if (!percent.empty() && (seen.empty() || seen.back() != percent)) seen.push_back(percent);
            return Game::Top() == "LobbyPage";
        };
        EXPECT_TRUE(game.RunUntil(isInLobby, 20));
        return seen;
    }
};
}  // namespace

TEST_F(TitleJourney, AsksForConsentOnceAndOpensLobbyWithinSixSeconds) {
    // The second pass uses the same folder, so consent is already stored and no popup may hold up
    // the start.
    for (const bool isFirst : {true, false}) {
        Game game(folder);
        game.Begin();
        if (isFirst) {
            ASSERT_TRUE(game.Meet("AgreePopup"));
            OnScreen::TakePicture(game.device, "AgreePopup");
            // Escape must not count as consent, and neither must Ok below with just one of the two
            // boxes checked.
            game.device.Key("Escape");
            game.Press("TermsOfService/Check");
            game.Press("Ok");
            game.Press("PrivacyPolicy/View");
            EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL),
                        ElementsAre("http://127.0.0.1:1/legal/privacy"));
            EXPECT_EQ(Game::Top(), "AgreePopup");
            game.Press("PrivacyPolicy/Check");
            game.Press("Ok");
        }
        // Leaves out the time spent on the popup but charges 2.5 s for what came before it. If
        // consent is given at 10 s, counting begins at 7.5 s and the lobby must open before 13.5
        // s.
        const double began = isFirst ? game.device.Seconds() - 2.5 : 0;
        EXPECT_EQ(PercentsUntilLobby(game).back(), "100%");
        EXPECT_LT(game.device.Seconds() - began, 6);
        EXPECT_THAT(game.device.RecordedCalls(RecordedCall::SIGN_IN), ElementsAre("game services"));
        EXPECT_THAT(Game::Read("Version"), testing::StartsWith(Format("Ver {0} (", Brisel::VERSION)));
        EXPECT_THAT(game.errors, IsEmpty());
        game.link.WaitForUploads();
    }
}

TEST_F(TitleJourney, LeadsNewPlayerToFirstFightInEightTaps) {
    Game game(folder);
    game.Begin();
    // The buttons add up to the eight taps: 3 + 1 + 1 + 2 + 1.
    const std::pair<const char*, std::vector<const char*>> steps[] = {
        {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
        {"LobbyPage", {"Start"}},
        {"IntroPopup", {"Skip"}},
        {"SelectDefaultEquipmentPopup", {"Near", "Ok"}},
        {"ManualTutorialPopup", {"Close"}}};
    for (const auto& [view, buttons] : steps) {
        ASSERT_TRUE(game.Meet(view, 20)) << view << " after " << Game::Top();
        for (const char* button : buttons) {
            // A view can be on top before its buttons accept touches, so each one gets up to 5 s.
            ASSERT_TRUE(game.RunUntil([&] { return OnScreen::CanTouch(Game::Find(button)); }, 5)) << button;
            game.Press(button);
        }
    }
    ASSERT_TRUE(game.Meet("GamePage"));
    // No further input: the hero must defeat a first monster without help.
    EXPECT_TRUE(game.RunUntil([] { return RunState::Get().counters.monsterNormalKillAmount > 0; }, 30));
}

TEST_F(TitleJourney, ReachesLobbyAfterConnectionLossAtAnyStep) {
    const PlayerSnapshot owned = PlayOnce();
    // Filled by one undisturbed start, so the test follows the title's real steps and needs no
    // list of its own. The block ends that game before the next one opens the folder.
    std::vector<std::string> steps;
    {
        Game game(folder);
        game.Begin();
        steps = PercentsUntilLobby(game);
        game.link.WaitForUploads();
    }
    EXPECT_GT(steps.size(), 5u);
    for (const std::string& cutAt : steps) {
        Game game(folder);
        game.Begin();
        ASSERT_TRUE(game.RunUntil([&] { return Percent() == cutAt; }, 20)) << cutAt;
        game.device.reachability = Reachability::None;
        // At early steps there may be no backend inside the process yet; then the device's lost
        // connection is the only fault.
        if (game.link.Inside())
            game.link.Inside()->defaultOutcome = [&device =
                                                      game.device]() -> ZantorSDK::InProcessServer::Outcome {
                // Reads the device at each call, so calls succeed again as soon as reachability is
                // restored below.
                if (device.reachability == Reachability::None)
                    return {.status = ZantorSDK::StatusCode::Unavailable};
                return {};
            };
        game.Run(5);
        // Some steps need no network and show no notice within the 5 s.
        if (Game::Top() == "CommonPopup") {  // OK has no effect while offline
            game.Press("Ok");
            game.Run(1);
            EXPECT_EQ(Game::Top(), "CommonPopup") << cutAt;
        }
        game.device.reachability = Reachability::Local;
        // Up to 40 s for the start to recover. Several notices may follow each other, so any popup
        // with a usable Ok is confirmed.
        for (int i = 0; i < 20 && Game::Top() != "LobbyPage"; ++i) {
            if (Game::Top() != "TitlePage" && OnScreen::CanTouch(Game::Find("Ok"))) game.Press("Ok");
            game.Run(2);
        }
        EXPECT_EQ(Game::Top(), "LobbyPage") << cutAt;
        EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "") << cutAt;
        game.link.WaitForUploads();
    }
}

TEST_F(TitleJourney, StartsWithoutValidAppServerReply) {
    // Delay in seconds and reply. The first never arrives within the test; the others come at
    // once, but with an error status, no JSON, or an empty list as data.
    const std::pair<double, WebReply> replies[] = {{1e9, {}},
                                                   {0, {500, "<html>", ""}},
                                                   {0, {200, "nonsense", ""}},
                                                   {0, {200, R"({"data":[],"error":""})", ""}}};
    for (const auto& [delay, reply] : replies) {
        Game game(folder);
        Game::Agree(game.device);
        game.device.webDelay = delay;
        game.device.web = [&reply = reply](const WebRequest&) { return reply; };
        game.Begin();
        EXPECT_TRUE(game.Meet("LobbyPage", 30)) << reply.body;
    }
}

TEST_F(TitleJourney, StartsWithoutThirdPartyServices) {
    Game game(folder);
    Game::Agree(game.device);
    auto& services = game.device.Services();
    // A delay of 1e9 s means that none of them ever answers, so the start must not wait for any.
    for (SimulatedService* service : std::initializer_list<SimulatedService*>{
             &services.ads, &services.store, &services.signIn, &services.gameServices, &services.identity})
        service->delay = 1e9;
    game.Begin();
    EXPECT_TRUE(game.Meet("LobbyPage", 20));
}

TEST_F(TitleJourney, ConnectsStoreAgainIfItRefusesAtFirst) {
    Game game(folder);
    Game::Agree(game.device);
    game.device.Services().store.Deliver("502_coin_160");  // paid, not yet credited
    game.Begin();
    ASSERT_TRUE(game.RunUntil([] { return Percent() == "35%"; }, 20));  // the store is about to connect
    // Cut exactly here, so that it is the store's connection that fails and has to be repeated
    // after Ok.
    game.device.reachability = Reachability::None;
    ASSERT_TRUE(game.Meet("CommonPopup"));
    game.device.reachability = Reachability::Local;
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    game.Run(2);
    // Exactly one credit: the repeated step must neither lose the purchase nor count it twice.
    EXPECT_EQ(game.Player().Coin(), 160);
    EXPECT_TRUE(VelmorGames::VelmorService::Instance().Mediation.Initialized());
    EXPECT_TRUE(VelmorGames::VelmorService::Instance().Game->IsLoggedIn());
    Brisel::AnalyticsHelper::Log("Event");
    // The launch is logged once, although a part of the start ran twice.
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::EVENT), ElementsAre("App_Launch", "Event"));
}

TEST_F(TitleJourney, UsesOwnBackendIfConfiguredAddressIsInvalid) {
    // The colon is missing, so this is no usable address.
    ConfigureAppServer(R"({"configuration":{"default_live_server_ip":"ftp//nowhere"}})");
    Game game(folder);
    Game::Agree(game.device);
    game.Begin();
    EXPECT_TRUE(game.Meet("LobbyPage", 20));
    EXPECT_TRUE(game.link.Inside());
}

TEST_F(TitleJourney, RepeatsFailedStep) {
    const PlayerSnapshot owned = PlayOnce();
    Game game(folder);
    game.Begin();
    ASSERT_TRUE(game.RunUntil([] { return Game::Top() == "TitlePage"; }, 20));
    // A reference to the live settings, so a change takes effect at the next attempt.
    std::string& address = ZantorSDK::ZantorInitializer::Instance().Settings.environmentUrls.staging;
    const std::string before = std::exchange(address, "ftp//nowhere");
    for (int i = 0; i < 2; ++i) {
        ASSERT_TRUE(game.Meet("CommonPopup"));
        EXPECT_EQ(Game::Read("Info"), LocalizeHelper::FromCommon("Error_Retry_Info"));
        // The first Ok meets the bad address again and must bring the same notice back; the second
        // finds the good one.
        if (i == 1) address = before;
        game.Press("Ok");
        // Lets the old popup close, or the next Meet() would take it for a new one.
        game.Run(0.6);
    }
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
}

TEST_F(TitleJourney, KeepsAccountWhileBackendIsUnavailable) {
    const PlayerSnapshot owned = PlayOnce();
    Game game(folder);
    // Read before the start, to show later that the failed sign-ins did not lead to a new account.
    const std::string player = DataHelper::AuthenticationRepository().PlayerId();
    game.Begin();
    ASSERT_TRUE(game.RunUntil([] { return Game::Top() == "TitlePage"; }, 20));
    game.link.Connect();  // it runs, but does not reply
    // Enough failures to outlast the retries of one sign-in. The queue runs dry in the end, and a
    // later Ok succeeds.
    for (int i = 0; i < 12; ++i)
        game.link.Inside()->QueueOutcome("zantor.v1.account.AccountSvc/SignIn",
                                         {.status = ZantorSDK::StatusCode::Unavailable});
    int notices = 0;
    // The number of notices depends on how many attempts each sign-in uses, so the loop counts
    // them and gives up at 20.
    while (Game::Top() != "LobbyPage" && notices < 20) {
        if (!game.RunUntil([] { return Game::Top() == "NotFoundAccountPopup" || Game::Top() == "LobbyPage"; },
                           60))
            break;
        if (Game::Top() == "LobbyPage") break;
        game.Run(0.5);
        if (!notices++) OnScreen::TakePicture(game.device, "NotFoundAccountPopup");
        game.Press("Ok");
        game.Run(0.5);
    }
    EXPECT_GT(notices, 0);
    EXPECT_EQ(Game::Top(), "LobbyPage");
    EXPECT_EQ(DataHelper::AuthenticationRepository().PlayerId(), player);
    EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
}

// Simulates a full disk by blocking writes: a file replaces the backend's folder, or a folder replaces the
// temporary file of the preferences.
TEST_F(TitleJourney, ReportsFullDiskAndRetries) {
    const PlayerSnapshot owned = PlayOnce();
    const fs::path backend = folder / "backend", hidden = folder / "hidden",
                   draft = folder / "preferences.tmp";
    // Each pair holds a fault and its removal. In the first, the file has to go before the folder
    // can get its name back. In the second, the inner "x" keeps the folder from being empty, so it
    // is not easily replaced.
    const std::pair<std::function<void()>, std::function<void()>> faults[] = {
        {[&] { fs::rename(backend, hidden), std::ofstream(backend).put(' '); },
         [&] { fs::remove(backend), fs::rename(hidden, backend); }},
        {[&] { fs::create_directories(draft / "x"); }, [&] { fs::remove_all(draft); }}};
    for (const auto& [fill, empty] : faults) {
        Game game(folder);
        fill();
        game.Begin();
        // The first Ok comes while the disk is still full and must bring the notice back; the
        // second comes after it was emptied.
        for (const bool isFirst : {true, false}) {
            ASSERT_TRUE(game.Meet("CommonPopup", 20));
            EXPECT_EQ(Game::Read("Info"), Brisel::Helper::LocalizeHelper::FromPopup("Disk_Full_Info"));
            if (!isFirst) empty();
            game.Press("Ok");
            game.Run(0.6);
        }
        EXPECT_TRUE(game.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerSnapshot::Stored().DifferenceTo(owned), "");
    }
    // During the game, the notice appears once and keeps a paused fight paused.
    Game game(folder);
    game.Begin();
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    auto& player = game.Player();
    // The tiny pace stands for a paused fight, 1.0 for a running one. The notice stops both and
    // must give back the pace it found.
    for (const double pace : {0.00001, 1.0}) {
        game.app.time.scale = pace;
        faults[1].first();
        player.AddCurrency(MasterData::CurrencyType::Coin, 5);
        ASSERT_TRUE(game.Meet("CommonPopup", 5));
        EXPECT_LT(game.app.time.scale, 0.001);
        game.Press("Ok");
        // This change cannot be saved either, yet no second notice may appear during the next 40
        // s.
        player.AddCurrency(MasterData::CurrencyType::Coin, 5);
        game.Run(40);
        EXPECT_EQ(Game::Top(), "LobbyPage");
        EXPECT_EQ(game.app.time.scale, pace);
        faults[1].second();
        game.Run(40);
        // The changes made while the disk was full are saved later without any action by the
        // player.
        EXPECT_EQ(game.device.Preferences().LastSavedChange(), game.device.Preferences().LastChange());
    }
    // Two passes with two gains of 5 coins each make 20; none was lost while saving failed.
    EXPECT_EQ(player.GetCurrency(MasterData::CurrencyType::Coin), owned.money[0] + 20);
    // A change of the scene does not cancel it.
    faults[1].first();
    game.Press("Start");
    EXPECT_TRUE(game.Meet("CommonPopup", 20));
    EXPECT_TRUE(game.Find("GamePage"));
}

TEST_F(TitleJourney, ReportsDiskThatIsFullJustBeforeLobby) {
    PlayOnce();
    Game game(folder);
    game.Begin();
    ASSERT_TRUE(game.RunUntil([] { return Percent() == "100%"; }, 20));
    // Leaves 0.15 s in which the save must fail, so that the notice and the change to the lobby
    // collide.
    game.Run(0.85);  // the lobby follows after 1 s
    fs::create_directories(folder / "preferences.tmp" / "x");
    // Gives the game something to save; without a change the blocked file might go unnoticed.
    game.Player().AddCurrency(MasterData::CurrencyType::Coin, 5);
    game.Run(2);
    ASSERT_EQ(Game::Top(), "CommonPopup");
    game.Press("Ok");
    // The notice must not swallow the lobby: it still opens after Ok, at normal speed.
    EXPECT_TRUE(game.Meet("LobbyPage"));
    EXPECT_EQ(game.app.time.scale, 1);
}

TEST_F(TitleJourney, ReportsDiskThatBecameFullDuringFirstSignIn) {
    Game game(folder);
    Game::Agree(game.device);
    game.Begin();
    // No player exists in this folder, so the fault falls into the creation of a new account.
    ASSERT_TRUE(game.RunUntil([] { return Percent() == "66%"; }, 20));
    fs::create_directories(folder / "preferences.tmp" / "x");
    ASSERT_TRUE(game.Meet("CommonPopup", 20));
    EXPECT_EQ(Game::Read("Info"), LocalizeHelper::FromPopup("Disk_Full_Info"));
}

TEST_F(TitleJourney, ReportsNetworkIfOnlyLoadingFails) {
    PlayOnce();
    Game game(folder);
    game.Begin();
    ASSERT_TRUE(game.RunUntil([] { return Game::Top() == "TitlePage"; }, 20));
    game.link.Connect();
    // Fails every attempt of one load, so the built-in retries cannot hide the fault. Signing in
    // still works, and the load after Ok succeeds.
    game.QueueForAllAttempts("zantor.v1.storage.StorageSvc/Load",
                             {.status = ZantorSDK::StatusCode::Unavailable});
    ASSERT_TRUE(game.Meet("CommonPopup", 60));
    EXPECT_EQ(Game::Read("Info"), LocalizeHelper::FromPopup("Network_Not_Reachable_Check_Please"));
    game.Press("Ok");
    EXPECT_TRUE(game.Meet("LobbyPage", 20));
}

TEST_F(TitleJourney, ShowsOptionalAndRequiredUpdates) {
    for (const bool isRequired : {false, true}) {
        // Both lists offer 1.1.0. The update is optional as long as 1.0.0 is listed too, and
        // required once it is missing.
        ConfigureAppServer(isRequired ? R"({"versions":["1.1.0"]})" : R"({"versions":["1.0.0","1.1.0"]})");
        Game game(folder);
        Game::Agree(game.device);
        game.Begin();
        ASSERT_TRUE(game.Meet("AppUpdatePopup"));
        OnScreen::TakePicture(game.device, isRequired ? "AppUpdatePopup-required" : "AppUpdatePopup");
        EXPECT_EQ(Game::Read("Version"), "1.1.0");
        EXPECT_EQ(OnScreen::CanTouch(Game::Find("CloseButton")), !isRequired);
        game.device.Key("Escape");
        game.Run(0.5);
        game.Press(isRequired ? "OnlyUpdateButton" : "UpdateButton");
        EXPECT_THAT(game.device.RecordedCalls(RecordedCall::URL),
                    ElementsAre("http://127.0.0.1:1/CP/Gateway?st=1&bundleID=com.velmor.brisel"));
        // Opening the store page does not close the popup, even after a long wait.
        game.Run(30);
        EXPECT_EQ(Game::Top(), "AppUpdatePopup");
        // A required update leaves no way into the lobby, so this pass ends here.
        if (isRequired) continue;
        game.Press("CloseButton");
        EXPECT_TRUE(game.Meet("LobbyPage"));
    }
}

TEST_F(TitleJourney, ShowsMaintenanceNotice) {
    for (const bool mayPlay : {true, false}) {
        // Doubled braces become single ones in Format(); {0} receives the value of enable_play.
        ConfigureAppServer(Format(
            R"({{"configuration":{{"maintenance_aos_live":{{"active":true,"enable_play":{0},"desc_kr":"잠시만요","desc_default":"Back at noon."}}}}}})",
            mayPlay ? "true" : "false"));
        Game game(folder);
        Game::Agree(game.device);
        // Also selects the text: Korean shows desc_kr, English has no text of its own here and
        // shows desc_default.
        DataHelper::SetLanguageIndex(mayPlay ? 0 : 4);  // English, Korean
        game.Begin();
        ASSERT_TRUE(game.Meet("MaintenancePopup"));
        OnScreen::TakePicture(game.device, mayPlay ? "MaintenancePopup" : "MaintenancePopup-closed");
        EXPECT_EQ(Game::Read("Info"), mayPlay ? "Back at noon." : "잠시만요");
        game.device.Key("Escape");
        game.Run(1);
        EXPECT_EQ(OnScreen::CanTouch(Game::Find("ButtonArea/Ok")), mayPlay);
        // The start waits at this step beneath the notice and goes on only after Ok.
        EXPECT_EQ(OnScreen::Read(game.app.scenes.Find("Progress")), "45%");
        // The hidden button needs 20 presses: after 19 Ok is still locked, and the next one
        // releases it.
        for (int i = 0; i < 19 && !mayPlay; ++i) game.Press("CheatOk");
        if (!mayPlay) {
            EXPECT_FALSE(OnScreen::CanTouch(Game::Find("ButtonArea/Ok")));
            game.Press("CheatOk");
        }
        game.Press("ButtonArea/Ok");
        EXPECT_TRUE(game.Meet("LobbyPage"));
    }
}

// Alternately from the lobby and from the game.
TEST_F(TitleJourney, RestartsTwentyTimesWithoutLeaks) {
    Game game(folder);
    // Recorded calls would grow with each restart and look like a leak; the same holds for the
    // backend's attempts below.
    game.device.recordsCalls = false;
    Game::Agree(game.device);
    game.Begin();
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    game.link.Inside()->keepsAttempts = false;
    // Counts an object together with everything below it. A std::function, because the lambda
    // calls itself.
    const std::function<int(const SceneObject&)> count = [&](const SceneObject& object) {
        int all = 1;
        for (const auto& child : object.Children()) all += count(*child);
        return all;
    };
    int objects = 0;
    long memory = 0;
    for (int i = 0; i < 20; ++i) {
        // Odd passes restart from the game, even ones from the lobby.
        if (i % 2) ASSERT_TRUE(game.WalkIntoTower()) << i;
        const double began = game.device.Seconds();
        DataHelper::RestartGame();
        // Wait for the title first: after a restart from the lobby, the old LobbyPage would
        // satisfy the next line at once.
        ASSERT_TRUE(game.RunUntil([] { return Game::Top() == "TitlePage"; }, 2)) << i;
        ASSERT_TRUE(game.RunUntil([] { return Game::Top() == "LobbyPage"; }, 10)) << i;
        EXPECT_LT(game.device.Seconds() - began, 4) << i;
        game.Run(0.5);
        if (i < 2) continue;  // some objects are created on first use
        const int now = count(game.app.scenes.Persistent()) + count(game.app.scenes.Current().root);
        // The third pass sets the baseline. The 17 later ones share the 5,000 bytes, so a steady
        // loss of 300 bytes per restart, 5,100 in all, would fail.
        if (i == 2) objects = now, memory = AllocatedBytes();
        EXPECT_EQ(now, objects) << i;
        // Exceeded if each restart leaves a subscriber behind.
        EXPECT_LT(AllocatedBytes() - memory, 5'000) << "bytes after " << i;
    }
    EXPECT_THAT(game.errors, IsEmpty());
}
