// The session ends while the player is in the game: expired, damaged, or taken over by another device.
#include "game/player/GameEvents.h"
#include "tests/journeys/AccountGame.h"

// Playing with another account does not end the offline time, and a new player has none.
TEST_F(AccountJourney, CountsOfflineTimePerAccount) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(9);
    game.EnterCamp();
    game.Link();
    game.OpenAccount();
    game.PressAndMeet("Logout", "CommonPopup");
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    EXPECT_EQ(game.Player().lastPlayTime, DateTime());
    game.device.DelayNextFrame(3600);
    game.Run(0.1);
    game.LogInAgain();
    game.Press("Start");
    ASSERT_TRUE(game.Meet("OffLineRewardPopup"));
    EXPECT_EQ(game.Read("Time"), "1 h 0 min");
}

// The notice cannot be closed, but a network loss restarts the game, which takes the session back.
TEST_F(AccountJourney, ShowsEverySessionTakeover) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(3);
    const auto loseSession = [&] {
        game.link.Inside()->defaultOutcome = [] {
            return ZantorSDK::InProcessServer::Outcome{.status =
                                                           ZantorSDK::StatusCodeExtension::SessionConflict};
        };
        game.Player().AddCurrency(MasterData::CurrencyType::Gold, 1);
        ASSERT_TRUE(game.Meet("CommonPopup"));
        EXPECT_EQ(game.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
        game.link.Inside()->defaultOutcome = nullptr;
    };
    game.EnterCamp();
    loseSession();
    game.device.SendEvent({DeviceEvent::PAUSE});
    game.device.reachability = Reachability::None;
    game.device.SendEvent({DeviceEvent::RESUME});
    game.Run(1);
    game.device.reachability = Reachability::Local;
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    game.EnterCamp();
    loseSession();
}

// The game restarts on a bad connection. The backend has signed the player in, but the reply is lost, and an
// upload with the old session fails: the session was taken over by this device itself.
TEST_F(AccountJourney, DoesNotReportOwnLostSignInAsTakeover) {
    for (const char* meanwhile : {"waits", "sleeps"}) {
        SCOPED_TRACE(meanwhile);
        AccountGame game(folder / meanwhile, folder / meanwhile / "backend");
        game.MakeProgress(3);
        game.EnterCamp();
        const bool sleeps = meanwhile == std::string("sleeps");
        const double begin = game.device.Seconds() + (sleeps ? 70 : 0);
        int signIns = 0;
        game.link.Inside()->defaultOutcome = [&]() -> ZantorSDK::InProcessServer::Outcome {
            const bool isSignIn = game.link.Inside()->Attempts().back().context.method == "SignIn";
            const double elapsed = game.device.Seconds() - begin;
            signIns += isSignIn;
            if (isSignIn) return {.replyIsLost = elapsed < 40};
            return {.status = elapsed < 20 ? StatusCode::Unavailable : StatusCode::OK};
        };
        game.Player().AddCurrency(MasterData::CurrencyType::Gold, 1);
        if (sleeps) game.Run(70);  // by now, the retry interval is long
        DataHelper::RestartGame();
        if (sleeps) {
            ASSERT_TRUE(game.RunUntil([&] { return signIns > 0; }, 20));
            game.Run(0.1);
            game.device.SendEvent({DeviceEvent::PAUSE});
            game.device.DelayNextFrame(60);
            game.device.SendEvent({DeviceEvent::RESUME});
        }
        const auto reachesLobby = [&game] {
            if (OnScreen::CanTouch(Game::Find("Ok"))) game.Press("Ok");
            return Game::Top() == "LobbyPage";
        };
        EXPECT_TRUE(game.RunUntil(reachesLobby, 90)) << game.Read("Info");
    }
}

