/*
 * Fills the row of offer cards and passes refreshes on to them. The offers themselves live in the
 * equipment view model: DrawOffers writes them there, and SetStageEquipmentData reads them back,
 * so new and saved offers take the same path to the cards.
 */
#include "game/stage/workshop/SelectableEquipmentArea.h"
#include "engine/templates/ComponentType.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/stage/workshop/EquipmentInfo.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"

namespace Brisel {
ENGINE_COMPONENT(SelectableEquipmentArea)

void SelectableEquipmentArea::Init(StageClearRewardPopupController& popup, bool isFromAutoMode,
                                   bool isAfterStageClear) {
    popupController = &popup;
    _isFromAutoMode = isFromAutoMode;
    // Outside auto mode the cards stay unfilled until ResetStageEquipmentList is called.
    if (!isFromAutoMode) return;
    const bool isNewPlayer = _playerViewModel->tutorialData.tutorialComplete_Group == 0;
    // In auto mode saved offers are shown again, and new ones are drawn only if none are left.
    ResetStageEquipmentList(_equipmentViewModel->SelectableStageEquipmentList().empty(),
                            isAfterStageClear || isNewPlayer);
}

void SelectableEquipmentArea::ResetStageEquipmentList(bool isReset, bool isFirst) {
    int position = 0;
    for (const auto& card : selectableEquipmentInfos)
        card->Init(*popupController, position++, EquipmentInfoType::Buy);
    SetStageEquipmentData(isReset, isFirst);
}

void SelectableEquipmentArea::SetStageEquipmentData(bool isReset, bool isFirst) {
    // Outside auto mode every call draws, whatever isReset says.
    const bool isNew = isReset || !_isFromAutoMode;
    if (isNew) DrawOffers(isFirst);
    const auto& offers = _equipmentViewModel->SelectableStageEquipmentList();
    for (std::size_t i = 0; i < selectableEquipmentInfos.size(); ++i) {
        // With two offers and three cards, the third gets an empty record.
        selectableEquipmentInfos[i]->SetDataFromSelectableStageEquipment(
            i < offers.size() ? offers[i] : ViewModel::EquipmentData());
        selectableEquipmentInfos[i]->PlayAppear();
    }
    // Comes after the loop because filling a card clears its tutorial state. Saved offers are
    // skipped, so only a fresh draw has a free one. Needs at least one card.
    if (isNew && TutorialManager::Instance().isActiveTutorial)
        selectableEquipmentInfos.front()->SetTutorialData();
}

void SelectableEquipmentArea::DrawOffers(bool isFirst) {
    auto offers = StageOffers(*_equipmentViewModel, _playerViewModel->stageData.SelectStage)
                      .Draw(static_cast<int>(selectableEquipmentInfos.size()), isFirst);
    // The tutorial keeps the drawn order, so the first offer drawn lands on the front card, the
    // free one.
    if (!TutorialManager::Instance().isActiveTutorial) StageOffers::ShuffleList(offers);
    _equipmentViewModel->SetSelectableStageEquipmentList(std::move(offers));
}

void SelectableEquipmentArea::RefreshAbility() {
    for (const auto& card : selectableEquipmentInfos) card->RefreshAbility();
}

// Call when the owned weapons change, since a purchase on one card can alter whether another would
// merge.
void SelectableEquipmentArea::RefreshCheckExistMergeableStageEquipment() {
    for (const auto& card : selectableEquipmentInfos) card->CheckExistMergeableStageEquipment();
}

bool SelectableEquipmentArea::IsAppearing() const {
    for (const auto& card : selectableEquipmentInfos)
        if (card->IsAppearing()) return true;
    return false;
}
}  // namespace Brisel
