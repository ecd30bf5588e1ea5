/*
 * Keeps a map from offers to weapon ids, plus one selected id that is stored apart from it.
 * Clearing or removing entries therefore leaves the selection as it is.
 */
#include "extras/game/StageMerges.h"
#include <algorithm>
#include "packages/logging/Log.h"

namespace Brisel {
void StageMerges::AddMergeStageEquipmentUIDList(int equipmentIndex, const std::string& uid) {
    if (!MergeStageEquipmentUIDList.Contains(equipmentIndex))
        MergeStageEquipmentUIDList.Set(equipmentIndex, uid);
}

void StageMerges::RemoveMergeStageEquipmentUIDList(const std::string& uid) {
    for (const auto& [equipmentIndex, held] : MergeStageEquipmentUIDList)
        if (held == uid) {
            // Only the first entry with this weapon is removed. The return must follow at once,
            // because the removal changes the map that the loop is walking through.
            MergeStageEquipmentUIDList.Remove(int(equipmentIndex));
            return;
        }
}

void StageMerges::RemoveMergeStageEquipmentUIDListExceptKey(int equipmentIndex) {
    Log::Verbose("DataHelper", "RemoveMergeStageEquipmentUIDListExceptKey 11 List Count : {0}",
                 MergeStageEquipmentUIDList.Size());
    const std::string* kept = MergeStageEquipmentUIDList.Find(equipmentIndex);
    // Copied before Clear, since kept points into the map and would dangle afterwards.
    const std::string uid = kept ? *kept : "";
    MergeStageEquipmentUIDList.Clear();
    MergeStageEquipmentUIDList.Set(equipmentIndex, uid);
}

bool StageMerges::IsExistMergeStageEquipmentUIDList(const std::string& uid) const {
    return std::ranges::any_of(MergeStageEquipmentUIDList,
                               [&](const auto& pair) { return pair.second == uid; });
}

void StageMerges::SetSelectMergeTargetStageEquipmentUidFromEquipmentIndex(int equipmentIndex) {
    // An offer without an entry leaves the earlier selection in place.
    if (const auto* uid = MergeStageEquipmentUIDList.Find(equipmentIndex))
        SelectMergeTargetStageEquipmentUID = *uid;
}
}  // namespace Brisel
