/*
 * Leads a floor from its intro to its results and connects the clock, the banners and the battle.
 * PlayStartStageAni selects the table of the floor and resets the clock, and StartGame lets the
 * time run. At the end, StageClearAni stops the battle and plays the banner, and SetClearStage
 * follows when the banner is done. The clock hangs on the page's stage info, so Init must have
 * stored the page before Clock is used.
 */
#include "game/stage/manual/ManualModeController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/DataHelper.h"
#include "game/player/GameEvents.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/stage/cutins/BossTextAni.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/manual/ClearStageInfoAni.h"
#include "game/stage/manual/ManualModeBossBoxInfo.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/stage/manual/StartStageInfoAni.h"
#include "game/stage/StagePopups.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Helper::DataHelper;
ENGINE_COMPONENT(ManualModeController)

// ---- start of the floor

void ManualModeController::Init(GamePageController& page) {
    gamePageController = &page;
    startStageInfoAni->Init(*this);
    clearStageInfoAni->Init(*this);
    bossTextAni->Init();
    RemoveCheatPanelInRelease(cheatObj);
    // The hp can change outside a floor or while there is no hero. SetHpWarningBlind reads the
    // hero's maximum, so both are checked first.
    _inGameManager->values.heroHp.Subscribe(*this, [this](float hp) {
        const bool isFight = gamePageController->GetGameMode() == MasterData::GameMode::Manual;
        if (isFight && _inGameManager->heroManager->heroController) SetHpWarningBlind(hp);
    });
}

StageTimeInfo& ManualModeController::Clock() const {
    return *gamePageController->topStageInfoController->stageInfo->stageTimeInfo;
}

// Hides the overlay by its opacity and blocks its touches, but does not deactivate the object. The
// box counter and the boss text are reset in both directions, so nothing of the last floor is left
// over.
void ManualModeController::SetActive(bool active) {
    canvasGroup->opacity = active ? 1 : 0;
    canvasGroup->takesTouches = active;
    bossBoxInfo->Init();
    bossTextAni->SetHide();
    if (active) BeginStage();
    SetActiveCheat(DataHelper::IsCheat());
}

void ManualModeController::BeginStage() {
    GameEvents::FloorStarted();
    Clock().SetActive(true);
    gamePageController->InitHpWarningBlind();
    SetActiveJoystickMoveNotifyObj(false);
}

void ManualModeController::PlayStartStageAni(int stage) {
    // Must come before Clock().SetTime(), which reads the play time and the clear condition from
    // this table.
    stageTable = &MasterData::Extension::TableExtension::GetStageTable(stage);
    gamePageController->topStageInfoController->stageInfo->SetStage(MasterData::GameMode::Manual, stage);
    Clock().SetTime();
    startStageInfoAni->PlayAni(stage);
}

void ManualModeController::StartGame(bool isHeroRevive) {
    // After a revival the clock may be at zero, so SetReviveHero decides whether the clock, the
    // boss mode or neither goes on. A normal start simply lets the clock run.
    isHeroRevive ? Clock().SetReviveHero() : Clock().SetActiveFlowTime(true);
    gamePageController->SetStatus(eInGameStatus::Play);
    // The last boss may have been defeated after the hero. If the time is up, the floor is cleared now.
    if (isHeroRevive && stageTable->BossAmount > 0 &&
        _inGameManager->monsterManager->GetRemainBossCount() == 0 && Clock().GetRemainTime() <= 0)
        Clock().SetStageClear();
}

void ManualModeController::SetHpWarningBlind(float nowHp) {
    gamePageController->SetHpWarningBlind(_inGameManager->heroManager->heroController->GetMaxHp(), nowHp);
}

void ManualModeController::SetActiveJoystickMoveNotifyObj(bool active) {
    joystickMoveNotifyObj->SetActive(active);
}

void ManualModeController::SetActiveCheat(bool active) {
    // Init passes cheatObj to RemoveCheatPanelInRelease, so it can be empty here.
    if (cheatObj) cheatObj->SetActive(active);
}

// ---- end of the floor

void ManualModeController::StageClearAni() {
    _inGameManager->ClearStage();
    SetActiveJoystickMoveNotifyObj(false);
    clearStageInfoAni->PlayAni();
    GameEvents::FloorWon();
}

void ManualModeController::SetClearStage() {
    _inGameManager->ClearField();
    // Without a table for boss boxes, the results open at once. Otherwise the counter is hidden
    // and the popup for the boxes comes first.
    if (!Helper::RunState::Get().bossBoxTable) return gamePageController->SetStatus(eInGameStatus::Result);
    bossBoxInfo->Init();
    PushStagePopup(*gamePageController, Helper::Popup::BossBoxOpenPopup);
}

// ---- for developers

void ManualModeController::OnClick_CheatSetTime(int set) { Clock().Cheat_SetTime(set); }
void ManualModeController::OnClick_CheatAddTime(int add) { Clock().Cheat_AddTime(add); }

void ManualModeController::OnClick_CheatClear() {
    if (!DataHelper::IsCheat()) return;
    Clock().Cheat_ClearStage();
    // The clock needs one more second to end the floor; the time of the monster manager stops
    // right away.
    _inGameManager->monsterManager->SetFlowTime(false);
}

void ManualModeController::OnClick_CheatBossShow() { _inGameManager->monsterManager->CheatCreateBoss(); }
void ManualModeController::OnClick_CheatHeroDie() {
    _inGameManager->heroManager->heroController->Cheat_HeroDie();
}

void ManualModeController::OnClick_CheatTutorialSkip() {
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->CheatSetAllCompleteTutorial();
    // The text says that the tutorial skip is complete.
    toastMessage->Show("튜토리얼 스킵 완료!");
}
}  // namespace Brisel
