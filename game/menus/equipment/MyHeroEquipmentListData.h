#pragma once
#include "game/player/records/HeroEquipmentModelData.h"

namespace Brisel {
// One item in the equipment lists. It is a copy, because the inventory's records move when one is added.
struct MyHeroEquipmentListData {
    ViewModel::HeroEquipmentModelData modelData;
    bool IsCheck = false;  // selected for a merge
    bool IsLock = false;   // not usable in the current merge
    bool IsBlank() const { return modelData.EquipmentType == MasterData::EquipmentType::None; }
};
}  // namespace Brisel
