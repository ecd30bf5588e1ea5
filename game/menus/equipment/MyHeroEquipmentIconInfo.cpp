/*
 * Draws an equipment icon from an inventory item, a list entry or a table row. All three ways set
 * the two sprites through Show and then every mark, so nothing remains from an item shown before.
 */
#include "game/menus/equipment/MyHeroEquipmentIconInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"
#include "game/menus/equipment/MyHeroEquipmentListData.h"
#include "game/tables/hero/HeroEquipmentTable.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(MyHeroEquipmentIconInfo)

void MyHeroEquipmentIconInfo::Show(MasterData::EquipmentType type, int equipmentIndex, int grade) {
    imageIcon->sprite = Lookups::GetEquipmentSprite(type, equipmentIndex);
    imageGrade->sprite = Lookups::GetEquipmentIconGradeBgSprite(grade);
}

void MyHeroEquipmentIconInfo::SetEquipmentDefaultData(const ViewModel::HeroEquipmentModelData& model) {
    // The braces make a list entry whose check and lock are false, so both marks are cleared.
    SetEquipmentNormalData({model});
    // Must come after the call above, which sets the mark from IsEquip.
    SetEquipped(false);
}

void MyHeroEquipmentIconInfo::SetEquipmentNormalData(const MyHeroEquipmentListData& item) {
    const auto& model = item.modelData;
    Show(model.EquipmentType, model.EquipmentIndex, model.Grade);
    SetCheck(item.IsCheck);
    SetEquipped(model.IsEquip);
    SetLock(item.IsLock);
}

// A table row describes a kind of item and not an owned one, so it has no marks to show.
void MyHeroEquipmentIconInfo::SetEquipmentResultData(const MasterData::HeroEquipmentTable& row) {
    Show(row.EquipmentType, row.EquipmentIndex, row.Grade);
    SetCheck(false);
    SetEquipped(false);
    SetLock(false);
}

void MyHeroEquipmentIconInfo::SetCheck(bool isChecked) { checkObj->SetActive(isChecked); }
void MyHeroEquipmentIconInfo::SetEquipped(bool isEquipped) { equippedObj->SetActive(isEquipped); }
void MyHeroEquipmentIconInfo::SetLock(bool isLocked) {
    lockObj->SetActive(isLocked);
    // Unlocking also makes the button clickable again.
    if (btnSelect) btnSelect->SetInteractable(!isLocked);
}
}  // namespace Brisel
