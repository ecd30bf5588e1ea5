/*
 * Runs the merge of several equal items into one of the next grade. The state lives in
 * _selectedEquipmentUIDList, where entry i belongs to slot i. Clicks in the list arrive in
 * SetSelectListData and clicks on a slot in SetSelectFromSelectedSlot; both keep the IDs, the
 * slots and the check marks in step. OnClick_Merge trades the inputs for the result, then clears
 * the page and opens the result popup. Init has to run first, since it links the slots and the
 * list area to this page.
 */
#include "game/menus/equipment/merge/MenuMergeManager.h"
#include <algorithm>
#include "engine/base/Format.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/layout/GridLayout.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/menus/equipment/MainMenuEquipment.h"
#include "game/menus/equipment/merge/MergeManagerListArea.h"
#include "game/menus/equipment/merge/MergeResultSlotEquipmentInfo.h"
#include "game/menus/equipment/merge/MergeSlot.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/hero/HeroEquipmentMergeTable.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::NavigationHelper;
using Helper::Popup;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(MenuMergeManager)

void MenuMergeManager::Init(MainMenuEquipment& menu) {
    BaseMenuEquipment::Init(menu);
    for (std::size_t i = 0; i < selectedMergeSlots.size(); ++i)
        selectedMergeSlots[i]->Init(*this, static_cast<int>(i));
    resultMergeSlot->Init(*this);
    mergeManagerListArea->Init(*this);
}

// A full reset, also used when the base is deselected and after a merge, when the selected items
// have been removed from the view model.
void MenuMergeManager::SetData() {
    _selectedEquipmentUIDList.clear();
    InitSlotInfo();
    mergeManagerListArea->SetData(GetSortingIndex());
}

// The state without a selection: one empty slot, which does not show yet what it needs.
void MenuMergeManager::InitSlotInfo() {
    // Order matters: ResetSlot makes slot 0 visible again after the loop has hidden them all.
    for (const auto& slot : selectedMergeSlots) slot->SetActive(false);
    selectedMergeSlots[0]->ResetSlot(false);
    resultMergeSlot->ResetSlot(false);
    btnSorting->SetActive(true);
    guideObj->SetActive(true);
    btnMerge->SetActive(false);
    mergeResultSlotEquipmentInfo->SetActive(false);
}

void MenuMergeManager::SetSortingIndex(int sortingIndex) {
    textSorting->SetText(Helper::LocalizeHelper::FromGame(
        Engine::Format("KEY_EQUIPMENT_MERGE_SORTING_TYPE_{0}", sortingIndex)));
}

// ---- selecting items

void MenuMergeManager::SetSelectListData(EquipmentModel selectedData) {
    // The first click picks the base. Later, a click on a selected item takes it out again, and
    // another item fills a free slot; if all slots are full, the click is ignored.
    auto& selected = _selectedEquipmentUIDList;
    if (selected.empty()) return SelectBase(selectedData);
    const auto found = std::find(selected.begin(), selected.end(), *selectedData.UniqueID);
    if (found != selected.end())
        SetSelectFromSelectedSlot(static_cast<int>(found - selected.begin()));
    else if (!IsReadyMerge())
        AddToSlot(selectedData);
}

void MenuMergeManager::SelectBase(const EquipmentModel& equipment) {
    const auto* row = TableExtension::GetHeroEquipmentTable(equipment.EquipmentIndex);
    const auto* merge = TableExtension::GetHeroEquipmentMergeTableFromGrade(equipment.Grade);
    const auto* result = TableExtension::GetHeroEquipmentTable(row->EquipmentLocalIndex, row->Grade + 1);
    // Nothing has been changed up to here, so an item without a merge rule or without a row for
    // the next grade leaves the page as it is.
    if (!merge || !result) return;
    _resultEquipmentIndex = result->EquipmentIndex;
    ArrangeSlots(equipment.Grade);
    // With a NeedAmount of 3 the list becomes three empty strings, slots 0 to 2 are shown and the
    // rest hidden; the base then takes entry 0. There must be at least NeedAmount slots, because
    // AddToSlot uses the position in this list as slot index.
    _selectedEquipmentUIDList.assign(static_cast<std::size_t>(merge->NeedAmount), "");
    for (std::size_t i = 0; i < selectedMergeSlots.size(); ++i) {
        const bool isNeeded = i < _selectedEquipmentUIDList.size();
        if (isNeeded) selectedMergeSlots[i]->ResetSlot(true);
        selectedMergeSlots[i]->SetNeedEquipmentIcon(equipment);
        selectedMergeSlots[i]->SetActive(isNeeded);
    }
    _selectedEquipmentUIDList[0] = *equipment.UniqueID;
    selectedMergeSlots[0]->SetData(equipment);
    resultMergeSlot->SetResultData(*result);
    mergeResultSlotEquipmentInfo->SetData(*row, *result);
    btnSorting->SetActive(false);
    guideObj->SetActive(false);
    mergeManagerListArea->SetCheckAndOtherEquipmentIndexLock(equipment);
}

