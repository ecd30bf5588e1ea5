/*
 * Runs notifications, ads, the start of the services, purchases, event names and vibration against
 * the simulated device of a Play. Tests make a simulated service slow, silent, repetitive or
 * refusing, let time pass with Run or Frames, in which the replies arrive, and compare what was
 * recorded. The Services fixture sets up the helpers, and its Start() then runs the start of
 * VelmorService to its end. Ads and Purchases extend it and collect callbacks in order, so that a
 * lost, doubled or late reply changes the recorded result.
 */
#include <gmock/gmock.h>
#include <optional>
#include "engine/base/Json.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/IAPHelper.h"
#include "game/services/LocalNotifications.h"
#include "game/services/MediationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/services/VibrationHelper.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/reminders/MobileNotificationConnector.h"
#include "packages/services/VelmorService.h"
#include "packages/utility/storage/KX_PlayerPrefs.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"
using namespace Brisel;
using namespace Brisel::Helper;
using Engine::DateTime;
using Engine::RecordedCall;
namespace GameDefine = Brisel::Define::GameDefine;
using testing::ElementsAre;
using testing::IsEmpty;
using VelmorGames::AdFormat;
using VelmorGames::VelmorService;

// ---- notifications

namespace {
// Sends both events of leaving the game and lets one frame handle them. This is the moment at
// which notifications are handed to the device.
void MoveToBackground(Play& play) {
    play.device.SendEvent({.kind = Engine::DeviceEvent::PAUSE});
    play.device.SendEvent({.kind = Engine::DeviceEvent::FOCUS_LOST});
    play.Frames(1);
}
void ReturnToForeground(Play& play) {
    play.device.SendEvent({.kind = Engine::DeviceEvent::RESUME});
    play.device.SendEvent({.kind = Engine::DeviceEvent::FOCUS_GAINED});
    play.Frames(1);
}
// Lists day and hour in the order in which the device holds the notifications. That order is not
// by time: the lists expected below have the noons of a week before its evenings.
std::vector<std::string> TimesOf(Play& play) {
    std::vector<std::string> times;
    for (const auto& [id, notification] : play.device.Services().notifications.Scheduled())
        times.push_back(notification.fireTime.ToString("dd HH"));
    return times;
}
}  // namespace

// The week counts from the first start, whose time is kept in the preferences. Later starts must
// not begin a new week but get what is left of the first.
TEST(Notifications, AreScheduledForAWeekAfterFirstStart) {
    std::string firstStart;
    // The player's time zone is two hours ahead of UTC.
    const auto scheduled = [&](DateTime start) {
        Play play;
        play.device.zoneOffsetTicks = Engine::TimeSpan::FromHours(2).ticks;
        // Converts local time to UTC: 08:36 becomes 06:36.
        play.device.SetUtcTicks(start.AddHours(-2).Ticks());
        const auto key = GameDefine::KEY_DAILY_PUSH_SETTING_TIME;
        // Carries the stored time over from the previous Play. On the first call LoadDailyPush has
        // to write it itself.
        if (!firstStart.empty()) KX_PlayerPrefs::SetString(key, firstStart);
        LocalNotifications::LoadDailyPush();
        firstStart = KX_PlayerPrefs::GetString(key);
        EXPECT_THAT(TimesOf(play), IsEmpty());  // nothing while the game is running
        MoveToBackground(play);
        return TimesOf(play);
    };
    // The day of the start has none. Seven days at 12 and 19 follow, from the 19th to the 25th; on
    // the 25th at 01:00 the last two are left, and on the 26th none.
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 18, 8, 36)),
                ElementsAre("19 12", "20 12", "21 12", "22 12", "23 12", "24 12", "25 12", "19 19", "20 19",
                            "21 19", "22 19", "23 19", "24 19", "25 19"));
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 25, 1)), ElementsAre("25 12", "25 19"));
    EXPECT_THAT(scheduled(DateTime::Of(2026, 12, 26, 1)), IsEmpty());
}

TEST(Notifications, AreOnDeviceOnlyWhileGameIsInBackground) {
    Play play;
    // A leftover that has to be gone once the game runs, or the sizes below would be 16.
    play.device.Providers().notifications.Send({.title = "of an earlier run"}, "default");
    LocalNotifications::LoadDailyPush();
    // The second round shows that returning removes the notifications and leaving schedules them
    // again without doubles. The 15 are 14 daily ones and the offline reward.
    for (int i = 0; i < 2; ++i) {
        LocalNotifications::SetOfflineRewardPush(TimeHelper::Now());
        MoveToBackground(play);
        EXPECT_EQ(TimesOf(play).size(), 15u);
        ReturnToForeground(play);
        EXPECT_THAT(TimesOf(play), IsEmpty());
    }
    MoveToBackground(play);
    // Quitting from the background must leave the notifications on the device.
    play.device.SendEvent({.kind = Engine::DeviceEvent::QUIT});
    play.Frames(1);
    EXPECT_EQ(TimesOf(play).size(), 15u);
}

