/*
 * Builds the list of items that can be merged and marks it up while a merge is put together.
 * SetData fills it; once the menu has a base, SetCheckAndOtherEquipmentIndexLock locks the items
 * that do not fit and moves the base's kind to the front. After that SetCheck changes single check
 * marks. Clicks go back to the menu, which decides what they mean.
 */
#include "game/menus/equipment/merge/MergeManagerListArea.h"
#include <algorithm>
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/merge/MenuMergeManager.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(MergeManagerListArea)

void MergeManagerListArea::Init(MenuMergeManager& menu) { _menu = &menu; }

void MergeManagerListArea::SetData(int sortingIndex) {
    std::vector<EquipmentModel> equipmentList = _equipmentViewModel->HeroEquipmentList();
    std::erase_if(equipmentList, [](const EquipmentModel& equipment) {
        return !MasterData::Extension::TableExtension::GetHeroEquipmentTable(equipment.EquipmentIndex)
                    ->Mergable;
    });
    equipmentList = FilterAndSort(equipmentList, sortingIndex);
    if (sortingIndex > 0)
        std::stable_sort(
            equipmentList.begin(), equipmentList.end(), [](const EquipmentModel& a, const EquipmentModel& b) {
                // The negated grade puts high grades first: grade 3 with index 20 comes before
                // grade 2 with index 10. Equal items keep their order from FilterAndSort.
                return std::pair(-a.Grade, a.EquipmentIndex) < std::pair(-b.Grade, b.EquipmentIndex);
            });
    Show(equipmentList);
}

// An equipped item can only be the base of a merge, never its material.
void MergeManagerListArea::SetCheckAndOtherEquipmentIndexLock(const EquipmentModel& base) {
    for (MyHeroEquipmentListData& item : _myHeroEquipmentListDatas) {
        const EquipmentModel& equipment = item.modelData;
        item.IsLock = equipment.EquipmentIndex != base.EquipmentIndex || (equipment.IsEquip && !base.IsEquip);
        item.IsCheck = equipment.UniqueID == base.UniqueID;
    }
    // The sort reads IsCheck, so the loop has to finish first.
    SetCheckedListData(base.EquipmentIndex);
}

void MergeManagerListArea::SetCheckedListData(int selectedEquipmentIndex) {
    // False sorts before true: the checked base has (false, false, false) and leads, then come the
    // items of its kind, then the others, and blanks at the end.
    const auto rank = [&](const MyHeroEquipmentListData& item) {
        return std::tuple(item.IsBlank(), item.modelData.EquipmentIndex != selectedEquipmentIndex,
                          !item.IsCheck);
    };
    std::stable_sort(_myHeroEquipmentListDatas.begin(), _myHeroEquipmentListDatas.end(),
                     [&](const auto& a, const auto& b) { return rank(a) < rank(b); });
    ShowRows();
}

void MergeManagerListArea::SetCheck(const std::string& uID, bool isChecked) {
    for (MyHeroEquipmentListData& item : _myHeroEquipmentListDatas)
        if (item.modelData.UniqueID == uID) item.IsCheck = isChecked;
    // The list is not sorted again, so the clicked item keeps its place.
    RefreshRows();
}

void MergeManagerListArea::OnButton_Click(int index) { _menu->SetSelectListData(Item(index).modelData); }
}  // namespace Brisel
