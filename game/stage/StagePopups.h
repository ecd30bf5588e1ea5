// Opens the popups that the game page leads to. One that is not built yet is answered at once, as its player
// would most likely have done, so that the game goes on.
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
}  // namespace Brisel
