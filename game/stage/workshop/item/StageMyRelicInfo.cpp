/*
 * Shows one relic and offers cheat buttons that add or remove it. The popup calls Init to register
 * itself and then SetData, which looks up the table row, remembers the item and fills the panel.
 * The cheat buttons act on that remembered item and tell the popup to refresh the grid.
 */
#include "game/stage/workshop/item/StageMyRelicInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/AbilityInfo.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/SharedViews.h"
#include "game/stage/workshop/item/EquipmentInfoPopupController.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::DataHelper;
using Helper::Lookups;
using MasterData::EquipmentType;
ENGINE_COMPONENT(StageMyRelicInfo)

void StageMyRelicInfo::OnCreate() { RemoveCheatPanelInRelease(cheatObj); }

void StageMyRelicInfo::Init(EquipmentInfoPopupController& popup) { equipmentInfoPopupController = &popup; }

void StageMyRelicInfo::SetActive(bool active) {
    equipmentObj->SetActive(active);
    // The cheat panel can be absent, hence the null check. Its state is decided anew each time the
    // relic is shown.
    if (active && cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
}

void StageMyRelicInfo::SetData(EquipmentType type, int index, const std::string& uid) {
    // The index must have a row in the relic table, as the result is dereferenced at once.
    const auto& row = *MasterData::Extension::TableExtension::GetStageRelicTable(index);
    equipmentType = type;
    equipmentIndex = index;
    uniqueID = uid;
    SetActive(true);
    // Hides the lines of the previous relic, which may have had more stats than this one.
    for (const auto& info : abilityInfos) info->SetActive(false);
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(row.Grade);
    textName->SetText(Lookups::GetEquipmentGradeAndName(
        row.Grade, Helper::LocalizeHelper::FromEquipment(row.KeyEquipmentName)));
    textFeatureInfo->SetText(FeatureNames(row));
    ShowAbilities(row, abilityInfos);
    equipmentIconInfo->SetData(_equipmentViewModel.Get(), type, index, false);
}

// ---- for developers

void StageMyRelicInfo::OnClick_CheatRemove() {
    // Checked here too, so the button does nothing outside cheat mode even if it can be clicked.
    if (!DataHelper::IsCheat()) return;
    // Removal needs the unique ID, because several copies of a relic share the same type and
    // index.
    _equipmentViewModel->RemoveStageEquipmentModelData(uniqueID);
    equipmentInfoPopupController->RefreshWeaponArea();
    equipmentInfoPopupController->OnClose();
    Helper::SharedViews::SetToast("유물 [" + textName->GetText() + "] 제거 완료!!");
}

void StageMyRelicInfo::OnClick_CheatAdd() {
    if (!DataHelper::IsCheat()) return;
    // Adds by type and index, without an ID. The popup stays open, so repeated clicks add further
    // copies.
    _equipmentViewModel->AddStageEquipmentModelData(equipmentType, equipmentIndex);
    equipmentInfoPopupController->RefreshWeaponArea();
    Helper::SharedViews::SetToast("유물 [" + textName->GetText() + "] 추가 완료!!");
}
}  // namespace Brisel
