// Paid orders belong to the login of their buyer, even after a logout or a change of device.
#include "game/services/MediationHelper.h"
#include "tests/journeys/AccountGame.h"

// The player has paid and logs out before the backend knows it. Then the game restarts or is killed, or the
// store reports the order only after the logout.
TEST_F(AccountJourney, CreditsOrderPaidBeforeLogoutToItsBuyer) {
    for (const std::string end : {"restart", "kill", "late", "later"}) {
        SCOPED_TRACE(end);
        std::optional<AccountGame> game(std::in_place, folder / end, folder / end / "backend");
        game->MakeProgress(9);
        game->EnterCamp();
        game->Link();
        const auto coins = [&] { return game->Player().GetCurrency(MasterData::CurrencyType::Coin); };
        const int before = coins();
        game->link.Inside()->defaultOutcome = [] {
            return ZantorSDK::InProcessServer::Outcome{.status = StatusCode::Unavailable};
        };
        if (end.starts_with("late"))
            game->device.Services().store.callbackFaults = {
                {"ASKING", {SimulatedService::NEVER}}, {"PENDING", {.late = end == "late" ? 60.0 : 240.0}}};
        game->Buy("502_coin_160");
        EXPECT_EQ(game->Purchases(), 1);
        game->OpenAccount();
        game->PressAndMeet("Logout", "CommonPopup");
        if (end == "kill") {
            game->device.Preferences().DiscardUnsavedChanges();
            game.emplace(folder / end, folder / end / "backend");
        } else {
            game->link.Inside()->defaultOutcome = nullptr;
            game->Press("Ok");
            ASSERT_TRUE(game->Meet("LobbyPage", 20));
        }
        game->Run(end.starts_with("late") ? 300 : 3);
        game->Buy("502_coin_160");  // the store refuses while an order is open
        EXPECT_EQ(coins(), 0);

        game->LogInAgain();
        game->Run(3);
        EXPECT_EQ(coins(), before + 160);
    }
}

// The buyer pays and logs out before the backend has credited the order: once its request is lost, once the
// reply. Until the buyer is back, other players cannot buy the product.
TEST_F(AccountJourney, ReservesPaidProductForLoginOfItsBuyer) {
    using Outcome = ZantorSDK::InProcessServer::Outcome;
    for (const Outcome& outcome :
         {Outcome{.status = StatusCode::Unavailable}, Outcome{.replyIsLost = true}}) {
        SCOPED_TRACE(outcome.replyIsLost);
        const fs::path home = folder / (outcome.replyIsLost ? "reply-lost" : "request-lost");
        AccountGame game(home, home / "backend");
        const fs::path login = home / "simulated-account";
        const auto logOut = [&game] {
            game.OpenAccount();
            game.PressAndMeet("Logout", "CommonPopup");
            game.link.Inside()->defaultOutcome = nullptr;
            game.Press("Ok");
            ASSERT_TRUE(game.Meet("LobbyPage", 20));
        };
        game.MakeProgress(9);
        game.EnterCamp();
        game.Link();
        game.link.Inside()->defaultOutcome = [outcome] { return outcome; };
        game.Buy("502_no_ads");
        const std::string secret = DataHelper::AuthenticationRepository().LoginProviderKey();
        logOut();
        EXPECT_THAT(*ReadFile(home / "preferences"), testing::Not(testing::HasSubstr(secret)));
        const std::string buyer = *ReadFile(login);
        fs::remove(login);
        game.MakeProgress(2);
        game.EnterCamp();
        game.AskForNoAds();
        game.PressAndMeet("ConnectGoogle", "CommonPopup");
        EXPECT_EQ(game.Read("Info"), LocalizeHelper::FromShop("Purchase_Fail"));
        EXPECT_FALSE(RunState::Get().isNoAds);
        game.PressAndMeet("Ok", "GamePage");
        logOut();
        ASSERT_TRUE(ReplaceFile(login, buyer));
        game.LogInAgain();
        game.Run(3);
        EXPECT_TRUE(RunState::Get().isNoAds);
    }
}

