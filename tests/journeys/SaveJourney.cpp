// A player's progress from one start of the game to the next.
#include <gmock/gmock.h>
#include <csignal>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Crypto.h"
#include "engine/base/Json.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/MediationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "packages/services/web/ServerConnector.h"
#include "packages/zantor/local/LocalServer.h"
#include "packages/zantor/ZantorClient.h"
#include "packages/zantor/ZantorInitializer.h"
#include "simulation/SimulatedPhone.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/PlayerSnapshot.h"

using namespace Engine;
using Brisel::BackendLink;
using Brisel::Helper::DataHelper;
using Brisel::Helper::RunState;
using Brisel::ViewModel::EquipmentViewModel;
using Brisel::ViewModel::PlayerViewModel;
using Brisel::ViewModel::ShopViewModel;
using MasterData::CurrencyType;
using MasterData::GameMode;
using ZantorSDK::StatusCode;

namespace {
const std::string LOAD = "zantor.v1.storage.StorageSvc/Load";
const std::string SIGN_IN = "zantor.v1.account.AccountSvc/SignIn";

// One run of the game, from its first frame. The data folder outlives it.
struct GameRun : Game {
    // The server kind and the agreement are settled before Begin. With isChild the backend is a
    // process of its own, reached through link.Child(); otherwise it is reached through
    // link.Inside(). Both are null at first, so a test that needs one early has to wait for it.
    explicit GameRun(const std::filesystem::path& folder, bool isChild = false) : Game(folder) {
        if (isChild) UseServerProgram();
        Agree(device);
        Begin();
    }
    // Runs before the Game base is destroyed. Two runs in one test share a folder, so the uploads
    // of the first must be over before the second opens it.
    ~GameRun() { link.WaitForUploads(); }

    template <class T>
    T& Model() {
        return app.project.Resolve<T>();
    }
    PlayerViewModel& Player() { return Model<PlayerViewModel>(); }

    // The long limit is for the real server: the game's clock runs much faster than its replies arrive.
    void EnterTower() { ASSERT_TRUE(WalkIntoTower(1e5)); }
    void PressOk() {
        Run(0.5);
        OnScreen::TakePicture(device, Read("Title").empty() ? "NoReply" : "NoAccount");
        Press("Ok");
    }
    // The first floor of a new player, with an invincible hero.
    void WinFight() {
        // The cheat covers the fight alone and is switched off at the end, so that MakeProgress
        // and the saves after it work under normal rules.
        DataHelper::SetIsCheat(true);
        RunState::Get().cheatIsHeroNodie = true;
        Player().SetPlayedTutorial(true);  // skips the hints
        ASSERT_TRUE(RunUntil([this] { return Player().stageData.IsStageClear; }, 120));
        EXPECT_GT(Player().Gold(), 0);
        ASSERT_TRUE(RunUntil([] { return Top() == "StageClearResultPopup"; }, 20));
        PressOk();
        // Closing the results has to lead back to idle play. The restart test expects the same
        // mode after the next start.
        ASSERT_TRUE(RunUntil([] { return RunState::Get().gameMode == GameMode::Auto; }, 10));
        DataHelper::SetIsCheat(false);
    }
    // Changes every section and every currency.
    void MakeProgress() {
        Player().SetPlayedTutorial(true);
        Player().SetSelectStage(3);
        Player().SetStageClear();
        Player().SetPlayedIntro(true);
        Player().SetCompleteTutorial(2);
        Player().SetOpenGiftBox(CurrencyType::Gold);
        Player().AddPlayerGrowthLevel(MasterData::AbilityType::AtkValue, 4);
        // Adding growth levels and saving them are two calls; the same goes for the time stamp and
        // the offer list below.
        Player().SaveGrowthData();
        Player().SaveLastPlayTime(true);
        // The amounts differ by the enum value, so a save that mixed up two currencies would not
        // compare equal after the restart.
        for (const CurrencyType type : RandomActions::CURRENCIES)
            Player().AddCurrency(type, 100 + static_cast<int>(type));
        // Covers spending as well as earning: together with the loop, gold changes by 98 plus its
        // enum value.
        Player().SubCurrency(CurrencyType::Gold, 2);
        auto& shop = Model<ShopViewModel>();
        shop.UseAd(shop.adCoolDownTimeList.at(0).key);
        shop.PurchaseNoAds(true);
        // The restart test reads this field again to find out whether a new day has begun in
        // between.
        shop.todayTimeStamp = Brisel::Helper::TimeHelper::GetServerTimeUtc();
        shop.SaveTodayTimeStamp();
        shop.CheckAttendancePassStatus();
        shop.PurchaseAttendancePassPremium(true);
        auto& equipment = Model<EquipmentViewModel>();
        // The chosen hero is set in two places, which have to name the same index.
        DataHelper::SetHeroIndex(2);
        equipment.SetEquipHero(2);
        equipment.AddHeroEquipmentModelData(1102010);
        equipment.AddStageEquipmentModelData(MasterData::EquipmentType::StageWeapon, 2102010);
        equipment.SetSelectableStageEquipmentList(
            {{MasterData::EquipmentType::StageWeapon, 2102010, "offer"}});
        equipment.SaveSelectableStageEquipmentListData();
    }
    // Returns whether the purchase succeeded, or nullopt if it does not end.
    std::optional<bool> BuyCoins() {
        // The id must exist in the shop table, since the result of the search is dereferenced at
        // once.
        const auto* coins = *std::ranges::find(MasterData::Extension::TableExtension::GetShopTableList(),
                                               "502_coin_160", &MasterData::Shop::IapId);
        // Shared with the coroutine, because a purchase that exceeds the limit may still write its
        // result after this function has returned.
        const auto isDone = std::make_shared<std::optional<bool>>();
        app.Run([=]() -> Task<> { *isDone = co_await Brisel::PurchaseUseCase().ExecuteAsync(*coins); });
        // The result of RunUntil can be ignored: after a timeout the optional is still empty, and
        // that matches neither true nor false in the callers' checks.
        RunUntil([&] { return isDone->has_value(); }, 30);
        return *isDone;
    }
    // Pauses the fight until all uploads are done.
    void WaitForUploads() {
        // The scale is not set back, so the tests call this when the run has nothing left to play.
        // The limit below is large to leave the uploads enough time.
        app.time.scale = 0.00001;
        ASSERT_TRUE(RunUntil([] { return !Brisel::KX_ServerDataManager::Instance().IsUploading(); }, 1e6));
    }
};

// Gives each test a new folder under a random name, so tests never find each other's saves. The
// fixture is destroyed after the test body, when the runs that used the folder have ended.
struct SaveJourney : testing::Test {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("brisel-save-" + NewSecureId());
    ~SaveJourney() override { std::filesystem::remove_all(folder); }
};
}  // namespace

