// Purchases for real money that are interrupted wherever it hurts: what is paid is credited, and once.
#include "engine/base/Crypto.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/tables/GameDefine.h"
#include "tests/journeys/Machine.h"

using namespace Engine;
using Brisel::Helper::RunState;
using ZantorSDK::StatusCode;
namespace fs = std::filesystem;
namespace GameDefine = Brisel::Define::GameDefine;

namespace {
const std::string REPORT = "zantor.v1.order.OrderSvc/PurchaseWithCash";

struct PurchaseJourney : testing::Test {
    fs::path folder = fs::temp_directory_path() / ("brisel-purchase-" + NewSecureId());
    ~PurchaseJourney() override { fs::remove_all(folder); }

    static std::shared_ptr<std::optional<bool>> Buy(const std::string& product) {
        const auto outcome = std::make_shared<std::optional<bool>>();
        for (const auto* row : MasterData::Extension::TableExtension::GetShopTableList())
            if (row->IapId == product)
                App().Run([=]() -> Task<> {
                    *outcome = co_await Brisel::PurchaseUseCase().ExecuteAsync(*row);
                });
        return outcome;
    }
    static bool BuyAndWait(Machine& machine, const std::string& product) {
        const auto outcome = Buy(product);
        machine.Until([&] { return outcome->has_value(); });
        return outcome->value_or(false);
    }
    static int Coins() { return AllBelongings::Now().money[0]; }
    static std::size_t Count(Machine& machine, Deed::Kind kind) { return machine.device.Deeds(kind).size(); }
};
}  // namespace

TEST_F(PurchaseJourney, ThatWasPaidButNotReportedIsFinishedByTheNextTry) {
    Machine machine(folder / "device", folder / "backend");
    for (int i = 0; i < 5; ++i) machine.link.Inside()->Next(REPORT, {.replyIsLost = true});
    EXPECT_FALSE(BuyAndWait(machine, GameDefine::ProductCoin160));
    EXPECT_EQ(Count(machine, Deed::CONFIRMATION), 0u);
    EXPECT_TRUE(BuyAndWait(machine, GameDefine::ProductCoin160));
    EXPECT_EQ(Count(machine, Deed::PURCHASE), 1u);  // the store was asked once, and he has paid once
    EXPECT_EQ(Count(machine, Deed::CONFIRMATION), 1u);
    EXPECT_EQ(Coins(), 160);
    EXPECT_TRUE(BuyAndWait(machine, GameDefine::ProductCoin160));
    EXPECT_EQ(Coins(), 320);
}

TEST_F(PurchaseJourney, EndsWellWheneverTheProgramIsKilled) {
    for (int frames = 0; frames < 24; ++frames) {
        SCOPED_TRACE(frames);
        const fs::path data = folder / std::to_string(frames);
        std::size_t paid = 0;
        {
            Machine machine(data / "device", data / "backend");
            for (const std::string product : {GameDefine::ProductCoin160, GameDefine::ProductNoAds})
                Buy(product), machine.app.RunFor(frames / 60.0 / 2);
            paid = Count(machine, Deed::PURCHASE);
            machine.device.Preferences().Forget();
        }
        ASSERT_EQ(paid, 2u);
        Machine machine(data / "device", data / "backend");
        machine.app.RunFor(2);
        EXPECT_EQ(Coins(), 160);
        EXPECT_TRUE(RunState::Get().isNoAds);
    }
}

TEST_F(PurchaseJourney, ShowsTheCoinsAsSoonAsTheBackendTellsThem) {
    Machine machine(folder / "device", folder / "backend");
    for (int i = 0; i < 5; ++i)
        machine.link.Inside()->Next("zantor.v1.inventory.InventorySvc/RetrieveAllItems",
                                    {.status = StatusCode::Unavailable});
    EXPECT_TRUE(BuyAndWait(machine, GameDefine::ProductCoin160));
    const auto& player = App().project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    machine.Until([&] { return player.Coin() == 160; }, 5);
}

// The stamp card ends while the store's window is open.
TEST_F(PurchaseJourney, OpensAFinishedStampCardAgainUntilAllIsTaken) {
    Machine machine(folder / "device", folder / "backend");
    auto& shop = App().project.Resolve<Brisel::ViewModel::ShopViewModel>();
    App().project.Resolve<Brisel::ViewModel::PlayerViewModel>().stageData.ReachedMaxStage = 5;
    ASSERT_EQ(shop.CheckAttendancePassStatus(), MasterData::PassStatus::Open);
    shop.attendancePassData.SetStatus(MasterData::PassStatus::Close);
    EXPECT_TRUE(BuyAndWait(machine, GameDefine::ProductAttendancePassPremium));
    EXPECT_EQ(shop.CheckAttendancePassStatus(), MasterData::PassStatus::Open);
    EXPECT_TRUE(RunState::Get().isOpenAttendancePassPremium);
}
