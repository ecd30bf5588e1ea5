/*
 * Keeps the filter of a page: a click moves it one step on and refills the page, and showing the
 * page again writes the name of its stored filter.
 */
#include "game/menus/equipment/BaseMenuEquipment.h"
#include "engine/core/SceneObject.h"
#include "game/menus/equipment/MainMenuEquipment.h"

namespace Brisel {
void BaseMenuEquipment::Init(MainMenuEquipment& menu) { _mainMenuEquipment = &menu; }

void BaseMenuEquipment::SetActive(bool active) {
    Owner().SetActive(active);
    if (active) SetSortingIndex(_sortingIndex);
}

void BaseMenuEquipment::AddSortingIndex() {
    constexpr int LAST = static_cast<int>(MasterData::EquipmentType::HeroBoots) + 1;
    // After the last type the filter wraps to 0, all items.
    _sortingIndex = _sortingIndex == LAST ? 0 : _sortingIndex + 1;
    SetSortingIndex(_sortingIndex);
}

void BaseMenuEquipment::OnClick_Sorting() {
    AddSortingIndex();
    SetData();
}
}  // namespace Brisel