TEST_F(SaveJourney, RestoresAllProgressAfterRestart) {
    // Asks the current app at each call, so the same lambda serves the first run and the one after
    // the restart.
    const auto dayOfLastRefill = [] { return App().project.Resolve<ShopViewModel>().todayTimeStamp.Date(); };
    for (const bool isChild : {false, true}) {
        SCOPED_TRACE(isChild ? "brisel-server" : "inside the program");
        PlayerSnapshot today;
        DateTime day;
        {
            GameRun run(folder, isChild);
            run.EnterTower();
            // The baseline for the loop below. A section that MakeProgress left at its first value
            // would pass the comparison after the restart even if it had never been saved.
            const PlayerSnapshot atFirst = PlayerSnapshot::Now();
            if (!isChild) run.WinFight();
            run.MakeProgress();
            // Kill the server during uploads: the game restarts it.
            if (isChild) kill(run.link.Child()->ProcessId(), SIGKILL);
            // The snapshot has to wait for this, or the run could end with changes that have not
            // reached the backend.
            run.WaitForUploads();
            if (isChild) {  // the next title screen needs it
                EXPECT_EQ(VelmorGames::ServerConnector::Instance().serverUrl, run.link.Child()->WebAddress());
            }
            today = PlayerSnapshot::Now();
            for (std::size_t i = 0; i < today.sections.size(); ++i)
                EXPECT_NE(today.sections[i], atFirst.sections[i]) << i;
            day = dayOfLastRefill();
        }
        {
            // The first run ended with its block, so this one can know the progress only from what
            // was saved.
            GameRun tomorrow(folder, isChild);
            tomorrow.EnterTower();
            if (isChild && dayOfLastRefill() != day)  // this server uses the real clock
                GTEST_SKIP() << "midnight UTC has passed, which refills ads and gift boxes";
            EXPECT_EQ(PlayerSnapshot::Now().DifferenceTo(today), "");
            EXPECT_EQ(RunState::Get().gameMode, GameMode::Auto);
        }
        // The second round uses the same path and must start as a new player too.
        std::filesystem::remove_all(folder);
    }
}

