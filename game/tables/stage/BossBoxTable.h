#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// The content of the box that a boss drops.
struct BossBoxTable : BaseTable<BossBoxTable> {
    int Index = 0;
    int BoxIndex = 0;
    int CoinAmount = 0;                             // on the first clear
    CurrencyType FirstBoxKey = CurrencyType::None;  // on the first clear
    int CalculateStageIncrease = 0;                 // the relic is drawn for a floor this much higher
    std::vector<int> BoxKeyRate;  // later clears: weights of the normal, advance and special key
};
BOOST_DESCRIBE_STRUCT(BossBoxTable, (),
                      (Index, BoxIndex, CoinAmount, FirstBoxKey, CalculateStageIncrease, BoxKeyRate))
}  // namespace MasterData
