// One player on several devices. What was done offline on one of them counts if the others made no progress.
#include <gmock/gmock.h>
#include "game/player/GameEvents.h"
#include "tests/journeys/CopyLogin.h"
#include "tests/journeys/ProgressTrial.h"
#include "tests/journeys/TemporaryFolder.h"

using namespace Engine;
using Brisel::Helper::DataHelper;
using Brisel::Helper::RunState;
using Brisel::ViewModel::PlayerViewModel;
using MasterData::AbilityType;
using MasterData::CurrencyType;
using ZantorSDK::StatusCode;
namespace fs = std::filesystem;

namespace {
const ZantorSDK::InProcessServer::Outcome NO_CONNECTION{.status = StatusCode::Unavailable};

PlayerViewModel& Player() { return App().project.Resolve<PlayerViewModel>(); }
int Coins() { return Player().GetCurrency(CurrencyType::Coin); }

struct DevicesJourney : testing::Test {
    const TemporaryFolder data;
    const fs::path& folder = data.path;

    // Plays on one of the player's devices, all with the same login. Ends with a power cut.
    void PlayOn(const std::string& device, const std::function<void(ProgressTrial::Run&)>& play) {
        CopyLogin(folder / "phone", folder / device);
        ProgressTrial::Run run(folder / device, folder / "backend");
        run.Load();
        while (!run.isLoaded) run.app.RunFrame();
        play(run);
        run.device.Preferences().DiscardUnsavedChanges();
    }
};
}  // namespace

// Both devices have granted the offline reward for the same night, and on both the player has started a
// floor.
TEST_F(DevicesJourney, KeepsOfflineProgressIfOtherDeviceMadeNone) {
    const auto comeBack = [](ProgressTrial::Run& run) {
        Player().AddCurrency(CurrencyType::Gold, 100);
        Player().SaveLastPlayTime(true);
        run.app.RunFor(1);
    };
    const auto tryFloor = [](ProgressTrial::Run& run, int floor) {
        Player().SetSelectStage(floor);
        Brisel::GameEvents::FloorStarted();
        run.app.RunFor(1);
    };
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        Player().SetSelectStage(5);
        Player().SetStageClear();
        comeBack(run);
    });
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        run.link.Inside()->defaultOutcome = [] { return NO_CONNECTION; };
        run.device.DelayNextFrame(8 * 3600);
        run.app.RunFrame();
        comeBack(run);
        Player().SetSelectStage(6);
        Player().SetStageClear();
        tryFloor(run, 7);
    });
    PlayOn("tablet", [&](ProgressTrial::Run& run) {
        comeBack(run);
        Player().SetCompleteTutorial(1);  // tutorials start by themselves
        tryFloor(run, 2);
    });
    PlayOn("desktop", [&](ProgressTrial::Run&) { EXPECT_EQ(Player().stageData.SelectStage, 2); });
    PlayOn("phone", [&](ProgressTrial::Run&) {
        EXPECT_EQ(Player().stageData.ReachedMaxStage, 6);
        EXPECT_EQ(Player().stageData.SelectStage, 7);
        EXPECT_EQ(Player().GetCurrency(CurrencyType::Gold), 300);
    });
}

// First offline on the phone, then on the tablet. One action leaves equal sections on both, the other changes
// only money.
TEST_F(DevicesJourney, CountsSameActionOnTwoDevicesOnce) {
    const std::function<void()> grow = [] {
        Player().AddPlayerGrowthLevel(AbilityType::AtkValue, 1);
        Player().SaveGrowthData();
    };
    const std::function<void()> takeGold = [] { Player().AddCurrency(CurrencyType::Gold, 1000); };
    PlayOn("phone", [](ProgressTrial::Run& run) {
        Player().AddCurrency(CurrencyType::Coin, 100);
        run.app.RunFor(1);
    });
    int coins = 100;
    for (const auto& action : {grow, takeGold}) {
        const auto buy = [&](ProgressTrial::Run& run) {
            action();
            Player().SubCurrency(CurrencyType::Coin, 10);
            run.app.RunFor(1);
        };
        PlayOn("phone", [&](ProgressTrial::Run& run) {
            run.link.Inside()->defaultOutcome = [] { return NO_CONNECTION; };
            buy(run);
        });
        PlayOn("tablet", buy);
        PlayOn("phone", [&](ProgressTrial::Run&) { EXPECT_EQ(Coins(), coins -= 10); });
    }
}

// Loading is interrupted just after the pickups were handed to the ledger.
TEST_F(DevicesJourney, KeepsPickupsIfOtherDeviceMadeProgress) {
    PlayOn("phone", [](ProgressTrial::Run& run) {
        RunState::Get().gameMode = MasterData::GameMode::Auto;
        Player().AddCurrencyFromDropItem(CurrencyType::Gold, 7);
        run.app.RunFor(6);
    });
    PlayOn("tablet", [](ProgressTrial::Run& run) {
        Player().SetStageClear();
        run.app.RunFor(1);
    });
    {
        ProgressTrial::Run run(folder / "phone", folder / "backend");
        run.Load();
        run.link.Inside()->QueueOutcome("zantor.v1.inventory.InventorySvc/Increase", {.delay = 5});
        run.app.RunFor(2);
        EXPECT_FALSE(run.isLoaded);
        run.device.Preferences().DiscardUnsavedChanges();
    }
    PlayOn("phone", [](ProgressTrial::Run&) { EXPECT_EQ(Player().GetCurrency(CurrencyType::Gold), 7); });
}
