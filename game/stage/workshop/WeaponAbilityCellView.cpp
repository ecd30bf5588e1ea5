/*
 * Fills the lines on the card of an offered weapon, with one cell class for each kind of line.
 * Attack and normal lines pass on a type and a value, and the attack line adds the text about the
 * hero's stats. A special line ignores these and shows only its own text.
 */
#include "game/stage/workshop/WeaponAbilityCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/workshop/WeaponAbilityCellData.h"
#include "game/stage/workshop/WeaponAbilityCommonInfo.h"

namespace Brisel {
ENGINE_COMPONENT(WeaponAbilityBaseCellView)
ENGINE_COMPONENT(WeaponAbilityAtkCellView)
ENGINE_COMPONENT(WeaponAbilityNormalCellView)
ENGINE_COMPONENT(WeaponAbilitySpecialCellView)

void WeaponAbilityAtkCellView::SetData(const Data& data) {
    abilityInfo->SetAbility(data.Data.abilityType, data.Data.abilityValue, data.Data.atkExplain);
}
void WeaponAbilityNormalCellView::SetData(const Data& data) {
    abilityInfo->SetAbility(data.Data.abilityType, data.Data.abilityValue, "");
}
void WeaponAbilitySpecialCellView::SetData(const Data& data) {
    abilityInfo->SetSpecialExplain(data.specialExplain);
}
}  // namespace Brisel
