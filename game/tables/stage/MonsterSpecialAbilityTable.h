#pragma once
#include "game/tables/BaseTable.h"
#include "packages/utility/Range.h"

namespace MasterData {
// A special ability of a monster. The meaning of the three values depends on the type.
struct MonsterSpecialAbilityTable : BaseTable<MonsterSpecialAbilityTable> {
    int Index = 0;
    int MonsterSpecialAbilityIndex = 0;
    MasterData::MonsterSpecialAbilityType MonsterSpecialAbilityType =
        MasterData::MonsterSpecialAbilityType::None;
    VelmorGames::Utility::RangeF RandomMinMaxValue;  // number of drops (inclusive), or seconds
    float Value1 = 0;
    float Value2 = 0;
    float Value3 = 0;
};
BOOST_DESCRIBE_STRUCT(MonsterSpecialAbilityTable, (),
                      (Index, MonsterSpecialAbilityIndex, MonsterSpecialAbilityType, RandomMinMaxValue,
                       Value1, Value2, Value3))
}  // namespace MasterData
