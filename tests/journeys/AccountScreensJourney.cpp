// The popups in which a player links an account.
#include "packages/zantor/session/IAuthorizationProvider.h"
#include "Protos/account.pb.h"
#include "tests/journeys/AccountGame.h"
#include "tests/journeys/StageGame.h"

TEST_F(AccountJourney, ReportsFailedLinkAndChangesNothing) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(3);
    game.EnterCamp();
    // Starts and ends in the pause popup, or above the game on the first call, so that it can be
    // repeated. Each failure must leave the player a guest and the account popup usable for
    // another attempt.
    const auto fails = [&] {
        game.OpenAccount();
        game.PressAndMeet("ConnectGoogle", "CommonPopup");
        EXPECT_EQ(game.Read("Info"), LocalizeHelper::FromOption("Link_Account_Fail_Info"));
        EXPECT_FALSE(IsLinked());
        game.PressAndMeet("Ok", "AccountPopup");
        game.PressAndMeet("Close", "PausePopup");
    };
    auto& signIn = game.device.Services().signIn;
    signIn.outcome = SignInResult::CANCELLED;
    fails();
    signIn.outcome = SignInResult::SIGNED_IN;
    // The provider never answers, so the game has to give up by itself. The helper above does not
    // fit, because it waits 20 seconds for the notice and this may take up to 70.
    signIn.callbacks = SimulatedService::NEVER;
    game.OpenAccount();
    game.Press("ConnectGoogle");
    ASSERT_TRUE(game.Meet("CommonPopup", 70));
    game.PressAndMeet("Ok", "AccountPopup");
    game.PressAndMeet("Close", "PausePopup");
    signIn.callbacks = SimulatedService::ONCE;
    // One Internal status per round makes first the account lookup fail and then the link itself.
    // Both must end in the same notice.
    for (const char* call : {"Get", "Link"}) {
        game.link.Inside()->QueueOutcome(ACCOUNT + call, {.status = StatusCode::Internal});
        fails();
    }
    // The backend has linked it, but the reply is lost: the next attempt finds the player's own account.
    game.QueueForAllAttempts(ACCOUNT + "Link", {.replyIsLost = true});
    fails();
    game.Link();
}

// No frames run while the provider's screen is open; the reply arrives just after it has closed.
TEST_F(AccountJourney, WaitsWhileProviderScreenIsOpen) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(3);
    game.EnterCamp();
    game.OpenAccount();
    auto& signIn = game.device.Services().signIn;
    // The reply is due 601.5 seconds after the press. One second runs normally and the next frame
    // takes 600, which leaves half a second. A time limit that counted the long frame would have
    // expired, as the previous test expects within 70 seconds.
    signIn.callbackFaults = {{"SignIn", {.late = 601.5}}};
    game.Press("ConnectGoogle");
    game.Run(1);
    signIn.callbackFaults.clear();
    game.device.DelayNextFrame(600);
    game.app.RunFrame();
    EXPECT_TRUE(game.Meet("PausePopup"));
    EXPECT_TRUE(IsLinked());
}

// The offline reward opens during the sign-in and must stay open.
TEST_F(AccountJourney, ClosesOnlyAccountPopupsAfterLinking) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(3);
    game.EnterCamp();
    game.OpenAccount();
    // Keeps the link call open long enough for the pause, the resume and the reward popup to
    // happen before it completes.
    game.link.Inside()->QueueOutcome(ACCOUNT + "Link", {.delay = 2});
    game.Press("ConnectGoogle");
    game.device.SendEvent({DeviceEvent::PAUSE});
    game.Run(0.5);
    // Moves the last play time back an hour between pause and resume, so that the game finds an
    // offline reward to offer.
    game.Player().lastPlayTime = game.Player().lastPlayTime.AddMinutes(-60);
    game.device.SendEvent({DeviceEvent::RESUME});
    ASSERT_TRUE(game.Meet("OffLineRewardPopup"));
    ASSERT_TRUE(game.RunUntil([] { return IsLinked(); }, 10));
    game.Run(1);
    EXPECT_EQ(game.Top(), "OffLineRewardPopup");
    // Pause popup directly beneath the reward shows that the account popup was removed from under
    // it.
    game.PressAndMeet("Ok", "PausePopup");
}

