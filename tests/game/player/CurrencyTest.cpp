/*
 * Runs the player's currency bookkeeping against a scripted backend and compares the amounts
 * shown, the pickups stored on the device and the changes that reached the backend. A change is
 * visible in the view model at once but is sent later, so the tests let frames pass before they
 * look at the backend. Pickups are collected separately and leave with the next change or with an
 * explicit save. KX_ServerDataManager is shared by all view models, so the backend must be set
 * before a view model is initialized. A second view model or application on the same stored data
 * plays the part of a restart.
 */
#include <gmock/gmock.h>
#include <filesystem>
#include "engine/device/Preferences.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/run/RunState.h"
#include "tests/game/player/ScriptedSaveBackend.h"
#include "tests/Play.h"
using namespace Brisel;
using Brisel::Helper::RunState;
using MasterData::CurrencyType;
using MasterData::GameMode;
using testing::ElementsAre;

namespace {
// The backend's items: "1100" are coins, "1101" gold and "1102" clover cogs.
struct Currencies : testing::Test {
    Play play;
    ScriptedSaveBackend backend;
    ViewModel::PlayerViewModel player;

    Currencies() {
        KX_ServerDataManager::Instance().SetBackend(&backend);
        player.Initialize();
    }
    // Replaces all items of the backend, so gold is 0 unless it is given. The frames let the reply
    // arrive before the test goes on.
    void Own(int coin, int gold = 0) {
        backend.items = {{"1100", coin}, {"1101", gold}};
        KX_ServerDataManager::Instance().RetrieveAsync().Forget();
        play.Frames(3);
    }
    void SetMode(GameMode mode) { RunState::Get().gameMode = mode; }
    // The pickups that would survive a restart, as JSON, or an empty string if there are none.
    std::string Stored() { return play.device.Preferences().GetString("TempItemListLocalData"); }
};
}  // namespace

TEST_F(Currencies, NeverFallBelowZeroWhenOverspent) {
    Own(300);
    player.SubCurrency(CurrencyType::Coin, 500);
    play.Frames(5);
    EXPECT_EQ(player.Coin(), 0);
    // The player owns 300 of the 500, so 300 is what gets sent. Sending -500 would make the log
    // differ from what was really taken.
    EXPECT_THAT(backend.log, ElementsAre("1100-300"));
}

TEST_F(Currencies, IncludePickupsAtOnceAndSendThemWithNextChange) {
    Own(0);
    SetMode(GameMode::Auto);
    player.AddCurrencyFromDropItem(CurrencyType::Gold, 40);
    EXPECT_EQ(player.Gold(), 40);
    // In Auto mode a pickup is written to the device at once, although nothing has been sent yet.
    EXPECT_EQ(Stored(), R"([{"Name":"1101","Amount":40}])");
    player.SubCurrency(CurrencyType::Gold, 15);
    play.Frames(5);
    // The pickup and the expense travel as one change: 40 - 15 = 25.
    EXPECT_THAT(backend.log, ElementsAre("1101+25"));
    EXPECT_EQ(player.GetCurrencyForTempItemList(CurrencyType::Gold), 0);
}

TEST_F(Currencies, AreUpToDateWhenSubscribersAreNotified) {
    Own(100);
    SetMode(GameMode::Auto);
    std::vector<int> told;
    // The callback ignores its argument and asks the view model again. If subscribers were told
    // before the totals were updated, it would record an old amount. The first entry, 100, comes
    // from subscribing itself.
    const auto listening =
        player.Coin().Subscribe(player, [&](int) { told.push_back(player.GetCurrency(CurrencyType::Coin)); });
    player.AddCurrency(CurrencyType::Coin, 5);
    EXPECT_EQ(player.Coin(), 105);
    player.AddCurrencyFromDropItem(CurrencyType::Coin, 2);
    EXPECT_EQ(player.Coin(), 107);
    player.SetCurrency(CurrencyType::Coin, 50);
    EXPECT_EQ(player.Coin(), 50);
    EXPECT_THAT(told, ElementsAre(100, 105, 107, 50));
}

