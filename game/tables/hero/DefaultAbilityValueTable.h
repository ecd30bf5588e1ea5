#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// What a stat is worth before anything is added, and how far its total may go.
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