// Sixty taps a second on the same spot.
TEST_F(AccountJourney, IgnoresRepeatedTaps) {
    AccountGame game(folder / "first", backend);
    const auto hammer = [&](const char* button) {
        // The place is looked up once before the first tap, because the button may disappear while
        // the taps go on. Later taps then hit whatever has opened at that spot.
        const Vector2 place = OnScreen::CentreOf(*game.Find(button));
        for (int i = 0; i < 60; ++i) game.device.Tap(place), game.app.RunFrame();
        game.Run(1);
    };
    game.MakeProgress(3);
    game.EnterCamp();
    game.OpenAccount();
    hammer("ConnectGoogle");
    EXPECT_TRUE(IsLinked());
    // Counts attempts, so a second link request would be noticed even if the backend had refused
    // it.
    EXPECT_EQ(game.link.Inside()->AttemptsOf(ACCOUNT + "Link").size(), 1u);
    // Taps left over after the account popup has closed may have opened something else, which is
    // closed here so that the logout starts from a known popup.
    if (game.Top() != "PausePopup") game.PressAndMeet("Close", "PausePopup");
    game.OpenAccount();
    hammer("Logout");
    EXPECT_EQ(game.Top(), "CommonPopup");
    EXPECT_THAT(game.device.RecordedCalls(RecordedCall::SIGN_OUT), testing::SizeIs(1));
    hammer("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    EXPECT_FALSE(IsLinked());
    EXPECT_THAT(game.errors, IsEmpty());
}

// The account may have no player record, or one without floors.
TEST_F(AccountJourney, ShowsAccountWithIncompleteData) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(3);
    game.EnterCamp();
    game.OpenAccount();
    // The empty text stands for a reply without a player record, the second is not JSON, and the
    // third is JSON without the fields for the floors. The choice must open each time and show
    // floor 0.
    for (const char* extra : {"", "nonsense", R"({"floor":7})"}) {
        Zantor::Protos::V1::Account::GetReply reply;
        reply.set_exists(true);
        if (*extra) reply.mutable_player()->set_extra(extra);
        if (*extra) reply.mutable_player()->mutable_lastmodifiedon()->set_seconds(1e9);
        // The handler keeps its own copy of the reply, because the original lives for one round of
        // the loop.
        game.link.Inside()->SetHandler(ACCOUNT + "Get", [reply](const auto&, const auto&) {
            return ZantorSDK::InProcessServer::Reply{StatusCode::OK, reply.SerializeAsString()};
        });
        game.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        EXPECT_EQ(game.Read("Account/Max"), Format(LocalizeHelper::FromOption("Max_X_Floor"), 0)) << extra;
        EXPECT_EQ(game.Read("Account/Now"), Format(LocalizeHelper::FromOption("Now_X_Floor"), 0)) << extra;
        // No save time is shown, although the second and third replies carry one.
        EXPECT_FALSE(game.Find("Account/Time")) << extra;
        // Going back to the account popup is what lets the next round press the same button.
        game.PressAndMeet("Close", "AccountPopup");
    }
}

