#include <gmock/gmock.h>
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/IAPHelper.h"
#include "game/services/LocalNotifications.h"
#include "game/services/MediationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/services/VibrationHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "game/texts/LocalizeParameterHelper.h"
#include "packages/services/VelmorService.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"
using namespace Brisel;
using namespace Brisel::Helper;
using Engine::DateTime;
using Engine::Deed;
using testing::ElementsAre;
using testing::IsEmpty;
using VelmorGames::AdFormat;
using VelmorGames::VelmorService;

// ---- reminders

TEST(Reminders, FollowTheFirstStartForAWeek) {
    Engine::ScriptedDevice home;
    // Clocks and calendar of the player: two hours ahead of UTC.
    const auto scheduled = [&](DateTime start) {
        Engine::ScriptedDevice device(home.DataFolder());
        device.zoneOffsetTicks = Engine::TimeSpan::FromHours(2).ticks;
        device.SetUtcTicks(start.AddHours(-2).Ticks());
        Engine::Application app(device);
        LocalNotifications::LoadDailyPush();
        std::vector<std::string> times;
        for (const auto& [id, notification] : device.Services().notifications.Scheduled())
            times.push_back(notification.fireTime.ToString("dd HH"));
        return times;
    };
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 18, 8, 36)),
                ElementsAre("19 12", "20 12", "21 12", "22 12", "23 12", "24 12", "25 12", "19 19", "20 19",
                            "21 19", "22 19", "23 19", "24 19", "25 19"));
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 25, 1, 0)), ElementsAre("25 12", "25 19"));
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 26, 1, 0)), IsEmpty());
}

TEST(Reminders, OfTheOfflineRewardAreReplacedNotAdded) {
    Play play;
    const auto& scheduled = play.device.Services().notifications.Scheduled();
    play.device.Providers().notifications.Send({.title = "of an earlier run"}, "default");
    LocalNotifications::SetOfflineRewardPush(TimeHelper::Now());
    play.Run(60);
    LocalNotifications::SetOfflineRewardPush(TimeHelper::Now());
    ASSERT_EQ(scheduled.size(), 1u);
    EXPECT_NEAR((scheduled.begin()->second.fireTime - TimeHelper::Now()).TotalSeconds(), 360 * 60, 1);
    LocalNotifications::CancelLocalPush(1);
    EXPECT_THAT(scheduled, IsEmpty());
}

// ---- ads

namespace {
struct Ads : testing::Test {
    Play play;
    Engine::SimulatedAds& network = play.device.Services().ads;
    VelmorGames::MediationManager& service = VelmorService::Instance().Mediation;
    std::string told;

    Ads() { MediationHelper::SetupService(); }
    void Start() {
        service.Start({{"video", AdFormat::RewardedVideo},
                       {"pause", AdFormat::Interstitial},
                       {"strip", AdFormat::Banner}});
        play.Run(0.1);
    }
    std::string Show() {
        MediationHelper::Show(
            AdKey::RewardedVideo, Ad_revenue::rv_revive, [&] { told += "+"; }, [&] { told += "-"; });
        play.Run(1);
        return std::exchange(told, "");
    }
    std::string Interrupt() {
        MediationHelper::ShowInterstitial(
            AdKey::FullScreen, [&] { told += "+"; }, [&] { told += "-"; });
        play.Run(1);
        return std::exchange(told, "");
    }
};
}  // namespace

TEST_F(Ads, RewardWhoWatchesToTheEndOrOwnsNoAds) {
    Start();
    EXPECT_EQ(Show(), "+");
    EXPECT_TRUE(MediationHelper::WouldHaveBeenBackgroundModeBecauseOfThis());
    network.outcome = Engine::SimulatedAds::CLOSED_EARLY;
    EXPECT_EQ(Show(), "-");
    network.loads = false;
    Show();
    EXPECT_EQ(Show(), "-");  // none is loaded
    RunState::Get().isNoAds = true;
    play.device.reachability = Engine::Reachability::None;
    EXPECT_EQ(Show(), "+");
    MediationHelper::Show(AdKey::RewardedVideo, Ad_revenue::None, nullptr);
}

TEST_F(Ads, ThatDidNotLoadAreAskedForAgainLessAndLessOften) {
    network.loads = false;
    Start();
    play.Run(5);
    network.loads = true;
    play.Run(0.5);
    EXPECT_NE(service.GetLoadState(AdFormat::RewardedVideo), VelmorGames::PageLoadState::Ready);
    play.Run(1);  // 2 s, then 4 s
    EXPECT_EQ(service.GetLoadState(AdFormat::RewardedVideo), VelmorGames::PageLoadState::Ready);
}

TEST_F(Ads, InterruptNobodyTwiceWithinTwoMinutes) {
    Start();
    for (int i = 0; i < 2; ++i) EXPECT_EQ(Interrupt(), "+");
    EXPECT_THAT(play.device.Deeds(Deed::AD), ElementsAre("pause"));
    play.Run(120);
    EXPECT_EQ(Interrupt(), "+");
    EXPECT_EQ(play.device.Deeds(Deed::AD).size(), 2u);
}

TEST_F(Ads, OfTheBannerWaitForANetwork) {
    std::vector<bool> loaded;
    service.HandleLoadBannerCompleted = [&](bool done) { loaded.push_back(done); };
    play.device.reachability = Engine::Reachability::None;
    Start();
    MediationHelper::LoadBannerAsync(true, true);
    play.Run(1);
    EXPECT_THAT(loaded, IsEmpty());
    play.device.reachability = Engine::Reachability::Local;
    play.Run(1);
    network.loads = false;
    MediationHelper::LoadBannerAsync(true, true);
    play.Run(1);
    EXPECT_THAT(loaded, ElementsAre(true, false));
}