TEST(Notifications, AtNightAreReplacedByOneInTheMorning) {
    Play play;
    play.device.SetUtcTicks(DateTime::Of(2026, 12, 31, 12).Ticks());
    auto& reminders = VelmorGames::Notification::MobileNotificationConnector::Instance();
    const DateTime day = DateTime::Of(2026, 12, 31);
    // 23:30 and 01:00 fall into the night and become a single notification at 10:00. The one at
    // 15:00 is kept, and the one due at the current time, 12:00, is dropped because it is not in
    // the future.
    reminders.RegistPushMessage(1, "late", "", day.AddHours(23.5));
    reminders.RegistPushMessage(2, "later", "", day.AddHours(25));
    reminders.RegistPushMessage(3, "by day", "", day.AddHours(15));
    reminders.RegistPushMessage(4, "now", "", DateTime::Of(2026, 12, 31, 12));
    MoveToBackground(play);
    EXPECT_THAT(TimesOf(play), ElementsAre("31 15", "01 10"));
    ReturnToForeground(play);
    // Gives "later" its 01:00 back when the game next goes to the background.
    reminders.ChangeNightNotificationEnable(true);
    MoveToBackground(play);
    EXPECT_THAT(TimesOf(play), ElementsAre("01 10", "01 01", "31 15"));  // "late" stays in the morning
    ReturnToForeground(play);

    // Event notifications do not depend on this switch: the registered messages disappear, while
    // the events added below are scheduled.
    reminders.ChangeAllNotificationEnable(false);
    // The two days include today. Of their four times, 12:00 on the 31st has already been reached,
    // which leaves three.
    reminders.SetEventDurationDays(2);
    reminders.AddEventNotification(12, 0, "noon", "", "");
    reminders.AddEventNotification(19, 0, "evening", "", "");
    MoveToBackground(play);
    EXPECT_THAT(TimesOf(play), ElementsAre("31 19", "01 12", "01 19"));
}

TEST(Notifications, CanBeDefinedInTemplates) {
    Play play;
    play.device.SetUtcTicks(DateTime::Of(2026, 12, 31, 15).Ticks());
    // A title that is a key, such as Game/push_channel_name, is looked up in the texts, while Tea
    // is used as it stands. A missing minute counts as 0. At 15:00 the first noon is past, so
    // three notifications remain.
    play.Make(
        "<Object><MobileNotificationConnector eventNotificationDurations='2'>"
        "<eventNotificationModels hour='12' title='Game/push_channel_name'/>"
        "<eventNotificationModels hour='19' minute='30' title='Tea' desc='It is ready'/>"
        "</MobileNotificationConnector></Object>");
    MoveToBackground(play);
    std::vector<std::string> texts;
    for (const auto& [id, notification] : play.device.Services().notifications.Scheduled())
        texts.push_back(notification.fireTime.ToString("dd HH:mm ") + notification.title + notification.text);
    EXPECT_THAT(texts, ElementsAre("31 19:30 TeaIt is ready",
                                   "01 12:00 " + LocalizeHelper::FromGame("push_channel_name"),
                                   "01 19:30 TeaIt is ready"));
}

// ---- ads

namespace {
// Writes OnPause calls down as words, so that one string comparison checks their number and order.
// PauseGameWhileShown places it through a template, by the name registered below.
struct PauseRecorder : Engine::Component {
    std::string calls;
    void OnPause(bool paused) override { calls += paused ? "paused " : "resumed "; }
    BOOST_DESCRIBE_CLASS(PauseRecorder, (Component), (), (), ())
};
ENGINE_COMPONENT(PauseRecorder)

// All services, set up as on the title screen.
struct Services : testing::Test {
    Play play;
    VelmorService& service = VelmorService::Instance();
    std::string failure;

    // Start() is a separate step, so that a test can first silence a service or use one that has
    // not started.
    Services() {
        AnalyticsHelper::SetupService();
        IAPHelper::SetupService();
        MediationHelper::SetupService();
    }
    // Returns the real seconds until the start is complete.
    double Start() {
        const double began = play.device.Seconds();
        std::optional<double> end;
        // An exception is kept in failure and counts as an end too. Without an end within 60
        // seconds, 99 is taken as the time, which fails the comparisons instead of hanging the
        // test.
        play.app.Run([&]() -> Engine::Task<> {
            try {
                co_await service.InitializeAsync();
            } catch (const std::exception& error) {
                failure = error.what();
            }
            end = play.device.Seconds();
        });
        while (!end && play.device.Seconds() < began + 60) play.app.RunFrame();
        // Leaves time for replies that come just after the start, which does not wait for the ad
        // network.
        play.Run(0.1);
        return end.value_or(99) - began;
    }
};

struct Ads : Services {
    Engine::SimulatedAds& network = play.device.Services().ads;
    std::string results, dialogs;

