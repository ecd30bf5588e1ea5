// Paid orders belong to the account that bought them, whatever happens to its login.
#include "game/player/shop/OpenOrders.h"
#include "game/services/MediationHelper.h"
#include "tests/journeys/Machine.h"

// The player has paid and logs out before the backend knows it. Then the game restarts or is killed, or the
// store reports the order only after the logout.
TEST_F(AccountJourney, CreditsOrderPaidBeforeLogoutToItsBuyer) {
    for (const std::string end : {"restart", "kill", "late", "later"}) {
        SCOPED_TRACE(end);
        std::optional<Machine> machine(std::in_place, folder / end, folder / end / "backend");
        machine->Achieve(9);
        machine->GoHome();
        machine->Link();
        const auto coins = [&] { return machine->Player().GetCurrency(MasterData::CurrencyType::Coin); };
        const int before = coins();
        machine->link.Inside()->weather = [] {
            return ZantorSDK::InProcessServer::Event{.status = StatusCode::Unavailable};
        };
        if (end.starts_with("late"))
            machine->device.Services().store.whims = {{"ASKING", {SimulatedService::NEVER}},
                                                      {"PENDING", {.late = end == "late" ? 60.0 : 240.0}}};
        machine->Buy("502_coin_160");
        EXPECT_EQ(machine->Purchases(), 1);
        machine->OpenAccount();
        machine->PressAndMeet("Logout", "CommonPopup");
        if (end == "kill") {
            machine->device.Preferences().Forget();
            machine.emplace(folder / end, folder / end / "backend");
        } else {
            machine->link.Inside()->weather = nullptr;
            machine->Press("Ok");
            ASSERT_TRUE(machine->Meet("LobbyPage", 20));
        }
        machine->Run(end.starts_with("late") ? 300 : 3);
        machine->Buy("502_coin_160");  // the store refuses while an order is open
        EXPECT_EQ(coins(), 0);

        machine->ComeBack();
        machine->Run(3);
        EXPECT_EQ(coins(), before + 160);
        Brisel::OpenOrders::Instance().KeepFor(PlayerId());
        EXPECT_FALSE(Brisel::OpenOrders::Instance().IsOfAnother("502_coin_160")) << "his next one";
    }
}

// Also if the login now has another save. Other players see why they cannot buy the product. The request to
// the backend is lost in one case, its reply in the other.
TEST_F(AccountJourney, ReservesPaidProductForLoginOfItsBuyer) {
    using Line = ZantorSDK::InProcessServer::Event;
    for (const Line& line : {Line{.status = StatusCode::Unavailable}, Line{.replyIsLost = true}}) {
        SCOPED_TRACE(line.replyIsLost);
        const fs::path home = folder / (line.replyIsLost ? "unanswered" : "unheard");
        Machine machine(home, home / "backend");
        const fs::path login = home / "simulated-account";
        const auto logOut = [&machine] {
            machine.OpenAccount();
            machine.PressAndMeet("Logout", "CommonPopup");
            machine.link.Inside()->weather = nullptr;
            machine.Press("Ok");
            ASSERT_TRUE(machine.Meet("LobbyPage", 20));
            machine.Achieve(2);
            machine.GoHome();
        };
        machine.Achieve(9);
        machine.GoHome();
        machine.Link();
        machine.link.Inside()->weather = [line] { return line; };
        machine.Buy("502_no_ads");
        const std::string secret = DataHelper::AuthenticationRepository().LoginProviderKey();
        logOut();
        EXPECT_THAT(*ReadFile(home / "preferences"), testing::Not(testing::HasSubstr(secret)));
        const std::string buyer = *ReadFile(login);
        fs::remove(login);
        machine.AskForNoAds();
        machine.PressAndMeet("ConnectGoogle", "CommonPopup");
        EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromShop("Purchase_Of_Another"));
        machine.Picture("PaidByAnother");
        machine.PressAndMeet("Ok", "GamePage");
        logOut();
        ASSERT_TRUE(ReplaceFile(login, buyer));
        machine.AskForNoAds();
        machine.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        machine.Press("Device/Use");
        EXPECT_TRUE(machine.Meet("PurchaseSuccessPopup"));
        EXPECT_TRUE(RunState::Get().isNoAds);
        EXPECT_EQ(machine.Purchases(), 1);
    }
}

