// The weapons and relics gathered on this climb, and what
// the stage shop offers. Each change is stored at once.
#pragma once
#include <string>
#include <vector>
#include "game/player/equipment/UnknownThings.h"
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
    // Relics stack.
    void AddStageEquipmentModelData(MasterData::EquipmentType equipmentType, int equipmentIndex);
    void RemoveStageEquipmentModelData(std::string uID);  // a copy: it may be the one of the record that goes
    void RemoveOneRelic(int equipmentIndex);              // of those alike
    std::vector<const StageEquipmentModelData*> GetStageEquipmentList(
        MasterData::EquipmentType equipmentType) const;
    void ClearAllStageEquipment();
    void RemoveStageEquipmentType(MasterData::EquipmentType equipmentType);
    const MasterData::HeroEquipmentTable* GetStageEquipmentTableData(const std::string& uID) const;
    const MasterData::StageRelicTable* GetStageRelicTableData(const std::string& uID) const;
    int GetTotalEquippedWeaponCount() const;  // with the hero's own
    int GetTotalEquippedRelicCount() const;
    void SaveStageEquipmentData();
    void LoadStageEquipmentDataFromServer(const std::string& jsonData);

    // ---- merging: two equal weapons become one of the next grade
    bool CheckEnableMerge(int equipmentIndex, int grade, const std::string& uID) const;
    const StageEquipmentModelData* GetStageEquipmentForMergeTarget(int equipmentIndex, int grade,
                                                                   const std::string& uID) const;
    void UpgradeStageEquipment(const StageEquipmentModelData& oldEquipmentData);

    // ---- offers
    const std::vector<EquipmentData>& SelectableStageEquipmentList() const { return _offers; }
    void SetSelectableStageEquipmentList(std::vector<EquipmentData> offers);
    void BuySelectableStageEquipment(MasterData::EquipmentType equipmentType, int equipmentIndex);
    void ClearSelectableStageEquipmentList(bool isSave);
    void SaveSelectableStageEquipmentListData() const;
    void LoadSelectableStageEquipmentListDataFromServer(const std::string& jsonData);

protected:
    void InitializeStageInventory();
    unsigned _stageVersion = 0;  // counts the saves and loads, and so the changes

private:
    std::vector<StageEquipmentModelData> _stageEquipmentList;
    UnknownThings<StageEquipmentModelData> _unknownThings;
    std::vector<EquipmentData> _offers;
};
}  // namespace Brisel::ViewModel
