/*
 * Checks that a borrowed list returns to its pool, emptied, when its holder leaves the scope.
 */
#include <gmock/gmock.h>
#include <set>
#include "extras/utility/ListPool.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using testing::ElementsAre;

TEST(ListPool, TakesEmptiedListBackAtEndOfScope) {
    Play play;
    std::vector<int>* first;
    {
        auto list = ListPool<int>::GetSmart();
        list.Add(1);
        list.AddRange(std::set{2, 3});
        // The list is appended to itself, so the source grows and may move during the copy.
        list.AddRange(list.GetList());
        EXPECT_THAT(list.ToArray(), ElementsAre(1, 2, 3, 1, 2, 3));
        first = &list.GetList();
    }
    EXPECT_EQ(&ListPool<int>::Get(), first);
    EXPECT_TRUE(first->empty());
}
