#pragma once
#include <functional>
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
// One entry of the developers' equipment list: a weapon, a relic or other equipment.
struct CheatEquipmentCellData {
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    int equipmentIndex = 0, grade = 0;
    std::string iconName, nameKey;
    std::function<void(int equipmentIndex)> SelectAction;
};
}  // namespace Brisel
