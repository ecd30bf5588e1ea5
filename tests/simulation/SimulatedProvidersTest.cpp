/*
 * Checks the simulated ads, store, sign-in and notifications that a game under test gets from its
 * device. A test sets an outcome or a fault on the simulated service, makes calls as the game
 * would, lets the game run so that replies arrive, and compares what came back. The order of the
 * replies is often part of the check, because game code depends on it.
 */
#include <gmock/gmock.h>
#include "tests/Play.h"

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Returns the events that the game receives.
std::vector<StoreEvent> Listen(Play& play) {
    std::vector<StoreEvent> events;
    StoreProvider& store = play.device.Providers().store;
    store.Connect([&events](const StoreEvent& event) { events.push_back(event); }, [](const std::string&) {});
    play.Run(0.1);
    // The first callback refers to a local vector, so it has to be replaced before this function
    // returns. The run that follows lets calls under way finish.
    store.Connect({}, [](const std::string&) {});
    play.Run(0.1);
    return events;
}
}  // namespace

TEST(SimulatedAds, ReportRewardBeforeHidden) {
    struct Case {
        SimulatedAds::Outcome outcome;
        std::vector<AdEvent::Kind> events;
    };
    for (const Case& expected :
         {Case{SimulatedAds::WATCHED,
               {AdEvent::LOADED, AdEvent::DISPLAYED, AdEvent::REWARDED, AdEvent::HIDDEN}},
          Case{SimulatedAds::CLOSED_EARLY, {AdEvent::LOADED, AdEvent::DISPLAYED, AdEvent::HIDDEN}},
          Case{SimulatedAds::BROKEN, {AdEvent::LOADED, AdEvent::DISPLAY_FAILED}}}) {
        Play play;
        play.device.Services().ads.outcome = expected.outcome;
        play.device.Services().ads.callsBackFromThread = true;
        AdProvider& ads = play.device.Providers().ads;
        std::vector<AdEvent::Kind> events;
        ads.Start([&](const AdEvent& event) {
            // Compares two conditions, so it fails both if STARTED names a unit and if another
            // event lacks one. STARTED is then left out, as the expected lists begin with LOADED.
            EXPECT_EQ(event.unit.empty(), event.kind == AdEvent::STARTED);
            if (event.kind != AdEvent::STARTED) events.push_back(event.kind);
        });
        ads.Load(AdKind::Rewarded, "unit");
        // Load only asks for the ad; it is ready once the game has run.
        EXPECT_FALSE(ads.IsReady(AdKind::Rewarded, "unit"));
        play.Run(0.1);
        EXPECT_TRUE(ads.IsReady(AdKind::Rewarded, "unit"));
        ads.Show(AdKind::Rewarded, "unit");
        play.Run(1);
        // Showing uses the ad up in all three cases, even if it could not be displayed.
        EXPECT_FALSE(ads.IsReady(AdKind::Rewarded, "unit"));
        EXPECT_EQ(events, expected.events);
    }
}

TEST(SimulatedServices, FailWithoutNetwork) {
    Play play;
    play.device.reachability = Reachability::None;
    const Providers& services = play.device.Providers();
    std::vector<std::string> results;
    // All services write to one list, so the order between them is checked too.
    const auto record = [&](const std::string& what) { results.push_back(what); };
    services.ads.Start([&](const AdEvent& event) { record(event.error); });
    services.ads.Load(AdKind::Rewarded, "unit");
    services.store.Connect([&](const StoreEvent& event) { record(event.reason); }, record);
    services.store.Buy("coins");
    services.signIn.SignIn([&](const SignInResult& reply) { record(reply.status); });
    services.gameServices.SignIn([&](bool, const std::string& message) { record(message); });
    play.Run(0.1);
    // The first entry is empty because the ads start without an error even when there is no
    // network. The other five belong to the five calls after it, one each.
    EXPECT_THAT(results, ElementsAre("", "NoNetwork", "StoreNotConnected", "StoreNotConnected",
                                     "NetworkError", "NetworkError"));
}

TEST(SimulatedServices, KeepOrderIfOneCallbackIsDelayed) {
    Play play;
    SimulatedAds& ads = play.device.Services().ads;
    std::vector<AdEvent::Kind> events;
    ads.Start([&](const AdEvent& event) { events.push_back(event.kind); });
    ads.Load(AdKind::Rewarded, "unit");
    play.Run(0.1);
    ads.callbackFaults = {{"DISPLAYED", {.late = 30}}, {"REWARDED", {SimulatedService::NEVER}}};
    ads.Show(AdKind::Rewarded, "unit");
    // HIDDEN has to wait behind the late DISPLAYED. After 29 s there are only STARTED and LOADED;
    // after 31 s both have arrived, and the lost REWARDED holds nothing up.
    play.Run(29);
    EXPECT_EQ(events.size(), 2u);
    play.Run(2);
    EXPECT_THAT(events, ElementsAre(AdEvent::STARTED, AdEvent::LOADED, AdEvent::DISPLAYED, AdEvent::HIDDEN));
    // The names are in alphabetical order, not in order of arrival. REWARDED is among them
    // although the game never received it.
    EXPECT_THAT(ads.called, ElementsAre("DISPLAYED", "HIDDEN", "LOADED", "REWARDED", "STARTED"));
}

