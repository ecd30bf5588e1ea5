#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// An item that monsters drop.
struct DropItemTable : BaseTable<DropItemTable> {
    int Index = 0;
    MasterData::DropItemType DropItemType = MasterData::DropItemType::None;
    CurrencyType GetCurrencyType = CurrencyType::None;
    int GetCurrencyAmount = 0;
    int FeverPoint = 0;
    int RateIdleMode = 0;   // weight in the draw
    int RateStageMode = 0;  // weight in the draw
    std::string PrefabName;
    std::string SkinName;
    std::string AniNameIdle;
};
BOOST_DESCRIBE_STRUCT(DropItemTable, (),
                      (Index, DropItemType, GetCurrencyType, GetCurrencyAmount, FeverPoint, RateIdleMode,
                       RateStageMode, PrefabName, SkinName, AniNameIdle))
}  // namespace MasterData
