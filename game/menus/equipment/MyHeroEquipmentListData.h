#pragma once
#include "game/player/records/HeroEquipmentModelData.h"

namespace Brisel {
// One place in the lists of his things. It holds a copy: the inventory's records move when one is added.
struct MyHeroEquipmentListData {
    ViewModel::HeroEquipmentModelData modelData;
    bool IsCheck = false;  // chosen for a merge
    bool IsLock = false;   // cannot join the merge that has been begun
    bool IsBlank() const { return modelData.EquipmentType == MasterData::EquipmentType::None; }
};
}  // namespace Brisel
