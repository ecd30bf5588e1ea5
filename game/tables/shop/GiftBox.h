#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A gift that appears while the hero plays by himself, opened by watching an ad.
struct GiftBox : BaseTable<GiftBox> {
    int Index = 0;
    MasterData::CurrencyType CurrencyType = MasterData::CurrencyType::None;
    int ReachedMaxStageCondition = 0;
    int MaxAmountPerDay = 0;
    int MinCooldown = 0;  // seconds until the next
    int MaxCooldown = 0;
    int DefualtValue = 0;        // times the stage + 1
    float MinAddRewardRate = 0;  // percent on top, drawn between the two
    float MaxAddRewardRate = 0;
};
BOOST_DESCRIBE_STRUCT(GiftBox, (),
                      (Index, CurrencyType, ReachedMaxStageCondition, MaxAmountPerDay, MinCooldown,
                       MaxCooldown, DefualtValue, MinAddRewardRate, MaxAddRewardRate))
}  // namespace MasterData
