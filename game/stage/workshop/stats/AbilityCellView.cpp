/*
 * Binds one row to a stat and shows its name, icon and total. SetData keeps a copy of the row
 * data, so that UpdateAbilityValue can ask for the current total again without the list.
 */
#include "game/stage/workshop/stats/AbilityCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/items/AbilityInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(AbilityBaseCellView)
ENGINE_COMPONENT(AbilityCellView)

void AbilityCellView::SetData(const AbilityCellData& row) {
    data = row;
    abilityInfo->SetShowAbilitySprite(true);
    abilityInfo->SetAbilityName(data.Datas.abilityType, data.Datas.isChangeNameColor);
    UpdateAbilityValue();
}

void AbilityCellView::UpdateAbilityValue() {
    abilityInfo->SetAbilityValue(data.equipmentViewModel->GetTotalAbility(data.Datas.abilityType));
}
}  // namespace Brisel
