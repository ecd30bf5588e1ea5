#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A stat that the player can raise permanently.
struct PlayerGrowthTable : BaseTable<PlayerGrowthTable> {
    int Index = 0;
    MasterData::AbilityType AbilityType = MasterData::AbilityType::None;
    std::string SpriteName;
    CurrencyType CostCurrencyType = CurrencyType::None;
    int DefaultCostValue = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerGrowthTable, (),
                      (Index, AbilityType, SpriteName, CostCurrencyType, DefaultCostValue))
}  // namespace MasterData
