// Linking an account, continuing on another device, choosing between two saves, logging out, deleting the
// account.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "game/player/Moments.h"
#include "game/player/shop/OpenOrders.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/services/MediationHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/session/IAuthorizationProvider.h"
#include "Protos/account.pb.h"
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/GameStart.h"
#include "tests/journeys/StageGame.h"

using namespace Engine;
using Brisel::Helper::DataHelper;
using Brisel::Helper::LocalizeHelper;
using Brisel::Helper::RunState;
using testing::IsEmpty;
using ZantorSDK::LoginProvider;
using ZantorSDK::StatusCode;
namespace fs = std::filesystem;

namespace {
const std::string ACCOUNT = "zantor.v1.account.AccountSvc/";

std::string PlayerId() { return DataHelper::AuthenticationRepository().PlayerId(); }
bool IsLinked() { return RunState::Get().connectedAccountType == LoginProvider::Google; }

bool CanGoOn() { return GameStart::View() == "LobbyPage" || GameStart::View() == "NotFoundAccountPopup"; }

// One device of a player, started up to the lobby.
struct Machine : GameStart {
    Machine(const fs::path& folder, const fs::path& backend) : GameStart(folder, backend) {
        Agree(device);
        Begin();
        EXPECT_TRUE(Meet("LobbyPage", 20));
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    // Creates progress of all kinds. The floor is won, so that the game continues with idle play.
    void Achieve(int floor) {
        Random dice(static_cast<std::uint64_t>(floor));
        RandomDeeds deeds(dice);
        deeds.Begin(AllBelongings::Now().money);
        for (int i = 0; i < 80; ++i) deeds.DoOne();
        RunState::Get().gameMode = MasterData::GameMode::Auto;
        app.project.Resolve<Brisel::ViewModel::ShopViewModel>().PurchaseNoAds(false);
        Player().AddCurrency(MasterData::CurrencyType::Gold, 500, false);
        Player().SetPlayedIntro(true);
        Player().SetPlayedTutorial(true);
        Player().SetPlayedIdleTutorial(true);
        Player().CheatSetAllCompleteTutorial();
        Player().SetSelectStage(floor);
        Player().SetStageClear();
    }
    // Opens the camp and pauses the fight, so that only the player's actions count.
    void GoHome() {
        Press("Start");
        EXPECT_TRUE(Meet("GamePage"));
        Run(2);
        for (int offers = 0; View() != "GamePage" && offers < 3; ++offers) {
            device.Key("Escape");
            Run(1);
        }
        app.time.scale = 0.00001;
    }
    void PressAndMeet(const std::string& button, const std::string& view) {
        Press(button);
        EXPECT_TRUE(Meet(view, 20)) << "after " << button << " still on " << View();
        Run(0.3);
    }
    void OpenAccount() {
        if (View() != "PausePopup") PressAndMeet("Pause", "PausePopup");
        PressAndMeet(IsLinked() ? "ConnectedAccount" : "Account", "AccountPopup");
    }
    // In the shop, which asks a guest to link an account first.
    void AskForNoAds() {
        Press("bottomMenuButton_Shop");
        Run(0.5);
        PressAndMeet("NoAds/Purchase", "PurchaseGuideForGuestPopup");
        PressAndMeet("Ok", "AccountPopup");
    }
    void Buy(const std::string& product) {
        for (const auto* offer : MasterData::Extension::TableExtension::GetShopTableList())
            if (offer->IapId == product) Brisel::PurchaseUseCase().ExecuteAsync(*offer).Forget();
        Run(0.5);
    }
    int Purchases() const { return static_cast<int>(device.Deeds(Deed::PURCHASE).size()); }
    void Link() {
        OpenAccount();
        PressAndMeet("ConnectGoogle", "PausePopup");
        EXPECT_TRUE(IsLinked());
    }
    // Logs in again after another player has used the device.
    void ComeBack() {
        Achieve(2);
        GoHome();
        OpenAccount();
        PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        PressAndMeet("Account/Use", "CommonPopup");
        Press("Ok");
        EXPECT_TRUE(Meet("LobbyPage", 20));
    }
    // The backend executes the call, but all replies are lost, also those of the client's retries.
    void LoseAnswersTo(const std::string& call) {
        constexpr int ATTEMPTS = 5;
        for (int i = 0; i < ATTEMPTS; ++i) link.Inside()->Next(ACCOUNT + call, {.replyIsLost = true});
    }
    void Type(const std::string& text) {
        Press("InputField");
        for (int i = 0; i < 3; ++i) device.Key("Backspace");
        device.Type(text);
        Run(0.1);
    }
    void Close() { link.WaitForUploads(); }
    void Picture(const std::string& name) { OnScreen::TakePicture(device, name); }
};

struct AccountJourney : testing::Test {
    fs::path folder = fs::temp_directory_path() / ("brisel-account-" + NewSecureId());
    fs::path backend = folder / "backend";
    ~AccountJourney() override { fs::remove_all(folder); }

