/*
 * Keeps the caller's action while the popup is open, with the back key off, and runs it after
 * closing.
 */
#include "game/boot/popups/NotFoundAccountPopupController.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(NotFoundAccountPopupController)

void NotFoundAccountPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    SetActiveBackKey(false);
    _didAction = parameters.GetValue<std::function<void()>>("action");
}

void NotFoundAccountPopupController::OnClick_Ok() {
    OnClickClose();
    // The member is emptied before the call, so a second click finds nothing to run.
    if (const auto action = std::exchange(_didAction, nullptr)) action();
}

void NotFoundAccountPopupController::OnPop() {
    PopupController::OnPop();
    SetActiveBackKey(true);
}
}  // namespace Brisel