// The local server runs only as the app server here, without any players.
TEST_F(SaveJourney, KeepsRemoteAccountIfUnusedLocalServerRestarts) {
    GameRun run(folder, true);
    // The game starts its server some time after its first frame. Until then Child() is null, and
    // the lines below dereference it.
    ASSERT_TRUE(run.RunUntil([&] { return run.link.Child() != nullptr; }, 10));
    // Plays the remote backend. It has the same program, shop table and app version as the run's
    // own server but another data folder, so the two share no accounts.
    const auto elsewhere = ZantorSDK::LocalServer::Start(
        {ProgramFolder() / "brisel-server", folder / "elsewhere",
         std::filesystem::path(run.device.ResourceFolder()) / "MasterData/Shop.tsv",
         run.device.AppVersion()});
    ASSERT_TRUE(elsewhere);
    const std::filesystem::path certificate = folder / "certificate.pem";
    ASSERT_TRUE(ReplaceFile(certificate, (*elsewhere)->Certificate()));
    // gRPC reads its root certificates from the file this variable names. It has to be set before
    // the game first connects to the other server, which is why EnterTower comes later.
    setenv("GRPC_DEFAULT_SSL_ROOTS_FILE_PATH", certificate.c_str(), 1);
    ZantorSDK::ZantorInitializer::Instance().Settings.environmentUrls.staging =
        (*elsewhere)->BackendAddress();
    run.EnterTower();
    run.MakeProgress();
    const pid_t own = run.link.Child()->ProcessId();
    kill(own, SIGKILL);
    // Another process id proves that the game has started a new server, not just that the old one
    // is still listed.
    ASSERT_TRUE(run.RunUntil([&] { return run.link.Child()->ProcessId() != own; }, 1e5));
    // Made after the restart, so the comparison covers progress from both before and after it.
    run.MakeProgress();
    run.WaitForUploads();
    EXPECT_EQ(PlayerSnapshot::OnBackend().DifferenceTo(PlayerSnapshot::Now()), "");
}

// The game ends after the backend has counted them, but before its reply arrives.
TEST_F(SaveJourney, CountsPickupsOnceIfReplyIsLost) {
    {
        GameRun run(folder);
        run.EnterTower();
        RunState::Get().gameMode = GameMode::Auto;
        // All attempts lose their reply. If just the first did, a retry could settle the matter
        // within this run and leave nothing for the next start.
        run.QueueForAllAttempts("zantor.v1.inventory.InventorySvc/Increase", {.replyIsLost = true});
        run.Player().AddCurrencyFromDropItem(CurrencyType::Gold, 50);
        // Forget does not wait for the result, so the run ends while the game still has no answer.
        run.Player().SaveServerFromTempItemList().Forget();
    }
    GameRun run(folder);
    run.EnterTower();
    // 50 means counted once; 100 would mean that the next start sent the pickup again, and 0 that
    // it was lost.
    EXPECT_EQ(run.Player().GetCurrency(CurrencyType::Gold), 50);
}

TEST_F(SaveJourney, RetriesFailedLoadWithoutOverwritingSave) {
    PlayerSnapshot before;
    {
        GameRun run(folder);
        run.EnterTower();
        run.MakeProgress();
        run.WaitForUploads();
        before = PlayerSnapshot::Now();
    }
    GameRun run(folder);
    // The outcomes must be queued before the game sends its first Load, so this waits just until
    // the backend exists.
    ASSERT_TRUE(run.RunUntil([&] { return run.link.Inside() != nullptr; }, 10));
    run.link.Inside()->QueueOutcome(LOAD, {});  // the revision
    // Outcomes are used in the order they were queued: the first Load succeeds, the second fails.
    run.link.Inside()->QueueOutcome(LOAD, {.status = StatusCode::Internal});
    ASSERT_TRUE(run.RunUntil([&] { return run.Top() == "CommonPopup"; }, 5));
    run.PressOk();
    run.EnterTower();
    // Had the game taken the failed load for an empty save, it would show a new player's state
    // here.
    EXPECT_EQ(PlayerSnapshot::Now().DifferenceTo(before), "");
}

TEST_F(SaveJourney, CreatesNewAccountIfBackendHasLostIt) {
    std::string lost;
    {
        GameRun run(folder);
        run.EnterTower();
        run.MakeProgress();
        run.WaitForUploads();
        lost = DataHelper::AuthenticationRepository().PlayerId();
    }
    // Removes the backend's data but leaves the rest of the folder, so the game still signs in
    // with the old id.
    std::filesystem::remove_all(folder / "backend");
    GameRun run(folder);
    ASSERT_TRUE(run.RunUntil([&] { return run.Top() == "NotFoundAccountPopup"; }, 10));
    // The old id has to stay until the player has confirmed the popup; the new one comes after
    // that.
    EXPECT_EQ(DataHelper::AuthenticationRepository().PlayerId(), lost);
    run.PressOk();
    run.EnterTower();
    EXPECT_NE(DataHelper::AuthenticationRepository().PlayerId(), lost);
    EXPECT_EQ(run.Player().stageData.ReachedMaxStage, 1);
    EXPECT_EQ(run.Player().GetCurrency(CurrencyType::Coin), 0);
}

