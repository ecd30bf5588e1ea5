#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// Number of items of one grade that are merged into one of the next.
struct HeroEquipmentMergeTable : BaseTable<HeroEquipmentMergeTable> {
    int Index = 0;
    int Grade = 0;
    int NeedAmount = 0;
};
BOOST_DESCRIBE_STRUCT(HeroEquipmentMergeTable, (), (Index, Grade, NeedAmount))
}  // namespace MasterData
