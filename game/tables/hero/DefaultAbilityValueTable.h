#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// The base value of a stat, and the limits of its total.
struct DefaultAbilityValueTable : BaseTable<DefaultAbilityValueTable> {
    int Index = 0;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    float AbilityValue = 0;
    float MinTotalValue = 0;
    float MaxTotalValue = 0;  // 0: no limit
};
BOOST_DESCRIBE_STRUCT(DefaultAbilityValueTable, (),
                      (Index, AbilityType, AbilityValue, MinTotalValue, MaxTotalValue))
}  // namespace MasterData
