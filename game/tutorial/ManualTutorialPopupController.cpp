/*
 * Adds to the base popup an analytics event for each page shown, and on closing marks the tutorial
 * as played and starts the floor.
 */
#include "game/tutorial/ManualTutorialPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AnalyticsHelper.h"
#include "game/stage/manual/ManualModeController.h"

namespace Brisel {
ENGINE_COMPONENT(ManualTutorialPopupController)

void ManualTutorialPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    // The base already calls SetStep in here, so SetStep runs once before manualModeController is
    // set and must not use it.
    ModeTutorialPopupController::OnPush(parameters);
    manualModeController = parameters.GetValue<Engine::Ref<ManualModeController>>("modeController");
}

void ManualTutorialPopupController::SetStep() {
    ModeTutorialPopupController::SetStep();
    // Page 0 sends Tutorial_01_01 itself and page 2 the value two above it, so the events need
    // consecutive values in page order.
    AnalyticsHelper::Tutorial(static_cast<int>(TutorialEventType::Tutorial_01_01) + nowStep);
}

void ManualTutorialPopupController::OnPop() {
    // Comes first, so that time paused by this popup runs again before the floor starts.
    ModeTutorialPopupController::OnPop();
    _playerViewModel->SetPlayedTutorial(true);
    if (manualModeController) manualModeController->StartGame();
}
}  // namespace Brisel