    Ads() {
        // Both dialogs close at once here; the string shows which was opened and how often.
        service.Mediation.HandlePopupPreparing = [this]() -> Engine::Task<> {
            dialogs += "preparing";
            co_return;
        };
        service.Mediation.HandlePopupNetworkError = [this]() -> Engine::Task<> {
            dialogs += "network";
            co_return;
        };
    }
    // Lets no frame pass, so a test can ask twice or look at the game while the ad is shown.
    void Request() {
        MediationHelper::Show(
            AdKey::RewardedVideo, Ad_revenue::rv_revive, [&] { results += "+"; }, [&] { results += "-"; });
    }
    // Takes the results out of the string, so a result that comes after this second shows up in a
    // later check.
    std::string Show() {
        Request();
        play.Run(1);
        return std::exchange(results, "");
    }
    std::string ShowInterstitial() {
        MediationHelper::ShowInterstitial(
            AdKey::FullScreen, [&] { results += "+"; }, [&] { results += "-"; });
        play.Run(1);
        return std::exchange(results, "");
    }
    // The ad network responds again: expects the results still due, and a reward for the next ad.
    void ExpectRecovery(const std::string& expected, double seconds) {
        // Events that were already delayed can still arrive while this waits. Afterwards a new ad
        // has to work, and nothing may be left covering the game.
        network.callbackFaults.clear();
        play.Run(seconds);
        EXPECT_EQ(std::exchange(results, ""), expected);
        EXPECT_EQ(Show(), "+");
        EXPECT_FALSE(play.app.IsCovered());
    }
    VelmorGames::PageLoadState State() { return service.Mediation.GetLoadState(AdFormat::RewardedVideo); }
};
}  // namespace

TEST_F(Ads, RewardPlayersWhoWatchToTheEndOrOwnNoAds) {
    EXPECT_EQ(Show(), "-");  // before the services have started
    EXPECT_EQ(std::exchange(dialogs, ""), "preparing");
    Start();
    EXPECT_EQ(Show(), "+");
    EXPECT_TRUE(MediationHelper::WouldHaveBeenBackgroundModeBecauseOfThis());
    // An ad that is closed early or breaks gives no reward but opens no dialog either. The dialog
    // belongs to an ad that is not ready.
    network.outcome = Engine::SimulatedAds::CLOSED_EARLY;
    EXPECT_EQ(Show(), "-");
    network.outcome = Engine::SimulatedAds::BROKEN;
    EXPECT_EQ(Show(), "-");
    network.outcome = Engine::SimulatedAds::WATCHED;
    EXPECT_EQ(Show(), "+");  // the next ad was loaded each time
    EXPECT_EQ(dialogs, "");
    // With isNoAds the reward comes without an ad, which is why it works without a network.
    RunState::Get().isNoAds = true;
    play.device.reachability = Engine::Reachability::None;
    EXPECT_EQ(Show(), "+");
    MediationHelper::Show(AdKey::RewardedVideo, Ad_revenue::None, nullptr);
}

TEST_F(Ads, ReportResultOfEachRequestOnce) {
    Start();
    // This ad is still in progress when Show() asks again. The second request is refused first,
    // hence the leading minus, and the first one still gets its plus.
    Request();
    EXPECT_EQ(Show(), "-+");  // the second request comes while an ad is shown
    EXPECT_EQ(dialogs, "");
    // Doubled events from another thread must still lead to one result per ad.
    network.callbacks = Engine::SimulatedService::TWICE;
    network.callsBackFromThread = true;
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Show(), "+");
    network.callbacks = Engine::SimulatedService::ONCE;
    // With 3 seconds per reply, the result misses the 1 second of Show() but comes within the next
    // 5.
    network.delay = 3;  // the next ad is still loading
    EXPECT_EQ(Show(), "");
    play.Run(5);
    EXPECT_EQ(std::exchange(results, ""), "+");
    EXPECT_EQ(Show(), "-");
    EXPECT_EQ(dialogs, "preparing");
    play.Run(5);
    network.callbacks = Engine::SimulatedService::NEVER;
    EXPECT_EQ(Show(), "");
    // This is the dialog of the refused request above, which was compared but not taken out. The
    // silent request has opened none so far; it does so within the next 15 seconds and reports
    // neither plus nor minus.
    EXPECT_EQ(std::exchange(dialogs, ""), "preparing");
    play.Run(15);
    EXPECT_EQ(results, "");
    EXPECT_EQ(dialogs, "preparing");  // now another ad can be requested
}

