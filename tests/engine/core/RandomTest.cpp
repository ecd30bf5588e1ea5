/*
 * Checks the ranges of the random numbers and that equal seeds give equal sequences. Prescribed
 * values replace drawn ones in order, so a test can force an outcome without disturbing the
 * sequence.
 */
#include <gmock/gmock.h>
#include <set>
#include "engine/core/Random.h"
using namespace Engine;

TEST(Random, StaysInRange) {
    Random random(3);
    std::set<int> seen;
    for (int i = 0; i < 200; ++i) {
        seen.insert(random.Range(-1, 3));
        const float part = random.Value();
        EXPECT_TRUE(part >= 0 && part <= 1) << part;
        EXPECT_LE(random.InsideUnitCircle().Length(), 1);
    }
    // The upper bound of an integer range is excluded, so 3 never appears.
    EXPECT_THAT(seen, testing::ElementsAre(-1, 0, 1, 2));
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_EQ(random.Range(2.5f, 2.5f), 2.5f);
}

TEST(Random, RepeatsSequenceOfSeedAndReturnsPrescribedValues) {
    Random one(7), other(7);
    for (int i = 0; i < 20; ++i) EXPECT_EQ(one.Range(0, 1000), other.Range(0, 1000));
    EXPECT_EQ(one.Draws(), 20);
    one.Prescribe({4, 99, 0.25});
    EXPECT_EQ(one.Range(0, 10), 4);
    EXPECT_EQ(one.Range(0, 10), 9);  // clamped to the range
    EXPECT_EQ(one.Range(0.0f, 1.0f), 0.25f);
    // Prescribed values count as draws too: 20 plus 3.
    EXPECT_EQ(one.Draws(), 23);
    EXPECT_EQ(one.Range(0, 1000), other.Range(0, 1000));  // prescribed values do not advance the sequence
}
