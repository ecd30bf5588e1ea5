// The rule table's row of a weapon, his own or of this climb; none for anything else.
#pragma once
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
inline const MasterData::HeroEquipmentTable* WeaponRow(MasterData::EquipmentType type, int equipmentIndex) {
    using namespace MasterData;
    if (type == EquipmentType::StageWeapon)
        return Extension::TableExtension::GetStageEquipmentTable(equipmentIndex);
    return type == EquipmentType::HeroWeapon
               ? Extension::TableExtension::GetHeroEquipmentTable(equipmentIndex)
               : nullptr;
}
}  // namespace Brisel
