/*
 * Passes the table row to each ability line together with the line's position, which decides the
 * grade it stands for: position 0 is grade 1.
 */
#include "game/menus/equipment/details/EquipmentGradeEffectArea.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/details/EquipmentGradeEffectInfo.h"

namespace Brisel {
ENGINE_COMPONENT(EquipmentGradeEffectArea)

void EquipmentGradeEffectArea::SetData(const MasterData::HeroEquipmentTable& row) {
    for (std::size_t i = 0; i < gradeEffectInfos.size(); ++i)
        gradeEffectInfos[i]->SetData(static_cast<int>(i), row);
}
}  // namespace Brisel
