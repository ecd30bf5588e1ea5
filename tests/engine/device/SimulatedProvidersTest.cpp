/*
 * Exercises the simulated ads, store, sign-in and notifications that a ScriptedDevice offers
 * through its Providers, while Services gives the tests the switches for their behaviour. A
 * request does not call back at once: its answer waits in the device until TakeAnswers hands it
 * out, so the tests let time pass before they look at results. What the providers were made to do
 * can be read back as Deeds.
 */
#include "engine/device/ScriptedDevice.h"

#include <gmock/gmock.h>
#include <thread>

using namespace Engine;
using testing::ElementsAre;

namespace {
// Runs frames until the given time is over and calls the waiting answers after each one, on the
// test's own thread. An answer may cause another, which a later frame then delivers. The end is
// fixed before the loop, and the last frame may run slightly past it.
void PassTime(ScriptedDevice& device, double seconds) {
    for (const double end = device.Seconds() + seconds; device.Seconds() < end;) {
        device.NextFrame(1.0 / 60);
        for (const auto& answer : device.TakeAnswers()) answer();
    }
}

std::vector<StoreEvent> Listen(ScriptedDevice& device) {
    std::vector<StoreEvent> events;
    StoreProvider& store = device.Providers().store;
    store.Connect([&events](const StoreEvent& event) { events.push_back(event); }, [](const std::string&) {});
    PassTime(device, 0.1);
    // The first callback refers to the local list, so it must be replaced before this function
    // returns.
    store.Connect({}, [](const std::string&) {});
    return events;
}
}  // namespace

TEST(SimulatedAds, TellTheRewardBeforeTheEnd) {
    struct Case {
        SimulatedAds::Outcome outcome;
        std::vector<AdEvent::Kind> events;
    };
    for (const Case& expected : std::initializer_list<Case>{
             {SimulatedAds::WATCHED,
              {AdEvent::LOADED, AdEvent::DISPLAYED, AdEvent::REWARDED, AdEvent::HIDDEN}},
             {SimulatedAds::CLOSED_EARLY, {AdEvent::LOADED, AdEvent::DISPLAYED, AdEvent::HIDDEN}},
             {SimulatedAds::BROKEN, {AdEvent::LOADED, AdEvent::DISPLAY_FAILED}}}) {
        ScriptedDevice device;
        device.Services().ads.outcome = expected.outcome;
        // The order of events must also hold when answers come from another thread.
        device.Services().ads.answersFromThread = true;
        AdProvider& ads = device.Providers().ads;
        std::vector<AdEvent::Kind> events;
        ads.Start([&](const AdEvent& event) {
            // STARTED concerns no particular ad, so it has no unit; the other events must name
            // theirs.
            EXPECT_EQ(event.unit.empty(), event.kind == AdEvent::STARTED);
            if (event.kind != AdEvent::STARTED) events.push_back(event.kind);
        });
        ads.Load(AdKind::Rewarded, "unit");
        EXPECT_TRUE(ads.IsReady(AdKind::Rewarded, "unit"));
        ads.Show(AdKind::Rewarded, "unit");
        // Showing uses up the loaded ad at once, before the answers about its display have been
        // delivered.
        EXPECT_FALSE(ads.IsReady(AdKind::Rewarded, "unit"));
        PassTime(device, 1);
        EXPECT_EQ(events, expected.events);
    }
}

TEST(SimulatedStore, BringsUnconfirmedOrdersBack) {
    // This device owns the folder that the two others share, so an order kept there outlasts the
    // device that made it.
    ScriptedDevice home;
    {
        ScriptedDevice device(home.DataFolder());
        device.Services().store.catalogue = {{"coins", {"Coins", "$1", "USD"}}};
        device.Services().SetSignature([](const std::string& text) { return text + "#signed"; });
        // The device ends before the answer is delivered or the order confirmed, which leaves the
        // order open.
        device.Providers().store.Buy("coins");
    }
    ScriptedDevice device(home.DataFolder());
    const auto events = Listen(device);
    ASSERT_EQ(events.size(), 1u);
    EXPECT_EQ(events[0].kind, StoreEvent::PENDING);
    EXPECT_EQ(events[0].order.product, "coins");
    device.Providers().store.Confirm(events[0].order);
    PassTime(device, 0.1);
    // A confirmed order must not come back when the store is connected again.
    EXPECT_TRUE(Listen(device).empty());
}