// The more inputs a merge needs, the smaller the slots.
void MenuMergeManager::ArrangeSlots(int grade) {
    struct Arrangement {
        int columns;
        float size;
    };
    constexpr Arrangement BY_GRADE[] = {{0, 0}, {5, 110}, {4, 120}, {3, 120}, {4, 150}};
    // Grade 2 gives 4 columns of 120 by 120. A grade above 4 gets entry 0, and so does a negative
    // one, because the cast turns it into a huge value.
    const Arrangement& arrangement =
        BY_GRADE[static_cast<std::size_t>(grade) < std::size(BY_GRADE) ? grade : 0];
    mergeSlotGridLayoutGroup->columns = arrangement.columns;
    mergeSlotGridLayoutGroup->cellSize = {arrangement.size, arrangement.size};
}

void MenuMergeManager::AddToSlot(const EquipmentModel& equipment) {
    auto& selected = _selectedEquipmentUIDList;
    // Needs a free entry, which SetSelectListData ensures by checking IsReadyMerge; otherwise the
    // search would return the end, which must not be written to.
    const auto free = std::find(selected.begin(), selected.end(), "");
    *free = *equipment.UniqueID;
    selectedMergeSlots[static_cast<std::size_t>(free - selected.begin())]->SetData(equipment);
    mergeManagerListArea->SetCheck(*equipment.UniqueID, true);
    CheckActiveBtnMerge();
}

void MenuMergeManager::SetSelectFromSelectedSlot(int slotIndex) {
    // The materials were chosen to match the base, so removing the base drops the whole selection.
    if (slotIndex == 0) return SetData();
    RemoveFromSlot(static_cast<std::size_t>(slotIndex));
}

void MenuMergeManager::RemoveFromSlot(std::size_t slotIndex) {
    mergeManagerListArea->SetCheck(std::exchange(_selectedEquipmentUIDList.at(slotIndex), ""), false);
    selectedMergeSlots[slotIndex]->ResetSlot(true);
    CheckActiveBtnMerge();
}

bool MenuMergeManager::IsReadyMerge() const {
    const auto& selected = _selectedEquipmentUIDList;
    // A list without entries has no "" in it either, so it has to be ruled out separately.
    return !selected.empty() && std::find(selected.begin(), selected.end(), "") == selected.end();
}

void MenuMergeManager::CheckActiveBtnMerge() { btnMerge->SetActive(IsReadyMerge()); }

// ---- merging

// All changes in one call, so that they are saved atomically.
void MenuMergeManager::OnClick_Merge() {
    if (!IsReadyMerge()) return;
    // Both facts about the equipped items are read before the removal below, which can take the
    // equipped item away. Testing the base is enough, since the list locks equipped items under a
    // base that is not equipped.
    const auto* equipped = _equipmentViewModel->GetHeroEquipmentEquippedTableData(EquipmentType::HeroWeapon);
    const int equippedGrade = equipped ? equipped->Grade : 0;
    const bool isEquipped = _equipmentViewModel->IsHeroEquipped(_selectedEquipmentUIDList[0]);
    for (const std::string& uID : _selectedEquipmentUIDList)
        _equipmentViewModel->RemoveHeroEquipmentModelData(uID);
    const EquipmentModel result = _equipmentViewModel->AddHeroEquipmentModelData(_resultEquipmentIndex);
    // The result takes over the place of an equipped base. Otherwise a badge points out a weapon
    // of a higher grade than the equipped one, for example 3 over 2; no equipped weapon counts as
    // grade 0.
    if (isEquipped) {
        _equipmentViewModel->SetEquipHeroEquipmentModelData(result.EquipmentType, *result.UniqueID);
        if (result.EquipmentType == EquipmentType::HeroWeapon)
            _mainMenuEquipment->Hero().weaponManager->SetChangeHeroWeapon();
        _mainMenuEquipment->RefreshMaxHp();
    } else if (result.EquipmentType == EquipmentType::HeroWeapon && result.Grade > equippedGrade) {
        _mainMenuEquipment->SetActiveEquipmentNoti(true);
    }
    SetData();
    OpenResult(result);
}

void MenuMergeManager::OpenResult(const EquipmentModel& equipment) {
    const bool isWeapon = equipment.EquipmentType == EquipmentType::HeroWeapon;
    // No menuEquippedManager is passed: the popup hides its buttons for a merge result and so has
    // no change to report.
    NavigationHelper::PushPopup(
        isWeapon ? Popup::MyHeroWeaponInfoPopup : Popup::MyHeroEquipmentInfoPopup,
        NavigationHelper::SpawnParam().Set("isMergeResult", true).Set("equipment_data", equipment));
}
}  // namespace Brisel