    // With the same provider account.
    fs::path SecondMachine() const {
        fs::create_directories(folder / "second");
        fs::copy_file(folder / "first/simulated-account", folder / "second/simulated-account",
                      fs::copy_options::overwrite_existing);
        return folder / "second";
    }
};
}  // namespace

TEST_F(AccountJourney, MovesLinkedSaveToSecondDevice) {
    Machine first(folder / "first", backend);
    for (int i = 0; i < 5; ++i)  // delays the profile text that the choice shows
        first.link.Inside()->Next("zantor.v1.player.PlayerSvc/Update", {.status = StatusCode::Unavailable});
    first.Achieve(12);
    first.GoHome();
    first.OpenAccount();
    first.Picture("AccountGuest");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Logout")));
    const std::string guest = PlayerId();
    first.link.Inside()->Next(ACCOUNT + "Link", {.delay = 2});
    first.Press("ConnectGoogle");
    first.Run(1);
    first.device.Key("Escape");
    first.Run(0.5);
    EXPECT_EQ(first.View(), "AccountPopup");  // cannot be closed while linking
    EXPECT_TRUE(first.Meet("PausePopup"));
    EXPECT_EQ(PlayerId(), guest);
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Account")));
    first.Picture("PauseLinked");
    first.OpenAccount();
    first.Picture("AccountLinked");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("ConnectGoogle")));
    first.Close();
    const AllBelongings owned = AllBelongings::Stored();
    {
        Machine second(SecondMachine(), backend);
        second.Achieve(3);
        second.GoHome();
        second.OpenAccount();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.Picture("TwoSaves");
        EXPECT_EQ(second.Read("Device/Now"), Format(LocalizeHelper::FromOption("Now_X_Floor"), 3));
        EXPECT_EQ(second.Read("Account/Max"), Format(LocalizeHelper::FromOption("Max_X_Floor"), 12));
        second.PressAndMeet("Account/Use", "CommonPopup");
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromPopup("Restart_Game_Noti"));
        second.Achieve(4);  // the models still hold the guest's progress, which must not reach the account
        second.device.Key("Escape");
        second.Run(5);
        EXPECT_EQ(second.View(), "CommonPopup");
        second.Press("Ok");
        ASSERT_TRUE(second.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerId(), guest);
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        EXPECT_THAT(second.errors, IsEmpty());
        second.Close();
    }
    // The backend accepts the old session for 15 s more.
    first.Run(16);
    first.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    EXPECT_TRUE(first.Meet("CommonPopup"));
    EXPECT_EQ(first.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
}

TEST_F(AccountJourney, KeepsSaveOfThisDeviceIfChosen) {
    {
        Machine first(folder / "first", backend);
        first.Achieve(12);
        first.GoHome();
        first.Link();
        first.Close();
    }
    AllBelongings owned;
    {
        Machine second(SecondMachine(), backend);
        second.Achieve(5);
        second.GoHome();
        second.device.Services().store.refusal = "UserCancelled";
        second.AskForNoAds();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.PressAndMeet("Close", "AccountPopup");
        second.Run(2);
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(second.Purchases(), 0);
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        owned = AllBelongings::Stored();
        second.Press("Device/Use");
        ASSERT_TRUE(second.Meet("CommonPopup"));  // the purchase continues, and the player cancels it
        EXPECT_EQ(second.Read("Info"), LocalizeHelper::FromShop("Purchase_Fail"));
        EXPECT_EQ(second.Purchases(), 1);
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        second.Close();
    }
    Machine second(folder / "second", backend);
    EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
}