// ---- the store

namespace {
struct Purchases : testing::Test {
    Play play;
    Engine::SimulatedStore& store = play.device.Services().store;
    std::vector<std::string> restored;

    Purchases() {
        store.catalogue = {{"502_coin_160", {"Coins", "$1", "USD"}}, {"502_no_ads", {"No ads", "$2", "USD"}}};
        IAPHelper::SetupService();
        IAPHelper::OnRestoreProduct().SubscribeForever(
            [this](const std::string& product, const std::string&) { restored.push_back(product); });
    }
    IAPHelper::BuyProductResult Buy(const std::string& product) {
        IAPHelper::BuyProductResult result{false, "no answer"};
        play.app.Run([&result, product]() -> Engine::Task<> {
            result = co_await IAPHelper::BuyProductIdAsync(product);
        });
        play.Run(0.1);
        return result;
    }
};
}  // namespace

TEST_F(Purchases, TellTheReceiptOrTheReason) {
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), std::nullopt);
    EXPECT_EQ(Buy("502_no_ads").Message, "Not initialized.");
    VelmorService::Instance().IAP.Connect();
    play.Run(0.1);
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), "$2");
    store.refusal = "UserCancelled";
    EXPECT_EQ(Buy("502_no_ads").Message, "UserCancelled");
    store.refusal = "";
    EXPECT_TRUE(Buy("502_no_ads").IsSuccess);
    IAPHelper::ConsumeProductId("502_coin_160");
    EXPECT_THAT(play.device.Deeds(Deed::CONFIRMATION), IsEmpty());
    IAPHelper::ConsumeProductId("502_no_ads");
    EXPECT_THAT(play.device.Deeds(Deed::CONFIRMATION), ElementsAre("502_no_ads"));
}

TEST_F(Purchases, AreNotMistakenForAnOldOrderThatComesBack) {
    VelmorService::Instance().IAP.Connect();
    play.Run(0.1);
    std::string receipt;
    store.Deliver("502_coin_160");
    IAPHelper::PurchaseItem("502_no_ads", [&](const std::string& text) { receipt = text; }, {});
    play.Run(0.1);
    EXPECT_THAT(receipt, testing::HasSubstr("502_no_ads"));
    EXPECT_THAT(restored, ElementsAre("502_coin_160"));
}

// ---- events, time, vibration, texts

TEST(Analytics, NameTheirEventsAsTheReportsExpect) {
    Play play;
    AnalyticsHelper::AppLaunch();
    AnalyticsHelper::Stage(AppEventType::Stage_Success_, 12);
    AnalyticsHelper::Stage(AppEventType::Stage_Start_, 1000);
    AnalyticsHelper::StageEnd(3, 0, true);
    AnalyticsHelper::Tutorial(TutorialEventType::defalut_weapon_select);
    AnalyticsHelper::Tutorial(77);
    EXPECT_THAT(play.device.Deeds(Deed::EVENT),
                ElementsAre("App_Launch", "Stage_Success_012", "Stage_Start_1000",
                            "StageEnd stage: 3, baseCampCount: 0, isClear: True",
                            "Tutorial : 6 defalut_weapon_select", "Tutorial : 77 77"));
}

TEST(NamedTimers, TellTheirSecondsUntilTheyEndOrAreStopped) {
    Play play;
    std::string told;
    const auto tell = [&](double seconds) { told += std::to_string(std::lround(seconds)) + " "; };
    const auto end = [&] { told += "end "; };
    TimeHelper::RegisterRemainingTimeEvent("box", 3, tell, end, 1);
    EXPECT_EQ(told, "3 ");
    play.Run(5);
    EXPECT_EQ(std::exchange(told, ""), "3 2 1 end ");
    EXPECT_FALSE(TimeHelper::HasTimeCheckEvent("box"));

    const auto first = TimeHelper::RegisterElapsedTimeEvent("ride", 3, tell, end, 1);
    TimeHelper::AddTimeCheckEvent("ride", nullptr, [&] { told += "too "; });
    play.Run(1.5);
    TimeHelper::RemoveTimeCheckEvent(first);
    play.Run(5);
    EXPECT_EQ(std::exchange(told, ""), "0 1 too ");

    TimeHelper::RegisterElapsedTimeEvent("", 3, tell, end, 1);
    TimeHelper::RegisterElapsedTimeEvent("gone", 3, {}, end, 1);
    TimeHelper::Unregister("gone");
    play.Run(5);
    EXPECT_EQ(told, "");
}

TEST(Vibration, IsThePlayersChoice) {
    Play play;
    ConfigHelper::SetVibration(false);
    auto& vibration = play.app.Get<VibrationHelper>();
    vibration.HitHero();
    vibration.SetActive(true);
    vibration.HitHero();
    EXPECT_THAT(play.device.Deeds(Deed::VIBRATION), ElementsAre("10"));
}

TEST(Texts, TakeParametersByName) {
    const ResourceFiles files({{"Texts/en.tsv", "Popup/Hello\tHello {player}, {0} of {1}{\n"}});
    Play play(files.folder);
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello {player}, {0} of {1}{");
    auto& parameters = LocalizeParameterHelper::Instance();
    parameters.Initialize();
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello , {0} of {1}{");
    parameters.SetParam("player", 7);
    EXPECT_EQ(LocalizeHelper::FromPopup("Hello"), "Hello 7, {0} of {1}{");
}
