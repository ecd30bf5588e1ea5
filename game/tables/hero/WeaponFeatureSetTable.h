#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// The bonus for carrying several weapons of one family.
struct WeaponFeatureSetTable : BaseTable<WeaponFeatureSetTable> {
    int Index = 0;
    MasterData::EquipmentFeatureType EquipmentFeatureType = MasterData::EquipmentFeatureType::None;
    std::vector<AbilityType> SetAbilityTypes;  // three; None: unused
    std::vector<float> SetAbilityValues;       // six for each type: for 1 to 6 weapons of the family
};
BOOST_DESCRIBE_STRUCT(WeaponFeatureSetTable, (),
                      (Index, EquipmentFeatureType, SetAbilityTypes, SetAbilityValues))
}  // namespace MasterData
