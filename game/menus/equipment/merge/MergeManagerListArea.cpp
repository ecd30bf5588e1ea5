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
    std::vector<Thing> things = _equipmentViewModel->HeroEquipmentList();
    std::erase_if(things, [](const Thing& thing) {
        const auto* row = MasterData::Extension::TableExtension::GetHeroEquipmentTable(thing.EquipmentIndex);
        return !row || !row->Mergable;
    });
    things = ThingsOf(things, sortingIndex);
    if (sortingIndex > 0)
        std::stable_sort(things.begin(), things.end(), [](const Thing& a, const Thing& b) {
            return std::pair(-a.Grade, a.EquipmentIndex) < std::pair(-b.Grade, b.EquipmentIndex);
        });
    Show(things);
}

// An equipped item can only be the base of a merge, never its material.
void MergeManagerListArea::SetCheckAndOtherEquipmentIndexLock(const Thing& base) {
    for (MyHeroEquipmentListData& item : _myHeroEquipmentListDatas) {
        const Thing& thing = item.modelData;
        item.IsLock = thing.EquipmentIndex != base.EquipmentIndex || (thing.IsEquip && !base.IsEquip);
        item.IsCheck = thing.UniqueID == base.UniqueID;
    }
    SetCheckedListData(base.EquipmentIndex);
}

void MergeManagerListArea::SetCheckedListData(int selectedEquipmentIndex) {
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
    RefreshRows();
}

void MergeManagerListArea::OnButton_Click(int index) { _menu->SetSelectListData(Item(index).modelData); }
}  // namespace Brisel
