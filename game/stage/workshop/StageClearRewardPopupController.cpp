/*
 * Runs the workshop popup from opening to closing and passes requests between its areas. OnPush
 * reads the parameters, drops outdated offers and then sets up the areas, which call back into
 * this class to refresh items, replace offers or show a toast. While the popup is open, the game
 * page is hidden and the volume is low; OnPop undoes both. Leaving through OnClick_GoIdle also
 * updates the hero's weapons and, after a cleared floor, shows what follows.
 */
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/run/PendingViews.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/services/AudioHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/idle/AttendancePassController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/workshop/SelectableEquipmentArea.h"
#include "game/stage/workshop/StageClearResetArea.h"
#include "game/stage/workshop/StageClearWeaponArea.h"
#include "game/tables/Constants.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/StoreReview.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::PendingView;
using Helper::PendingViews;
using Helper::Popup;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
ENGINE_COMPONENT(StageClearRewardPopupController)

// ---- opening and closing

void StageClearRewardPopupController::OnCreate() {
    PopupController::OnCreate();
    RemoveCheatPanelInRelease(cheatObj);
}

void StageClearRewardPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    AudioHelper::SetQuietVolume();
    SetActiveTouchBlock(false);
    // The panel can be missing, because OnCreate may have removed it.
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    TutorialManager& tutorial = TutorialManager::Instance();
    if (tutorial.CheckTutorialRewardPopup()) tutorial.StartTutorialRewardPopup();
    // This parameter has no default, and the page is used without a null test at the end of
    // OnPush, so the caller must pass it. The two flags may be left out and then count as false.
    gamePageController = parameters.GetValue<Ref<GamePageController>>("game_page");
    isFromAutoMode = parameters.GetValueOrDefault("from_auto_mode", false);
    isAfterStageClear = parameters.GetValueOrDefault("after_stage_clear", false);
    // Needs isAfterStageClear, so it follows the parameters. It comes before ShowAreas so that the
    // areas do not start with offers that are about to be cleared.
    DiscardOldOffers();
    ShowAreas();
    flowTimeForCheckNetwork.Restart();
    isFlowTimeForCheckNetwork = !isFromAutoMode;
    gamePageController->SetVisible(false);  // the workshop covers the whole screen
}

// Discards offers that were saved by a version before 0.1.8, once on each device.
void StageClearRewardPopupController::DiscardOldOffers() {
    if (DataHelper::ResetRewardSelectableEquipment_For_v0_1_8()) return;
    // Marked as done before the test below, so the step counts as finished even if the popup was
    // opened after a cleared floor and the offers are kept.
    DataHelper::SetResetRewardSelectableEquipment_For_v0_1_8(true);
    if (!isAfterStageClear) equipmentViewModel->ClearSelectableStageEquipmentList(false);
}

void StageClearRewardPopupController::ShowAreas() {
    // Kept as a copy, because ShowFollowUpPopups compares the floor shown here with the unlock
    // floors, not the one selected at that later time.
    clearStageNumber = playerViewModel->stageData.SelectStage;
    textClearStage->SetText(Format(LocalizeHelper::FromGame("Workshop_X"), clearStageNumber));
    // The relic and weapon areas are two instances of one class; the type set in each decides what
    // it lists.
    stageClearRelicArea->Init(*this);
    stageClearWeaponArea->Init(*this);
    selectableEquipmentArea->Init(*this, isFromAutoMode, isAfterStageClear);
    stageClearResetArea->Init(*this, *playerViewModel);
}

void StageClearRewardPopupController::OnPop() {
    PopupController::OnPop();
    AudioHelper::RestoreVolume();
    if (gamePageController) gamePageController->SetVisible(true);
}

void StageClearRewardPopupController::OnBackKey() {
    // The back key is ignored as long as touches are blocked, so it cannot close the popup in the
    // middle of a blocked action.
    if (TutorialManager::Instance().isActiveTutorial || touchBlockObj->IsActive()) return;
    // Outside auto mode, the back key asks about leaving the game and the workshop stays open. In
    // auto mode it acts like the button to idle play, including its click sound.
    if (!isFromAutoMode) return NavigationHelper::PushPopup(Popup::GameExitPopup);
    AudioHelper::PlayUiButtonSound();
    OnClick_GoIdle();
}

// ---- network; idle play does this check itself

void StageClearRewardPopupController::OnStep() {
    // The task is not awaited, so a slow network check does not hold up the step.
    if (isFlowTimeForCheckNetwork && flowTimeForCheckNetwork.Every(1)) CheckNetwork().Forget();
}

Task<> StageClearRewardPopupController::CheckNetwork() {
    if (gamePageController) co_await gamePageController->CheckNetworkAsync();
}

// ---- items and offers