// The phone was unused for a month, with a pending change.
TEST_F(AccountJourney, ChecksOtherDevicesAfterSessionExpired) {
    constexpr double DAY = 24 * 3600;
    {
        AccountGame first(folder / "first", backend);
        first.MakeProgress(9);
        first.EnterCamp();
        first.Link();
        first.Close();
    }
    for (const bool hasPlayed : {false, true}) {
        SCOPED_TRACE(hasPlayed);
        AccountGame first(folder / "first", backend);
        first.EnterCamp();
        const int floor = first.Player().stageData.ReachedMaxStage;
        const int coins = first.Player().GetCurrency(MasterData::CurrencyType::Coin);
        first.link.Inside()->defaultOutcome = [] {
            return ZantorSDK::InProcessServer::Outcome{.status = StatusCode::Unavailable};
        };
        first.Player().AddCurrency(MasterData::CurrencyType::Coin, 5);
        first.Run(3);
        first.device.SendEvent({DeviceEvent::PAUSE});
        if (hasPlayed) {
            AccountGame second(SecondDevice(), backend);
            second.device.DelayNextFrame(10 * DAY);
            second.LogInAgain();
            second.Player().SetSelectStage(25);
            second.Player().SetStageClear();
            second.Close();
        }
        first.device.DelayNextFrame(31 * DAY);
        first.device.SendEvent({DeviceEvent::RESUME});
        first.link.Inside()->defaultOutcome = nullptr;
        first.Run(0.1);
        if (hasPlayed) {
            ASSERT_TRUE(first.RunUntil([] { return RunState::Get().IsRestart; }, 60));
            Brisel::GameEvents::TimePassed();  // the fight continues until the title opens
            ASSERT_TRUE(first.Meet("LobbyPage", 20));
            first.Press("Start");
            EXPECT_TRUE(first.Meet("OffLineRewardPopup")) << "the offline reward for the month was dropped";
        } else {
            EXPECT_FALSE(first.Meet("TitlePage", 60));
        }
        first.Run(40);
        first.Close();
        EXPECT_EQ(first.Player().stageData.ReachedMaxStage, hasPlayed ? 25 : floor);
        if (!hasPlayed) EXPECT_EQ(first.Player().GetCurrency(MasterData::CurrencyType::Coin), coins + 5);
    }
}

// Otherwise, a look at the camp on one device would drop the offline progress of the others. The game equips
// a weapon and opens the attendance pass by itself.
TEST_F(AccountJourney, KeepsRevisionDuringIdlePlay) {
    {
        AccountGame game(folder / "first", backend);
        game.MakeProgress(9);
        auto& equipment = game.app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>();
        equipment.AddHeroEquipmentModelData(RunState::DefaultWeaponEquipmentIndex[0]);
        equipment.SetUnEquipHeroEquipmentModelData(MasterData::EquipmentType::HeroWeapon);
        game.Close();
    }
    AccountGame game(folder / "first", backend);
    game.EnterCamp();
    game.app.time.scale = 1;
    game.Run(100);
    const auto saves = game.link.Inside()->AttemptsOf("zantor.v1.storage.StorageSvc/Save");
    EXPECT_FALSE(saves.empty());
    for (const auto& save : saves) EXPECT_EQ(save.request.find("Revision"), save.request.npos);
}

TEST_F(AccountJourney, SignsInAgainIfSessionIsTakenOverWhileLoading) {
    AccountGame(folder / "first", backend).Close();
    Game start(folder / "first", backend);
    start.Begin();
    ASSERT_TRUE(start.RunUntil([] { return Game::Read("Progress") == "66%"; }, 20));  // the first section
    bool isTaken = true;
    start.link.Inside()->defaultOutcome = [&]() -> ZantorSDK::InProcessServer::Outcome {
        if (start.link.Inside()->Attempts().back().context.method == "SignIn") isTaken = false;
        return {.status = isTaken ? ZantorSDK::StatusCodeExtension::SessionConflict : StatusCode::OK};
    };
    ASSERT_TRUE(start.Meet("CommonPopup", 20));
    start.Press("Ok");
    EXPECT_TRUE(start.Meet("LobbyPage", 20));
}

// Sections loaded before the deletion must not reach the new account.
TEST_F(AccountJourney, CreatesNewAccountIfDeletedWhileLoading) {
    {
        AccountGame game(folder / "first", backend);
        game.MakeProgress(8);
        game.Close();
    }
    Game start(folder / "first", backend);
    start.Begin();
    ASSERT_TRUE(start.RunUntil([] { return Game::Read("Progress") == "80%"; }, 20));  // most sections
    bool isGone = true;
    start.link.Inside()->defaultOutcome = [&]() -> ZantorSDK::InProcessServer::Outcome {
        const std::string method = start.link.Inside()->Attempts().back().context.method;
        if (method == "SignUp") isGone = false;
        if (!isGone) return {};
        return {.status = method == "SignIn" ? StatusCode::NotFound : StatusCode::Unauthenticated};
    };
    for (const char* notice : {"CommonPopup", "NotFoundAccountPopup"}) {
        ASSERT_TRUE(start.Meet(notice, 20));
        start.Run(0.5);  // until the popup is open
        start.Press("Ok");
    }
    ASSERT_TRUE(start.Meet("LobbyPage", 20));
    EXPECT_EQ(start.app.project.Resolve<Brisel::ViewModel::PlayerViewModel>().stageData.ReachedMaxStage, 1);
}
