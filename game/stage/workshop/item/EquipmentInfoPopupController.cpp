/*
 * Opens on one item and routes it to the relic panel or the weapon panel, then passes the outcome
 * of their buttons back to the workshop. OnPush reads the parameters, hides all panels and fills
 * those that suit the type. The panels keep a pointer to this popup and call it to refresh the
 * grid or to close.
 */
#include "game/stage/workshop/item/EquipmentInfoPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/stage/workshop/item/FeatureSetInfo.h"
#include "game/stage/workshop/item/StageMyRelicInfo.h"
#include "game/stage/workshop/item/StageMyWeaponInfo.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/stage/workshop/StageClearWeaponArea.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using MasterData::EquipmentType;
ENGINE_COMPONENT(EquipmentInfoPopupController)

void EquipmentInfoPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    stageClearWeaponArea = parameters.GetValue<Engine::Ref<StageClearWeaponArea>>("area");
    equipmentData = parameters.GetValue<ViewModel::EquipmentData>("equipment_data");
    stageMyWeaponInfo->SetActive(false);
    stageMyRelicInfo->SetActive(false);
    featureSetInfo->SetActive(false);
    const auto& [type, index, uid] = equipmentData;
    // A relic returns early, so the weapon panel and the family bonuses stay hidden.
    if (type == EquipmentType::StageRelic) {
        stageMyRelicInfo->Init(*this);
        return stageMyRelicInfo->SetData(type, index, uid.value_or(""));
    }
    // Init must precede SetData, which reads the mode chosen here to decide on the merge button.
    // Other types than StageWeapon get Info, without sell or merge.
    stageMyWeaponInfo->Init(
        *this, type == EquipmentType::StageWeapon ? EquipmentInfoType::Sell : EquipmentInfoType::Info);
    stageMyWeaponInfo->SetData(type, index, uid.value_or(""));
    featureSetInfo->Init(equipmentData);
}

StageClearRewardPopupController* EquipmentInfoPopupController::Workshop() const {
    return stageClearWeaponArea ? &stageClearWeaponArea->Popup() : nullptr;
}

void EquipmentInfoPopupController::RefreshWeaponArea() {
    if (auto* workshop = Workshop()) workshop->RefreshEquipmentData(equipmentData.equipmentType);
}

void EquipmentInfoPopupController::OnSell() {
    RefreshWeaponArea();
    // The toast is shown by the workshop, not by this popup, which closes next.
    if (auto* workshop = Workshop())
        workshop->SetToastMessage(Helper::LocalizeHelper::FromCommon("Complete_Sell"));
    OnClick_Close();
}

void EquipmentInfoPopupController::OnClick_Close() { OnClose(); }
void EquipmentInfoPopupController::OnClose() { OnClickClose(); }
}  // namespace Brisel
