/*
 * Fills a popup with the details of one item of equipment and carries out its buttons. OnPush
 * copies the item from the parameters, looks up its table row and then sets the buttons and texts
 * from both, so it has to run before the rest. Equipping, unequipping and the cheat removal follow
 * one pattern: change the view model, refresh the page below, close. The copied item is not
 * updated by such a change, so its IsEquip is out of date until the popup closes.
 */
#include "game/menus/equipment/details/MyHeroEquipmentInfoPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/items/Lookups.h"
#include "game/menus/equipment/MenuEquippedManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::Lookups;
ENGINE_COMPONENT(MyHeroEquipmentInfoPopupController)

void MyHeroEquipmentInfoPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    const bool isMergeResult = parameters.GetValueOrDefault("isMergeResult", false, parameters.NO_WARNING);
    // Stays null if the opener passes no page, as after a merge; RefreshSlotAndList then does
    // nothing.
    _menuEquippedManager = parameters.GetValueOrDefault(
        "menuEquippedManager", Engine::Ref<MenuEquippedManager>(), parameters.NO_WARNING);
    _equipmentModelData = parameters.GetValue<ViewModel::HeroEquipmentModelData>("equipment_data");
    // The grade colour, ShowButtons and SetInfo all read this row, so it has to be set before
    // them.
    _heroEquipmentTable =
        MasterData::Extension::TableExtension::GetHeroEquipmentTable(_equipmentModelData.EquipmentIndex);
    rewardObj->SetActive(isMergeResult);
    imageRewardRays->color = Lookups::GetGradeColor(_heroEquipmentTable->Grade);
    ShowButtons(isMergeResult);
    SetInfo();
    // Stay below the tutorial that points at this popup.
    if (TutorialManager::Instance().isActiveTutorial) SetSortingOrder(GetSortingOrder() - 1);
}

// ---- content

void MyHeroEquipmentInfoPopupController::ShowButtons(bool isMergeResult) {
    // An equipped weapon gets neither the equip nor the unequip button, and no cheat removal. A
    // weapon that is not equipped can be equipped, or removed by cheat; an equipped item of
    // another type can be unequipped.
    const bool isEquipped = _equipmentModelData.IsEquip;
    // The equipped weapon can be replaced, but not removed.
    const bool canUnequip =
        _equipmentModelData.EquipmentType != MasterData::EquipmentType::HeroWeapon || !isEquipped;
    const auto show = [&](const auto& button, bool isShown) { button->SetActive(isShown && !isMergeResult); };
    show(btnEquip, !isEquipped);
    show(btnUnEquip, isEquipped && canUnequip);
    show(btnLevelUp, _heroEquipmentTable->Grade == MasterData::Constants::MAX_EQUIPMENT_GRADE);
    show(btnCheatRemove, canUnequip && DataHelper::IsCheat());
}

void MyHeroEquipmentInfoPopupController::SetInfo() {
    const auto& row = *_heroEquipmentTable;
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(row.Grade);
    myHeroEquipmentIconInfo->SetEquipmentDefaultData(_equipmentModelData);
    textLevel->SetText(Engine::Format(LocalizeHelper::FromCommon("Level_X"), _equipmentModelData.Level));
    textGrade->SetText(Lookups::GetGradeText(row.Grade, true, true));
    textName->SetText(LocalizeHelper::FromEquipment(row.KeyEquipmentName));
    equipmentGradeEffectArea->SetData(row);
}

// ---- buttons

void MyHeroEquipmentInfoPopupController::OnClick_Equip() {
    // The view model changes first, because OnEquip may act on the new equipment, as the weapon
    // popup does to swap the weapon in battle.
    _equipmentViewModel->SetEquipHeroEquipmentModelData(_equipmentModelData.EquipmentType,
                                                        *_equipmentModelData.UniqueID);
    OnEquip();
    RefreshSlotAndList();
    OnClick_Close();
}

void MyHeroEquipmentInfoPopupController::OnClick_UnEquip() {
    _equipmentViewModel->SetUnEquipHeroEquipmentModelData(_equipmentModelData.EquipmentType);
    RefreshSlotAndList();
    OnClick_Close();
}

void MyHeroEquipmentInfoPopupController::OnClick_LevelUp() {
    toast->Show(LocalizeHelper::FromPopup("Please_Wait_Update"));
}

void MyHeroEquipmentInfoPopupController::Cheat_OnClick_Remove() {
    // Hiding the button is a matter of display; this check keeps the handler itself from removing
    // an item when cheats are off.
    if (!DataHelper::IsCheat()) return;
    _equipmentViewModel->RemoveHeroEquipmentModelData(*_equipmentModelData.UniqueID);
    RefreshSlotAndList();
    OnClick_Close();
}

void MyHeroEquipmentInfoPopupController::RefreshSlotAndList() {
    if (!_menuEquippedManager) return;
    _menuEquippedManager->RefreshMaxHp();
    _menuEquippedManager->RefreshSlot(_equipmentModelData.EquipmentType);
    _menuEquippedManager->RefreshList();
}
}  // namespace Brisel