// Including changes that were not uploaded before the logout.
TEST_F(AccountJourney, RestoresSaveAfterLogoutAndLogin) {
    for (const char* line : {"good", "cut"}) {
        SCOPED_TRACE(line);
        Machine machine(folder / line, folder / line / "backend");
        machine.Achieve(9);
        DataHelper::SetHeroIndex(2);
        machine.GoHome();
        machine.Link();
        machine.Player().AddCurrency(MasterData::CurrencyType::Coin, 77, false);  // still pending
        const AllBelongings owned = AllBelongings::Stored();
        machine.OpenAccount();
        if (line == std::string("cut"))
            machine.link.Inside()->weather = [] {
                return ZantorSDK::InProcessServer::Event{.status = StatusCode::Unavailable};
            };
        machine.PressAndMeet("Logout", "CommonPopup");
        machine.link.Inside()->weather = nullptr;
        machine.Achieve(4);
        machine.Press("Ok");
        ASSERT_TRUE(machine.Meet("LobbyPage", 20));
        EXPECT_FALSE(IsLinked());
        EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});  // a new guest
        EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);

        DataHelper::SetHeroIndex(3);
        machine.ComeBack();
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(AllBelongings::Stored().DifferenceTo(owned), "");
        machine.GoHome();
        EXPECT_EQ(DataHelper::HeroIndex(), 2);
        EXPECT_THAT(machine.errors, IsEmpty());
    }
}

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

TEST_F(AccountJourney, ReportsFailedLinkAndChangesNothing) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    machine.GoHome();
    const auto fails = [&] {
        machine.OpenAccount();
        machine.PressAndMeet("ConnectGoogle", "CommonPopup");
        EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromOption("Link_Account_Fail_Info"));
        EXPECT_FALSE(IsLinked());
        machine.PressAndMeet("Ok", "AccountPopup");
        machine.PressAndMeet("Close", "PausePopup");
    };
    auto& signIn = machine.device.Services().signIn;
    signIn.outcome = SignInAnswer::CANCELLED;
    fails();
    signIn.outcome = SignInAnswer::SIGNED_IN;
    signIn.answers = SimulatedService::NEVER;
    machine.OpenAccount();
    machine.Press("ConnectGoogle");
    ASSERT_TRUE(machine.Meet("CommonPopup", 70));
    machine.PressAndMeet("Ok", "AccountPopup");
    machine.PressAndMeet("Close", "PausePopup");
    signIn.answers = SimulatedService::ONCE;
    for (const char* call : {"Get", "Link"}) {
        machine.link.Inside()->Next(ACCOUNT + call, {.status = StatusCode::Internal});
        fails();
    }
    // The backend has linked it, but the reply is lost: the next attempt finds the player's own account.
    machine.LoseAnswersTo("Link");
    fails();
    machine.Link();
}

// No frames run while that screen is open; the reply arrives just after it has closed.
TEST_F(AccountJourney, WaitsWhileProviderScreenIsOpen) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    machine.GoHome();
    machine.OpenAccount();
    auto& signIn = machine.device.Services().signIn;
    signIn.whims = {{"SignIn", {.late = 601.5}}};
    machine.Press("ConnectGoogle");
    machine.Run(1);
    signIn.whims.clear();
    machine.device.DelayNextFrame(600);
    machine.app.RunFrame();
    EXPECT_TRUE(machine.Meet("PausePopup"));
    EXPECT_TRUE(IsLinked());
}

