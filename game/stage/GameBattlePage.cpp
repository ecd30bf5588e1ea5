/*
 * Passes what the battle reports on to the parts of the game page, behind the BattlePage
 * interface. Apart from the tutorial query, the methods reach their target through _page, so
 * OnCreate must run first. After a defeat, OnHeroDied locks controls, OpenGameOver shows the
 * popup, and the battle goes on by a revival or by a restart of idle play.
 */
#include "game/stage/GameBattlePage.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/popups/TutorialManager.h"
#include "game/stage/CheatController.h"
#include "game/stage/cutins/BossTextAni.h"
#include "game/stage/cutins/FeverStartAni.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/FeverButtonInfo.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/manual/ManualModeBossBoxInfo.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/stage/StagePopups.h"

namespace Brisel {
using Helper::NavigationHelper;
ENGINE_COMPONENT(GameBattlePage)

void GameBattlePage::OnCreate() { _page = &Owner().Need<GamePageController>(); }

// Requires the top bar and its stage info to be in place, since the path to the clock is followed
// anew on each call.
StageTimeInfo& GameBattlePage::Clock() const {
    return *_page->topStageInfoController->stageInfo->stageTimeInfo;
}

VelmorVariableJoystick* GameBattlePage::GetJoystick() { return _page->joystick.Get(); }
bool GameBattlePage::IsTutorialActive() const { return TutorialManager::Instance().isActiveTutorial; }

// ---- notices about the controls

void GameBattlePage::SetActiveAutoModeNotify(bool active) {
    _page->autoModeController->SetActiveAutoModeNotifyObj(active);
}
void GameBattlePage::SetActiveJoystickMoveNotifyObj(bool active) {
    _page->manualModeController->SetActiveJoystickMoveNotifyObj(active);
}

// ---- banners and counters

void GameBattlePage::PlayFeverStartAni(const MasterData::HeroTable& heroTable) {
    _page->feverStartAni->PlayAni(heroTable);
}
void GameBattlePage::PlayAniGetBossBox() { _page->manualModeController->bossBoxInfo->PlayAniGet(); }
void GameBattlePage::PlayBossTextAni(bool isAppear) {
    _page->manualModeController->bossTextAni->PlayAni(isAppear);
}

// ---- the clock

float GameBattlePage::GetRemainTime() const { return static_cast<float>(Clock().GetRemainTime()); }
void GameBattlePage::CheckBossClearAndTimeOver(int remainBoss) {
    Clock().CheckBossClearAndTimeOver(remainBoss);
}
void GameBattlePage::SetStageClear() { Clock().SetStageClear(); }

// ---- for developers

void GameBattlePage::SetCheatCounter(Counter counter, int count) {
    // Both checks are needed: the panel is null in release builds, and a build that has it may
    // still run with cheats off.
    if (_page->cheatController && Helper::DataHelper::IsCheat())
        _page->cheatController->SetCounter(counter, count);
}

// ---- after the hero's defeat

// Disables the controls that need a living hero, and stops the timers of a fight.
void GameBattlePage::OnHeroDied() {
    _page->feverButtonInfo->SetActive(false);
    // Idle play ends here: apart from the fever button only the next-stage button is locked, and
    // SetGameMode unlocks it when idle play restarts.
    if (GetGameMode() == MasterData::GameMode::Auto)
        return _page->autoModeController->SetInteractableNextStage(false);
    // Stays locked until the hero is revived or the page returns to idle play; both enable the
    // button again.
    _page->SetPauseBtnInteractable(false);
    SetActiveJoystickMoveNotifyObj(false);
    Clock().SetActiveFlowTime(false);
}

void GameBattlePage::ReviveHeroFromStageMode() {
    ClosePausePopups();
    _page->ReviveHeroFromStageMode();
}
void GameBattlePage::RestartIdleModePlay() { _page->RestartIdleModePlay(); }
void GameBattlePage::OpenGameOver(HeroController& hero) {
    if (_page->Battle().Token().IsCancelled()) return;  // the game is restarting
    // Closed first, so that no pause popup stays open together with the game over animation.
    ClosePausePopups();
    PushStagePopup(*_page, Helper::Popup::GameOverAniPopup,
                   NavigationHelper::SpawnParam().Set("hero", Engine::Ref(&hero)));
}
}  // namespace Brisel
