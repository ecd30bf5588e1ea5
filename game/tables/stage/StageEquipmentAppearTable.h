#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// How often a grade is offered in the workshop. The first row stands for grade 1, and so on.
struct StageEquipmentAppearTable : BaseTable<StageEquipmentAppearTable> {
    int Index = 0;
    int Grade = 0;
    int MinAppearStage = 0;
    float DefaultRate = 0;   // percent, on that stage
    float IncreaseRate = 0;  // for every stage above it
    float MaxRate = 0;
};
BOOST_DESCRIBE_STRUCT(StageEquipmentAppearTable, (),
                      (Index, Grade, MinAppearStage, DefaultRate, IncreaseRate, MaxRate))
}  // namespace MasterData
