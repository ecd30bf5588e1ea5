#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A range of levels of a stat in PlayerGrowthTable. The ranges of a stat are in ascending order.
struct PlayerGrowthValueTable : BaseTable<PlayerGrowthValueTable> {
    int Index = 0;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    int MinLevel = 0;
    int MaxLevel = 0;  // inclusive; in the last range, the highest level of the stat
    int AddGrowthValue = 0;
    float AddCostValueRate = 0;  // percent by which each level costs more than the one before
};
BOOST_DESCRIBE_STRUCT(PlayerGrowthValueTable, (),
                      (Index, AbilityType, MinLevel, MaxLevel, AddGrowthValue, AddCostValueRate))
}  // namespace MasterData
