/*
 * Plays the victory banner between the two steps that end a floor. StageClearAni of the mode
 * controller calls PlayAni; when the animation completes, OnComplete_Ani hides the banner and
 * calls SetClearStage, so the floor goes on only after that callback.
 */
#include "game/stage/manual/ClearStageInfoAni.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AudioHelper.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/StagePopups.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(ClearStageInfoAni)

void ClearStageInfoAni::OnCreate() { _ani = &Owner().Need<Engine::TweenAnimation>(); }

void ClearStageInfoAni::Init(ManualModeController& modeController) {
    _modeController = &modeController;
    SetActive(false);
}

void ClearStageInfoAni::PlayAni() {
    SetActive(true);
    Helper::AudioHelper::Play(Helper::Fx::stage_clear);
    ClosePausePopups();
    TweenExt::DORestartAll(*_ani);
}

void ClearStageInfoAni::OnComplete_Ani() {
    SetActive(false);
    _modeController->SetClearStage();
}
}  // namespace Brisel
