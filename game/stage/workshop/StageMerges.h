// The merges of an open workshop: which held weapon each offer would raise, and which one has just been raised.
#pragma once
#include <string>
#include "engine/base/OrderedMap.h"

namespace Brisel {
class StageMerges {
public:
    void ClearMergeStageEquipmentUIDList() { MergeStageEquipmentUIDList.Clear(); }
    // The first one stays.
    void AddMergeStageEquipmentUIDList(int equipmentIndex, const std::string& uid);
    void RemoveMergeStageEquipmentUIDList(const std::string& uid);
    void RemoveMergeStageEquipmentUIDListExceptKey(int equipmentIndex);
    bool IsExistMergeStageEquipmentUIDList(const std::string& uid) const;

    void SetSelectMergeTargetStageEquipmentUidFromEquipmentIndex(int equipmentIndex);
    void SetSelectMergeTargetStageEquipmentUid(const std::string& uid) {
        SelectMergeTargetStageEquipmentUID = uid;
    }

    std::string SelectMergeTargetStageEquipmentUID;  // empty: none

private:
    Engine::OrderedMap<int, std::string> MergeStageEquipmentUIDList;  // offered weapon -> the held one
};
}  // namespace Brisel
