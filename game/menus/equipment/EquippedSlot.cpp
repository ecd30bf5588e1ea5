/*
 * Shows what the hero wears in one slot and opens the popup of that item on a click. The equipped
 * item is looked up anew on each refresh and click, so the slot keeps no pointer to an inventory
 * record.
 */
#include "game/menus/equipment/EquippedSlot.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"
#include "game/menus/equipment/MenuEquippedManager.h"
#include "game/menus/equipment/MyHeroEquipmentIconInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(EquippedSlot)

void EquippedSlot::Init(MenuEquippedManager& menu) {
    _menu = &menu;
    imageDefaultIcon->sprite =
        Helper::Lookups::GetEquipmentDefaultIconSprite(static_cast<int>(equipmentType));
    imageDefaultIcon->SetNativeSize();
    RefreshSlot();
}

void EquippedSlot::RefreshSlot() {
    const auto* equipped = _equipmentViewModel->GetHeroEquipmentEquippedModelData(equipmentType);
    // A null pointer means that nothing is equipped: the item's icon is hidden, and a click does
    // nothing.
    myHeroEquipmentIconInfo->SetActive(equipped);
    if (equipped) myHeroEquipmentIconInfo->SetEquipmentDefaultData(*equipped);
}

void EquippedSlot::OnClick_Select() {
    if (const auto* equipped = _equipmentViewModel->GetHeroEquipmentEquippedModelData(equipmentType))
        _menu->OpenMyHeroEquipmentInfoPopup(*equipped);
}
}  // namespace Brisel