void StageClearRewardPopupController::RefreshEquipmentData(EquipmentType type) {
    // Only the list of the changed type is rebuilt, but the offers are refreshed for either type,
    // because their merge marks depend on what the player holds.
    if (type == EquipmentType::StageRelic) stageClearRelicArea->SetData();
    if (type == EquipmentType::StageWeapon) stageClearWeaponArea->SetData();
    selectableEquipmentArea->RefreshAbility();
    RefreshCheckExistMergeableStageEquipment();
}

void StageClearRewardPopupController::RefreshCheckExistMergeableStageEquipment() {
    selectableEquipmentArea->RefreshCheckExistMergeableStageEquipment();
}

void StageClearRewardPopupController::ShowNewItem(EquipmentType type, int equipmentIndex) {
    // The list is rebuilt first, because the animation can only find an item that already has a
    // cell. The same order holds in ShowUpgradedWeapon.
    RefreshEquipmentData(type);
    (type == EquipmentType::StageRelic ? stageClearRelicArea : stageClearWeaponArea)
        ->AnimateNewItem(equipmentIndex);
}

void StageClearRewardPopupController::ShowUpgradedWeapon(const std::string& uid) {
    RefreshEquipmentData(EquipmentType::StageWeapon);
    stageClearWeaponArea->PlayMergeEffect(uid);
}

void StageClearRewardPopupController::ResetSelectableEquipmentArea() {
    equipmentViewModel->ClearSelectableStageEquipmentList(false);  // saved with the new offers
    // Called with its defaults: isReset is true, so new offers are drawn, and isFirst is false, so
    // they do not count as the first ones of the floor.
    selectableEquipmentArea->ResetStageEquipmentList();
}

bool StageClearRewardPopupController::IsAppearing() const { return selectableEquipmentArea->IsAppearing(); }
void StageClearRewardPopupController::SetToastMessage(const std::string& message) {
    toastMessage->Show(message);
}

void StageClearRewardPopupController::SetActiveTouchBlock(bool active) { touchBlockObj->SetActive(active); }
// Only the weapon list is searched, so the uid of a held relic finds nothing.
SceneObject* StageClearRewardPopupController::GetStageEquipmentMergeTarget(const std::string& uid) const {
    return stageClearWeaponArea->FindIcon(uid);
}

// ---- buttons

void StageClearRewardPopupController::OnClick_Close() { OnClickClose(); }

void StageClearRewardPopupController::OnClick_AbilityInfo() {
    NavigationHelper::PushPopup(Popup::StageClearAbilityInfoPopup,
                                NavigationHelper::SpawnParam().Set("stage_clear_reward_popup", Ref(this)));
}

void StageClearRewardPopupController::OnClick_GoIdle() {
    // The steps below still read members after the close, so closing must not destroy this object
    // at once. A caller that uses OnClick_Close directly skips these steps.
    OnClick_Close();
    inGameManager->heroManager->heroController->weaponManager->CheckRefreshWeapon();
    if (isAfterStageClear) ShowFollowUpPopups();
}

// Starts the next tutorial, or shows what certain floors unlock: the review request, the no-ads offer or the
// attendance pass.
void StageClearRewardPopupController::ShowFollowUpPopups() {
    using namespace MasterData::Constants;
    // A tutorial takes precedence: if one starts, the method ends and nothing below is shown at
    // this closing.
    if (TutorialManager::Instance().CheckTutorialGroup()) return;
    AutoModeController& idle = *gamePageController->autoModeController;
    PendingViews& next = PendingViews::Get();
    if (clearStageNumber == REVIEW_CONDITION_STAGE) VelmorGames::Store::StoreReview::Request();
    if (clearStageNumber == NO_ADS_PURCHASE_CONDITION_STAGE &&
        playerViewModel->CheckShowNoAdsPurchaseGuidePopup(NO_ADS_PURCHASE_CONDITION_STAGE)) {
        // Added before the idle check starts, so that the check can already find the entry.
        next.Add(PendingView::NoAdsPurchaseGuidePopup);
        idle.CheckNoAdsPurchaseGuidePopup().Forget();
    }
    // The floor is compared first, so Take is called only on the right floor and a waiting entry
    // is not used up on another one.
    if (clearStageNumber == ATTENDANCE_PASS_CONDITION_STAGE && next.Take(PendingView::AttendancePassPopup))
        idle.attendancePassController->OpenAttendancePassPopup();
}

void StageClearRewardPopupController::OnClick_CheatAddCoin(int amount) {
    // The handler tests IsCheat itself and does not rely on the panel being hidden.
    // OnClick_CheatAddGPoint does the same.
    if (DataHelper::IsCheat()) playerViewModel->AddCurrency(CurrencyType::Coin, amount);
}
void StageClearRewardPopupController::OnClick_CheatAddGPoint(int amount) {
    if (DataHelper::IsCheat()) playerViewModel->AddCurrency(CurrencyType::Gpoint, amount);
}
}  // namespace Brisel
