#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A gift box, which appears in idle play and is opened by watching an ad.
struct GiftBox : BaseTable<GiftBox> {
    int Index = 0;
    MasterData::CurrencyType CurrencyType = MasterData::CurrencyType::None;
    int ReachedMaxStageCondition = 0;
    int MaxAmountPerDay = 0;
    int MinCooldown = 0;  // seconds until the next
    int MaxCooldown = 0;
    int DefualtValue = 0;        // multiplied by stage + 1
    float MinAddRewardRate = 0;  // percent; the random bonus is between the two
    float MaxAddRewardRate = 0;
};
BOOST_DESCRIBE_STRUCT(GiftBox, (),
                      (Index, CurrencyType, ReachedMaxStageCondition, MaxAmountPerDay, MinCooldown,
                       MaxCooldown, DefualtValue, MinAddRewardRate, MaxAddRewardRate))
}  // namespace MasterData
