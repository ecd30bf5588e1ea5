// A popup on the system layer, above all pages and other popups. It stays open when the scene changes;
// unused in Brisel.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace VelmorGames::Navigation {
class SystemDialogController : public PopupController {
public:
    Engine::Task<DialogResult> WaitForPopAsync() { return ResultOf(PopupController::WaitForPopAsync()); }

private:
    // Not a coroutine of the dialog, which is destroyed before its caller has the result.
    static Engine::Task<DialogResult> ResultOf(Engine::Task<PopupResponse> response);

    BOOST_DESCRIBE_CLASS(SystemDialogController, (PopupController), (), (), ())
};
}  // namespace VelmorGames::Navigation