TEST(SimulatedStore, SendsUnconfirmedOrdersWithEachConnection) {
    // Only lends its data folder to two phones, one after the other. The inner block ends the
    // first before the second opens the same folder.
    ScriptedDevice home;
    {
        SimulatedPhone device(home.DataFolder());
        Application app(device);
        device.Services().store.catalogue = {{"coins", {"Coins", "$1", "USD"}}};
        device.Providers().store.Buy("coins");
        app.RunFor(0.1);
    }
    SimulatedPhone device(home.DataFolder());
    // Nobody confirmed the order, so the second phone must find it in the folder.
    EXPECT_EQ(device.Services().store.Remembered().pending.size(), 1u);
    Play play;
    SimulatedStore& store = play.device.Services().store;
    store.Deliver("coins");
    // The order is left unconfirmed in the first round, so it must come again in the second. It is
    // confirmed there, and the last Listen must receive nothing.
    for (int connections = 0; connections < 2; ++connections) {
        const auto events = Listen(play);
        ASSERT_EQ(events.size(), 1u);
        EXPECT_EQ(events[0].kind, StoreEvent::PENDING);
        EXPECT_EQ(events[0].order.product, "coins");
        if (connections == 1) store.Confirm(events[0].order);
    }
    play.Run(0.1);
    EXPECT_THAT(Listen(play), IsEmpty());
}

TEST(SimulatedStore, RefusesPurchasesForReasonsOfRealStores) {
    Play play;
    SimulatedStore& store = play.device.Services().store;
    store.catalogue = {{"coins", {"Coins", "$1", "USD"}}, {"no_ads", {"No ads", "$2", "USD"}}};
    std::vector<std::string> results;
    store.Connect(
        [&](const StoreEvent& event) {
            if (event.kind == StoreEvent::ASKING) return;
            // Puts a reason in the list if there is one, otherwise the product. This is why
            // "no_ads" appears twice in the results: once as a pending order and once after its
            // confirmation.
            results.push_back(event.reason.empty() ? event.order.product : event.reason);
            // Only this product is confirmed; the order for coins stays open. The second attempts
            // are therefore refused for different reasons, ExistingPurchasePending for coins and
            // DuplicateTransaction for no_ads.
            if (event.kind == StoreEvent::PENDING && event.order.product == "no_ads")
                store.Confirm(event.order);
        },
        [](const std::string&) {});
    store.FetchProducts(
        {{"no_ads", StoreProductKind::NonConsumable, "", "", ""}, {"unknown", {}, "", "", ""}});
    // The product "unknown" was fetched but is not in the catalogue, so it is unavailable. For
    // coins it is the other way round, and the purchase works.
    for (const char* product : {"no_ads", "unknown", "coins"}) {
        store.Buy(product);
        play.Run(0.1);
    }
    for (const char* product : {"coins", "no_ads"}) store.Buy(product);
    play.Run(0.1);
    // The order for coins is still open, but a refusal that was set takes precedence over that.
    store.refusal = "UserCancelled";
    store.Buy("coins");
    play.Run(0.1);
    EXPECT_THAT(results, ElementsAre("", "no_ads", "no_ads", "ProductUnavailable", "coins",
                                     "ExistingPurchasePending", "DuplicateTransaction", "UserCancelled"));
}

TEST(SimulatedSignIn, ReturnsSameUserIdEachTime) {
    Play play;
    std::vector<std::string> ids;
    const auto keep = [&ids](const SignInResult& reply) { ids.push_back(reply.userId); };
    play.device.Providers().signIn.SignIn(keep);
    play.device.Providers().signIn.SignInSilently(keep);
    play.Run(0.1);
    // A cancelled sign-in still calls back, with an empty id, so there are three entries.
    play.device.Services().signIn.outcome = SignInResult::CANCELLED;
    play.device.Providers().signIn.SignIn(keep);
    play.Run(0.1);
    EXPECT_EQ(ids.size(), 3u);
    EXPECT_EQ(ids[0].size(), 32u);
    EXPECT_EQ(ids[1], ids[0]);
    EXPECT_EQ(ids[2], "");
}

TEST(SimulatedNotifications, HaveUniqueIdsAndArriveWhenDue) {
    Play play;
    SimulatedNotifications& notifications = play.device.Services().notifications;
    // Collects everything in one string, so a notification that arrived twice would show up as
    // well.
    std::string received;
    notifications.SetListener(
        [&](int, const std::string& channel, const Notification& it) { received += channel + it.title; });
    const DateTime now(play.device.UtcTicks());
    const int soon = notifications.Send({"Chest", "", "", now.AddSeconds(3), 1}, "channel ");
    const int later = notifications.Send({"Noon", "", "", now.AddHours(3), 1}, "channel ");
    EXPECT_GE(soon, 1 << 30);
    // The chest is due after three seconds: it is still scheduled after two and delivered after
    // five. The other one is due in three hours, so CancelAll finds it waiting and its id becomes
    // unknown.
    play.Run(2);
    EXPECT_EQ(notifications.Status(soon), NotificationStatus::Scheduled);
    play.Run(3);
    EXPECT_EQ(notifications.Status(soon), NotificationStatus::Delivered);
    EXPECT_EQ(received, "channel Chest");
    notifications.CancelAll();
    EXPECT_EQ(notifications.Status(later), NotificationStatus::Unknown);
}
