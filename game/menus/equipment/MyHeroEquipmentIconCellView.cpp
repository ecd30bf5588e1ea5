/*
 * Shows one entry of the list area in a cell and reports clicks with the entry's index.
 */
#include "game/menus/equipment/MyHeroEquipmentIconCellView.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/MyHeroEquipmentIconInfo.h"
#include "game/menus/equipment/MyHeroEquipmentListArea.h"

namespace Brisel {
ENGINE_COMPONENT(MyHeroEquipmentIconCellView)

void MyHeroEquipmentIconCellView::SetData(MyHeroEquipmentListArea& list, int rowIndex, int column) {
    _list = &list;
    // With five columns, row 2 and column 3 give index 2 * 5 + 3 = 13.
    _index = rowIndex * MyHeroEquipmentListArea::COLUMNS + column;
    // The tutorial finds the first cell by its name.
    Owner().SetName(Engine::Format("myHeroEquipmentIconCell_{0}_{1}", rowIndex, column));
    // Item() checks the range; blank entries at the end of the list give the last row's empty
    // cells an index too.
    const MyHeroEquipmentListData& item = list.Item(_index);
    myHeroEquipmentIconInfo->SetActive(!item.IsBlank());
    if (item.IsBlank()) return;
    myHeroEquipmentIconInfo->SetEquipmentNormalData(item);
}

void MyHeroEquipmentIconCellView::OnClick_Select() { _list->OnButton_Click(_index); }
}  // namespace Brisel
