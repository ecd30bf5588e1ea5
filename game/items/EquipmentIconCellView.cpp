/*
 * Spreads one row of the shared list over its cells: the group view passes the row and a running
 * column to each cell, which finds its own item and later reports clicks with the same index.
 */
#include "game/items/EquipmentIconCellView.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "game/items/EquipmentIconInfo.h"

namespace Brisel {
ENGINE_COMPONENT(EquipmentIconBaseCellView)
ENGINE_COMPONENT(EquipmentIconCellView)
ENGINE_COMPONENT(EquipmentIconGroupCellView)

void EquipmentIconCellView::SetData(const Data& row, int column) {
    // Cleared first, because an empty cell returns early and must not keep the id of its previous
    // item.
    uID.clear();
    data = &dynamic_cast<const EquipmentIconGroupItemCellData&>(row);
    // With 5 columns, column 2 of row 3 would be 2 + 3 * 5 = 17.
    index = column + data->RowIndex * EquipmentIconGroupItemCellData::COLUMNS;
    // at() throws past the end, so the list must fill up its last row with items of type None.
    const ViewModel::EquipmentData& item = data->Datas->at(static_cast<std::size_t>(index));
    const bool isEmpty = item.equipmentType == MasterData::EquipmentType::None;
    equipmentIconInfo->btnSelect->SetInteractable(!isEmpty);
    equipmentObj->SetActive(!isEmpty);
    if (isEmpty) return;
    uID = item.UniqueID.value_or("");
    equipmentIconInfo->SetData(data->equipmentViewModel, item.equipmentType, item.equipmentIndex,
                               data->isHave);
}

void EquipmentIconCellView::OnButton_Select() { data->SelectAction(*data, index, *this); }

void EquipmentIconGroupCellView::SetData(const Data& row) {
    int column = 0;
    for (const auto& view : views) view->SetData(row, column++);
}
}  // namespace Brisel
