/*
 * Takes the callbacks and the equipment type from the parameters, has the list set up for that
 * type, and passes a chosen index to didSelect. Both click handlers test IsCheat at the time of
 * the click, and close the popup whether or not a callback ran.
 */
#include "game/popups/cheats/CheatSelectEquipmentListPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/DataHelper.h"
#include "game/popups/cheats/CheatEquipmentListArea.h"

namespace Brisel {
using Helper::DataHelper;
ENGINE_COMPONENT(CheatSelectEquipmentListPopupController)

void CheatSelectEquipmentListPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    _didSelect = parameters.GetValue<std::function<void(int)>>("didSelect");
    _didClear = parameters.GetValueOrDefault("didClear", std::function<void()>(), parameters.NO_WARNING);
    // OnClick_AllClear calls _didClear without a test, so the button must stay hidden when the
    // caller gave none.
    btnAllClear->SetActive(_didClear != nullptr);
    cheatEquipmentListArea->Init(*this, parameters.GetValue<MasterData::EquipmentType>("equipmentType"));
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
