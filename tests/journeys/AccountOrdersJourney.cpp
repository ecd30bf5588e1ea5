// Paid orders belong to the account that bought them, whatever happens to its login.
#include "game/player/shop/OpenOrders.h"
#include "game/services/MediationHelper.h"
#include "tests/journeys/Machine.h"

// He has paid, but the backend could not be told before he logged out. Perhaps the program ends then, too, or the store
// has said nothing until then, or for minutes.
TEST_F(AccountJourney, BringsAnOrderToWhoeverHasPaidIt) {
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
        machine->Buy("502_coin_160");  // which the store does not sell before
        EXPECT_EQ(coins(), 0);

        machine->ComeBack();
        machine->Run(3);
        EXPECT_EQ(coins(), before + 160);
        Brisel::OpenOrders::Instance().KeepFor(PlayerId());
        EXPECT_FALSE(Brisel::OpenOrders::Instance().IsOfAnother("502_coin_160")) << "his next one";
    }
}

// Whichever save that leads to by then. Whoever else wants the same is told why it is not to be had. It makes no
// difference whether the backend has never heard of it, or its answer was lost.
TEST_F(AccountJourney, KeepsWhatIsPaidForTheLoginOfItsBuyer) {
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

// The next one gets what the store brings him by itself.
TEST_F(AccountJourney, KeepsNothingForWhoeverHasChangedHisMind) {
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

// The backend has answered, but he has just left. Neither does his video pay for the next one.
TEST_F(AccountJourney, UnlocksWhatHeHasPaidForHimAlone) {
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

// The line breaks a moment later, and he goes on with another machine: what waited here is dropped.
TEST_F(AccountJourney, KeepsForHimWhatHeHasPaidWhereverHeGoesOn) {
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

// Since the disk was full, nobody here knows any more whose order it is, and the next player's game looks after it.
TEST_F(AccountJourney, KeepsARightForItsOwnerThoughTheDiskHasForgottenHim) {
    {
        Machine machine(folder / "first", backend);
        machine.Achieve(9);
        machine.GoHome();
        machine.Link();
        fs::create_directories(folder / "first/preferences.tmp/full");
        machine.Buy("502_no_ads");
        machine.Run(1);
        EXPECT_TRUE(RunState::Get().isNoAds);
        machine.PressAndMeet("Ok", "PausePopup");  // he has been told of the disk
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
