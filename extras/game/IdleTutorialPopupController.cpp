/*
 * Handles the pop in the base class first, then records in the player's view model that the idle
 * tutorial was played and sets the result.
 */
#include "extras/game/IdleTutorialPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"

namespace Brisel {
ENGINE_COMPONENT(IdleTutorialPopupController)

void IdleTutorialPopupController::OnPop() {
    ModeTutorialPopupController::OnPop();
    _playerViewModel->SetPlayedIdleTutorial(true);
    SetResult(VelmorGames::Navigation::DialogResult::Ok);
}
}  // namespace Brisel