// The offline reward opens during the sign-in and must stay open.
TEST_F(AccountJourney, ClosesOnlyAccountPopupsAfterLinking) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    machine.GoHome();
    machine.OpenAccount();
    machine.link.Inside()->Next(ACCOUNT + "Link", {.delay = 2});
    machine.Press("ConnectGoogle");
    machine.device.Happen({DeviceEvent::PAUSE});
    machine.Run(0.5);
    machine.Player().lastPlayTime = machine.Player().lastPlayTime.AddMinutes(-60);
    machine.device.Happen({DeviceEvent::RESUME});
    ASSERT_TRUE(machine.Meet("OffLineRewardPopup"));
    ASSERT_TRUE(machine.Until([] { return IsLinked(); }, 10));
    machine.Run(1);
    EXPECT_EQ(machine.View(), "OffLineRewardPopup");
    machine.PressAndMeet("Ok", "PausePopup");
}

// Sixty taps a second on the same spot.
TEST_F(AccountJourney, IgnoresRepeatedTaps) {
    Machine machine(folder / "first", backend);
    const auto hammer = [&](const char* button) {
        const Vector2 place = OnScreen::PlaceOf(*machine.Find(button));
        for (int i = 0; i < 60; ++i) machine.device.Tap(place), machine.app.RunFrame();
        machine.Run(1);
    };
    machine.Achieve(3);
    machine.GoHome();
    machine.OpenAccount();
    hammer("ConnectGoogle");
    EXPECT_TRUE(IsLinked());
    EXPECT_EQ(machine.link.Inside()->AttemptsOf(ACCOUNT + "Link").size(), 1u);
    if (machine.View() != "PausePopup") machine.PressAndMeet("Close", "PausePopup");
    machine.OpenAccount();
    hammer("Logout");
    EXPECT_EQ(machine.View(), "CommonPopup");
    EXPECT_THAT(machine.device.Deeds(Deed::SIGN_OUT), testing::SizeIs(1));
    hammer("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_FALSE(IsLinked());
    EXPECT_THAT(machine.errors, IsEmpty());
}

// The account may have no player record, or one without floors.
TEST_F(AccountJourney, ShowsAccountWithIncompleteData) {
    Machine machine(folder / "first", backend);
    machine.Achieve(3);
    machine.GoHome();
    machine.OpenAccount();
    for (const char* extra : {"", "nonsense", R"({"floor":7})"}) {
        Zantor::Protos::V1::Account::GetReply reply;
        reply.set_exists(true);
        if (*extra) reply.mutable_player()->set_extra(extra);
        if (*extra) reply.mutable_player()->mutable_lastmodifiedon()->set_seconds(1e9);
        machine.link.Inside()->Answer(ACCOUNT + "Get", [reply](const auto&, const auto&) {
            return ZantorSDK::InProcessServer::Reply{StatusCode::OK, reply.SerializeAsString()};
        });
        machine.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        EXPECT_EQ(machine.Read("Account/Max"), Format(LocalizeHelper::FromOption("Max_X_Floor"), 0)) << extra;
        EXPECT_EQ(machine.Read("Account/Now"), Format(LocalizeHelper::FromOption("Now_X_Floor"), 0)) << extra;
        EXPECT_FALSE(machine.Find("Account/Time")) << extra;
        machine.PressAndMeet("Close", "AccountPopup");
    }
}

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

// Killed at any moment, the game must find one of the two saves, or none after a logout or deletion.
TEST_F(AccountJourney, KeepsOneCompleteSaveIfKilledDuringAccountChange) {
    const auto owned = [] {
        AllBelongings all = AllBelongings::Stored();
        std::erase_if(all.sections, [](const auto& section) { return section.first == "LastPlayTimeData"; });
        return all;
    };
    const auto prepare = [&](const fs::path& data, int floor) {
        Machine machine(data, backend);
        machine.Achieve(floor);
        machine.GoHome();
        if (floor == 12) machine.Link();
        machine.Close();
        return owned();
    };
    const AllBelongings ofAccount = prepare(folder / "first", 12), ofDevice = prepare(SecondMachine(), 5);
    const fs::path before = folder.string() + "-before";
    fs::copy(folder, before, fs::copy_options::recursive);

    struct Deed {
        const char* machine;
        std::vector<const char*> road;  // buttons to press, starting in the pause popup
        const char* last;
    };
    const Deed deeds[] = {{"second", {"Account", "ConnectGoogle"}, "Device/Use"},
                          {"second", {"Account", "ConnectGoogle"}, "Account/Use"},
                          {"first", {"ConnectedAccount"}, "Logout"},
                          {"first", {"DeleteAccount"}, "Ok"}};
    struct Moment {
        int frames;
        bool isAnswerLost;  // the backend has executed the call, but the game has no reply
    };
    for (const Deed& deed : deeds)
        for (const Moment& moment : {Moment{2, false}, Moment{12, false}, Moment{12, true}}) {
            SCOPED_TRACE(Format("{0}, frame {1}", deed.last, moment.frames));
            fs::remove_all(folder);
            fs::copy(before, folder, fs::copy_options::recursive);
            {
                Machine machine(folder / deed.machine, backend);
                machine.GoHome();
                machine.PressAndMeet("Pause", "PausePopup");
                for (const char* button : deed.road) {
                    machine.Press(button);
                    machine.Run(1);
                }
                if (machine.Find("InputField")) machine.Type("ok");
                machine.link.Inside()->weather = [moment]() -> ZantorSDK::InProcessServer::Event {
                    return {.delay = 0.1, .replyIsLost = moment.isAnswerLost};
                };
                machine.device.Tap(OnScreen::PlaceOf(*machine.Find(deed.last)));
                for (int i = 0; i < moment.frames; ++i) machine.app.RunFrame();
                machine.device.Preferences().Forget();
            }
            GameStart next(folder / deed.machine, backend);
            next.Begin();
            ASSERT_TRUE(next.Until([] { return CanGoOn(); }, 20));
            next.Run(0.5);
            if (GameStart::View() == "NotFoundAccountPopup") next.Press("Ok");
            ASSERT_TRUE(next.Meet("LobbyPage", 20));
            const AllBelongings found = owned();
            const bool isOfDevice =
                deed.machine == std::string("second") && (!IsLinked() || *deed.last == 'D');
            if (isOfDevice)
                EXPECT_EQ(found.DifferenceTo(ofDevice), "");
            else if (IsLinked())
                EXPECT_EQ(found.DifferenceTo(ofAccount), "");
            else
                EXPECT_EQ(found.money, RandomDeeds::Purse{});
            next.link.WaitForUploads();
        }
    fs::remove_all(before);
}

TEST_F(AccountJourney, DeletesAccountAfterConfirmation) {
    std::string key;
    for (const bool isAnswerLost : {false, true}) {
        Machine machine(folder / "first", backend);
        machine.Achieve(8);
        machine.GoHome();
        machine.Link();
        machine.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
        machine.Picture("DeleteAccount");
        const auto type = [&](const std::string& text) {
            machine.Type(text);
            machine.Press("Ok");
            machine.Run(1);
        };
        machine.Press("Ok");  // nothing typed
        for (const char* wrong : {"  ", " ok", "no"}) type(wrong);
        EXPECT_EQ(machine.View(), "DeleteAccountPopup");
        if (isAnswerLost) machine.LoseAnswersTo("Delete");
        type("Ok");
        machine.Picture("DeleteTyped");
        ASSERT_TRUE(machine.Meet("CommonPopup", 20));
        EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromPopup("Complete_Delete_Account_Info"));
        machine.Achieve(4);
        machine.Press("Ok");
        ASSERT_TRUE(machine.Meet("LobbyPage", 20));
        EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});
        EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);

        // The login has no account any more and can be linked again.
        machine.Achieve(2);
        machine.GoHome();
        machine.Link();
        EXPECT_THAT(machine.errors, IsEmpty());
        machine.Close();
        fs::remove_all(folder / "first");
    }
}

