/*
 * Runs the game page as a loop of idle play and floor fights. Showing the page sets the status
 * Entry, which sets up the battle; later changes of mode go through RestartBattle, which clears it
 * and starts again. Both paths meet in CommonStartPlay and then SetGameMode, which in idle play
 * moves on to the status Play by itself, while a floor begins with its start animation. The mode
 * is kept in RunState, so it must be written there before CommonStartPlay reads it. Pausing,
 * offline rewards and network checks are handed to GamePagePauses.
 */
#include "game/stage/GamePageController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/controls/DashButtonController.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/ground/BackGroundController.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/GameEvents.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/popups/touch/ParticlePoolSystem.h"
#include "game/popups/TutorialManager.h"
#include "game/run/HeroFlags.h"
#include "game/run/PendingViews.h"
#include "game/run/RunState.h"
#include "game/screens/CheatPanel.h"
#include "game/services/AudioHelper.h"
#include "game/stage/CheatController.h"
#include "game/stage/cutins/FeverStartAni.h"
#include "game/stage/GamePagePauses.h"
#include "game/stage/hud/FeverButtonInfo.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopInfoController.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeBgController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/stage/TouchBlock.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::PendingView;
using Helper::PendingViews;
using Helper::RunState;
using MasterData::CurrencyType;
using MasterData::GameMode;
ENGINE_COMPONENT(GamePageController)

// ---- opening and closing

void GamePageController::OnPop() {
    ParticlePoolSystem::Instance().DespawnAll();
    PageController::OnPop();
}

// Gives the parts their page before OnShowAsync sets the first status, because starting the battle
// already uses them.
void GamePageController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PageController::OnPush(parameters);
    RemoveCheatPanelInRelease(cheatController);
    if (cheatController) cheatController->Init(*this);
    topStageInfoController->Init(*this);
    topInfoController->Init(*this);
    manualModeController->Init(*this);
    autoModeController->Init(*this);
    feverStartAni->Init(*this);
    feverButtonInfo->Init();
    touchBlock->SetActive(false);
    autoModeBgController->Init();
    TutorialManager::Instance().Init(*_playerViewModel);
    ResetGameResultData();
}

Task<> GamePageController::OnShowAsync() {
    co_await PageController::OnShowAsync();
    SetStatus(eInGameStatus::Entry);
    // Not awaited: the task lasts as long as the reward popup is open, and showing the page must
    // not wait for that.
    CheckOffLineReward().Forget();
}

GameMode GamePageController::GetGameMode() const { return RunState::Get().gameMode; }

// ---- status

void GamePageController::SetStatus(eInGameStatus status) {
    // Stored before the switch, because a case may set a further status. StageClear, for example,
    // leads through GoPlayIdleMode and SetGameMode to a nested SetStatus(Play), so the status is
    // Play when the outer call returns.
    _nowStatus = status;
    Log::Verbose("GamePageController", "SetStatus _status: {0}", status);
    switch (status) {
        case eInGameStatus::Entry:
            _inGameManager->InitGame(Owner().Need<BattlePage>());
            return CommonStartPlay();
        case eInGameStatus::Play:
            return _inGameManager->Play();
        case eInGameStatus::StageClear:
            // Added before idle play starts, so the reward is already pending while the battle
            // restarts.
            PendingViews::Get().Add(PendingView::StageClearRewardPopup);
            return GoPlayIdleMode();
        case eInGameStatus::TimesUp:  // unused in Brisel
            return;
        case eInGameStatus::Result:
            // The results do not open at once: GamePagePauses first waits for a network, then
            // pushes the popup.
            return Pauses().CheckNetworkForResult().Forget();
    }
}

// Expects a prepared hero, since the HP bar is filled from startHp: InitGame comes before it on
// entry, RestartSetting on a restart.
void GamePageController::CommonStartPlay() {
    const GameMode gameMode = GetGameMode();
    _inGameManager->ClearFloatingDamageParent();
    _inGameManager->backGroundController->SetBackground(gameMode, _playerViewModel->stageData.SelectStage)
        .Forget();
    topStageInfoController->heroHpInfo->InitHp(_inGameManager->heroManager->heroController->startHp);
    // Hides the bars and locks the pause button for both modes. Only the idle branch of
    // SetGameMode shows them again; a floor starts with them hidden.
    SetActiveTopInfoAll(false);
    Helper::RunState::Get().ResetBossModeMonsterAtkUpCount();
    SetGameMode(gameMode);
}

void GamePageController::SetGameMode(GameMode gameMode) {
    const bool isIdle = gameMode == GameMode::Auto;
    isEnablePause = true;
    topInfoController->SetGameMode(gameMode);
    autoModeBgController->SetMode(gameMode);
    if (isIdle) {
        VelmorGames::Utility::Util::ResumeTime();  // a popup that is still open may have paused it
        _shopViewModel->CheckTodayTimeStamp();
        // After an abandoned floor the clock still runs; after a defeat the button is still disabled.
        topStageInfoController->stageInfo->stageTimeInfo->SetActiveFlowTime(false);
        autoModeController->SetInteractableNextStage(true);
    }
    autoModeController->SetActive(isIdle);
    manualModeController->SetActive(gameMode == GameMode::Manual);
    AudioHelper::StopNowBgm();
    if (gameMode == GameMode::Manual) {
        AudioHelper::Play(Helper::Bgm::bgm_02);
        manualModeController->PlayStartStageAni(_playerViewModel->stageData.SelectStage);
    } else if (isIdle) {
        AudioHelper::Play(Helper::Bgm::bgm_01);
        SetActiveTopInfoAll(true);
        // Comes last, so that the bars, menu and music are set before the battle runs.
        SetStatus(eInGameStatus::Play);
    }
}

