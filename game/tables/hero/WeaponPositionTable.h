#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// Positions of the weapons around the hero.
struct WeaponPositionTable : BaseTable<WeaponPositionTable> {
    int Index = 0;
    int EquipmentCount = 0;
    float Distance = 0;         // from the centre, in units of the hero's weapon group
    std::vector<float> Angles;  // degrees, one for each weapon, the hero weapon first
};
BOOST_DESCRIBE_STRUCT(WeaponPositionTable, (), (Index, EquipmentCount, Distance, Angles))
}  // namespace MasterData
