/*
 * Checks values and events that notify subscribers, including subscriptions that begin or end
 * during a notification. A subscription ends with its owner or when it is disposed of.
 */
#include <gmock/gmock.h>
#include <optional>
#include "engine/core/Reactive.h"
using namespace Engine;

TEST(ReactiveValue, CallsSubscribersImmediatelyAndAfterEachChange) {
    std::optional<Referable> owner(std::in_place);
    Referable other;
    ReactiveValue<int> gold(3);
    std::vector<int> seen, alsoSeen;
    gold.Subscribe(*owner, [&](int value) {
        seen.push_back(value);
        // The new subscriber gets 5 on subscribing and must not get it again from the Set that is
        // still running.
        if (value == 5) gold.Subscribe(other, [&](int later) { alsoSeen.push_back(later); });
    });
    gold.Set(3);
    gold.Set(5);
    gold.Set(0);
    owner.reset();
    gold.Set(9);
    EXPECT_THAT(seen, testing::ElementsAre(3, 5, 0));
    EXPECT_THAT(alsoSeen, testing::ElementsAre(5, 0, 9));
}

TEST(Event, AllowsCallbackToEndItsOwnSubscription) {
    Event<> bell;
    int rings = 0;
    Subscription own;
    own = bell.SubscribeForever([&] {
        ++rings;
        // Ends the subscription whose callback is running, so the event must cope with its list
        // changing during Emit.
        own.Dispose();
    });
    bell.Emit();
    bell.Emit();
    EXPECT_EQ(rings, 1);
    EXPECT_FALSE(bell.HasListeners());
}
