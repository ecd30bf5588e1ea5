/*
 * Shows a weapon and carries out its sale, merge or purchase through StageTrade. Init stores the
 * popup and the mode, which decides the visible buttons; SetData then fills the texts and
 * remembers the item for the button handlers. After a successful trade the handlers call the
 * popup, which refreshes the workshop or closes.
 */
#include "game/stage/workshop/item/StageMyWeaponInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/items/money/CostCurrencyInfo.h"
#include "game/items/money/SellCurrencyInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageTrade.h"
#include "game/stage/workshop/item/EquipmentInfoPopupController.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::LocalizeHelper;
using Helper::Lookups;
using MasterData::EquipmentType;
ENGINE_COMPONENT(StageMyWeaponInfo)

// ---- content

void StageMyWeaponInfo::Init(EquipmentInfoPopupController& popup, EquipmentInfoType type) {
    equipmentInfoPopupController = &popup;
    SetButtons(type);
    SetActive(true);
}

// Buy shows the price and hides the close button; Sell shows the sale price with the close button;
// Info leaves only the close button of these.
void StageMyWeaponInfo::SetButtons(EquipmentInfoType type) {
    infoType = type;
    costCurrencyInfo->SetActive(infoType == EquipmentInfoType::Buy);
    costCurrencyInfo->btnBuy->SetInteractable(infoType == EquipmentInfoType::Buy);
    sellCurrencyInfo->SetActive(infoType == EquipmentInfoType::Sell);
    btnClose->Owner().SetActive(infoType != EquipmentInfoType::Buy);
}

void StageMyWeaponInfo::SetData(EquipmentType type, int index, const std::string& uid) {
    // The type takes part in the lookup, so type and index must belong together and have a row.
    const auto& row = *MasterData::Extension::TableExtension::GetWeaponTable(type, index);
    equipmentType = type;
    equipmentIndex = index;
    uniqueID = uid;
    grade = row.Grade;
    SetActive(true);
    heroWeaponMarkObj->SetActive(type == EquipmentType::HeroWeapon);
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(grade);
    equipmentIconInfo->SetData(_equipmentViewModel.Get(), type, index, false);
    textName->SetText(
        Lookups::GetEquipmentGradeAndName(grade, LocalizeHelper::FromEquipment(row.KeyEquipmentName)));
    textFeatureInfo->SetText(FeatureNames(row));
    ShowAbilities(row, *_equipmentViewModel, abilityInfos);
    textSpecialAbilityInfo->SetText(
        SpecialAbilityOrNone(Lookups::GetSpecialAbilityExplain(row, *_equipmentViewModel)));
    ShowActions(row);
}

// Runs last in SetData, because it reads the type, index, grade and ID stored there as well as the
// mode from SetButtons.
void StageMyWeaponInfo::ShowActions(const MasterData::HeroEquipmentTable& row) {
    // Kept for OnClick_Buy, so the purchase uses the same amount as the price on show.
    cost = row.Cost;
    costCurrencyInfo->SetCost(cost, false);
    sellCurrencyInfo->SetSellCost(row.Sell);
    // Visibility depends on mode and type, while the check below only decides whether the button
    // reacts. A StageWeapon in Sell mode that cannot be merged thus shows a disabled button.
    btnMerge->Owner().SetActive(infoType == EquipmentInfoType::Sell &&
                                equipmentType == EquipmentType::StageWeapon);
    btnMerge->SetInteractable(_equipmentViewModel->CheckEnableMerge(equipmentIndex, grade, uniqueID));
}

// ---- buttons

void StageMyWeaponInfo::OnClick_Sell() {
    if (StageTrade::Sell(uniqueID)) equipmentInfoPopupController->OnSell();  // otherwise sold already
}

void StageMyWeaponInfo::OnClick_Merge() {
    const std::string upgradedWeaponId = StageTrade::Merge(uniqueID);
    // An empty ID means that nothing was merged, and the popup stays open.
    if (upgradedWeaponId.empty()) return;
    // The workshop may have closed in the meantime; the popup is closed either way.
    if (auto* workshop = equipmentInfoPopupController->Workshop())
        workshop->ShowUpgradedWeapon(upgradedWeaponId);
    equipmentInfoPopupController->OnClose();
}

void StageMyWeaponInfo::OnClick_Buy() {
    const char* refusal = StageTrade::Buy(equipmentType, equipmentIndex, cost).refusal;
    auto* workshop = equipmentInfoPopupController->Workshop();
    // Without a workshop the refusal has no place to appear, but the purchase still ends below and
    // the panel stays open.
    if (refusal && workshop) workshop->SetToastMessage(LocalizeHelper::FromGame(refusal));
    if (refusal) return;
    // Hides only this panel; unlike a sale, a purchase does not close the popup.
    SetActive(false);
    equipmentInfoPopupController->RefreshWeaponArea();
}
}  // namespace Brisel
