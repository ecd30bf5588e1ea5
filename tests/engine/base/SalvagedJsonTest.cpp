/*
 * Checks the lenient reader, which keeps the readable parts of a damaged document instead of
 * rejecting it as a whole. SalvageJson fills an existing record and returns a result that is false
 * after damage and whose Why names the first fault. A field with an unusable value keeps what it
 * held before.
 */
#include "engine/base/SalvagedJson.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {
struct Thing {
    int grade = 1;
    BOOST_DESCRIBE_CLASS(Thing, (), (grade), (), ())
};
struct Card {
    int day = 7;
    bool isPaid = false;
    std::array<int, 2> claimed{};
    std::vector<Thing> things;
    BOOST_DESCRIBE_CLASS(Card, (), (day, isPaid, claimed, things), (), ())
};
}  // namespace

TEST(SalvagedJson, LosesOnlyDamagedParts) {
    Card card;
    EXPECT_FALSE(SalvageJson(
        R"({"day":"x","isPaid":true,"claimed":[3,4,5],"things":[{"grade":2},null,{"grade":"3"},{"grade":4}]})",
        card));
    EXPECT_EQ(card.day, 7);
    EXPECT_TRUE(card.isPaid);
    // The surplus third number is dropped, but still counts as damage.
    EXPECT_EQ(card.claimed, (std::array{3, 4}));
    ASSERT_EQ(card.things.size(), 2u);  // damaged entries are dropped
    EXPECT_EQ(card.things[1].grade, 4);
    EXPECT_TRUE(SalvageJson(ToJson(card), card));
    // Without an object at its root the text offers nothing to keep, so the card stays as it was.
    for (const char* text : {"", "{", "7", "[]"}) EXPECT_FALSE(SalvageJson(text, card)) << text;
    EXPECT_TRUE(card.isPaid);
}

TEST(SalvagedJson, NamesFirstDamagedPart) {
    const std::pair<const char*, const char*> CASES[] = {
        {R"({"day":"x","isPaid":7})", "JSON value .day is not a number"},
        {R"({"things":[{},{"grade":"3"}]})", "JSON value .things[1].grade is not a number"},
        {R"({"things":7})", "JSON value .things is not an array"},
        {R"({"claimed":[1]})", "JSON value .claimed has the wrong length"},
        {"[]", "JSON value is not an object"},
    };
    for (const auto& [text, why] : CASES) {
        Card card;
        EXPECT_EQ(SalvageJson(text, card).Why(), why);
    }
}
