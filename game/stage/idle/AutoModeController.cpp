/*
 * Runs the overlay of idle play. Init links the menus to this controller; SetActive then turns the
 * overlay on or off. Turning it on refreshes the floor display and leads either to the workshop
 * popup or to the tutorial check. OnStep drives the attendance check and two save timers. The
 * cheat handlers share _cheatNextStage with ShowNextStage, which sets it to the floor after the
 * selected one.
 */
#include "game/stage/idle/AutoModeController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/DataHelper.h"
#include "game/player/GameEvents.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/run/HeroFlags.h"
#include "game/run/PendingViews.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/SharedViews.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AttendancePassController.h"
#include "game/stage/idle/BaseMainMenu.h"
#include "game/stage/idle/BottomMenuController.h"
#include "game/stage/idle/giftboxes/GiftBoxController.h"
#include "game/stage/idle/MainMenuController.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/stage/StagePopups.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using Helper::HeroFlags;
using Helper::LocalizeHelper;
using Helper::Lookups;
using Helper::NavigationHelper;
using Helper::PendingView;
using Helper::PendingViews;
using Helper::Popup;
using Helper::SharedViews;
using VelmorGames::TweenExt;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(AutoModeController)

// ---- showing and hiding

void AutoModeController::Init(GamePageController& page) {
    gamePageController = &page;
    RemoveCheatPanelInRelease(cheatObj);
    SetActiveCheat(false);
    bottomMenuController->Init(*this);
    mainMenuController->Init(*this);
    // Comes after both Init calls, because the bar passes the selection on to mainMenuController,
    // which needs its link to this controller by then.
    bottomMenuController->SetSelectHome();
}

GamePageController& AutoModeController::Page() const { return *gamePageController; }

void AutoModeController::SetActive(bool active) {
    canvasGroup->opacity = active ? 1 : 0;
    // Opacity alone would leave an invisible overlay that still catches touches.
    canvasGroup->takesTouches = active;
    mainMenuController->Menu(MainMenuType::Equipment).SetShowSkeletonHero(active);
    // Idle play restarts after each defeat. That must not delay the next save each time.
    if (std::exchange(_isFlowTimeForSendTempItem, active) != active) {
        // The exchange stores the new state and returns the old one, so only a real change gets
        // here. After SetActive(true) twice in a row, a save that was due in 5 seconds is still
        // due in 5.
        _flowTimeForSaveLocal.Restart();
        _flowTimeForSaveServer.Restart();
    }
    giftBoxController->SetActive(active);
    if (active) {
        ShowStage();
        if (PendingViews::Get().Take(PendingView::StageClearRewardPopup)) {
            gamePageController->SetVisible(false);  // or the camp would be visible before the workshop
            OpenStageClearRewardPopup(true);
        } else {
            // Not awaited: SetActive returns at once, while the check waits for at least 0.3
            // seconds.
            CheckTutorialAsync().Forget();
        }
    }
    SetActiveCheat(DataHelper::IsCheat());
}

void AutoModeController::ShowStage() {
    const int stage = _playerViewModel->stageData.SelectStage;
    StageInfo& stageInfo = *gamePageController->topStageInfoController->stageInfo;
    stageInfo.SetStage(MasterData::GameMode::Auto, stage);
    stageInfo.stageTimeInfo->SetActive(false);
    ShowNextStage(stage);
    SetActiveAutoModeNotifyObj(true);       // steering the hero may have hidden it
    btnBaseCamp->Owner().SetActive(false);  // the pause menu has this button
    btnMaintenance->Owner().SetActive(stage > 0);
    // KeepMenu holds for one restart only. Reading the flag also clears it, so the next call
    // selects the home menu unless KeepMenu was called again.
    if (std::exchange(_keepsMenu, false))
        mainMenuController->ShowStageInfo();
    else
        bottomMenuController->SetSelectHome();
    HeroFlags::Get().reviveCountForEquipmentSpecialAbility = 0;
    gamePageController->InitHpWarningBlind();
    attendancePassController->CheckStatus();
}

void AutoModeController::ShowNextStage(int stage) {
    _lastStageNumber = TableExtension::GetStageLastTable().StageNumber;
    // If the last floor is 100, floor 99 looks up floor 100 for the boss mark. Floor 100 sets
    // _isMaxStage, and the short circuit below then keeps the table from being asked for floor
    // 101.
    _isMaxStage = stage >= _lastStageNumber;
    const bool isBoss = !_isMaxStage && TableExtension::GetStageTable(stage + 1).StageClearCondition ==
                                            MasterData::StageClearCondition::BossKill;
    nextStageBlindObj->SetActive(_isMaxStage);
    nextStageArrowObj->SetActive(!_isMaxStage);
    nextStageBossObj->SetActive(isBoss);
    // Rewound in both cases, so that an animation started on an earlier floor does not go on when
    // the last floor is reached.
    TweenExt::DORewindAll(*nextStageBtnAni);
    if (!_isMaxStage) {
        TweenExt::DOPlayAll(*nextStageBtnAni);
        // On the last floor the cheat target keeps its earlier value, which is 0 if no lower floor
        // was shown before.
        _cheatNextStage = stage + 1;
    }
    ShowCheatStage();
}

void AutoModeController::SetInteractableNextStage(bool active) { btnNextStage->SetInteractable(active); }
void AutoModeController::SetActiveAutoModeNotifyObj(bool active) { autoModeNotifyObj->SetActive(active); }
void AutoModeController::SetActiveCheat(bool active) {
    if (cheatObj) cheatObj->SetActive(active);
}