TEST_F(SaveJourney, ShowsSessionTakeoverOnce) {
    GameRun run(folder);
    run.EnterTower();
    run.Player().SetPlayedTutorial(true);
    auto signIn = run.link.Inside()->AttemptsOf(SIGN_IN).back();
    // With the old id the backend could take this for a repeat of the game's own request. The
    // deadline is dropped because it was set for the first sending and may have passed.
    signIn.context.headers["request-id"] = "another device";
    signIn.context.deadline.reset();
    ZantorSDK::InProcessServer::Connect(run.link.Inside())->Send(signIn.request, signIn.context).Forget();
    run.Run(1);
    // Two saves in a row meet the lost session, yet they may open just one popup.
    run.Player().SavePlayerData();
    run.Player().SaveStageData(true);
    run.Run(1);
    EXPECT_EQ(run.Top(), "CommonPopup");
    EXPECT_LT(run.app.time.scale, 0.001);
    GameRun::Navigation::Instance().PopAsync().Forget();
    run.Run(0.5);
    // One pop must reveal the field; a second popup would still be on top.
    EXPECT_EQ(run.Top(), "GamePage");
}

TEST_F(SaveJourney, CreditsUnconfirmedOrderAtNextStart) {
    const auto confirmed = [](GameRun& run) { return run.device.RecordedCalls(RecordedCall::CONFIRMATION); };
    {
        GameRun run(folder);
        run.EnterTower();
        // The store has accepted the payment, but the backend fails to book it. The order must
        // stay unconfirmed so that the next start can find it.
        run.link.Inside()->QueueOutcome("zantor.v1.order.OrderSvc/PurchaseWithCash",
                                        {.status = StatusCode::Internal});
        EXPECT_EQ(run.BuyCoins(), false);
        EXPECT_TRUE(confirmed(run).empty());
    }
    {
        GameRun run(folder);
        run.device.Services().store.Deliver("502_no_ads");  // bought a moment before the game ended
        run.EnterTower();
        run.Run(1);
        EXPECT_EQ(run.Player().Coin(), 160);
        EXPECT_TRUE(run.Model<ShopViewModel>().IsNoAds.Get());
        // One confirmation is for the coins left over from the first run, the other for the order
        // delivered above.
        EXPECT_EQ(confirmed(run).size(), 2u);
    }
    GameRun run(folder);
    run.EnterTower();
    run.Run(1);
    // Still 160 and not 320: a confirmed order is not credited again.
    EXPECT_EQ(run.Player().Coin(), 160);
    EXPECT_TRUE(run.Model<ShopViewModel>().IsNoAds.Get());
    EXPECT_TRUE(confirmed(run).empty());
}

TEST_F(SaveJourney, ShowsBoughtCoinsOnceBackendReportsThem) {
    GameRun run(folder);
    run.EnterTower();
    // The purchase itself succeeds, but the request for the new balance fails on all its attempts.
    // The coins therefore appear late, with a later request.
    run.QueueForAllAttempts("zantor.v1.inventory.InventorySvc/RetrieveAllItems",
                            {.status = StatusCode::Unavailable});
    EXPECT_EQ(run.BuyCoins(), true);
    EXPECT_EQ(run.Player().Coin(), 0);
    EXPECT_TRUE(run.RunUntil([&] { return run.Player().Coin() == 160; }, 3));
}

TEST_F(SaveJourney, StartsWithoutDelayIfClockIsSetBack) {
    GameRun run(folder);
    ASSERT_TRUE(run.RunUntil([] { return GameRun::Top() == "EntryPointPage"; }, 5));
    // An hour back, while the limit below is 15: a game that waited for the clock to catch up
    // would miss it by far.
    run.device.SetUtcTicks(run.device.UtcTicks() - TimeSpan::FromMinutes(60).ticks);
    EXPECT_TRUE(run.WalkIntoTower(15));
}

TEST_F(SaveJourney, IsDeterministicWithInProcessBackend) {
    const auto play = [&] {
        // A folder for each play, or the second would continue the save of the first.
        GameRun run(folder / NewSecureId());
        run.link.folder.clear();
        run.Run(30);
        return run.app.StateHash();
    };
    EXPECT_EQ(play(), play());
}
