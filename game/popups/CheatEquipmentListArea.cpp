/*
 * Feeds the developers' equipment list to a scrolling list view. Init stores the popup and fills
 * _data with one entry for each table row of the chosen type; the list view then asks back for the
 * number, height and content of its cells. A pick travels from the entry's callback through this
 * area to the popup's OnClick_Select.
 */
#include "game/popups/CheatEquipmentListArea.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/CheatEquipmentCellView.h"
#include "game/popups/CheatSelectEquipmentListPopupController.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Engine::CellView;
using Engine::ListView;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(CheatEquipmentListArea)

void CheatEquipmentListArea::Init(CheatSelectEquipmentListPopupController& popup, EquipmentType type) {
    popupController = &popup;
    SetData(type);
}

void CheatEquipmentListArea::SetData(EquipmentType type) {
    // Captures this area, not the popup: popupController is read at the time of the click, so the
    // area must outlive the callbacks.
    const auto select = [this](int equipmentIndex) { popupController->OnClick_Select(equipmentIndex); };
    // Generic, so that both table lists can pass through it whatever their row types, as long as
    // the rows have these four fields.
    const auto add = [&](const auto& rows) {
        for (const auto* row : rows)
            _data.push_back(
                {type, row->EquipmentIndex, row->Grade, row->IconName, row->KeyEquipmentName, select});
    };
    // Without this, a second call would append to the entries of the previous type.
    _data.clear();
    if (type == EquipmentType::StageRelic)
        add(TableExtension::GetStageRelicTableList());
    else
        add(TableExtension::GetHeroEquipmentTableListFromEquipmentType(type));
    // Comes after the filling, because the list view gets its cell count from _data.
    scroller->SetSource(*this);
    scroller->Reload();
}

int CheatEquipmentListArea::GetNumberOfCells(ListView&) { return static_cast<int>(_data.size()); }
float CheatEquipmentListArea::GetCellViewSize(ListView&, int) {
    return cellTemplate->GetTransform().Size().y;
}
CellView& CheatEquipmentListArea::GetCellView(ListView& list, int dataIndex, int) {
    CheatEquipmentCellView& cell = list.TakeCell(*cellTemplate);
    // The index is not checked here; it has to be below the count that GetNumberOfCells returns.
    cell.SetData(_data[static_cast<std::size_t>(dataIndex)]);
    return cell;
}
}  // namespace Brisel
