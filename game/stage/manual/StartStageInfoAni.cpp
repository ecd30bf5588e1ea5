/*
 * Runs the intro as one timed chain: PlayAni shows the banner and launches the SetNext coroutine,
 * which handles the text and then calls OnComplete_Ani. That either starts the fight directly or
 * opens the tutorial popup, passing it the mode controller. The Init overload that takes the
 * controller must have run before PlayAni, because the end of the chain goes through it.
 */
#include "game/stage/manual/StartStageInfoAni.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/stage/GamePageController.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/StagePopups.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using Engine::Delay;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(StartStageInfoAni)

void StartStageInfoAni::Init(ManualModeController& modeController) {
    _modeController = &modeController;
    Init();
}

void StartStageInfoAni::Init() {
    SetActive(false);
    textObj->SetActive(false);
}

void StartStageInfoAni::PlayAni(int stage) {
    SetActive(true);
    SetPlayAni("StageText");
    textStage->SetText(Engine::Format("Stage {0}", stage));
    textObj->SetActive(false);
    SetNext().Forget();
}

void StartStageInfoAni::StartTextAni() {
    textObj->SetActive(true);
    TweenExt::DORestartAll(*textAni);
}

Engine::Task<> StartStageInfoAni::SetNext() {
    // Takes a number before the first wait, so that each run can tell whether it is still the
    // latest. If PlayAni is called again within the 2.1 seconds of waiting, the first run holds 1
    // while _latestIntro is 2, and it ends without starting a fight.
    const int intro = ++_latestIntro;
    co_await Delay(0.1);  // the text follows the opening of its banner
    StartTextAni();
    co_await Delay(1);
    textObj->SetActive(false);
    co_await Delay(1);
    // The player may have returned to idle play or started another floor in the meantime.
    const bool isFight = _modeController->gamePageController->GetGameMode() == MasterData::GameMode::Manual;
    if (intro == _latestIntro && isFight) OnComplete_Ani();
}

void StartStageInfoAni::OnComplete_Ani() {
    _modeController->gamePageController->SetActiveTopInfoAll(true);
    Init();
    if (!Helper::DataHelper::IsShowedManualModeJoystickMoveNotify())
        _modeController->SetActiveJoystickMoveNotifyObj(true);
    // Until the tutorial has been played, the fight is not started here.
    if (_playerViewModel->playerData.IsPlayedTutorial) return StartGame();
    PushStagePopup(*_modeController->gamePageController, Helper::Popup::ManualTutorialPopup,
                   Helper::NavigationHelper::SpawnParam().Set("modeController", _modeController));
}

void StartStageInfoAni::StartGame() { _modeController->StartGame(); }
}  // namespace Brisel
