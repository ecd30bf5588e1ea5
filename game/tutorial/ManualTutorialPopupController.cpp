#include "game/tutorial/ManualTutorialPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AnalyticsHelper.h"
#include "game/stage/manual/ManualModeController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(ManualTutorialPopupController)

void ManualTutorialPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    Util::PauseTime();
    manualModeController = parameters.GetValue<Engine::Ref<ManualModeController>>("modeController");
    SetStep();
}

void ManualTutorialPopupController::SetStep() {
    for (std::size_t i = 0; i < stepObjs.size(); ++i) stepObjs[i]->SetActive(static_cast<int>(i) == nowStep);
    AnalyticsHelper::Tutorial(static_cast<int>(TutorialEventType::Tutorial_01_01) + nowStep);
}

void ManualTutorialPopupController::OnClick_Next() {
    if (nowStep + 1 >= std::ssize(stepObjs)) return OnClickClose();
    ++nowStep;
    SetStep();
}

void ManualTutorialPopupController::OnPop() {
    PopupController::OnPop();
    Util::ResumeTime();
    _playerViewModel->SetPlayedTutorial(true);
    if (manualModeController) manualModeController->StartGame(false);
}
}  // namespace Brisel
