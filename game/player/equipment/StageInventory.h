// The weapons and relics of the current climb, and the offers of the workshop. Each change is saved at once.
#pragma once
#include <string>
#include <vector>
#include "game/player/equipment/UnknownItems.h"
#include "game/player/records/EquipmentData.h"
#include "game/player/records/StageEquipmentModelData.h"
#include "game/tables/Forward.h"

namespace Brisel::ViewModel {
class StageInventory {
public:
    const std::vector<StageEquipmentModelData>& StageEquipmentList() const { return _stageEquipmentList; }
    const StageEquipmentModelData* GetStageEquipmentModelData(int equipmentIndex) const;
    const StageEquipmentModelData* GetStageEquipmentModelData(MasterData::EquipmentType type,
                                                              const std::string& uID) const;
    // Equal relics share one entry with an amount.
    void AddStageEquipmentModelData(MasterData::EquipmentType equipmentType, int equipmentIndex);
    void RemoveStageEquipmentModelData(std::string uID);  // by value: it may be the id in the removed record
    void RemoveOneRelic(int equipmentIndex);              // reduces the amount of its entry
    std::vector<const StageEquipmentModelData*> GetStageEquipmentList(
        MasterData::EquipmentType equipmentType) const;
    void ClearAllStageEquipment();
    void RemoveStageEquipmentType(MasterData::EquipmentType equipmentType);
    const MasterData::HeroEquipmentTable* GetStageEquipmentTableData(const std::string& uID) const;
    int GetTotalEquippedWeaponCount() const;  // including the hero's own
    int GetTotalEquippedRelicCount() const;
    void SaveStageEquipmentData();
    void LoadStageEquipmentDataFromServer(const std::string& jsonData);

    // ---- merging: two equal weapons become one of the next grade
    bool CheckEnableMerge(int equipmentIndex, int grade, const std::string& uID) const;
    // Returns an equal weapon, but not the one with this uID, which is to be merged; null if there is none.
    const StageEquipmentModelData* GetStageEquipmentForMergeTarget(int equipmentIndex, int grade,
                                                                   const std::string& uID) const;
    void UpgradeStageEquipment(const StageEquipmentModelData& oldEquipmentData);

    // ---- offers
    const std::vector<EquipmentData>& SelectableStageEquipmentList() const { return _offers; }
    void SetSelectableStageEquipmentList(std::vector<EquipmentData> offers);
    void BuySelectableStageEquipment(MasterData::EquipmentType equipmentType, int equipmentIndex);
    void ClearSelectableStageEquipmentList(bool isSave = true);
    void SaveSelectableStageEquipmentListData() const;
    void LoadSelectableStageEquipmentListDataFromServer(const std::string& jsonData);

    // ---- unused in Brisel
    const MasterData::StageRelicTable* GetStageRelicTableData(const std::string& uID) const;

protected:
    void InitializeStageInventory();
    unsigned _stageVersion = 0;  // incremented by each save and load

private:
    std::vector<StageEquipmentModelData> _stageEquipmentList;
    UnknownItems<StageEquipmentModelData> _unknownItems;
    std::vector<EquipmentData> _offers;
};
}  // namespace Brisel::ViewModel
