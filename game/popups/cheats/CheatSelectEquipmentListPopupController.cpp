#include "game/popups/cheats/CheatSelectEquipmentListPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/cheats/CheatEquipmentCellView.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Engine::CellView;
using Engine::ListView;
using Helper::DataHelper;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(CheatSelectEquipmentListPopupController)

void CheatSelectEquipmentListPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    _didSelect = parameters.GetValue<std::function<void(int)>>("didSelect");
    _didClear = parameters.GetValueOrDefault("didClear", std::function<void()>(), false);
    btnAllClear->Owner().SetActive(_didClear != nullptr);
    SetData(parameters.GetValue<EquipmentType>("equipmentType"));
}

void CheatSelectEquipmentListPopupController::SetData(EquipmentType type) {
    const auto select = [this](int equipmentIndex) { OnClick_Select(equipmentIndex); };
    const auto add = [&](const auto& rows) {
        for (const auto* row : rows)
            _data.push_back(
                {type, row->EquipmentIndex, row->Grade, row->IconName, row->KeyEquipmentName, select});
    };
    _data.clear();
    if (type == EquipmentType::StageRelic)
        add(TableExtension::GetStageRelicTableList());
    else
        add(TableExtension::GetHeroEquipmentTableListFromEquipmentType(type));
    scroller->SetSource(*this);
    scroller->Reload();
}

int CheatSelectEquipmentListPopupController::GetNumberOfCells(ListView&) {
    return static_cast<int>(_data.size());
}
float CheatSelectEquipmentListPopupController::GetCellViewSize(ListView&, int) {
    return cellTemplate->GetTransform().Size().y;
}
CellView& CheatSelectEquipmentListPopupController::GetCellView(ListView& list, int dataIndex, int) {
    CheatEquipmentCellView& cell = list.TakeCell(*cellTemplate);
    cell.SetData(_data[static_cast<std::size_t>(dataIndex)]);
    return cell;
}

void CheatSelectEquipmentListPopupController::OnClick_Select(int equipmentIndex) {
    if (DataHelper::IsCheat() && _didSelect) _didSelect(equipmentIndex);
    OnClickClose();
}

void CheatSelectEquipmentListPopupController::OnClick_AllClear() {
    if (DataHelper::IsCheat()) _didClear();
    OnClickClose();
}
}  // namespace Brisel
