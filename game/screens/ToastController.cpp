/*
 * Registers the toast and badge components with the engine, and shows messages in the shared
 * toast.
 */
#include "game/screens/ToastController.h"
#include "engine/templates/ComponentType.h"
#include "game/screens/NotiController.h"
#include "game/screens/ToastMessageForIdle.h"
#include "packages/utility/TweenExt.h"

namespace Brisel {
using VelmorGames::TweenExt;
ENGINE_COMPONENT(ToastController)
ENGINE_COMPONENT(ToastMessageForIdle)
ENGINE_COMPONENT(NotiController)

void ToastController::Show(const std::string& message) {
    // Makes the toast opaque again, whatever opacity the previous message's tweens left.
    canvasGroup->opacity = 1;
    textInfo->SetText(message);
    TweenExt::DORestartAll(*ani);
}
}  // namespace Brisel
