/*
 * Fills the list of spare equipment: it takes the hero's equipment, drops what is equipped and
 * leaves filter, order and display to the base class. A click passes the item on to the page.
 */
#include "game/menus/equipment/EquippedManagerListArea.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/MenuEquippedManager.h"
#include "game/player/equipment/EquipmentViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(EquippedManagerListArea)

void EquippedManagerListArea::Init(MenuEquippedManager& menu) { _menu = &menu; }

void EquippedManagerListArea::SetData(int sortingIndex) {
    // The list has its own vector, so erasing here leaves the inventory unchanged.
    std::vector<EquipmentModel> equipmentList = _equipmentViewModel->HeroEquipmentList();
    std::erase_if(equipmentList, [](const EquipmentModel& equipment) { return equipment.IsEquip; });
    Show(FilterAndSort(equipmentList, sortingIndex));
}

void EquippedManagerListArea::OnButton_Click(int index) {
    _menu->OpenMyHeroEquipmentInfoPopup(Item(index).modelData);
}
}  // namespace Brisel
