// One player on several devices. What was done offline on one of them counts if the others made no progress.
#include <gmock/gmock.h>
#include "game/player/GameEvents.h"
#include "game/player/NameChange.h"
#include "game/tables/Constants.h"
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
constexpr StatusCode NICKNAME_DUPLICATE = ZantorSDK::StatusCodeExtension::NicknameDuplicate;
constexpr int PRICE = MasterData::Constants::CHANGE_NICKNAME_COST;
const ZantorSDK::InProcessServer::Outcome NO_CONNECTION{.status = StatusCode::Unavailable};

PlayerViewModel& Player() { return App().project.Resolve<PlayerViewModel>(); }
// Makes the next name change cost coins, and adds enough of them.
void PreparePaidNameChange(ProgressTrial::Run& run) {
    Player().AddNameEditCount();
    Player().AddCurrency(CurrencyType::Coin, 3 * PRICE, false);
    run.app.RunFor(1);
}
int Coins() { return Player().GetCurrency(CurrencyType::Coin); }

struct DevicesJourney : testing::Test {
    const TemporaryFolder data;
    const fs::path& folder = data.path;

    // Plays on one of the player's devices, all with the same login. Ends with a power cut.
    void PlayOn(const std::string& device, const std::function<void(ProgressTrial::Run&)>& play) {
        ProgressTrial::TakeLogin(folder / "phone", folder / device);
        ProgressTrial::Run run(folder / device, folder / "backend");
        run.Load();
        while (!run.isLoaded) run.app.RunFrame();
        play(run);
        run.device.Preferences().DiscardUnsavedChanges();
    }
};
}  // namespace

// The request fails on the phone. Then the player gets the name on the tablet, and pays there.
TEST_F(DevicesJourney, ChargesForNewNameOnceAcrossDevices) {
    const auto ask = [](ProgressTrial::Run& run) {
        if (DataHelper::AuthenticationRepository().Nickname() != "Tock")
            Brisel::NameChange::Request("Tock").Forget();
        run.app.RunFor(1);
    };
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        PreparePaidNameChange(run);
        run.link.Inside()->defaultOutcome = [] { return NO_CONNECTION; };
        ask(run);
        EXPECT_EQ(Coins(), 3 * PRICE);
    });
    PlayOn("tablet", [&](ProgressTrial::Run& run) {
        ask(run);
        EXPECT_EQ(Coins(), 2 * PRICE);
    });
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        ask(run);
        EXPECT_EQ(Coins(), 2 * PRICE);
    });
}

TEST_F(DevicesJourney, ChargesForNewNameWhoseReplyWasLostIfNextOneIsRefused) {
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        PreparePaidNameChange(run);
        run.link.Inside()->defaultOutcome = [] {
            return ZantorSDK::InProcessServer::Outcome{.replyIsLost = true};
        };
        Brisel::NameChange::Request("Tock").Forget();
        run.app.RunFor(60);
        run.link.Inside()->defaultOutcome = [] {
            return ZantorSDK::InProcessServer::Outcome{.status = NICKNAME_DUPLICATE};
        };
        Brisel::NameChange::Request("Tin").Forget();
        run.app.RunFor(1);
        EXPECT_EQ(Coins(), 3 * PRICE);
    });
    for (int start = 0; start < 2; ++start)
        PlayOn("phone", [&](ProgressTrial::Run&) {
            EXPECT_EQ(DataHelper::AuthenticationRepository().Nickname(), "Tock");
            EXPECT_EQ(Coins(), 2 * PRICE);
        });
}

// Both devices have granted the offline reward for the same night, and on both the player has started a
// floor.
TEST_F(DevicesJourney, KeepsOfflineProgressIfOtherDeviceMadeNone) {
    const auto comeBack = [](ProgressTrial::Run& run) {
        Player().AddCurrency(CurrencyType::Gold, 100, false);
        Player().SaveLastPlayTime(true);
        run.app.RunFor(1);
    };
    const auto tryFloor = [](ProgressTrial::Run& run, int floor) {
        Player().SetSelectStage(floor);
        Brisel::GameEvents::FloorStarted();
        run.app.RunFor(1);
    };
    const auto checkPass = [](ProgressTrial::Run& run) {
        run.app.project.Resolve<Brisel::ViewModel::ShopViewModel>().CheckAttendancePassStatus();
    };
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        Player().SetSelectStage(5);
        Player().SetStageClear();
        checkPass(run);
        comeBack(run);
    });
    PlayOn("phone", [&](ProgressTrial::Run& run) {
        run.link.Inside()->defaultOutcome = [] { return NO_CONNECTION; };
        run.app.RunFor(8 * 3600);
        comeBack(run);
        Player().SetSelectStage(6);
        Player().SetStageClear();
        tryFloor(run, 7);
    });
    PlayOn("tablet", [&](ProgressTrial::Run& run) {
        comeBack(run);
        Player().SetCompleteTutorial(1);  // tutorials start by themselves
        checkPass(run);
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
    const std::function<void()> takeGold = [] { Player().AddCurrency(CurrencyType::Gold, 1000, false); };
    PlayOn("phone", [](ProgressTrial::Run& run) {
        Player().AddCurrency(CurrencyType::Coin, 100, false);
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
