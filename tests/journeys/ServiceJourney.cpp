// Ads and purchases in the running game, with the simulated services and with independent ones
// (IndependentServices.h).
#include <gmock/gmock.h>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Crypto.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/MediationHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/tables/TableExtension.h"
#include "packages/services/VelmorService.h"
#include "simulation/SimulatedPhone.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/IndependentServices.h"

using namespace Engine;
using namespace Brisel::Helper;
using Brisel::PurchaseUseCase;
using Brisel::ViewModel::PlayerViewModel;
using Brisel::ViewModel::ShopViewModel;
using VelmorGames::VelmorService;
using VelmorGames::Navigation::SingleNavigation;

namespace {
struct PauseCounter : Component {
    int pauses = 0;
    // A bool adds 1 when the game pauses and 0 when it resumes, so one interruption counts once.
    void OnPause(bool paused) override { pauses += paused; }
    BOOST_DESCRIBE_CLASS(PauseCounter, (Component), (), (), ())
};
ENGINE_COMPONENT(PauseCounter)

const MasterData::Shop& RowOf(const std::string& product) {
    // Takes the first row with this product ID and returns a reference into the table, not a copy.
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList())
        if (row->IapId == product) return *row;
    throw std::runtime_error("no " + product);
}

// The whole game, from its first frame to the lobby or the tower.
struct Services : testing::TestWithParam<bool> {
    const bool isIndependent = GetParam();
    SimulatedPhone device;
    // These and the device are declared before the application, so they are built before it and
    // destroyed after it.
    IndependentServices::Ads otherAds;
    IndependentServices::Store otherStore;
    // Only ads and purchases come from the independent services; the other providers are still
    // those of the device.
    Providers other{otherAds,
                    otherStore,
                    device.Providers().review,
                    device.Providers().signIn,
                    device.Providers().gameServices,
                    device.Providers().analytics,
                    device.Providers().notifications,
                    device.Providers().identity};
    Application app;
    Brisel::BackendLink& link;

    // The comma operator sets the providers first and then hands over the device, so the
    // application is built with the chosen ones already in place.
    Services()
        : app((device.SetProviders(isIndependent ? other : device.Providers()), device)),
          link(app.Get<Brisel::BackendLink>()) {
        Brisel::ConnectSimulatedServices(device.Services());
        Game::Agree(device);
        device.web = VelmorGames::InsideAppServer(device);
        app.scenes.Load("Boot");
        EXPECT_TRUE(
            RunUntil([] { return VelmorService::Instance().Mediation.Initialized() && IsPlaying(); }));
        // Waits for a loaded video, so that a test can show an ad in its first step.
        EXPECT_TRUE(RunUntil([] { return HasAd(); }));
    }
    static std::string Top() { return SingleNavigation::Instance().GetTopViewName(); }
    static bool IsPlaying() { return Top() == "GamePage" || Top() == "LobbyPage"; }
    static bool HasAd() {
        return VelmorService::Instance().Mediation.GetLoadState(VelmorGames::AdFormat::RewardedVideo) ==
               VelmorGames::PageLoadState::Ready;
    }

    // The independent services use real threads, so frames must take real time.
    template <class F>
    bool RunUntil(F holds) {
        // The condition is checked before each frame, so no frame runs if it holds already, and
        // once more after the last one. With the independent services, 6000 frames sleep for at
        // least 1.2 seconds in total.
        for (int frame = 0; frame < 6000; ++frame) {
            if (holds()) return true;
            app.RunFrame();
            if (isIndependent) std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return holds();
    }
    void Wait(int frames = 100) {
        // The condition counts its own calls: with 100, the first check sees 100 and the check
        // after the hundredth frame sees 0, so exactly 100 frames run.
        RunUntil([&] { return frames-- == 0; });
    }

    std::string WatchAd() {
        // The callbacks share ownership of the string, because they may still be called after this
        // method has given up waiting and returned.
        const auto result = std::make_shared<std::string>();
        MediationHelper::Show(
            AdKey::RewardedVideo, Ad_revenue::rv_revive, [result] { *result += "+"; },
            [result] { *result += "-"; });
        RunUntil([&] { return !result->empty(); });
        // Goes on for a while after the first answer, so that a second callback would show up as
        // "++" or "+-" and fail the comparison.
        Wait();
        return *result;
    }
    std::string Buy(const std::string& product) {
        const auto result = std::make_shared<std::string>();
        // The task runs inside the game's frames, so the loop below has to keep them going until
        // the purchase is decided. The product is captured by value because the task may outlast
        // this call.
        app.Run([result, product]() -> Task<> {
            *result += co_await PurchaseUseCase().ExecuteAsync(RowOf(product)) ? "+" : "-";
        });
        RunUntil([&] { return !result->empty(); });
        Wait();
        return *result;
    }
    // Sets both stores, so a test need not know which of them is in use.
    void Refuse(const std::string& reason) { otherStore.refusal = device.Services().store.refusal = reason; }
    // Delivers an order that the game did not ask for through Buy.
    void Sell(const std::string& product) {
        isIndependent ? otherStore.Sell(product) : device.Services().store.Deliver(product);
    }
    std::size_t OpenOrders() {
        return isIndependent ? otherStore.OpenOrders() : device.Services().store.Remembered().pending.size();
    }
    int Coins() { return app.project.Resolve<PlayerViewModel>().Coin(); }
    bool HasNoAds() { return app.project.Resolve<ShopViewModel>().IsNoAds.Get(); }
};
INSTANTIATE_TEST_SUITE_P(Providers, Services, testing::Bool(), [](const auto& info) {
    return info.param ? std::string("Independent") : std::string("Simulated");
});
}  // namespace

