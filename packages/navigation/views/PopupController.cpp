#include "packages/navigation/views/PopupController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(PopupController)

void PopupController::OnCreate() {
    ViewController::OnCreate();
    if (_closeButton) _closeButton->onClick.Subscribe(*this, [this] { OnClickClose(); });
}

void PopupController::OnDestroy() {
    ViewController::OnDestroy();
    _promise.reset();
}

void PopupController::OnClickClose() { Navigation->PopViewAsync(this).Forget(); }

void PopupController::OnPush(Parameters&) { _returnResponse = {}; }

Engine::Task<PopupResponse> PopupController::WaitForPopAsync() {
    if (!_promise) _promise.emplace();
    return _promise->GetTask();
}

// Reset the state first: a caller may open and await this popup again as soon as it gets the result.
void PopupController::OnPopComplete() {
    auto promise = std::exchange(_promise, std::nullopt);
    const PopupResponse response = std::exchange(_returnResponse, {});
    if (promise) promise->SetResult(response);
}
}  // namespace VelmorGames::Navigation