// ---- tutorials and offers

// Waits until no other view is open, such as the offline reward. Each restart of idle play calls this again,
// and the newest call replaces the older ones.
Task<> AutoModeController::CheckTutorialAsync() {
    // Each call remembers its own number. If call 1 is still waiting when call 2 starts,
    // _latestCheck becomes 2 and call 1 gives up at its next test. A check also gives up when the
    // mode is no longer Auto.
    const auto isCurrent = [this, check = ++_latestCheck] {
        return check == _latestCheck && gamePageController->Pushed &&
               gamePageController->GetGameMode() == MasterData::GameMode::Auto;
    };
    const auto isGamePageOnTop = [] {
        return !NavigationHelper::IsBusy() && NavigationHelper::IsTopMostView(Helper::Page::GamePage);
    };
    // Waits before the first test, so even a page that is already on top gets a delay of 0.3
    // seconds.
    do {
        co_await Delay(0.3);
    } while (isCurrent() && !isGamePageOnTop());
    // The loop also ends when this check is out of date, so that case must be sorted out before
    // anything opens.
    if (!isCurrent()) co_return;
    // If a tutorial is due, the offer is not taken from PendingViews and stays there for a later
    // check.
    if (!TutorialManager::Instance().CheckTutorialGroup()) co_await CheckNoAdsPurchaseGuidePopup();
}

Task<> AutoModeController::CheckNoAdsPurchaseGuidePopup() {
    if (PendingViews::Get().Take(PendingView::NoAdsPurchaseGuidePopup))
        PushStagePopup(*gamePageController, Popup::NoAdsPurchaseGuidePopup);
    // Nothing is awaited here, so this statement is what makes the function a coroutine.
    co_return;
}

void AutoModeController::OpenStageClearRewardPopup(bool isAfterStageMode) {
    PushStagePopup(*gamePageController, Popup::StageClearRewardPopup,
                   NavigationHelper::SpawnParam()
                       .Set("from_auto_mode", true)
                       .Set("after_stage_clear", isAfterStageMode));
}

// ---- buttons

void AutoModeController::OnClick_NextStage() {
    if (_isMaxStage) return SharedViews::SetToast(LocalizeHelper::FromPopup("Please_Wait_Update"));
    gamePageController->NextStagePlay();
}

void AutoModeController::OnClick_Maintenance() { OpenStageClearRewardPopup(false); }

// The click only asks. The move to the camp happens in didOk, which holds its own reference to the
// page.
void AutoModeController::OnClick_BaseCamp() {
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("info", LocalizeHelper::FromPopup("Go_BaseCamp_Warning_Info"))
        .Set("didOk", [page = gamePageController] { page->GoBaseCamp(); });
    NavigationHelper::PushPopup(Popup::CommonPopup, parameters);
}

// ---- regular checks

void AutoModeController::OnStep() {
    // Stands above the guard, so the pass is also checked while idle play is off. The two save
    // timers below run only during idle play.
    if (_flowTimeForPass.Every(1)) attendancePassController->CheckStatus();
    if (!_isFlowTimeForSendTempItem) return;
    if (_flowTimeForSaveLocal.Every(durationSaveForLocal)) GameEvents::TimePassed();
    if (_flowTimeForSaveServer.Every(durationSaveForServer)) CheckNetworkAndSaveTempItem().Forget();
}

Task<> AutoModeController::CheckNetworkAndSaveTempItem() {
    // MinutePassed goes out only when the network check has finished, so it comes later than the
    // timer by the length of that check.
    co_await gamePageController->CheckNetworkAsync();
    GameEvents::MinutePassed();
}

// ---- for developers

void AutoModeController::ShowCheatStage() {
    // The Korean text means "challenge floor {0}".
    if (textCheatNextStage) textCheatNextStage->SetText(Format("{0}층 도전", _cheatNextStage));
}

void AutoModeController::OnClick_CheatResetReachedMaxStage() {
    if (!DataHelper::IsCheat()) return;
    // Read before the reset, because the toast reports the old value.
    const int before = _playerViewModel->stageData.ReachedMaxStage;
    _playerViewModel->stageData.ResetReachedMaxStage();
    _playerViewModel->SaveStageData();
    SharedViews::SetToast(Format("최고 도달 stage({0}) 리셋 완료", before));
}

void AutoModeController::OnClick_CheatNextStage(int delta) {
    // If the last floor is 100, 95 + 10 becomes 100 and 5 - 10 becomes 1. ShowNextStage must have
    // run before: std::clamp needs an upper limit of at least 1, and _lastStageNumber starts at 0.
    _cheatNextStage = std::clamp(_cheatNextStage + delta, 1, _lastStageNumber);
    ShowCheatStage();
}

void AutoModeController::OnClick_CheatGoNextStage() {
    if (!DataHelper::IsCheat()) return;
    // The target is the floor after the selected one, so playing floor 8 means selecting floor 7.
    _playerViewModel->SetSelectStage(_cheatNextStage - 1);
    gamePageController->NextStagePlay();
}

void AutoModeController::OnClick_CheatAddGold(int add) {
    if (DataHelper::IsCheat()) _playerViewModel->AddCurrency(MasterData::CurrencyType::Gold, add);
}

void AutoModeController::OnClick_CheatAddTempGold(int add) {
    if (DataHelper::IsCheat()) _playerViewModel->AddCurrencyFromDropItem(MasterData::CurrencyType::Gold, add);
}
}  // namespace Brisel
