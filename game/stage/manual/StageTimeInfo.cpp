/*
 * Counts down the seconds of a floor and decides what happens when they are over. SetTime loads
 * the time and the clear condition from the table of the mode controller, which must be set by
 * then, and OnStep takes off one second at a time. At zero, a BossKill floor with a boss left goes
 * into boss mode; otherwise SetStageClear reports the victory to the mode controller.
 */
#include "game/stage/manual/StageTimeInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/DataHelper.h"
#include "game/run/RunState.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/manual/StageBossModeInfo.h"
#include "game/tables/stage/StageTable.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using MasterData::StageClearCondition;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(StageTimeInfo)

void StageTimeInfo::Init(TopStageInfoController& topStageInfoController,
                         ManualModeController& modeController) {
    _topStageInfoController = &topStageInfoController;
    _modeController = &modeController;
}

int StageTimeInfo::RemainBossCount() const { return _inGameManager->monsterManager->GetRemainBossCount(); }

// ---- display

void StageTimeInfo::SetTime() {
    _isFlow = _isClear = false;
    _flowTime.Restart();
    _remainTime = _modeController->stageTable->PlayTime;
    _stageClearCondition = _modeController->stageTable->StageClearCondition;
    SetRemainTime();
    SetActiveTimeWarningAni(false);
}

void StageTimeInfo::SetRemainTime() {
    // With a boss left at zero, boss mode is switched on and the number is not updated.
    if (_stageClearCondition == StageClearCondition::BossKill && _remainTime < 1 && RemainBossCount() > 0)
        return _topStageInfoController->stageInfo->SetBossMode(true);
    textRemainTime->SetText(Engine::Format("{0}", _remainTime));
    // Runs again at each second within the warning time, so the animation restarts with every new
    // number.
    if (_remainTime <= _warningStartTime) SetActiveTimeWarningAni(true);
}

void StageTimeInfo::SetActiveTimeWarningAni(bool isOn) {
    TweenExt::DORewindAll(*warningAni);
    if (isOn) return TweenExt::DOPlayAll(*warningAni);
    // Scale and color are set back by hand, so that the number looks normal after a warning.
    warningAni->GetTransform().SetLocalScale(Engine::Vector3(1, 1, 1));
    textRemainTime->color = Engine::Color();
}

// ---- countdown

void StageTimeInfo::SetFlow(bool isClockRunning, bool isBossMode) {
    // The callers here never ask for both timers at once: either the clock runs, or the boss mode,
    // or neither.
    _isFlow = isClockRunning;
    _topStageInfoController->stageInfo->stageBossModeInfo->SetActiveFlowTimeForBoss(isBossMode);
}

void StageTimeInfo::OnStep() {
    if (!_isFlow || !_flowTime.Every(1)) return;
    --_remainTime;
    SetRemainTime();
    if (_remainTime < 1) CheckTimeOver();
}

void StageTimeInfo::CheckTimeOver() {
    const bool isBossStage = _stageClearCondition == StageClearCondition::BossKill;
    const bool isBossMode = isBossStage && RemainBossCount() != 0;
    SetFlow(false, isBossMode);
    if (!isBossMode) return SetStageClear();
    // Each boss mode starts without the increases of an earlier one.
    Helper::RunState::Get().ResetBossModeMonsterAtkUpCount();
}

void StageTimeInfo::SetReviveHero() {
    // With 5 seconds left, the clock goes on. With 0 left, only the timer of the boss mode does,
    // and only on a BossKill floor.
    const bool hasTime = _remainTime >= 1;
    SetFlow(hasTime, !hasTime && _stageClearCondition == StageClearCondition::BossKill);
}

// ---- end of the floor

// If the time is up, the defeat of the last boss clears the floor in a moment. Until then, prevent a pause.
void StageTimeInfo::CheckBossClearAndTimeOver(int remainBoss) {
    if (remainBoss == 0 && _remainTime < 1) _modeController->gamePageController->isEnablePause = false;
}

void StageTimeInfo::SetStageClear() {
    // While the hero is defeated, wait: StartGame checks again after a revival.
    if (_isClear || _inGameManager->heroManager->heroController->isDie) return;
    // Both the clock and StartGame can get here, so this flag lets the victory start only once per
    // floor. SetTime resets it.
    _isClear = true;
    SetFlow(false, false);
    _modeController->gamePageController->isEnablePause = false;
    _modeController->StageClearAni();
    SetActiveTimeWarningAni(false);
}

// ---- for developers

void StageTimeInfo::Cheat_SetTime(int set) {
    constexpr int FALLBACK = 3;  // seconds
    // A value of 0 or less becomes 3, while 10 stays 10. The text follows with the next second of
    // the clock.
    if (Helper::DataHelper::IsCheat()) _remainTime = set < 1 ? FALLBACK : set;
}

void StageTimeInfo::Cheat_ClearStage() {
    if (!Helper::DataHelper::IsCheat()) return;
    _remainTime = 1;  // the floor ends after the next second
    // Keeps a living boss from turning the end of the time into boss mode. The next SetTime loads
    // the condition from the table again.
    _stageClearCondition = StageClearCondition::TimeOver;
}
}  // namespace Brisel