// All replies are lost, so the game does not know at first that the account is deleted.
TEST_F(AccountJourney, ReportsDeletedAccountAtNextCall) {
    Machine machine(folder / "first", backend);
    machine.Achieve(8);
    machine.GoHome();
    machine.PressAndMeet("Pause", "PausePopup");
    machine.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
    machine.Type("ok");
    machine.link.Inside()->weather = [] { return ZantorSDK::InProcessServer::Event{.replyIsLost = true}; };
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("CommonPopup", 60));
    EXPECT_EQ(machine.Read("Info"), LocalizeHelper::FromCommon("Error_Retry_Info"));
    machine.link.Inside()->weather = nullptr;
    machine.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    ASSERT_TRUE(machine.Meet("NotFoundAccountPopup", 60));
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);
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

TEST(Accounts, ShowSaveDateInLocalFormat) {
    using Brisel::Helper::NavigationHelper;
    Zantor::Protos::V1::Account::GetReply account;
    account.mutable_player()->set_extra(R"({"SelectStage":3,"ReachedMaxStage":4})");
    account.mutable_player()->mutable_lastmodifiedon()->set_seconds(1.1e9);
    const std::pair<const char*, const char*> days[] = {
        {"English", "11/09/2004"}, {"German", "09.11.2004"}, {"Korean", "2004. 11. 9."}};
    for (const auto& [language, day] : days) {
        StageGame game({.mode = GameMode::Auto, .stage = 4, .language = language});
        NavigationHelper::PushPopup(Brisel::Helper::Popup::ExistSaveDataPopup,
                                    NavigationHelper::SpawnParam()
                                        .Set("loginProvider", LoginProvider::Google)
                                        .Set("authResponse", ZantorSDK::AuthResponse::Success("him"))
                                        .Set("getAccountReply", account)
                                        .Set("OnSuccess_Connect", std::function<void()>()));
        game.Run(0.5);
        EXPECT_EQ(GameStart::Read("Account/Time"), day);
    }
}

