// The session ends while the player is in the game: expired, damaged, or taken over by another device.
#include "game/player/Moments.h"
#include "tests/journeys/Machine.h"

// Playing with another account does not end it, and a new player has none.
TEST_F(AccountJourney, CountsOfflineTimePerAccount) {
    Machine machine(folder / "first", backend);
    machine.Achieve(9);
    machine.GoHome();
    machine.Link();
    machine.OpenAccount();
    machine.PressAndMeet("Logout", "CommonPopup");
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_EQ(machine.Player().lastPlayTime, DateTime());
    machine.device.DelayNextFrame(3600);
    machine.Run(0.1);
    machine.ComeBack();
    machine.Press("Start");
    ASSERT_TRUE(machine.Meet("OffLineRewardPopup"));
    EXPECT_EQ(machine.Read("Time"), "1 h 0 min");
}

// The notice cannot be closed, but a network loss restarts the game, which takes the session back.
TEST_F(AccountJourney, ShowsEverySessionTakeover) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    const auto loseSession = [&] {
        machine.link.Inside()->weather = [] {
            return ZantorSDK::InProcessServer::Event{.status =
                                                         ZantorSDK::StatusCodeExtension::SessionConflict};
        };
        machine.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
        ASSERT_TRUE(machine.Meet("CommonPopup"));
        EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
        machine.link.Inside()->weather = nullptr;
    };
    machine.GoHome();
    loseSession();
    machine.device.Happen({DeviceEvent::PAUSE});
    machine.device.reachability = Reachability::None;
    machine.device.Happen({DeviceEvent::RESUME});
    machine.Run(1);
    machine.device.reachability = Reachability::Local;
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    machine.GoHome();
    loseSession();
}

// The game restarts on a bad connection. The backend has signed the player in, but the reply is lost, and an
// upload with the old session fails: the session was taken over by this device itself.
TEST_F(AccountJourney, DoesNotReportOwnLostSignInAsTakeover) {
    for (const char* meanwhile : {"waits", "sleeps"}) {
        SCOPED_TRACE(meanwhile);
        Machine machine(folder / meanwhile, folder / meanwhile / "backend");
        machine.Achieve(3);
        machine.GoHome();
        const bool sleeps = meanwhile == std::string("sleeps");
        const double begin = machine.device.Seconds() + (sleeps ? 70 : 0);
        int signIns = 0;
        machine.link.Inside()->weather = [&]() -> ZantorSDK::InProcessServer::Event {
            const bool isSignIn = machine.link.Inside()->Attempts().back().context.method == "SignIn";
            const double gone = machine.device.Seconds() - begin;
            signIns += isSignIn;
            if (isSignIn) return {.replyIsLost = gone < 40};
            return {.status = gone < 20 ? StatusCode::Unavailable : StatusCode::OK};
        };
        machine.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
        if (sleeps) machine.Run(70);  // by now, the retry interval is long
        DataHelper::RestartGame();
        if (sleeps) {
            ASSERT_TRUE(machine.Until([&] { return signIns > 0; }, 20));
            machine.Run(0.1);
            machine.device.Happen({DeviceEvent::PAUSE});
            machine.device.DelayNextFrame(60);
            machine.device.Happen({DeviceEvent::RESUME});
        }
        const auto comesThrough = [&machine] {
            if (OnScreen::CanTouch(GameStart::Find("Ok"))) machine.Press("Ok");
            return GameStart::View() == "LobbyPage";
        };
        EXPECT_TRUE(machine.Until(comesThrough, 90)) << machine.Read("Info");
    }
}

