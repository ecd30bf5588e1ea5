// Helpers to open and close popups from the game page.
#pragma once
#include "game/screens/NavigationHelper.h"

namespace Brisel {
class GamePageController;

// Both pass the page to the popup as parameter "game_page".
void PushStagePopup(GamePageController& page, Helper::Popup popup,
                    Helper::Parameters& parameters = Helper::NavigationHelper::SpawnParam());
Engine::Task<Helper::DialogResult> AskStagePopup(
    GamePageController& page, Helper::Popup popup,
    Helper::Parameters& parameters = Helper::NavigationHelper::SpawnParam());

// Closes the topmost popup if it is the pause menu or the question whether to quit.
void ClosePausePopups();
}  // namespace Brisel
