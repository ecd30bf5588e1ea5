// Devices of a player who signs in, links accounts and buys. Several devices can share one backend.
#pragma once
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "game/player/DataHelper.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/PlayerSnapshot.h"

using namespace Engine;
using Brisel::Helper::DataHelper;
using Brisel::Helper::LocalizeHelper;
using Brisel::Helper::RunState;
using testing::IsEmpty;
using ZantorSDK::LoginProvider;
using ZantorSDK::StatusCode;
namespace fs = std::filesystem;

inline const std::string ACCOUNT = "zantor.v1.account.AccountSvc/";

inline std::string PlayerId() { return DataHelper::AuthenticationRepository().PlayerId(); }
inline bool IsLinked() { return RunState::Get().connectedAccountType == LoginProvider::Google; }

// One device of a player, with the lobby open.
struct AccountGame : Game {
    AccountGame(const fs::path& folder, const fs::path& backend) : Game(folder, backend) {
        Agree(device);
        Begin();
        EXPECT_TRUE(Meet("LobbyPage", 20));
    }
    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    // Creates progress of all kinds. The floor is won, so that the game continues with idle play.
    void MakeProgress(int floor) {
        Random dice(static_cast<std::uint64_t>(floor));
        RandomActions actions(dice);
        actions.Begin(PlayerSnapshot::Now().money);
        for (int i = 0; i < 80; ++i) actions.DoOne();
        RunState::Get().gameMode = MasterData::GameMode::Auto;
        app.project.Resolve<Brisel::ViewModel::ShopViewModel>().PurchaseNoAds(false);
        Player().AddCurrency(MasterData::CurrencyType::Gold, 500);
        Player().SetPlayedIntro(true);
        Player().SetPlayedTutorial(true);
        Player().SetPlayedIdleTutorial(true);
        Player().CheatSetAllCompleteTutorial();
        Player().SetSelectStage(floor);
        Player().SetStageClear();
    }
    // Opens the camp and pauses the fight, so that only the player's actions count.
    void EnterCamp() {
        Press("Start");
        EXPECT_TRUE(Meet("GamePage"));
        Run(2);
        for (int offers = 0; Top() != "GamePage" && offers < 3; ++offers) {
            device.Key("Escape");
            Run(1);
        }
        app.time.scale = 0.00001;
    }
    void PressAndMeet(const std::string& button, const std::string& view) {
        Press(button);
        EXPECT_TRUE(Meet(view, 20)) << "after " << button << " still on " << Top();
        Run(0.3);
    }
    void OpenAccount() {
        if (Top() != "PausePopup") PressAndMeet("Pause", "PausePopup");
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
    int Purchases() const { return static_cast<int>(device.RecordedCalls(RecordedCall::PURCHASE).size()); }
    void Link() {
        OpenAccount();
        PressAndMeet("ConnectGoogle", "PausePopup");
        EXPECT_TRUE(IsLinked());
    }
    // Logs in again after another player has used the device.
    void LogInAgain() {
        MakeProgress(2);
        EnterCamp();
        OpenAccount();
        PressAndMeet("ConnectGoogle", "ExistSaveDataPopup");
        PressAndMeet("Account/Use", "CommonPopup");
        Press("Ok");
        EXPECT_TRUE(Meet("LobbyPage", 20));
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

    // Creates the data folder of a second device with the same provider account.
    fs::path SecondDevice() const {
        fs::create_directories(folder / "second");
        fs::copy_file(folder / "first/simulated-account", folder / "second/simulated-account",
                      fs::copy_options::overwrite_existing);
        return folder / "second";
    }
};