// ---- changes of the mode

void GamePageController::RestartBattle(GameMode gameMode) {
    _inGameManager->ClearStage();
    _inGameManager->ClearField();
    RunState::Get().gameMode = gameMode;
    _inGameManager->heroManager->RestartSetting();
    feverButtonInfo->SetActive(false);
    feverStartAni->StopAni();
    _inGameManager->monsterManager->Init();
    CommonStartPlay();
}

void GamePageController::NextStagePlay() {
    ResetGameResultData();
    Helper::RunState::Get().ResetDropItemBossBoxData();
    const int last = MasterData::Extension::TableExtension::GetStageLastTable().StageNumber;
    // Stops at the last floor: if that is 50, floor 49 leads to 50, and 50 is played again. Must
    // precede RestartBattle, which takes the background and the start animation from SelectStage.
    _playerViewModel->SetSelectStage(std::min(_playerViewModel->stageData.SelectStage + 1, last));
    RestartBattle(GameMode::Manual);
}

void GamePageController::NextAutoPlay() { RestartBattle(GameMode::Auto); }

void GamePageController::GoPlayIdleMode() {
    ResetGameResultData();
    GameEvents::IdlePlayStarted();
    NextAutoPlay();
}

// Unlike GoPlayIdleMode, keeps the result counters and does not report IdlePlayStarted.
void GamePageController::RestartIdleModePlay() {
    autoModeController->KeepMenu();
    NextAutoPlay();
}

void GamePageController::GoBaseCamp() {
    SetPauseBtnInteractable(true);
    GameEvents::ReturnedToCamp();
    topInfoController->SetCurrencyAmount(CurrencyType::Gpoint, 0);
    GoPlayIdleMode();
}

void GamePageController::GoIdleModeFromGiveUp() {
    GameEvents::FloorGivenUp();
    // Read after FloorGivenUp, so the bar shows the amounts the player holds once the floor has
    // been given up.
    for (const CurrencyType type : {CurrencyType::Coin, CurrencyType::Gold, CurrencyType::Gpoint})
        topInfoController->SetCurrencyAmount(type, _playerViewModel->GetCurrency(type));
    GoPlayIdleMode();
}

// Continues the same floor: unlike RestartBattle, it neither clears the field nor sets up the
// monsters again, but only moves them. The hero must be reset before the HP bar is filled from
// startHp.
void GamePageController::ReviveHeroFromStageMode() {
    constexpr bool IS_REVIVE = true;
    SetPauseBtnInteractable(true);
    HeroManager& heroManager = *_inGameManager->heroManager;
    heroManager.RestartSetting();
    feverButtonInfo->SetActive(false);
    StageHeroHpInfo& hpInfo = *topStageInfoController->heroHpInfo;
    hpInfo.InitHp(heroManager.heroController->startHp);
    manualModeController->StartGame(IS_REVIVE);
    _inGameManager->monsterManager->MoveAllMonsterForHeroRevive();
    // A special revival replaces the HP set above, on the hero and on the bar alike, so the two
    // must be changed together. At 0 both keep the values of the normal revival.
    if (const float rate = Helper::HeroFlags::Get().startHpRateForSpecialRevive; rate > 0) {
        heroManager.RestartHpRate(rate);
        hpInfo.SetHpRate(rate);
    }
    joystick->dashButtonController->StartFever(IS_REVIVE);
}

void GamePageController::ResetGameResultData() {
    RunState::Get().ResetGameResultInfo();
    if (cheatController) cheatController->Cheat_SetInit();
}

// ---- pause, network, offline time

GamePagePauses& GamePageController::Pauses() const { return Owner().Need<GamePagePauses>(); }
void GamePageController::PopupPause() { Pauses().PopupPause().Forget(); }
void GamePageController::RestartGame() { Pauses().RestartGame(); }
Task<> GamePageController::CheckOffLineReward(int testValue) {
    return Pauses().CheckOffLineReward(testValue);
}
Task<> GamePageController::CheckNetworkAsync() { return Pauses().CheckNetworkAsync(); }
void GamePageController::OnBackKey() {
    // During a tutorial the key does nothing at all, neither in the base page nor as a pause or
    // exit popup.
    if (TutorialManager::Instance().isActiveTutorial) return;
    PageController::OnBackKey();
    Pauses().BackKey();
}

// ---- overlays

void GamePageController::SetHpWarningBlind(float heroMaxHp, float nowHp) {
    // The overlay grows denser as HP falls: with 50 of 200 left the opacity is 1 - 0.25 = 0.75,
    // and at full HP it is 0. A maximum of 0 gives 0 instead of a division by zero.
    canvasGroupHpWarningBlind->opacity = heroMaxHp > 0 ? 1 - nowHp / heroMaxHp : 0;
}

void GamePageController::InitHpWarningBlind() { canvasGroupHpWarningBlind->opacity = 0; }

void GamePageController::SetActiveTopInfoAll(bool active) {
    topStageInfoController->SetActive(active);
    topInfoController->SetActive(active);
    _pauseButton->Owner().SetActive(active);
    // Showing the bars therefore also lifts a lock that a defeat has put on the pause button.
    SetPauseBtnInteractable(active);
}

void GamePageController::SetPauseBtnInteractable(bool active) { _pauseButton->SetInteractable(active); }

void GamePageController::SetVisible(bool isVisible) {
    Owner().Need<CanvasGroup>().opacity = isVisible ? 1 : 0;
    // The page's opacity does not cover the field, so the hero's camera is switched as well,
    // provided there is a hero manager.
    if (_inGameManager->heroManager) _inGameManager->heroManager->SetActiveCamera(isVisible);
}
}  // namespace Brisel