TEST_F(Ads, PauseGameWhileShown) {
    Start();
    PauseRecorder& recorder = play.Make("<Object><PauseRecorder/></Object>").Need<PauseRecorder>();
    // A broken ad is not displayed, so game time runs on and OnPause is not called.
    for (const auto& [outcome, pauses] : {std::pair(Engine::SimulatedAds::WATCHED, true),
                                          {Engine::SimulatedAds::CLOSED_EARLY, true},
                                          {Engine::SimulatedAds::BROKEN, false}}) {
        network.outcome = outcome;
        Request();
        play.Run(0.1);
        // Measures 0.3 seconds in the middle of the ad, starting 0.1 seconds after the request.
        const double before = play.app.time.Game();
        play.Run(0.3);
        EXPECT_NEAR(play.app.time.Game() - before, pauses ? 0 : 0.3, 0.001);
        play.Run(1);
        EXPECT_EQ(std::exchange(recorder.calls, ""), pauses ? "paused resumed " : "");
    }
}

TEST_F(Ads, RewardOnceAndBlockNothingIfEventsAreDelayedOrMissing) {
    using Service = Engine::SimulatedService;
    Start();
    // The display is reported after 30 seconds. About 2 seconds in, a second request is refused
    // with a dialog. By 13 seconds the first request has opened the dialog too, as no display was
    // reported. The event then arrives during ExpectRecovery, and the reward is still given.
    network.callbackFaults = {{"DISPLAYED", {.late = 30}}};
    EXPECT_EQ(Show(), "");
    EXPECT_EQ(dialogs, "");
    play.Run(1);
    EXPECT_EQ(Show(), "-");  // while the first one is in progress
    EXPECT_EQ(std::exchange(dialogs, ""), "preparing");
    play.Run(10);
    EXPECT_EQ(std::exchange(dialogs, ""), "preparing");
    ExpectRecovery("+", 25);

    // The withheld event, the seconds to wait, and the result that must have come by then.
    const std::tuple<const char*, double, std::string> missing[] = {
        {"DISPLAYED", 1, "+"},  // the reward shows that it was displayed
        {"REWARDED", 1, "-"},   // no event says that it was watched
        {"HIDDEN", 185, "+"}};  // for 3 minutes the game assumes that it is still open
    for (const auto& [silent, seconds, expected] : missing) {
        SCOPED_TRACE(silent);
        network.callbackFaults = {{silent, {Service::NEVER}}};
        Request();
        play.Run(1);
        ExpectRecovery(expected, seconds);
    }
    // The ad stops without an end, so no result is due. What counts is that the game accepts a new
    // request 15 seconds later.
    network.outcome = Engine::SimulatedAds::BREAKS_OFF;
    EXPECT_EQ(Show(), "");
    network.outcome = Engine::SimulatedAds::WATCHED;
    ExpectRecovery("", 15);
    dialogs.clear();
    // Neither the reward nor the closing is reported in time. By 185 seconds the game has let go
    // of the ad with a dialog. HIDDEN arrives at 600, within the next 500 seconds, and must not
    // produce a result any more.
    network.callbackFaults = {{"REWARDED", {Service::NEVER}}, {"HIDDEN", {.late = 600}}};
    Request();
    play.Run(185);
    EXPECT_EQ(std::exchange(dialogs, ""), "preparing");
    ExpectRecovery("", 500);
}

// The ad network does not report that it has started, or that an ad has loaded or expired.
struct SilentAds : Ads, testing::WithParamInterface<const char*> {};
TEST_P(SilentAds, AreRequestedAgain) {
    network.callbackFaults = {{GetParam(), {Engine::SimulatedService::NEVER}}};
    // The start already runs with the event withheld, and then the loaded ad expires. Once events
    // work again, a new ad must be ready within 65 seconds without the player asking.
    Start();
    network.Expire(Engine::AdKind::Rewarded, "brisel-rewarded");
    EXPECT_EQ(Show(), "-");
    network.callbackFaults.clear();
    play.Run(65);
    EXPECT_EQ(Show(), "+");
}
INSTANTIATE_TEST_SUITE_P(Of, SilentAds, testing::Values("STARTED", "LOADED", "EXPIRED"));

TEST_F(Ads, AreReplacedBeforeUseIfExpiryIsNotReported) {
    network.callbackFaults = {{"EXPIRED", {Engine::SimulatedService::NEVER}}};
    Start();
    // The event stays withheld here, so the expired ad has to be replaced without any report
    // before the player asks for it.
    play.Run(200);
    network.Expire(Engine::AdKind::Rewarded, "brisel-rewarded");
    play.Run(65);
    EXPECT_EQ(Show(), "+");
}

TEST_F(Ads, StillRewardAfterCallbackHasThrown) {
    Start();
    // The exception has to reach the error log without leaving the request open, or the next
    // Show() would be refused.
    MediationHelper::Show(AdKey::RewardedVideo, Ad_revenue::None, [] { throw std::runtime_error("broken"); });
    play.Run(1);
    EXPECT_THAT(play.Errors(), ElementsAre("broken"));
    EXPECT_EQ(Show(), "+");
}