// If changes were sent, a restart would combine the older save on disk with the newer one of the backend.
TEST_F(Currencies, AreNotSentWhileDiskIsFull) {
    Own(100);
    const std::filesystem::path obstacle = play.device.DataFolder() + "/preferences.tmp/x";
    std::filesystem::create_directories(obstacle);  // prevents writing
    player.AddCurrency(CurrencyType::Coin, 5);
    player.SavePlayerData();
    play.Run(20);
    // The amount on screen already includes the 5 coins, but nothing may leave the device before
    // the save on disk has succeeded.
    EXPECT_THAT(backend.log, testing::IsEmpty());
    EXPECT_EQ(player.Coin(), 105);
    // Removes the whole directory that blocks the temporary file, not just the entry inside it.
    std::filesystem::remove_all(obstacle.parent_path());
    play.Run(31);  // until it retries
    EXPECT_THAT(backend.log, testing::UnorderedElementsAre("1100+5", "PlayerData"));
}

TEST_F(Currencies, LosePickupsOfFloorThatIsGivenUpButKeepThoseOfIdlePlay) {
    Own(100);
    SetMode(GameMode::Manual);
    player.AddCurrencyFromDropItem(CurrencyType::Coin, 7);
    // In Manual mode pickups are kept in memory and not on the device, so giving up the floor can
    // drop them: 107 goes back to 100.
    EXPECT_EQ(Stored(), "");
    player.ClearTempItemListForSendServer();
    EXPECT_EQ(player.GetCurrency(CurrencyType::Coin), 100);

    SetMode(GameMode::Auto);
    player.AddCurrencyFromDropItem(CurrencyType::Coin, 5);
    // Stands for the game after a restart. It knows the 5 coins of idle play just from the
    // preferences, sends them, and must empty the stored list so that they are not sent again.
    ViewModel::PlayerViewModel next;
    next.Initialize();
    next.CheckAndSendServerFromLocalTempItemList().Forget();
    play.Frames(5);
    EXPECT_EQ(backend.items["1100"], 105);
    EXPECT_EQ(Stored(), "");
}

TEST_F(Currencies, DoNotResendPickupsSpentOnAFloorAfterRestart) {
    Own(0, 100);
    SetMode(GameMode::Auto);
    player.AddCurrencyFromDropItem(CurrencyType::Gold, 40);
    SetMode(GameMode::Manual);
    player.SubCurrency(CurrencyType::Gold, 10);
    play.Frames(5);
    ViewModel::PlayerViewModel next;
    next.Initialize();
    next.CheckAndSendServerFromLocalTempItemList().Forget();
    play.Frames(5);
    // 100 + 40 - 10 = 130. The expense in Manual mode already carried the 40 stored pickups along,
    // so they must be gone from the device by then. Otherwise the restart would add them again and
    // give 170.
    EXPECT_EQ(backend.items["1101"], 130);
}

TEST_F(Currencies, CountPickupsOnceIfReplyIsLostBeforeRestart) {
    Own(0);
    SetMode(GameMode::Auto);
    player.AddCurrencyFromDropItem(CurrencyType::Coin, 5);
    // The backend executes the request, but the game doesn't hear of it and has to keep the change
    // for another try.
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::LOSE_REPLY; };
    player.SaveServerFromTempItemList().Forget();
    play.Frames(5);
    EXPECT_EQ(backend.items["1100"], 5);

    Engine::SimulatedPhone device(play.device.DataFolder());  // the same device after a power cut
    Engine::Application next(device);
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::REPLY; };
    KX_ServerDataManager::Instance().SetBackend(&backend);
    KX_ServerDataManager::Instance().Resume().Forget();
    next.RunFor(3);
    // The repeated request must carry the id it had before the restart, because the backend skips
    // ids that it knows. With a new id the coins would be counted twice, as 10.
    EXPECT_EQ(backend.items["1100"], 5);
    EXPECT_EQ(KX_ServerDataManager::Instance().GetItem(1100), 5);
}

TEST_F(Currencies, SendEachRequestOnceWhenCallsFollowDirectly) {
    int requests = 0;
    // The comma operator counts the request first and then yields the outcome.
    backend.outcomeOfRequest = [&] { return ++requests, ScriptedSaveBackend::REPLY; };
    // The lambda captures nothing. Captures live in the lambda object and not in the coroutine, so
    // they could be gone when the coroutine continues after a wait.
    play.app.Run([]() -> Engine::Task<> {
        auto& ledger = KX_ServerDataManager::Instance();
        co_await ledger.RetrieveAsync();
        co_await ledger.IncreaseItemsAsync({{"1100", 5}});
        co_await ledger.RetrieveAsync();
    });
    play.Run(1);
    // One request for each awaited call. A call that starts right after another has finished must
    // neither be skipped nor repeat the previous request.
    EXPECT_EQ(requests, 3);
}

