/*
 * Handles the two answers to the exit question: OK quits the application, Cancel closes just the
 * popup.
 */
#include "game/popups/GameExitPopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/services/AppHelper.h"

namespace Brisel {
ENGINE_COMPONENT(GameExitPopupController)

void GameExitPopupController::OnClick_Ok() { Helper::AppHelper::Quit(); }
void GameExitPopupController::OnClick_Cancel() { OnClickClose(); }
}  // namespace Brisel