// 1.1e9 seconds after 1970 is 9 November 2004, 11:33 UTC. That is close enough to midday for time
// zones from UTC-11 to UTC+12 to give the same date. Day 9 and month 11 differ, so swapped fields
// would be noticed.
TEST(Accounts, ShowSaveDateInLocalFormat) {
    using Brisel::Helper::NavigationHelper;
    Zantor::Protos::V1::Account::GetReply account;
    account.mutable_player()->set_extra(R"({"SelectStage":3,"ReachedMaxStage":4})");
    account.mutable_player()->mutable_lastmodifiedon()->set_seconds(1.1e9);
    const std::pair<const char*, const char*> days[] = {
        {"English", "11/09/2004"}, {"German", "09.11.2004"}, {"Korean", "2004. 11. 9."}};
    for (const auto& [language, day] : days) {
        StageGame game({.mode = GameMode::Auto, .stage = 4, .language = language});
        // The popup is opened directly with the values it needs, without a sign-in. An empty
        // OnSuccess_Connect is enough, because neither save is chosen here.
        NavigationHelper::PushPopup(Brisel::Helper::Popup::ExistSaveDataPopup,
                                    NavigationHelper::SpawnParam()
                                        .Set("loginProvider", LoginProvider::Google)
                                        .Set("authResponse", ZantorSDK::AuthResponse::Success("him"))
                                        .Set("getAccountReply", account)
                                        .Set("OnSuccess_Connect", std::function<void()>()));
        game.Run(0.5);
        EXPECT_EQ(Game::Read("Account/Time"), day);
    }
}

TEST(Accounts, FitEveryScreenInEveryLanguage) {
    using Brisel::Helper::NavigationHelper;
    using Brisel::Helper::Popup;
    Zantor::Protos::V1::Account::GetReply account;
    // Three-digit floors make the texts longer than the small numbers of the other tests do.
    account.mutable_player()->set_extra(R"({"SelectStage":128,"ReachedMaxStage":130})");
    account.mutable_player()->mutable_lastmodifiedon()->set_seconds(1e9);
    for (const auto& [name, screen, languages] : SCREEN_CASES)
        for (const std::string language : languages) {
            StageGame game({.mode = GameMode::Auto,
                            .stage = 4,
                            .screen = screen.size,
                            .notch = screen.notch,
                            .language = language});
            game.Run(1);
            // Sets the login state before the popup opens, then takes a picture, checks for texts
            // that overflow and closes the popup again, so that the next call starts from the same
            // screen.
            const auto look = [&](Popup popup, LoginProvider linked) {
                RunState::Get().connectedAccountType = linked;
                const auto user = ZantorSDK::AuthResponse::Success("him");
                NavigationHelper::PushPopup(popup, NavigationHelper::SpawnParam()
                                                       .Set("loginProvider", LoginProvider::Google)
                                                       .Set("authResponse", user)
                                                       .Set("getAccountReply", account)
                                                       .Set("OnSuccess_Connect", std::function<void()>()));
                game.Run(0.5);
                game.Picture(Format("{0}{1}-{2}-{3}", popup, linked, name, language));
                const auto* view = Game::Navigation::Instance().GetViewController(ToText(popup));
                // A failed ASSERT leaves only this lambda, and the test goes on with the next
                // popup. Nothing is popped then, as the expected popup was not found.
                ASSERT_TRUE(view) << language;
                EXPECT_THAT(OnScreen::OverflowingTexts(view->Owner()), IsEmpty()) << language;
                NavigationHelper::Pop().Forget();
                game.Run(0.5);
            };
            // The pause popup is opened by its button and checked for guest and linked player,
            // since it offers a different account button to each.
            for (const LoginProvider linked : {LoginProvider::Guest, LoginProvider::Google}) {
                RunState::Get().connectedAccountType = linked;
                game.Press("Pause");
                game.Run(0.5);
                game.Picture(Format("Pause{0}-{1}-{2}", linked, name, language));
                ASSERT_EQ(Game::Top(), "PausePopup");
                EXPECT_THAT(OnScreen::OverflowingTexts(*game.Find("PausePopup")), IsEmpty()) << language;
                game.PressBack();
                game.Run(0.5);
            }
            look(Popup::AccountPopup, LoginProvider::Guest);
            look(Popup::AccountPopup, LoginProvider::Google);
            look(Popup::ExistSaveDataPopup, LoginProvider::Guest);
            look(Popup::DeleteAccountPopup, LoginProvider::Guest);
            EXPECT_THAT(game.errors, IsEmpty());
        }
}