TEST(Accounts, FitEveryScreenInEveryLanguage) {
    using Brisel::Helper::NavigationHelper;
    using Brisel::Helper::Popup;
    const std::tuple<Vector2, float, std::vector<const char*>> screens[] = {
        {{1080, 1920},
         0,
         {"English", "German", "Spanish", "Portuguese", "Korean", "Japanese", "Chinese (Traditional)",
          "Chinese (Simplified)", "Vietnamese", "Indonesian"}},
        {{1080, 2400}, 110, {"German", "Vietnamese"}},
        {{1536, 2048}, 0, {"German", "Vietnamese"}}};
    Zantor::Protos::V1::Account::GetReply account;
    account.mutable_player()->set_extra(R"({"SelectStage":128,"ReachedMaxStage":130})");
    account.mutable_player()->mutable_lastmodifiedon()->set_seconds(1e9);
    for (const auto& [size, notch, languages] : screens)
        for (const std::string language : languages) {
            StageGame game(
                {.mode = GameMode::Auto, .stage = 4, .screen = size, .notch = notch, .language = language});
            game.Run(1);
            const auto look = [&](Popup popup, LoginProvider linked) {
                RunState::Get().connectedAccountType = linked;
                const auto user = ZantorSDK::AuthResponse::Success("him");
                NavigationHelper::PushPopup(popup, NavigationHelper::SpawnParam()
                                                       .Set("loginProvider", LoginProvider::Google)
                                                       .Set("authResponse", user)
                                                       .Set("getAccountReply", account)
                                                       .Set("OnSuccess_Connect", std::function<void()>()));
                game.Run(0.5);
                game.Picture(Format("{0}{1}-{2}-{3}", popup, linked, size.x / size.y, language));
                const auto* view = GameStart::Navigation::Instance().GetViewController(ToText(popup));
                ASSERT_TRUE(view) << language;
                EXPECT_THAT(OnScreen::TooLong(view->Owner()), IsEmpty()) << language;
                NavigationHelper::Pop().Forget();
                game.Run(0.5);
            };
            for (const LoginProvider linked : {LoginProvider::Guest, LoginProvider::Google}) {
                RunState::Get().connectedAccountType = linked;
                game.Press("Pause");
                game.Run(0.5);
                game.Picture(Format("Pause{0}-{1}-{2}", linked, size.x / size.y, language));
                ASSERT_EQ(GameStart::View(), "PausePopup");
                EXPECT_THAT(OnScreen::TooLong(*game.Find("PausePopup")), IsEmpty()) << language;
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
