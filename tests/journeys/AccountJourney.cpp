// A guest ties his progress to an account, goes on elsewhere, chooses between two saves, logs out, and deletes all.
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "tests/journeys/Machine.h"

using namespace Engine;
using Brisel::Helper::DataHelper;
using Brisel::Helper::NavigationHelper;
using Brisel::Helper::Popup;
using Brisel::Helper::RunState;
using ZantorSDK::LoginProvider;
using ZantorSDK::StatusCode;
namespace fs = std::filesystem;

namespace {
const std::string ACCOUNT = "zantor.v1.account.AccountSvc/";

struct AccountJourney : testing::Test {
    fs::path folder = fs::temp_directory_path() / ("brisel-account-" + NewSecureId());
    fs::path backend = folder / "backend";
    ~AccountJourney() override { fs::remove_all(folder); }

    // He has the same account there.
    fs::path SecondMachine() {
        fs::create_directories(folder / "second");
        fs::copy_file(folder / "first" / "simulated-account", folder / "second" / "simulated-account",
                      fs::copy_options::overwrite_existing);
        return folder / "second";
    }
    static void Play(unsigned seed) {
        Random dice(seed);
        RandomDeeds deeds(dice);
        deeds.Begin(AllBelongings::Now().money);
        auto& player = App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
        player.AddCurrency(MasterData::CurrencyType::Gold, 500, false);
        player.SetSelectStage(static_cast<int>(seed));
        player.SetStageClear();
        for (int i = 0; i < 60 || RunState::Get().gameMode != MasterData::GameMode::Auto; ++i) deeds.DoOne();
    }
    static void OpenAccount(Machine& machine, std::function<void()> then = {}) {
        NavigationHelper::PushPopup(Popup::AccountPopup, NavigationHelper::SpawnParam().Set("action", then));
        machine.UntilTop("AccountPopup");
    }
    static void Link(Machine& machine) {
        OpenAccount(machine);
        machine.Press("ConnectGoogle");
        machine.UntilTop("GamePage");
        EXPECT_EQ(RunState::Get().connectedAccountType, LoginProvider::Google);
    }
    static void ExpectEqual(const AllBelongings& found, const AllBelongings& owned) {
        EXPECT_EQ(found.sections, owned.sections);
        EXPECT_EQ(found.money, owned.money);
    }
};
}  // namespace

TEST_F(AccountJourney, LeadsAGuestToASecondMachine) {
    AllBelongings owned;
    std::string guest;
    int highest = 0;
    {
        Machine first(folder / "first", backend);
        Play(7);
        bool isGoingOn = false;
        OpenAccount(first, [&] { isGoingOn = true; });
        OnScreen::TakePicture(first.device, "AccountGuest");
        EXPECT_FALSE(first.Find("Logout"));
        guest = DataHelper::AuthenticationRepository().PlayerId();
        first.Press("ConnectGoogle");
        first.UntilTop("GamePage");
        EXPECT_TRUE(isGoingOn);
        EXPECT_EQ(DataHelper::AuthenticationRepository().PlayerId(), guest);
        OpenAccount(first);
        OnScreen::TakePicture(first.device, "AccountLinked");
        EXPECT_FALSE(first.Find("ConnectGoogle"));
        owned = AllBelongings::Now();
        highest = App().project.Resolve<Brisel::ViewModel::PlayerViewModel>().stageData.ReachedMaxStage;
        first.Close();
    }
    {
        Machine second(SecondMachine(), backend);
        OpenAccount(second);
        second.Press("ConnectGoogle");
        second.UntilTop("ExistSaveDataPopup");
        OnScreen::TakePicture(second.device, "TwoSaves");
        EXPECT_THAT(second.Read("Device/Max"), testing::HasSubstr("1"));
        EXPECT_THAT(second.Read("Account/Max"), testing::EndsWith(std::to_string(highest)));
        second.Press("Account/Use");
        second.UntilTop("CommonPopup");
        // What he still sees is the guest's, and nothing of it may get into the account.
        Play(3);
        second.app.RunFor(5);
        second.PressBack();
        EXPECT_EQ(second.Top(), "CommonPopup");  // no way out but OK
    }
    Machine second(folder / "second", backend);
    EXPECT_EQ(DataHelper::AuthenticationRepository().PlayerId(), guest);
    ExpectEqual(AllBelongings::Now(), owned);
}