// In real time, because ads are offered on screens that pause the game.
TEST_F(Ads, AreRetriedAtIncreasingIntervalsIfLoadingFails) {
    network.loads = false;
    Start();
    // Game time almost stands still, so retries that waited in game time would not come within
    // this test.
    play.app.time.scale = 0.00001;
    // Retries come about 2 and 6 seconds after the failed start. Loading works again from 5 on, so
    // at 5.5 there is no ad yet and at 6.5 there is one.
    play.Run(5);
    network.loads = true;
    play.Run(0.5);
    EXPECT_NE(State(), VelmorGames::PageLoadState::Ready);
    play.Run(1);  // 2 s, then 4 s
    EXPECT_EQ(State(), VelmorGames::PageLoadState::Ready);
}

TEST_F(Ads, AreNotRetriedMoreOftenIfFailureIsReportedTwice) {
    network.loads = false;
    // If both reports of a failure started a retry, the number of retries would multiply.
    network.callbacks = Engine::SimulatedService::TWICE;
    Start();
    const auto failures = [&] {
        const auto warnings = play.device.RecordedCalls(RecordedCall::WARNING);
        return std::count_if(warnings.begin(), warnings.end(),
                             [](const auto& line) { return line.find("Retrying") != line.npos; });
    };
    // The bound of 100 ends the loop early in that case. Of the 1200 seconds, 2 + 4 + … + 64 = 126
    // hold six retries and the other 1074, at 64 each, about 17. Two formats make 46.
    for (int minute = 0; minute < 20 && failures() < 100; ++minute) play.Run(60);
    EXPECT_NEAR(static_cast<double>(failures()), 2 * (6 + 17), 4);  // of each format: 2, 4 … 64 s, 64 s …
}

TEST_F(Ads, ShowInterstitialAtMostEveryTwoMinutes) {
    Start();
    // The second call reports success without showing an ad, so one ad is recorded.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(ShowInterstitial(), "+");
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::AD), ElementsAre("brisel-interstitial"));
    play.Run(120);
    EXPECT_EQ(ShowInterstitial(), "+");
    EXPECT_EQ(play.device.RecordedCalls(RecordedCall::AD).size(), 2u);
}

TEST_F(Ads, LoadBannerOnlyWithNetwork) {
    std::vector<bool> loaded;
    service.Mediation.HandleLoadBannerCompleted = [&](bool done) { loaded.push_back(done); };
    Start();
    play.device.reachability = Engine::Reachability::None;
    // Without a network the request waits and reports nothing. It completes once the network is
    // back, which gives the true; the next request fails to load and gives the false.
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

// ---- the start

TEST_F(Services, StartWithinOneSecond) {
    EXPECT_LT(Start(), 1);
    EXPECT_TRUE(service.IsInit());
    EXPECT_EQ(service.DefaultUID, play.device.deviceId);
    EXPECT_EQ(service.CurrentUID(), play.device.deviceId);
    EXPECT_EQ(play.device.Services().store.environment, "production");
    play.Run(0.1);
    EXPECT_TRUE(service.Mediation.Initialized());
    // A second start finds the services running and returns at once.
    EXPECT_LT(Start(), 0.1);
}

// Services that do not respond, and the seconds by which they delay the start.
struct SilentServices : Services, testing::WithParamInterface<std::pair<const char*, double>> {};
TEST_P(SilentServices, DelayStartOnlyForSeconds) {
    const std::string silent = GetParam().first;
    auto& services = play.device.Services();
    services.identity.hasAdvertisingId = true;
    // Withholds the replies of the services whose names occur in the parameter. Inside the loop,
    // service hides the member of the fixture; below it, the name means the VelmorService again.
    for (auto& [name, service] :
         std::map<std::string, Engine::SimulatedService*>{{"identity", &services.identity},
                                                          {"analytics", &services.analytics},
                                                          {"store", &services.store},
                                                          {"ads", &services.ads}})
        if (silent.find(name) != silent.npos) service->callbacks = Engine::SimulatedService::NEVER;
    EXPECT_NEAR(Start(), GetParam().second, 0.2);
    EXPECT_TRUE(service.IsInit());
    EXPECT_EQ(service.DefaultUID, play.device.deviceId);
    EXPECT_EQ(service.Mediation.Initialized(), silent.find("ads") == silent.npos);
}
// The services are waited for one after another, so their limits add up: 2 + 4 + 4 = 10. The ads
// add nothing.
INSTANTIATE_TEST_SUITE_P(Of, SilentServices,
                         testing::Values(std::pair("identity", 2.0), std::pair("analytics", 4.0),
                                         std::pair("store", 4.0), std::pair("ads", 0.0),
                                         std::pair("identity analytics store", 10.0),
                                         std::pair("identity analytics store ads", 10.0)));

TEST_F(Services, AreUsedEvenIfTheyStartLate) {
    // Applies to each reply. The start stops waiting for the store after 4 seconds, when the price
    // is still unknown. Replies that come later are still used, so 3 seconds afterwards the price
    // is there.
    play.device.Services().store.delay = 3;
    play.device.Services().store.catalogue = {{"502_no_ads", {"No ads", "$2", "USD"}}};
    EXPECT_NEAR(Start(), 4, 0.2);
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), std::nullopt);
    play.Run(3);
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), "$2");
}

