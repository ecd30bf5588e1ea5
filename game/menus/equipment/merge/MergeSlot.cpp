/*
 * Switches a slot between its views: empty, empty with a faint icon of the needed item, or filled.
 * The methods show and hide parts of the slot, while the choice of items stays with the menu,
 * which Init must set before a click arrives.
 */
#include "game/menus/equipment/merge/MergeSlot.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"
#include "game/menus/equipment/merge/MenuMergeManager.h"
#include "game/menus/equipment/MyHeroEquipmentIconInfo.h"
#include "game/player/records/HeroEquipmentModelData.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(MergeSlot)

void MergeSlot::Init(MenuMergeManager& menu, int index) {
    _menu = &menu;
    slotIndex = index;
}

void MergeSlot::ResetSlot(bool isShowNeedEquipmentIcon) {
    SetActive(true);
    needObj->SetActive(isShowNeedEquipmentIcon);
    myHeroEquipmentIconInfo->SetActive(false);
}

void MergeSlot::SetNeedEquipmentIcon(const ViewModel::HeroEquipmentModelData& equipment) {
    imageNeedEquipmentGrade->sprite = Lookups::GetEquipmentIconGradeBgSprite(equipment.Grade);
    imageNeedEquipmentIcon->sprite =
        Lookups::GetEquipmentSprite(equipment.EquipmentType, equipment.EquipmentIndex);
    needObj->SetActive(true);
}

void MergeSlot::SetData(const ViewModel::HeroEquipmentModelData& equipment) {
    SetActive(true);
    myHeroEquipmentIconInfo->SetActive(true);
    myHeroEquipmentIconInfo->SetEquipmentDefaultData(equipment);
}

void MergeSlot::SetResultData(const MasterData::HeroEquipmentTable& row) {
    SetActive(true);
    myHeroEquipmentIconInfo->SetActive(true);
    myHeroEquipmentIconInfo->SetEquipmentResultData(row);
}

void MergeSlot::OnClick_Select() {
    // The result slot keeps the default index 0 from Init, so without this test a click on it
    // would count as a click on the base and cancel the selection.
    if (mergeSlotType == MergeSlotType::Selected) _menu->SetSelectFromSelectedSlot(slotIndex);
}
}  // namespace Brisel