// An order that the store then reports belongs to the current player.
TEST_F(AccountJourney, ReservesNothingAfterCancelledPurchase) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(9);
    game.EnterCamp();
    game.Link();
    auto& store = game.device.Services().store;
    store.refusal = "UserCancelled";
    game.Buy("502_coin_160");
    store.refusal = "";
    game.OpenAccount();
    game.PressAndMeet("Logout", "CommonPopup");
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    store.Deliver("502_coin_160");
    game.Run(1);
    EXPECT_EQ(game.Player().GetCurrency(MasterData::CurrencyType::Coin), 160);
}

// The purchase and the ad complete after the logout, and must not reward the next player.
TEST_F(AccountJourney, IgnoresPurchaseReplyAndAdRewardAfterLogout) {
    using namespace Brisel::Helper;
    AccountGame game(folder / "first", backend);
    game.MakeProgress(9);
    game.EnterCamp();
    game.Link();
    game.device.Services().ads.callbackFaults = {{"DISPLAYED", {.late = 9}}};
    std::string result;
    MediationHelper::Show(
        AdKey::RewardedVideo, Ad_revenue::None, [&] { result = "paid"; }, [&] { result = "failed"; });
    game.link.Inside()->QueueOutcome("zantor.v1.order.OrderSvc/PurchaseWithCash", {.delay = 4.5});
    game.OpenAccount();
    game.Buy("502_no_ads");
    game.PressAndMeet("Logout", "CommonPopup");
    game.Run(2);
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    game.Run(6);
    EXPECT_EQ(game.device.RecordedCalls(RecordedCall::AD).size(), 1u);
    EXPECT_EQ(result, "");
    EXPECT_FALSE(RunState::Get().isNoAds);

    game.LogInAgain();
    game.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}

// The purchase is not uploaded, and the player continues on another device.
TEST_F(AccountJourney, RestoresPurchaseIfPendingChangesWereDropped) {
    {
        AccountGame first(folder / "first", backend);
        first.MakeProgress(9);
        first.EnterCamp();
        first.Link();
        first.link.Inside()->SetHandler("zantor.v1.storage.StorageSvc/Save", [](const auto&, const auto&) {
            return ZantorSDK::InProcessServer::Reply{StatusCode::Unavailable, ""};
        });
        first.Buy("502_no_ads");
        EXPECT_TRUE(RunState::Get().isNoAds);
        first.Run(5);
        first.device.Preferences().DiscardUnsavedChanges();
    }
    {
        AccountGame second(SecondDevice(), backend);
        second.LogInAgain();
        EXPECT_FALSE(RunState::Get().isNoAds);
        second.Player().SetSelectStage(25);
        second.Player().SetStageClear();
        second.Close();
    }
    AccountGame first(folder / "first", backend);
    EXPECT_EQ(first.Player().stageData.ReachedMaxStage, 25);
    first.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}

// The disk is full, so the device stores neither whose order it is nor the logout.
TEST_F(AccountJourney, KeepsPurchaseIfDiskWasFullAtLogout) {
    {
        AccountGame game(folder / "first", backend);
        game.MakeProgress(9);
        game.EnterCamp();
        game.Link();
        fs::create_directories(folder / "first/preferences.tmp/full");
        game.Buy("502_no_ads");
        game.Run(1);
        EXPECT_TRUE(RunState::Get().isNoAds);
        game.PressAndMeet("Ok", "PausePopup");  // closes the notice about the disk
        game.OpenAccount();
        game.PressAndMeet("Logout", "CommonPopup");
        game.device.Preferences().DiscardUnsavedChanges();
    }
    fs::remove_all(folder / "first/preferences.tmp");
    AccountGame game(folder / "first", backend);
    game.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}

// The backend has credited the order to the deleted account, but its reply was lost.
TEST_F(AccountJourney, UnlocksPaidProductAfterAccountWasDeleted) {
    AccountGame game(folder / "first", backend);
    game.MakeProgress(9);
    game.EnterCamp();
    game.QueueForAllAttempts("zantor.v1.order.OrderSvc/PurchaseWithCash", {.replyIsLost = true});
    game.Buy("502_no_ads");
    game.Run(30);
    EXPECT_FALSE(RunState::Get().isNoAds);
    game.PressAndMeet("Pause", "PausePopup");
    game.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
    game.Type("ok");
    game.PressAndMeet("Ok", "CommonPopup");
    game.Press("Ok");
    ASSERT_TRUE(game.Meet("LobbyPage", 20));
    game.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
    EXPECT_THAT(game.device.Services().store.Remembered().pending, IsEmpty());
}