TEST_F(Services, StartWithoutAdsIfStoreRefuses) {
    // Without a network the store refuses, which ends InitializeAsync with an exception. When the
    // network is back, the store connects by itself, but the ads stay off.
    play.device.reachability = Engine::Reachability::None;
    Start();
    EXPECT_THAT(failure, testing::HasSubstr("StoreNotConnected"));
    EXPECT_FALSE(service.IsInit());
    play.device.reachability = Engine::Reachability::Local;
    play.Run(10);
    EXPECT_FALSE(service.Mediation.Initialized());
    EXPECT_TRUE(service.IAP->Initialized());
}

TEST_F(Services, SignInWithDeviceId) {
    Start();
    std::string results;
    const auto report = [&](bool done, const std::string& message) {
        results += (done ? "+" : "-") + message;
    };
    // A failed attempt reports a message and can be repeated. The successful one reports an empty
    // message, hence the bare plus at the end of results.
    play.device.Services().gameServices.available = false;
    service.Login(report);
    play.Run(0.1);
    EXPECT_FALSE(service.Game->IsLoggedIn());
    play.device.Services().gameServices.available = true;
    service.Login(report);
    play.Run(0.1);
    EXPECT_EQ(results, "-Not available+");
    EXPECT_TRUE(service.Game->IsLoggedIn());
    EXPECT_EQ(service.Game->PlatformTag(), "g");
    EXPECT_EQ(service.CurrentUID(), service.DefaultUID);
    service.Game->Logout();
    EXPECT_EQ(service.CurrentUID(), "");
    EXPECT_TRUE(service.Game->IsPlatformAuth());  // the platform stays signed in
    service.Game->LoginGuest("guest", nullptr);
    // Tag and id together read "guest", so the tag of a guest is empty.
    EXPECT_EQ(service.Game->PlatformTag() + service.CurrentUID(), "guest");
}

// ---- the store

namespace {
struct Purchases : Services {
    Engine::SimulatedStore& store = play.device.Services().store;
    std::vector<std::string> restored;

    Purchases() {
        // Filled before Start(), so that the products are there when the start asks for them.
        store.catalogue = {{"502_coin_160", {"Coins", "$1", "USD"}}, {"502_no_ads", {"No ads", "$2", "USD"}}};
    }
    // A separate step, because the moment matters: OfSameProductAreConfirmedSeparately listens
    // before the start to catch orders that arrive during it.
    void Listen() {
        IAPHelper::OnRestoreProduct().SubscribeForever(
            [this](const std::string& product, const std::string&) { restored.push_back(product); });
    }
    // The coroutine writes into a local of this function, so seconds must cover the whole
    // purchase. Message holds the receipt after a success and the reason after a failure.
    IAPHelper::BuyProductResult Buy(const std::string& product, double seconds = 0.1) {
        IAPHelper::BuyProductResult result{false, "no reply"};
        play.app.Run([&result, product]() -> Engine::Task<> {
            result = co_await IAPHelper::BuyProductIdAsync(product);
        });
        play.Run(seconds);
        return result;
    }
};
}  // namespace

TEST_F(Purchases, ReturnReceiptOrError) {
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), std::nullopt);
    EXPECT_EQ(Buy("502_no_ads").Message, "Not initialized.");
    Start();
    EXPECT_EQ(IAPHelper::GetProductLocalizedPrice("502_no_ads"), "$2");
    for (const char* reason : {"PurchasingUnavailable", "ExistingPurchasePending", "ProductUnavailable",
                               "SignatureInvalid", "UserCancelled", "PaymentDeclined", "DuplicateTransaction",
                               "ValidationFailure", "StoreNotConnected", "PurchaseMissing", "Unknown"}) {
        // The reason must reach the caller unchanged, and one refusal must not block the next
        // purchase.
        store.refusal = reason;
        EXPECT_EQ(Buy("502_no_ads", 1.5).Message, reason);
    }
    store.refusal = "";
    EXPECT_TRUE(Buy("502_no_ads").IsSuccess);
    // The coins were not bought, so nothing is confirmed. The call for 502_no_ads confirms the
    // purchase made just before.
    IAPHelper::ConsumeProductId("502_coin_160");
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::CONFIRMATION), IsEmpty());
    IAPHelper::ConsumeProductId("502_no_ads");
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::CONFIRMATION), ElementsAre("502_no_ads"));
}