TEST_F(AccountJourney, KeepsAccountWhileProviderRejectsLogin) {
    std::string player;
    {
        Machine machine(folder / "first", backend);
        machine.Achieve(3);
        machine.GoHome();
        machine.Link();
        player = PlayerId();
        machine.Close();
    }
    GameStart start(folder / "first", backend);
    start.device.Services().signIn.outcome = SignInAnswer::CANCELLED;
    start.Begin();
    ASSERT_TRUE(start.Meet("NotFoundAccountPopup", 20));
    EXPECT_THAT(start.device.Deeds(Deed::SIGN_IN),
                testing::Contains("account").Times(2));  // silently, then with a dialog
    start.device.Services().signIn.outcome = SignInAnswer::SIGNED_IN;
    start.device.Services().signIn.delay = 1e9;  // no answer at all
    start.Press("Ok");
    start.Run(0.5);
    ASSERT_TRUE(start.Meet("NotFoundAccountPopup", 400));
    start.device.Services().signIn.delay = 0;
    start.Press("Ok");
    ASSERT_TRUE(start.Meet("LobbyPage", 20));
    EXPECT_EQ(PlayerId(), player);
}

// For a guest, this file is the only access to the account.
TEST_F(AccountJourney, RestoresDamagedLoginFileFromCopy) {
    std::string player;
    int floor = 0;
    for (const char* file : {"", "session", "session.key"}) {
        if (*file) {
            std::string content = *ReadFile(folder / "first" / file);
            content[content.size() / 2] ^= 1;
            ASSERT_TRUE(ReplaceFile(folder / "first" / file, content));
        }
        Machine machine(folder / "first", backend);
        if (player.empty()) {
            machine.Achieve(7);
            player = PlayerId();
            floor = machine.Player().stageData.ReachedMaxStage;
        }
        EXPECT_EQ(PlayerId(), player) << file;
        EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, floor) << file;
        machine.Close();
    }
}

// The phone was unused for a month, with a pending change.
TEST_F(AccountJourney, ChecksOtherDevicesAfterSessionExpired) {
    constexpr double DAY = 24 * 3600;
    {
        Machine first(folder / "first", backend);
        first.Achieve(9);
        first.GoHome();
        first.Link();
        first.Close();
    }
    for (const bool hasPlayed : {false, true}) {
        SCOPED_TRACE(hasPlayed);
        Machine first(folder / "first", backend);
        first.GoHome();
        const int floor = first.Player().stageData.ReachedMaxStage;
        const int coins = first.Player().GetCurrency(MasterData::CurrencyType::Coin);
        first.link.Inside()->weather = [] {
            return ZantorSDK::InProcessServer::Event{.status = StatusCode::Unavailable};
        };
        first.Player().AddCurrency(MasterData::CurrencyType::Coin, 5, false);
        first.Run(3);
        first.device.Happen({DeviceEvent::PAUSE});
        if (hasPlayed) {
            Machine second(SecondMachine(), backend);
            second.device.DelayNextFrame(10 * DAY);
            second.ComeBack();
            second.Player().SetSelectStage(25);
            second.Player().SetStageClear();
            second.Close();
        }
        first.device.DelayNextFrame(31 * DAY);
        first.device.Happen({DeviceEvent::RESUME});
        first.link.Inside()->weather = nullptr;
        first.Run(0.1);
        if (hasPlayed) {
            ASSERT_TRUE(first.Until([] { return RunState::Get().IsRestart; }, 60));
            Brisel::Moments::TimePassed();  // the fight continues until the title opens
            ASSERT_TRUE(first.Meet("LobbyPage", 20));
            first.Press("Start");
            EXPECT_TRUE(first.Meet("OffLineRewardPopup")) << "what he got for the month was dropped";
        } else {
            EXPECT_FALSE(first.Meet("TitlePage", 60));
        }
        first.Run(40);
        first.Close();
        EXPECT_EQ(first.Player().stageData.ReachedMaxStage, hasPlayed ? 25 : floor);
        if (!hasPlayed) EXPECT_EQ(first.Player().GetCurrency(MasterData::CurrencyType::Coin), coins + 5);
    }
}