TEST_F(AccountJourney, KeepsTheSaveOfThisDeviceIfHeWantsThat) {
    {
        Machine first(folder / "first", backend);
        Play(5);
        Link(first);
        first.Close();
    }
    AllBelongings owned;
    {
        Machine second(SecondMachine(), backend);
        Play(9);
        owned = AllBelongings::Now();
        int goesOn = 0;
        OpenAccount(second, [&] { ++goesOn; });
        second.Press("ConnectGoogle");
        second.UntilTop("ExistSaveDataPopup");
        second.PressBack();
        second.UntilTop("AccountPopup");
        EXPECT_EQ(RunState::Get().connectedAccountType, LoginProvider::Guest);  // closing changes nothing
        second.Press("ConnectGoogle");
        second.UntilTop("ExistSaveDataPopup");
        second.Press("Device/Use");
        second.UntilTop("GamePage");
        EXPECT_EQ(goesOn, 1);
        ExpectEqual(AllBelongings::Now(), owned);
        second.Close();
    }
    Machine first(folder / "first", backend);  // his login leads to the save that he has kept
    ExpectEqual(AllBelongings::Now(), owned);
}

TEST_F(AccountJourney, GivesEverythingBackAfterALogout) {
    AllBelongings owned;
    {
        Machine machine(folder / "first", backend);
        Link(machine);
        Play(6);
        owned = AllBelongings::Now();
        OpenAccount(machine);
        machine.Press("Logout");
        machine.UntilTop("CommonPopup");
        Play(2);  // the program ends before he presses OK
    }
    Machine machine(folder / "first", backend);
    EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});  // nothing has followed him
    OpenAccount(machine);
    machine.Press("ConnectGoogle");
    machine.UntilTop("ExistSaveDataPopup");
    machine.Press("Account/Use");
    machine.UntilTop("CommonPopup");
    const std::string game = machine.app.scenes.Current().Name();
    machine.Press("Ok");
    machine.Until([&] { return machine.app.scenes.Current().Name() != game; });
    App().project.Resolve<Brisel::Installer::ProjectInstaller>().InitializeViewModel();
    machine.SignIn();
    ExpectEqual(AllBelongings::Now(), owned);
}

TEST_F(AccountJourney, TellsThatALinkHasFailedAndChangesNothing) {
    Machine machine(folder / "first", backend);
    auto& signIn = machine.device.Services().signIn;
    const auto fails = [&] {
        OpenAccount(machine);
        machine.Press("ConnectGoogle");
        machine.UntilTop("CommonPopup");
        EXPECT_EQ(RunState::Get().connectedAccountType, LoginProvider::Guest);
        machine.Press("Ok");
        machine.UntilTop("AccountPopup");
        machine.PressBack();
        machine.UntilTop("GamePage");
    };
    signIn.outcome = SignInAnswer::CANCELLED;
    fails();
    signIn.outcome = SignInAnswer::SIGNED_IN;
    for (const char* call : {"Get", "Link"}) {
        machine.link.Inside()->Next(ACCOUNT + call, {.status = StatusCode::Internal});
        fails();
    }
    // The backend has linked it, but nobody heard: the next try finds his own account, and asks nothing.
    for (int i = 0; i < 5; ++i) machine.link.Inside()->Next(ACCOUNT + "Link", {.replyIsLost = true});
    fails();
    Link(machine);
}

TEST_F(AccountJourney, EndsWithEverythingGone) {
    std::string key;
    {
        Machine machine(folder / "first", backend);
        Play(8);
        key = DataHelper::AuthenticationRepository().LoginProviderKey();
        NavigationHelper::PushPopup(Popup::DeleteAccountPopup);
        machine.UntilTop("DeleteAccountPopup");
        OnScreen::TakePicture(machine.device, "DeleteAccount");
        const auto type = [&](const std::string& text) {
            machine.Press("InputField");
            machine.device.Type(text);
            machine.app.RunFor(0.1);
            machine.Press("Ok");
        };
        machine.Press("Ok");  // nothing typed
        type("no");
        machine.app.RunFor(1);
        EXPECT_EQ(machine.Top(), "DeleteAccountPopup");
        for (int i = 0; i < 2; ++i) {
            machine.device.Key("Backspace");
            machine.app.RunFor(0.1);
        }
        // The answer is lost, and the next try finds nobody.
        for (int i = 0; i < 5; ++i) machine.link.Inside()->Next(ACCOUNT + "Delete", {.replyIsLost = true});
        type("OK");
        machine.UntilTop("CommonPopup");
        EXPECT_EQ(machine.Read("Info"), "Your account has been deleted. The game will now start again.");
    }
    Machine machine(folder / "first", backend);
    EXPECT_NE(DataHelper::AuthenticationRepository().LoginProviderKey(), key);
    EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});
    EXPECT_EQ(App().project.Resolve<Brisel::ViewModel::PlayerViewModel>().stageData.ReachedMaxStage, 1);
}