TEST_F(Purchases, FailEvenIfStoreDoesNotNameTheProduct) {
    Start();
    store.refusal = "UserCancelled";
    // The failure names no product, so it has to be matched to the purchase in progress.
    store.failuresNameProduct = false;
    EXPECT_EQ(Buy("502_coin_160").Message, "UserCancelled");
    store.refusal = "";
    EXPECT_TRUE(Buy("502_coin_160").IsSuccess);
}

TEST_F(Purchases, AreDistinguishedFromRestoredOrders) {
    Start();
    Listen();
    std::string receipt;
    // An order for coins arrives just ahead of the purchase. It must go to the listeners for
    // restored orders and not end the purchase of the other product.
    store.Deliver("502_coin_160");
    IAPHelper::PurchaseItem("502_no_ads", [&](const std::string& text) { receipt = text; }, {});
    play.Run(0.1);
    EXPECT_THAT(receipt, testing::HasSubstr("502_no_ads"));
    EXPECT_THAT(restored, ElementsAre("502_coin_160"));
}

TEST_F(Purchases, OfSameProductAreConfirmedSeparately) {
    store.Deliver("502_coin_160");
    // Two orders of one product, each reported twice, must give two restored orders rather than
    // one or four. They are told apart by transaction.
    store.Deliver("502_coin_160");
    store.callbacks = Engine::SimulatedService::TWICE;
    Listen();
    Start();
    EXPECT_THAT(restored, ElementsAre("502_coin_160", "502_coin_160"));
    // A copy, because confirming changes the list. As JSON the order serves as the receipt that
    // tells which of the two is meant.
    const auto second = store.Remembered().pending.at(1);
    IAPHelper::ConsumeProductId("502_coin_160", Engine::ToJson(second));
    play.Run(0.1);
    ASSERT_EQ(store.Remembered().pending.size(), 1u);
    EXPECT_NE(store.Remembered().pending[0].transaction, second.transaction);
}

TEST_F(Purchases, WorkAfterLostConnection) {
    Start();
    // The next purchase has to succeed without a new call of Start().
    store.BreakConnection();
    play.Run(0.1);
    EXPECT_TRUE(Buy("502_coin_160").IsSuccess);
}

TEST_F(Purchases, WorkAfterLostConfirmation) {
    Start();
    const auto buy = [&](double seconds = 0.1) {
        const auto [isBought, receipt] = Buy("502_coin_160", seconds);
        IAPHelper::ConsumeProductId("502_coin_160", receipt);
        play.Run(0.1);
        return isBought;
    };
    // The payment succeeds but stays unconfirmed, so the same product cannot be bought again. Once
    // confirmations work, 10 seconds are enough to free the product.
    store.confirmRefusal = "Unknown";
    EXPECT_TRUE(buy());
    EXPECT_FALSE(buy(1.5));
    store.confirmRefusal = "";
    play.Run(10);
    EXPECT_TRUE(buy());
    // Now the report of a confirmation is withheld. Later purchases must not wait for it.
    store.callbackFaults = {{"CONFIRMED", {Engine::SimulatedService::NEVER}}};
    EXPECT_TRUE(buy());
    EXPECT_TRUE(buy());
    store.callbackFaults.clear();
    EXPECT_TRUE(buy());
    EXPECT_TRUE(store.Remembered().pending.empty());
}

TEST_F(Purchases, AreFoundByNextAttemptIfStoreReportedNothing) {
    Start();
    // The payment is made but not reported, so the purchase ends with "Unknown" within 190
    // seconds.
    store.callbackFaults = {{"PENDING", {Engine::SimulatedService::NEVER}}};
    EXPECT_EQ(Buy("502_coin_160", 190).Message, "Unknown");
    // Assigning a new map also lifts the previous setting. Connecting now gets no reply, yet the
    // second attempt must deliver the earlier payment within 0.1 seconds.
    store.callbackFaults = {{"Connect", {Engine::SimulatedService::NEVER}}};
    const auto [isBought, receipt] = Buy("502_coin_160");
    EXPECT_TRUE(isBought);
    IAPHelper::ConsumeProductId("502_coin_160", receipt);
    play.Run(0.1);
    store.callbackFaults = {{"PENDING", {.late = 20}}};
    EXPECT_TRUE(Buy("502_coin_160", 21).IsSuccess) << "the previous purchase no longer blocks the store";
}

// A payment that arrives later is reported as a restored order.
TEST_F(Purchases, FailIfStoreDoesNotRespondForMinutes) {
    Start();
    Listen();
    // The dialog is reported at 170 seconds, which starts the wait of 3 minutes anew, so at 180
    // there is no result yet. The wait ends near 350, before the check at 355. The payment at 400
    // is too late for the callbacks of this purchase.
    store.callbackFaults = {{"ASKING", {.late = 170}}, {"PENDING", {.late = 400}}};
    std::string results;
    IAPHelper::PurchaseItem(
        "502_coin_160", [&](const std::string&) { results += "+"; },
        [&](const std::string& why) { results += why; });
    play.Run(180);
    EXPECT_TRUE(play.app.IsCovered());  // the store's dialog is open
    EXPECT_EQ(results, "");
    play.Run(175);
    EXPECT_EQ(results, "Unknown");
    EXPECT_FALSE(play.app.IsCovered());
    play.Run(50);
    EXPECT_THAT(restored, ElementsAre("502_coin_160"));
    EXPECT_EQ(results, "Unknown");
}

