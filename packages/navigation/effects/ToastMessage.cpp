/*
 * Sets the text, then plays show, pause and hide under one cancellation token, which a new message
 * or the destruction of the component cancels.
 */
#include "packages/navigation/effects/ToastMessage.h"
#include <cfloat>
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(ToastMessageTMPController)
ENGINE_COMPONENT(ToastMessageController)

Task<> ToastMessage::ShowAsync(std::string message, float duration) {
    Cancel();
    // Kept in a local, because a newer call replaces _cts while this one is still waiting.
    const CancellationToken token = _cts.emplace().Token();
    messageText->SetText(message);
    co_await NextFrame(token);
    if (!contentEffector) co_return;
    co_await contentEffector->ShowAsync(token);
    co_await Delay(duration, token);
    // Checked again, as the effector may have gone during the pause.
    if (!contentEffector) co_return;
    co_await contentEffector->HideAsync(token);
}

Task<> ToastMessageController::ShowAsync(std::string message, float term) {
    // A term of 0 becomes disableTerm, 2 seconds unless set otherwise; 3 stays 3.
    return ToastMessage::ShowAsync(std::move(message), std::abs(term) < FLT_EPSILON ? disableTerm : term);
}

void ToastMessage::ForceShow() {
    if (contentEffector) contentEffector->ForceShow();
}

void ToastMessage::ForceHide() {
    Cancel();
    if (contentEffector) contentEffector->ForceHide();
}

void ToastMessage::Cancel() {
    if (_cts) _cts->Cancel();
    _cts.reset();
}
}  // namespace VelmorGames::Navigation