TEST_F(Currencies, ResetGpointsInCamp) {
    Own(0);
    SetMode(GameMode::Auto);
    player.AddCurrency(CurrencyType::Gpoint, 30);
    player.AddCurrencyFromDropItem(CurrencyType::Gpoint, 12);
    // Setting the amount must also cancel the 12 points still waiting as pickups. Otherwise the
    // save on the next line would bring them back.
    player.SetCurrency(CurrencyType::Gpoint, 0);
    player.SaveServerFromTempItemList().Forget();
    play.Run(1);
    EXPECT_EQ(backend.items["1102"], 0);
    EXPECT_EQ(player.GPoint(), 0);
}

// The boxes of a floor add keys that are not shown yet.
TEST_F(Currencies, ShowAllNewKeysWhenCheckedForAny) {
    Own(0);
    Engine::OrderedMap<CurrencyType, int> box;
    for (const CurrencyType key : player.BOX_KEYS) box[key] = 2;
    player.SaveServerFromBossBoxItemList(box).Forget();
    // No frame has run since the save, so the keys must be visible without a reply. The check must
    // go through all key types even after it has found one, or the later types would keep their
    // old amounts.
    EXPECT_TRUE(player.CheckExistBoxKey());
    for (const CurrencyType key : player.BOX_KEYS) EXPECT_EQ(*player.FindAmount(key), 2);
}

TEST_F(Currencies, IgnoreTypesWithoutAmount) {
    player.AddCurrency(CurrencyType::Cash, 100);
    EXPECT_EQ(player.GetCurrency(CurrencyType::Ad), 0);
    // A type without an amount is not enough even for a price of 0, while 0 coins are enough for
    // 0.
    EXPECT_FALSE(player.IsEnoughCurrency(CurrencyType::Hp, 0));
    EXPECT_TRUE(player.IsEnoughCurrency(CurrencyType::Coin, 0));
    SetMode(GameMode::Auto);
    player.AddCurrencyFromDropItem(CurrencyType::Hp, 5);
    player.SaveServerFromTempItemList().Forget();
    play.Frames(3);
    EXPECT_TRUE(backend.log.empty());
}

// Random gains, losses and pickups, with late and missing replies.
TEST_F(Currencies, MatchBackendAfterRandomChangesAndFailures) {
    // Odd seeds play in Auto mode and even ones in Manual mode. The local player hides the
    // fixture's, so each seed starts with its own application, backend and view model.
    for (unsigned seed = 1; seed <= 60; ++seed) {
        SCOPED_TRACE(seed);
        Play run({.seed = seed});
        Engine::Random& random = run.app.random;
        ScriptedSaveBackend server;
        KX_ServerDataManager::Instance().SetBackend(&server);
        ViewModel::PlayerViewModel player;
        player.Initialize();
        RunState::Get().gameMode = seed % 2 ? GameMode::Auto : GameMode::Manual;
        server.delay = [&] { return random.Range(0.0f, 0.4f); };
        server.outcomeOfRequest = [&] {
            const int draw = random.Range(0, 10);
            // Draws of 0 and 1 lose the reply after the change was made, and 2 loses the request
            // before it. The game can't tell these two apart, so it has to repeat both without
            // counting anything twice.
            return draw < 2   ? ScriptedSaveBackend::LOSE_REPLY
                   : draw < 3 ? ScriptedSaveBackend::LOSE_REQUEST
                              : ScriptedSaveBackend::REPLY;
        };
        for (int i = 0; i < 200; ++i) {
            const int amount = random.Range(1, 50);
            switch (random.Range(0, 6)) {
                case 0:
                    player.AddCurrency(CurrencyType::Gold, amount);
                    break;
                case 1:
                    player.SubCurrency(CurrencyType::Gold, amount);
                    break;
                case 2:
                case 3:
                    player.AddCurrencyFromDropItem(CurrencyType::Gold, amount);
                    break;
                case 4:
                    player.SaveServerFromTempItemList().Forget();
                    break;
                case 5:
                    // Both ways to read the amount must agree at any moment, even with requests
                    // under way.
                    EXPECT_EQ(player.GetCurrency(CurrencyType::Gold), player.Gold());
                    break;
            }
            run.Frames(random.Range(0, 8));
        }
        server.outcomeOfRequest = [] { return ScriptedSaveBackend::REPLY; };
        // With all replies arriving again, this is long enough for the waiting retries. The
        // pickups that are left are sent afterwards, and then both sides must agree exactly.
        run.Run(70);
        player.SaveServerFromTempItemList().Forget();
        run.Run(5);
        EXPECT_EQ(server.items["1101"], player.Gold());
        EXPECT_EQ(player.GetCurrency(CurrencyType::Gold), server.items["1101"]);
        EXPECT_FALSE(KX_ServerDataManager::Instance().IsUploading());
    }
}

