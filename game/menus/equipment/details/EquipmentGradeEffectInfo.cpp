/*
 * Shows one grade's ability of an item, bright if the item's grade has reached it and dimmed with
 * a lock if not.
 */
#include "game/menus/equipment/details/EquipmentGradeEffectInfo.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
ENGINE_COMPONENT(EquipmentGradeEffectInfo)

void EquipmentGradeEffectInfo::SetData(int index, const MasterData::HeroEquipmentTable& row) {
    const bool isWeapon = row.EquipmentType == MasterData::EquipmentType::HeroWeapon;
    const auto place = static_cast<std::size_t>(index);
    // Weapons have no ability for the first grade.
    const bool isShown = !(isWeapon && index == 0) && place < row.GradeAbilityIndexList.size();
    SetActive(isShown);
    // Returning here also protects the access below, since the place can lie past the end of the
    // ability list.
    if (!isShown) return;
    // Position 0 belongs to grade 1: an item of grade 3 opens positions 0 to 2, and position 3
    // stays locked.
    SetOpen(row.Grade >= index + 1);
    textInfo->SetText(
        Helper::Lookups::GetGradeAbilityExplain(row.GradeAbilityIndexList[place], *_equipmentViewModel));
}

void EquipmentGradeEffectInfo::SetOpen(bool isOpen) {
    // Halves the brightness of a locked ability's text but keeps it opaque.
    const float light = isOpen ? 1 : 0.5f;
    lockObj->SetActive(!isOpen);
    openObj->SetActive(isOpen);
    textInfo->color = {light, light, light, 1};
}
}  // namespace Brisel