TEST_P(Services, RewardOnlyCompletelyWatchedAds) {
    for (int i = 0; i < 3; ++i) EXPECT_EQ(WatchAd(), "+");
    // Each outcome is set for both kinds of ads; only the kind in use has an effect.
    otherAds.isWatched = false;
    device.Services().ads.outcome = SimulatedAds::CLOSED_EARLY;
    EXPECT_EQ(WatchAd(), "-");
    otherAds.isBroken = true;
    device.Services().ads.outcome = SimulatedAds::BROKEN;
    EXPECT_EQ(WatchAd(), "-");
    otherAds.isWatched = true;
    otherAds.isBroken = false;
    device.Services().ads.outcome = SimulatedAds::WATCHED;
    EXPECT_EQ(WatchAd(), "+");
    EXPECT_TRUE(IsPlaying());

    device.reachability = Reachability::None;
    std::string result;
    MediationHelper::Show(
        AdKey::RewardedVideo, Ad_revenue::rv_revive, [&] { result += "+"; }, [&] { result += "-"; });
    Wait();
    EXPECT_EQ(Top(), "CommonPopup");  // no second dialog
    // Without a connection a popup appears and neither callback is called, so the player is
    // neither rewarded nor turned down.
    EXPECT_EQ(result, "");
    // The device is still offline here, so this reward does not depend on a connection.
    RunState::Get().isNoAds = true;
    EXPECT_EQ(WatchAd(), "+");
}

TEST_P(Services, PauseGameWhileTheirScreensAreOpen) {
    // The counter belongs to the current scene, so the reference is valid only while that scene
    // stays loaded.
    const auto& counter = app.scenes.Current().root.AddChild("Counter").Add<PauseCounter>();
    EXPECT_EQ(WatchAd(), "+");
    EXPECT_EQ(counter.pauses, 1);
    EXPECT_EQ(Buy("502_coin_160"), "+");
    EXPECT_EQ(counter.pauses, 2);
    EXPECT_FALSE(app.IsCovered());
    Refuse("PaymentDeclined");
    EXPECT_EQ(Buy("502_coin_160"), "-");
    // The ad and the successful purchase paused the game once each; the refused purchase adds no
    // pause.
    EXPECT_EQ(counter.pauses, 2);
}

TEST_P(Services, CreditEachOrderOnceWithItsOwnProduct) {
    EXPECT_EQ(Buy("502_coin_160"), "+");
    EXPECT_EQ(Coins(), 160);
    for (const char* reason : {"UserCancelled", "PaymentDeclined", "Unknown"}) {
        Refuse(reason);
        EXPECT_EQ(Buy("502_coin_160"), "-");
    }
    Refuse("");
    EXPECT_EQ(Coins(), 160);
    Sell("502_coin_160");  // an earlier order is delivered during another purchase
    EXPECT_EQ(Buy("502_no_ads"), "+");
    // The earlier order brings 160 coins on top of the first 160, although the purchase in
    // progress was for another product.
    EXPECT_TRUE(RunUntil([&] { return Coins() == 320; }));
    EXPECT_TRUE(HasNoAds());
    // An order must also be closed after it has been credited, or the store would keep it pending.
    EXPECT_TRUE(RunUntil([&] { return OpenOrders() == 0; }));
    EXPECT_EQ(Buy("502_coin_160"), "+");
    // Leaves time for a second credit of the same order to appear: 320 + 160 must stay 480.
    Wait();
    EXPECT_EQ(Coins(), 480);
}
