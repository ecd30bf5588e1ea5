/*
 * Checks the list that links offers to held weapons, where one weapon may stand under several
 * offers, and the choice of a merge target.
 */
#include <gtest/gtest.h>
#include <utility>
#include "extras/game/StageMerges.h"
#include "tests/Play.h"

TEST(StageMerges, ListHeldWeaponsThatOffersWouldUpgrade) {
    Play play;
    Brisel::StageMerges merges;
    for (const auto& [offer, held] : {std::pair(1, "a"), {1, "b"}, {2, "b"}, {3, "b"}})
        merges.AddMergeStageEquipmentUIDList(offer, held);
    merges.SetSelectMergeTargetStageEquipmentUidFromEquipmentIndex(1);
    // An index without a match must leave the earlier choice "a" in place.
    merges.SetSelectMergeTargetStageEquipmentUidFromEquipmentIndex(9);
    EXPECT_EQ(merges.SelectMergeTargetStageEquipmentUID, "a");
    merges.RemoveMergeStageEquipmentUIDList("b");
    EXPECT_TRUE(merges.IsExistMergeStageEquipmentUIDList("b"));  // of the third offer
    // Only the entries of offer 1 survive this, so "b" must already have been taken out of offer 1
    // by the removal above.
    merges.RemoveMergeStageEquipmentUIDListExceptKey(1);
    EXPECT_FALSE(merges.IsExistMergeStageEquipmentUIDList("b"));
    EXPECT_TRUE(merges.IsExistMergeStageEquipmentUIDList("a"));
}
