/*
 * Checks that a map iterates in insertion order, keeps a key's place when its value changes, and
 * puts a removed key at the end when it is added again.
 */
#include <gmock/gmock.h>
#include "engine/base/OrderedMap.h"
using namespace Engine;

TEST(OrderedMap, IteratesInInsertionOrder) {
    OrderedMap<std::string, int> rewards{{"gold", 1}, {"coin", 2}, {"gear", 3}};
    rewards["coin"] += 5;
    rewards.Remove("gold");
    rewards["gold"] = 9;
    EXPECT_FALSE(rewards.Remove("key"));
    EXPECT_THAT(rewards,
                testing::ElementsAre(std::pair("coin", 7), std::pair("gear", 3), std::pair("gold", 9)));
    EXPECT_EQ(*rewards.Find("gold"), 9);
    EXPECT_EQ(rewards.Find("key"), nullptr);
}