// An order that the store then reports belongs to the current player.
TEST_F(AccountJourney, ReservesNothingAfterCancelledPurchase) {
    Machine machine(folder / "first", backend);
    machine.Achieve(9);
    machine.GoHome();
    machine.Link();
    auto& store = machine.device.Services().store;
    store.refusal = "UserCancelled";
    machine.Buy("502_coin_160");
    store.refusal = "";
    machine.OpenAccount();
    machine.PressAndMeet("Logout", "CommonPopup");
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    store.Deliver("502_coin_160");
    machine.Run(1);
    EXPECT_EQ(machine.Player().GetCurrency(MasterData::CurrencyType::Coin), 160);
}

// Both complete after the logout, and must not reward the next player.
TEST_F(AccountJourney, IgnoresPurchaseReplyAndAdRewardAfterLogout) {
    using namespace Brisel::Helper;
    Machine machine(folder / "first", backend);
    machine.Achieve(9);
    machine.GoHome();
    machine.Link();
    machine.device.Services().ads.whims = {{"DISPLAYED", {.late = 9}}};
    std::string told;
    MediationHelper::Show(
        AdKey::RewardedVideo, Ad_revenue::None, [&] { told = "paid"; }, [&] { told = "failed"; });
    machine.link.Inside()->Next("zantor.v1.order.OrderSvc/PurchaseWithCash", {.delay = 4.5});
    machine.OpenAccount();
    machine.Buy("502_no_ads");
    machine.PressAndMeet("Logout", "CommonPopup");
    machine.Run(2);
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    machine.Run(6);
    EXPECT_EQ(machine.device.Deeds(Deed::AD).size(), 1u);
    EXPECT_EQ(told, "");
    EXPECT_FALSE(RunState::Get().isNoAds);

    machine.ComeBack();
    machine.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}

// The purchase is not uploaded, and the player continues on another device.
TEST_F(AccountJourney, RestoresPurchaseIfPendingChangesWereDropped) {
    {
        Machine first(folder / "first", backend);
        first.Achieve(9);
        first.GoHome();
        first.Link();
        first.link.Inside()->Answer("zantor.v1.storage.StorageSvc/Save", [](const auto&, const auto&) {
            return ZantorSDK::InProcessServer::Reply{StatusCode::Unavailable, ""};
        });
        first.Buy("502_no_ads");
        EXPECT_TRUE(RunState::Get().isNoAds);
        first.Run(5);
        first.device.Preferences().Forget();
    }
    {
        Machine second(SecondMachine(), backend);
        second.ComeBack();
        EXPECT_FALSE(RunState::Get().isNoAds);
        second.Player().SetSelectStage(25);
        second.Player().SetStageClear();
        second.Close();
    }
    Machine first(folder / "first", backend);
    EXPECT_EQ(first.Player().stageData.ReachedMaxStage, 25);
    first.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}

// The disk was full, so the device has not stored whose order it is.
TEST_F(AccountJourney, CreditsEntitlementToItsBuyerAfterDiskWasFull) {
    {
        Machine machine(folder / "first", backend);
        machine.Achieve(9);
        machine.GoHome();
        machine.Link();
        fs::create_directories(folder / "first/preferences.tmp/full");
        machine.Buy("502_no_ads");
        machine.Run(1);
        EXPECT_TRUE(RunState::Get().isNoAds);
        machine.PressAndMeet("Ok", "PausePopup");  // closes the notice about the disk
        machine.OpenAccount();
        machine.PressAndMeet("Logout", "CommonPopup");
        machine.device.Preferences().Forget();
    }
    fs::remove_all(folder / "first/preferences.tmp");
    Machine machine(folder / "first", backend);
    machine.Run(3);
    EXPECT_FALSE(RunState::Get().isNoAds);
    machine.ComeBack();
    machine.Run(3);
    EXPECT_TRUE(RunState::Get().isNoAds);
}