TEST_F(Currencies, SaveNewestStageDataLast) {
    // With random delays, a save could overtake an earlier one if both were under way together.
    // Stage 20 must still be what remains at the end.
    backend.delay = [&] { return play.app.random.Range(0.0f, 0.3f); };
    for (int stage = 1; stage <= 20; ++stage) {
        player.SetSelectStage(stage);
        player.SaveStageData(true);
        play.Frames(3);
    }
    play.Run(2);
    EXPECT_EQ(backend.slots["StageData"],
              R"({"SelectStage":20,"ReachedMaxStage":1,"IsStageClear":false,"BaseCampCount":1})");
    EXPECT_EQ(backend.extra, backend.slots["StageData"]);
    // Fewer uploads than saves: data that is replaced while it waits is not sent on its own.
    EXPECT_LT(backend.log.size(), 20u);
}

TEST_F(Currencies, IgnoreInvalidEntriesOfStoredPickups) {
    Own(100);
    play.device.Preferences().SetString(
        "TempItemListLocalData",
        R"([{"Name":"1100","Amount":5},{"Name":"9","Amount":5},{"Name":"1100","Amount":2},{"Name":"1101","Amount":-3}])");
    player.CheckAndSendServerFromLocalTempItemList().Forget();
    play.Frames(5);
    // The two valid coin entries are added up, 5 + 2 = 7. The unknown name and the negative amount
    // are left out.
    EXPECT_THAT(backend.log, ElementsAre("1100+7"));
}

TEST_F(Currencies, SaturateAtLargestInt) {
    // There is room for just 2 more in 64 bits, so adding 50 must be limited there as well as in
    // the int that is shown.
    backend.items["1100"] = std::numeric_limits<std::int64_t>::max() - 2;
    KX_ServerDataManager::Instance().RetrieveAsync().Forget();
    play.Frames(3);
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::LOSE_REPLY; };
    player.AddCurrency(CurrencyType::Coin, 50);
    EXPECT_EQ(player.GetCurrency(CurrencyType::Coin), std::numeric_limits<int>::max());
    player.SubCurrency(CurrencyType::Coin, 1000);  // the real amount is still above the largest int
    EXPECT_EQ(player.Coin(), std::numeric_limits<int>::max());
}

TEST_F(Currencies, UploadWhileAnotherSectionFails) {
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::LOSE_REQUEST; };
    player.SaveStageData();
    play.Run(20);  // by now, its retry interval is long
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::REPLY; };
    player.AddCurrency(CurrencyType::Coin, 5);
    player.SavePlayerData();
    // Ten frames are far less than the wait of the stage data. The other sections must not share
    // its retry interval, and the stage data itself is still missing from the log.
    play.Frames(10);
    EXPECT_THAT(backend.log, testing::UnorderedElementsAre("1100+5", "PlayerData"));
}

TEST_F(Currencies, AreNotSentUntilSaveIsReloaded) {
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::LOSE_REQUEST; };
    player.AddCurrency(CurrencyType::Coin, 5);
    player.SaveStageData();
    play.Run(5);
    // From here on the pending changes must stay on the device, even though the backend would
    // accept them for the next 40 seconds.
    KX_ServerDataManager::Instance().RequireReload();
    backend.outcomeOfRequest = [] { return ScriptedSaveBackend::REPLY; };
    play.Run(40);
    EXPECT_THAT(backend.log, testing::IsEmpty());
}

TEST_F(Currencies, AreRetriedAfterAnException) {
    int left = 3;
    backend.outcomeOfRequest = [&] {
        // The exception comes out of the backend call that the upload is awaiting. It must count
        // as a failed try and not end the upload loop.
        if (left-- > 0) throw std::runtime_error("the line is on fire");
        return ScriptedSaveBackend::REPLY;
    };
    player.AddCurrency(CurrencyType::Coin, 5);
    player.SavePlayerData();
    play.Run(10);
    EXPECT_THAT(backend.log, testing::UnorderedElementsAre("1100+5", "PlayerData"));
    // An exception must not leave the upload marked as running, since nothing would clear that
    // mark later.
    EXPECT_FALSE(KX_ServerDataManager::Instance().IsUploading());
}
