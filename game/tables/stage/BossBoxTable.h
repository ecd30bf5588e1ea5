#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// What is in the box that a boss leaves.
struct BossBoxTable : BaseTable<BossBoxTable> {
    int Index = 0;
    int BoxIndex = 0;
    int CoinAmount = 0;                             // on the first clear
    CurrencyType FirstBoxKey = CurrencyType::None;  // on the first clear
    int CalculateStageIncrease = 0;  // the relic in it is drawn as for a floor this much higher
    std::vector<int> BoxKeyRate;     // later: weights of the normal, the advance and the special key
};
BOOST_DESCRIBE_STRUCT(BossBoxTable, (),
                      (Index, BoxIndex, CoinAmount, FirstBoxKey, CalculateStageIncrease, BoxKeyRate))
}  // namespace MasterData
