#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A band of levels of such a stat. The bands of one stat follow one another in rising order.
struct PlayerGrowthValueTable : BaseTable<PlayerGrowthValueTable> {
    int Index = 0;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    int MinLevel = 0;
    int MaxLevel = 0;  // inclusive; that of the last band is the highest level of the stat
    int AddGrowthValue = 0;
    float AddCostValueRate = 0;  // percent by which each level of the band costs more than the one before
};
BOOST_DESCRIBE_STRUCT(PlayerGrowthValueTable, (),
                      (Index, AbilityType, MinLevel, MaxLevel, AddGrowthValue, AddCostValueRate))
}  // namespace MasterData