// Changes stay on the device until then.
TEST_F(AccountJourney, AsksInCampToSignInIfProviderRejectsLogin) {
    Machine machine(folder / "first", backend);
    machine.Achieve(9);
    machine.GoHome();
    machine.Link();
    const std::string player = PlayerId();
    machine.device.Services().signIn.outcome = SignInAnswer::FAILED;
    machine.device.DelayNextFrame(31 * 24 * 3600);
    machine.Run(0.1);
    RunState::Get().gameMode = MasterData::GameMode::Manual;
    machine.Player().AddCurrency(MasterData::CurrencyType::Coin, 5, false);
    EXPECT_FALSE(machine.Meet("CommonPopup", 100));
    RunState::Get().gameMode = MasterData::GameMode::Auto;
    while (machine.View() != "GamePage" && machine.View() != "CommonPopup") {
        machine.device.Key("Escape");
        machine.Run(1);
    }
    ASSERT_TRUE(machine.Meet("CommonPopup", 10));
    machine.Picture("SignInAgain");
    machine.device.Services().signIn.outcome = SignInAnswer::SIGNED_IN;
    const int coins = machine.Player().GetCurrency(MasterData::CurrencyType::Coin);
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 30));
    EXPECT_EQ(PlayerId(), player);
    EXPECT_EQ(machine.Player().GetCurrency(MasterData::CurrencyType::Coin), coins);
}

// The first time, the player may have chosen the wrong one by mistake.
TEST_F(AccountJourney, AcceptsOtherProviderLoginAtSecondAttempt) {
    std::string player;
    {
        Machine machine(folder / "first", backend);
        machine.Achieve(3);
        machine.GoHome();
        machine.Link();
        player = PlayerId();
        machine.Close();
    }
    fs::remove(folder / "first/simulated-account");
    GameStart start(folder / "first", backend);
    start.Begin();
    ASSERT_TRUE(start.Meet("NotFoundAccountPopup", 20));
    start.Press("Ok");
    start.Run(0.5);
    EXPECT_EQ(PlayerId(), player);
    ASSERT_TRUE(start.Meet("NotFoundAccountPopup", 20));
    start.Press("Ok");
    ASSERT_TRUE(start.Meet("LobbyPage", 20));
    EXPECT_NE(PlayerId(), player);
}

TEST_F(AccountJourney, SignsInAgainIfSessionIsTakenOverWhileLoading) {
    Machine(folder / "first", backend).Close();
    GameStart start(folder / "first", backend);
    start.Begin();
    ASSERT_TRUE(start.Until([] { return GameStart::Read("Progress") == "66%"; }, 20));
    bool isTaken = true;
    start.link.Inside()->weather = [&]() -> ZantorSDK::InProcessServer::Event {
        if (start.link.Inside()->Attempts().back().context.method == "SignIn") isTaken = false;
        return {.status = isTaken ? ZantorSDK::StatusCodeExtension::SessionConflict : StatusCode::OK};
    };
    ASSERT_TRUE(start.Meet("CommonPopup", 20));
    start.Press("Ok");
    EXPECT_TRUE(start.Meet("LobbyPage", 20));
}

// Sections loaded before that must not reach the new account.
TEST_F(AccountJourney, CreatesNewAccountIfDeletedWhileLoading) {
    {
        Machine machine(folder / "first", backend);
        machine.Achieve(8);
        machine.Close();
    }
    GameStart start(folder / "first", backend);
    start.Begin();
    ASSERT_TRUE(start.Until([] { return GameStart::Read("Progress") == "80%"; }, 20));
    bool isGone = true;
    start.link.Inside()->weather = [&]() -> ZantorSDK::InProcessServer::Event {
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

TEST_F(AccountJourney, RestartsIfProviderLoginBelongsToOtherAccount) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    machine.GoHome();
    machine.Link();
    fs::remove(folder / "first/simulated-account");
    machine.link.Inside()->weather = [] {
        return ZantorSDK::InProcessServer::Event{.status = StatusCode::Unauthenticated};
    };
    machine.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    EXPECT_TRUE(machine.Meet("NotFoundAccountPopup", 60));
}
