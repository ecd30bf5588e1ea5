#include "game/tutorial/ModeTutorialPopupController.h"
#include "packages/utility/Util.h"

namespace Brisel {
using VelmorGames::Utility::Util;

void ModeTutorialPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    Util::PauseTime();
    SetStep();
}

void ModeTutorialPopupController::SetStep() {
    for (std::size_t i = 0; i < stepObjs.size(); ++i) stepObjs[i]->SetActive(static_cast<int>(i) == nowStep);
}

void ModeTutorialPopupController::OnClick_Next() {
    if (nowStep + 1 >= std::ssize(stepObjs)) return OnClickClose();
    ++nowStep;
    SetStep();
}

void ModeTutorialPopupController::OnPop() {
    PopupController::OnPop();
    Util::ResumeTime();
}
}  // namespace Brisel
