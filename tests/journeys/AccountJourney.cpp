// A guest ties his progress to an account, goes on elsewhere, chooses between two saves, logs out, and deletes all.
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/AllBelongings.h"
#include "tests/journeys/GameStart.h"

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

// One machine of a player, who has come as far as the lobby.
struct Machine : GameStart {
    Machine(const fs::path& folder, const fs::path& backend) : GameStart(folder, backend) {
        Agree(device);
        Begin();
        EXPECT_TRUE(Meet("LobbyPage", 20));
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    // Something of everything; and he has beaten that floor, so that he comes home to idle play.
    void Achieve(int floor) {
        Random dice(static_cast<std::uint64_t>(floor));
        RandomDeeds deeds(dice);
        deeds.Begin(AllBelongings::Now().money);
        for (int i = 0; i < 80; ++i) deeds.DoOne();
        RunState::Get().gameMode = MasterData::GameMode::Auto;
        Player().AddCurrency(MasterData::CurrencyType::Gold, 500, false);
        Player().SetPlayedIntro(true);
        Player().SetPlayedTutorial(true);
        Player().SetPlayedIdleTutorial(true);
        Player().CheatSetAllCompleteTutorial();
        Player().SetSelectStage(floor);
        Player().SetStageClear();
    }
    // The fight stands still there, so that only the player's deeds count.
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
    void Link() {
        OpenAccount();
        PressAndMeet("ConnectGoogle", "PausePopup");
        EXPECT_TRUE(IsLinked());
    }
    // The backend does its work, but the game never hears of it, however often it asks.
    void LoseAnswersTo(const std::string& call) {
        constexpr int ATTEMPTS = 5;
        for (int i = 0; i < ATTEMPTS; ++i) link.Inside()->Next(ACCOUNT + call, {.replyIsLost = true});
    }
    void Close() { link.LetSavesArrive(); }
    void Picture(const std::string& name) { OnScreen::TakePicture(device, name); }
};

struct AccountJourney : testing::Test {
    fs::path folder = fs::temp_directory_path() / ("brisel-account-" + NewSecureId());
    fs::path backend = folder / "backend";
    ~AccountJourney() override { fs::remove_all(folder); }

    // He has the same account there.
    fs::path SecondMachine() const {
        fs::create_directories(folder / "second");
        fs::copy_file(folder / "first/simulated-account", folder / "second/simulated-account",
                      fs::copy_options::overwrite_existing);
        return folder / "second";
    }
};
}  // namespace

TEST_F(AccountJourney, LeadsAGuestToASecondMachine) {
    Machine first(folder / "first", backend);
    first.Achieve(12);
    first.GoHome();
    first.OpenAccount();
    first.Picture("AccountGuest");
    EXPECT_FALSE(OnScreen::CanTouch(first.Find("Logout")));
    const std::string guest = PlayerId();
    first.PressAndMeet("ConnectGoogle", "PausePopup");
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
        second.Achieve(4);  // what he still sees is the guest's: nothing of it may get into the account
        second.device.Key("Escape");
        second.Run(5);
        EXPECT_EQ(second.View(), "CommonPopup");
        second.Press("Ok");
        ASSERT_TRUE(second.Meet("LobbyPage", 20));
        EXPECT_EQ(PlayerId(), guest);
        EXPECT_EQ(AllBelongings::Stored(), owned);
        EXPECT_THAT(second.errors, IsEmpty());
        second.Close();
    }
    // Calls that were under way when he signed in there are still served.
    first.Run(16);
    first.Player().AddCurrency(MasterData::CurrencyType::Gold, 1, false);
    EXPECT_TRUE(first.Meet("CommonPopup"));
    EXPECT_EQ(first.Read("Info"), LocalizeHelper::FromPopup("Duplicate_Login_Info"));
}

TEST_F(AccountJourney, KeepsTheSaveOfThisDeviceIfHeWantsThat) {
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
        second.OpenAccount();
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        second.PressAndMeet("Close", "AccountPopup");
        EXPECT_FALSE(IsLinked());
        second.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        owned = AllBelongings::Stored();
        second.PressAndMeet("Device/Use", "PausePopup");
        EXPECT_TRUE(IsLinked());
        EXPECT_EQ(AllBelongings::Stored(), owned);
        EXPECT_THAT(second.errors, IsEmpty());
        second.Close();
    }
    Machine second(folder / "second", backend);
    EXPECT_EQ(AllBelongings::Stored(), owned);
}

TEST_F(AccountJourney, GivesEverythingBackAfterALogout) {
    Machine machine(folder / "first", backend);
    machine.Achieve(9);
    machine.GoHome();
    machine.Link();
    machine.Player().AddCurrency(MasterData::CurrencyType::Coin, 77, false);  // still on its way
    const AllBelongings owned = AllBelongings::Stored();
    machine.OpenAccount();
    machine.PressAndMeet("Logout", "CommonPopup");
    machine.Achieve(4);
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_FALSE(IsLinked());
    EXPECT_EQ(AllBelongings::Now().money, RandomDeeds::Purse{});  // nothing has followed him
    EXPECT_EQ(machine.Player().stageData.ReachedMaxStage, 1);

    machine.Achieve(2);
    machine.GoHome();
    machine.OpenAccount();
    machine.PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
    machine.PressAndMeet("Account/Use", "CommonPopup");
    machine.Press("Ok");
    ASSERT_TRUE(machine.Meet("LobbyPage", 20));
    EXPECT_TRUE(IsLinked());
    EXPECT_EQ(AllBelongings::Stored(), owned);
    EXPECT_THAT(machine.errors, IsEmpty());
}

TEST_F(AccountJourney, TellsThatALinkHasFailedAndChangesNothing) {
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
    for (const char* call : {"Get", "Link"}) {
        machine.link.Inside()->Next(ACCOUNT + call, {.status = StatusCode::Internal});
        fails();
    }
    // The backend has linked it, but nobody heard: the next try finds his own account, and asks nothing.
    machine.LoseAnswersTo("Link");
    fails();
    machine.Link();
}

TEST_F(AccountJourney, EndsWithEverythingGone) {
    std::string key;
    for (const bool isAnswerLost : {false, true}) {
        Machine machine(folder / "first", backend);
        machine.Achieve(8);
        machine.GoHome();
        machine.Link();
        machine.PressAndMeet("DeleteAccount", "DeleteAccountPopup");
        machine.Picture("DeleteAccount");
        const auto type = [&](const std::string& text) {
            machine.Press("InputField");
            for (int i = 0; i < 3; ++i) machine.device.Key("Backspace");
            machine.device.Type(text);
            machine.Run(0.1);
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

        // His login opens nothing any more: he can link it as if for the first time.
        machine.Achieve(2);
        machine.GoHome();
        machine.Link();
        EXPECT_THAT(machine.errors, IsEmpty());
        machine.Close();
        fs::remove_all(folder / "first");
    }
}
