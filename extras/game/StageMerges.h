// Remembers which held weapon each offer would upgrade, and which weapon was upgraded last. In Brisel,
// StageTrade finds the weapon.
#pragma once
#include <string>
#include "engine/base/OrderedMap.h"

namespace Brisel {
class StageMerges {
public:
    void ClearMergeStageEquipmentUIDList() { MergeStageEquipmentUIDList.Clear(); }
    // Ignored if there is an entry for this offer.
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
    // EquipmentIndex of an offer -> UniqueID of the held weapon.
    Engine::OrderedMap<int, std::string> MergeStageEquipmentUIDList;
};
}  // namespace Brisel