TEST(SimulatedStore, RefusesForTheReasonsOfARealOne) {
    ScriptedDevice device;
    SimulatedStore& store = device.Services().store;
    store.catalogue = {{"coins", {"Coins", "$1", "USD"}}, {"no_ads", {"No ads", "$2", "USD"}}};
    std::vector<std::string> told;
    store.Connect(
        [&](const StoreEvent& event) {
            // Keeps the reason of a refusal, or else the product. An event with neither, such as
            // the answer to FetchProducts, leaves an empty text.
            told.push_back(event.reason.empty() ? event.order.product : event.reason);
            // Confirming inside the handler queues a further answer behind those already waiting,
            // so the confirmed "no_ads" and "coins" appear after "ExistingPurchasePending".
            if (event.kind == StoreEvent::PENDING) store.Confirm(event.order);
        },
        [](const std::string&) {});
    store.FetchProducts(
        {{"no_ads", StoreProductKind::NonConsumable, "", "", ""}, {"unknown", {}, "", "", ""}});
    for (const char* product : {"no_ads", "unknown", "coins"}) store.Buy(product);
    // No time has passed since the first purchase of "coins", so that order is still unconfirmed
    // and blocks a second one.
    store.Buy("coins");
    PassTime(device, 0.1);
    // "no_ads" was fetched as non-consumable and has been confirmed, so buying it again is a
    // duplicate. The refusal is set after this call and meets the next purchase.
    store.Buy("no_ads");
    store.refusal = "UserCancelled";
    store.Buy("coins");
    PassTime(device, 0.1);
    EXPECT_THAT(told, ElementsAre("", "no_ads", "ProductUnavailable", "coins", "ExistingPurchasePending",
                                  "no_ads", "coins", "DuplicateTransaction", "UserCancelled"));
    // Refused purchases leave no confirmation behind.
    EXPECT_THAT(device.Deeds(Deed::CONFIRMATION), ElementsAre("no_ads", "coins"));
}

TEST(SimulatedSignIn, KnowsItsPlayerAgain) {
    ScriptedDevice device;
    std::vector<std::string> ids;
    const auto keep = [&ids](const SignInAnswer& answer) { ids.push_back(answer.userId); };
    device.Providers().signIn.SignIn(keep);
    device.Providers().signIn.SignIn(keep);
    device.Services().signIn.outcome = SignInAnswer::CANCELLED;
    device.Providers().signIn.SignIn(keep);
    PassTime(device, 0.1);
    EXPECT_EQ(ids.size(), 3u);
    EXPECT_EQ(ids[0].size(), 32u);
    // The second sign-in must find the same player and not make up a new id. A cancelled one,
    // below, has no id at all.
    EXPECT_EQ(ids[1], ids[0]);
    EXPECT_EQ(ids[2], "");
}

TEST(SimulatedNotifications, HaveIdsOfTheirOwn) {
    ScriptedDevice device;
    NotificationProvider& notifications = device.Providers().notifications;
    const int id = notifications.Send({"Chest", "", "", DateTime::Of(2025, 6, 2, 12), 1}, "channel");
    // Ids begin at 1 << 30 = 1073741824, which keeps them apart from smaller numbers chosen
    // elsewhere.
    EXPECT_GE(id, 1 << 30);
    EXPECT_EQ(notifications.Status(id), NotificationStatus::Scheduled);
    notifications.CancelAll();
    EXPECT_EQ(notifications.Status(id), NotificationStatus::Unknown);
    // CancelAll is recorded as one deed, however many notifications it concerns, and the sent one
    // stays in the record.
    EXPECT_THAT(device.Deeds(), ElementsAre(Deed{Deed::NOTIFICATION, "2025-06-02 12:00 Chest"},
                                            Deed{Deed::CANCELLATION, "all"}));
}
