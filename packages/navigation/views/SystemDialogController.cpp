/*
 * Reduces a popup's response to its bare result in a static coroutine that uses no member of the
 * dialog.
 */
#include "packages/navigation/views/SystemDialogController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(SystemDialogController)

Engine::Task<DialogResult> SystemDialogController::ResultOf(Engine::Task<PopupResponse> response) {
    co_return (co_await response).Result;
}
}  // namespace VelmorGames::Navigation
