#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// When and how one kind of monster appears. All rows of the stage's group are active at the same time.
struct MonsterGroupTable : BaseTable<MonsterGroupTable> {
    int Index = 0;
    int MonsterGroupIndex = 0;
    int MonsterIndex = 0;
    float CreateRate = 0;  // percent; each failed attempt adds this again to the next chance
    float FirstCreateTime = 0;
    int MinAmount = 0;
    int MaxAmount = 0;
    float MinRepeatTime = 0;
    float MaxRepeatTime = 0;   // 0: a single attempt
    float CreateDistance = 0;  // side of the square in which the monsters appear; 0: each appears anywhere
};
BOOST_DESCRIBE_STRUCT(MonsterGroupTable, (),
                      (Index, MonsterGroupIndex, MonsterIndex, CreateRate, FirstCreateTime, MinAmount,
                       MaxAmount, MinRepeatTime, MaxRepeatTime, CreateDistance))
}  // namespace MasterData