// The device suspends the game behind the store's dialog. The reply arrives shortly after it has resumed.
TEST_F(Purchases, WaitWhileStoreDialogSuspendsGame) {
    Start();
    store.callbackFaults = {{"PENDING", {.late = 601.5}}};
    std::string results;
    IAPHelper::PurchaseItem(
        "502_coin_160", [&](const std::string&) { results += "+"; },
        [&](const std::string& why) { results += why; });
    play.Run(1);
    EXPECT_TRUE(play.app.IsCovered());
    // One frame of 600 seconds brings the time to 601, and the reply is due at 601.5. The time
    // spent suspended must not use up the waiting time, or the purchase would fail in this frame.
    play.device.DelayNextFrame(600);
    play.Frames(1);
    play.Run(1);
    EXPECT_EQ(results, "+");
}

namespace {
// A store without transaction ids, in which players cannot buy.
struct PlainStore : Engine::StoreProvider {
    // Set by Connect. Sell reports orders through it, so it must not be called before the store is
    // connected.
    Listener listener;
    std::string Name() const override { return "plain"; }
    void StartCore(const std::string&, Callback started) override { started(""); }
    void Connect(Listener storeListener, Callback connected) override {
        listener = storeListener, connected("");
    }
    void FetchProducts(std::vector<Engine::StoreProduct> wanted) override {
        listener({.kind = Engine::StoreEvent::PRODUCTS, .products = wanted, .order = {}});
    }
    void Buy(const std::string&) override { throw std::runtime_error("closed"); }
    void Confirm(const Engine::StoreOrder&) override {}
    void Sell(const std::string& receipt) const {
        listener(
            {.kind = Engine::StoreEvent::PENDING, .products = {}, .order = {"502_coin_160", "", receipt}});
    }
};
}  // namespace

TEST_F(Purchases, WorkWithStoreThatHasNoTransactionIdsOrThrows) {
    PlainStore plain;
    const Engine::Providers& defaults = play.device.Providers();
    // The default providers with the store exchanged. They are set before Start(), which connects
    // to the store.
    Engine::Providers all{defaults.ads,           plain,
                          defaults.review,        defaults.signIn,
                          defaults.gameServices,  defaults.analytics,
                          defaults.notifications, defaults.identity};
    play.device.SetProviders(all);
    Start();
    Listen();
    // Equal receipts count as the same order here, so three reports give two restored orders.
    for (const char* receipt : {"first", "first", "second"}) plain.Sell(receipt);
    play.Run(0.1);
    EXPECT_EQ(restored.size(), 2u);
    // The exception from Buy becomes the message of the result. The second attempt shows that the
    // first left no purchase open.
    for (int attempt = 0; attempt < 2; ++attempt) EXPECT_EQ(Buy("502_coin_160").Message, "closed");
}

// ---- events and vibration

TEST(Analytics, SendsExpectedEventNames) {
    Play play;
    AnalyticsHelper::SetupService();
    // Not awaited: the half second of frames that follows completes the start.
    VelmorService::Instance().InitializeAsync().Forget();
    play.Run(0.5);
    AnalyticsHelper::AppLaunch();
    // Stage numbers are padded to three digits, so 12 becomes 012 while 1000 stays as it is. A
    // tutorial step without a name, such as 77, is sent as its number in both places.
    AnalyticsHelper::Stage(AppEventType::Stage_Success_, 12);
    AnalyticsHelper::Stage(AppEventType::Stage_Start_, 1000);
    AnalyticsHelper::StageEnd(3, 0, true);
    AnalyticsHelper::Tutorial(TutorialEventType::defalut_weapon_select);
    AnalyticsHelper::Tutorial(77);
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::EVENT),
                ElementsAre("App_Launch", "Stage_Success_012", "Stage_Start_1000",
                            "StageEnd stage: 3, baseCampCount: 0, isClear: True",
                            "Tutorial : 6 defalut_weapon_select", "Tutorial : 77 77"));
}

TEST(Vibration, FollowsSettingOfPlayer) {
    Play play;
    ConfigHelper::SetVibration(false);
    auto& vibration = play.app.Get<VibrationHelper>();
    // Leaves no record, because the setting is off. The single entry expected comes from the call
    // after SetActive(true).
    vibration.HitHero();
    vibration.SetActive(true);
    vibration.HitHero();
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::VIBRATION), ElementsAre("10"));
}
