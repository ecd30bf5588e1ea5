/*
 * Checks the collection helpers on vectors, sets and maps: searching, range tests, walking with an
 * index or in pieces, adding and removing, and shuffling. Many cases use awkward input on purpose,
 * such as a list that grows while it is walked, a range without random access or an argument that
 * refers into the changed list.
 */
#include <gmock/gmock.h>
#include <map>
#include <set>
#include "extras/utility/extension/Collections.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility::UtilityExtension;
using testing::ElementsAre;
using Numbers = std::vector<int>;

namespace {
bool IsEven(int number) { return number % 2 == 0; }
}  // namespace

TEST(Collections, FindItemsAndTestRanges) {
    EXPECT_TRUE(IsNullOrEmpty(static_cast<const Numbers*>(nullptr)));
    EXPECT_TRUE(IsNullOrEmpty(std::string()));
    // The list holds one element, and a null element still counts.
    EXPECT_FALSE(IsNullOrEmpty(std::vector<int*>{nullptr}));
    // Both bounds belong to the range, and swapped bounds are not put in order, so 5 is not
    // between 10 and 5.
    EXPECT_TRUE(IsBetween(5, 5, 10) && IsBetween(10, 5, 10) && !IsBetween(5, 10, 5));
    EXPECT_TRUE(IsBetweenThan(6, 5, 10) && !IsBetweenThan(5, 5, 10) && !IsBetweenThan(10, 5, 10));
    EXPECT_EQ(Find(Numbers{1, 4, 6}, IsEven), 4);
    // Without a match the result is a default value, which a caller can't tell from a found 0.
    EXPECT_EQ(Find(Numbers{1, 3}, IsEven), 0);
    EXPECT_THAT(FindAll(Numbers{6, 1, 4}, IsEven), ElementsAre(6, 4));
    EXPECT_EQ(CallSafe(std::function<int(int)>(), 3), 0);
    EXPECT_EQ(CallSafe(std::function<int(int)>([](int x) { return x * 2; }), 3), 6);
    CallSafe(std::function<void()>());
}

TEST(Collections, IterateWithIndexAndInChunks) {
    Numbers growing{1, 2};
    // Only the two items present at the start are visited, giving 1 * 10 + 0 = 10 and 2 * 10 + 1 =
    // 21; otherwise the loop would never end. The additions may also move the elements in memory
    // during the walk.
    ForEach(growing, [&growing](int item, int index) { growing.push_back(item * 10 + index); });
    EXPECT_THAT(growing, ElementsAre(1, 2, 10, 21));
    ForEach(growing, [](int& item) { ++item; });
    EXPECT_THAT(growing, ElementsAre(2, 3, 11, 22));

    Numbers seen;
    ZipForEach(Numbers{1, 2, 3}, Numbers{7, 8},
               [&seen](int a, int b, int i) { seen.push_back(a * 100 + b * 10 + i); });
    // The shorter list is filled up with 0: the last step is 3 * 100 + 0 * 10 + 2 = 302. The form
    // without an index, below, throws for unequal lengths instead.
    EXPECT_THAT(seen, ElementsAre(170, 281, 302));
    EXPECT_THROW(ZipForEach(Numbers{1, 2}, Numbers{7}, [](int, int) {}), Engine::ArgumentError);

    const Numbers seven{1, 2, 3, 4, 5, 6, 7};
    std::vector<Numbers> pieces;
    for (const Numbers& piece : Buffer(seven, 3)) pieces.push_back(piece);
    EXPECT_THAT(pieces, ElementsAre(Numbers{1, 2, 3}, Numbers{4, 5, 6}, Numbers{7}));
    EXPECT_THROW(Buffer(seven, 0), Engine::ArgumentOutOfRangeError);
    for (const auto& [item, index] : WithIndex(seven)) EXPECT_EQ(item, index + 1);
    // The pieces start with 1, 4 and 7, which is index * 3 + 1 for the indexes 0 to 2.
    for (const auto& [piece, index] : WithIndex(Buffer(seven, 3))) EXPECT_EQ(piece[0], index * 3 + 1);
    const std::set<int> three{5, 6, 7};  // a range without random access
    // The second walk shows that a range can be walked again and that its index starts at 0 again.
    for (int walk = 0; walk < 2; ++walk)
        for (const auto& [item, index] : WithIndex(three)) EXPECT_EQ(item, index + 5);
    EXPECT_THAT(FindAll(Buffer(three, 2), [](const Numbers& piece) { return piece.size() == 1; }),
                ElementsAre(Numbers{7}));
}

TEST(Collections, AddAndRemoveItems) {
    std::vector<char> stack{'A', 'B', 'A'};  // the last one is the top
    // Removes one match, searching from the end: the first 'A' stays below 'B'.
    Remove(stack, 'A');
    EXPECT_THAT(stack, ElementsAre('A', 'B'));
    Remove(stack, 'C');
    RemoveAll(stack, [](char c) { return c == 'A'; });
    EXPECT_THAT(stack, ElementsAre('B'));
    // The argument refers to an element of the list itself, so it must survive a reallocation
    // while the copies are added. A negative count, as in the next call, adds nothing.
    AddOneValue(stack, stack[0], 2);
    AddOneValue(stack, 'y', -1);
    EXPECT_THAT(stack, ElementsAre('B', 'B', 'B'));

    std::map<int, Numbers> lists;
    GetOrAdd(lists, 1).push_back(5);
    EXPECT_THAT(GetOrAdd(lists, 1), ElementsAre(5));
    SetOrAdd(lists, 1, Numbers{6});
    EXPECT_THAT(lists[1], ElementsAre(6));
    std::set<int> numbers{1, 2, 3, 4};
    RemoveWhere(numbers, IsEven);
    EXPECT_THAT(numbers, ElementsAre(1, 3));
}

TEST(Collections, ShuffleWithoutTheGamesRandomNumbers) {
    Play play;
    // Shuffle and Choice must not draw from the random numbers of the game, or using them would
    // change the later course of a game.
    const long draws = play.app.random.Draws();
    const std::set<int> source{1, 2, 3, 4, 5};
    std::set<Numbers> orders;
    for (int i = 0; i < 200; ++i) {
        const Numbers order = Shuffle(source);
        EXPECT_THAT(order, testing::UnorderedElementsAre(1, 2, 3, 4, 5));
        orders.insert(order);
        EXPECT_TRUE(source.contains(Choice(source)));
    }
    // Five items have 120 orders, and 200 fair shuffles yield nearly 100 different ones on
    // average, so 50 leaves a wide margin against chance failures.
    EXPECT_GT(orders.size(), 50u);
    Numbers array{1, 2, 3};
    // A list that can be changed is shuffled in place and returned itself, while the constant set
    // above gives a new list.
    EXPECT_EQ(&Shuffle(array), &array);
    EXPECT_EQ(play.app.random.Draws(), draws);
    EXPECT_THROW(Choice(Numbers()), Engine::IndexOutOfRangeError);
}
