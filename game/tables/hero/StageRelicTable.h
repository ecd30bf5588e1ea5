#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A relic, bought in the workshop or found in a boss box. It changes the hero's stats until the climb ends.
struct StageRelicTable : BaseTable<StageRelicTable> {
    int Index = 0;
    bool Enable = false;  // queries skip the row if false
    MasterData::EquipmentType EquipmentType = MasterData::EquipmentType::None;
    int EquipmentIndex = 0;  // saved
    int Grade = 0;
    int Cost = 0;       // cogs, before the increase by floor
    int OpenStage = 0;  // unused in Brisel
    int Only = 0;       // unused in Brisel
    int EquipmentLocalIndex = 0;
    std::string IconName;
    std::string KeyEquipmentName;  // term of category "Equipment"
    std::vector<EquipmentFeatureType> EquipmentFeatures;
    std::vector<AbilityType> AbilityTypes;
    std::vector<float> AbilityValues;  // one for each type
};
BOOST_DESCRIBE_STRUCT(StageRelicTable, (),
                      (Index, Enable, EquipmentType, EquipmentIndex, Grade, Cost, OpenStage, Only,
                       EquipmentLocalIndex, IconName, KeyEquipmentName, EquipmentFeatures, AbilityTypes,
                       AbilityValues))
}  // namespace MasterData
