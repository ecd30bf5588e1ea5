/*
 * Opens popups over the game page and closes the pause popups. AskStagePopup adds the page to the
 * parameters and returns the task with the player's answer; PushStagePopup takes the same path and
 * drops that answer.
 */
#include "game/stage/StagePopups.h"
#include "game/stage/GamePageController.h"

namespace Brisel {
using Helper::NavigationHelper;

Engine::Task<Helper::DialogResult> AskStagePopup(GamePageController& page, Helper::Popup popup,
                                                 Helper::Parameters& parameters) {
    return NavigationHelper::WaitForPopPushPopup(popup, parameters.Set("game_page", Engine::Ref(&page)));
}

void PushStagePopup(GamePageController& page, Helper::Popup popup, Helper::Parameters& parameters) {
    AskStagePopup(page, popup, parameters).Forget();
}

void ClosePausePopups() {
    // The quit question is tested first, so a pause menu that becomes topmost after it closes can
    // go in the same pass.
    for (const auto popup : {Helper::Popup::GameExitPopup, Helper::Popup::PausePopup})
        if (NavigationHelper::IsTopMostView(popup)) NavigationHelper::Close(popup);
}
}  // namespace Brisel
