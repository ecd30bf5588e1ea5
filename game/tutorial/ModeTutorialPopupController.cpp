/*
 * Pauses the game on opening, shows one page at a time and resumes on closing. OnPush and
 * OnClick_Next both go through the virtual SetStep, so a derived class can act on each page.
 */
#include "game/tutorial/ModeTutorialPopupController.h"
#include "engine/core/Application.h"
#include "packages/utility/Util.h"

namespace Brisel {
using VelmorGames::Utility::Util;

void ModeTutorialPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The pause popup may have paused the game in the same frame.
    _hasPausedTime = Engine::App().time.scale == 1;
    if (_hasPausedTime) Util::PauseTime();
    SetStep();
}

void ModeTutorialPopupController::SetStep() {
    for (std::size_t i = 0; i < stepObjs.size(); ++i) stepObjs[i]->SetActive(static_cast<int>(i) == nowStep);
    // With three pages this is true at nowStep 2.
    if (nowStep + 1 == std::ssize(stepObjs)) textNext->SetTerm("Common/Ok");
}

void ModeTutorialPopupController::OnClick_Next() {
    if (nowStep + 1 >= std::ssize(stepObjs)) return OnClickClose();
    ++nowStep;
    SetStep();
}

void ModeTutorialPopupController::OnPop() {
    PopupController::OnPop();
    // A pause that was there before this popup stays in force.
    if (_hasPausedTime) Util::ResumeTime();
}
}  // namespace Brisel
