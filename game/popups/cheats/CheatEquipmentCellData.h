#pragma once
#include <functional>
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
// Something that developers can pick from a list: a weapon, a relic, or something to wear.
struct CheatEquipmentCellData {
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    int equipmentIndex = 0, grade = 0;
    std::string iconName, nameKey;
    std::function<void(int equipmentIndex)> SelectAction;
};
}  // namespace Brisel
