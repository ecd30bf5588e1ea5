// The popups that the game page leads to.
#pragma once
#include "game/screens/NavigationHelper.h"

namespace Brisel {
class GamePageController;

// Every popup is told the page, as "game_page".
void PushStagePopup(GamePageController& page, Helper::Popup popup,
                    Helper::Parameters& parameters = Helper::NavigationHelper::SpawnParam());
Engine::Task<Helper::DialogResult> AskStagePopup(
    GamePageController& page, Helper::Popup popup,
    Helper::Parameters& parameters = Helper::NavigationHelper::SpawnParam());

// Of the pause and the question whether to leave, the one that lies on top.
void ClosePausePopups();
}  // namespace Brisel
