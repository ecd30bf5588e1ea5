#include "packages/navigation/views/SystemDialogController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(SystemDialogController)

void SystemDialogController::OnCreate() {
    ViewController::OnCreate();
    if (_closeButton) _closeButton->onClick.Subscribe(*this, [this] { OnClickClose(); });
}

void SystemDialogController::OnDestroy() {
    ViewController::OnDestroy();
    _promise.reset();
}

void SystemDialogController::OnClickClose() { Navigation->PopViewAsync(this).Forget(); }

void SystemDialogController::OnPush(Parameters&) { _endCode = DialogResult::Close; }

Engine::Task<DialogResult> SystemDialogController::WaitForPopAsync() {
    if (!_promise) _promise.emplace();
    return _promise->GetTask();
}

void SystemDialogController::OnPopComplete() {
    if (auto promise = std::exchange(_promise, std::nullopt)) promise->SetResult(_endCode);
}
}  // namespace VelmorGames::Navigation
