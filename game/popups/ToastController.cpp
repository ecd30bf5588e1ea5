/*
 * Shows a toast by setting its text and restarting the tweens found on one object. The components
 * for the idle message and for notices are registered here as well.
 */
#include "game/popups/ToastController.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/NotiController.h"
#include "game/popups/ToastMessageForIdle.h"

namespace Brisel {
ENGINE_COMPONENT(ToastController)
ENGINE_COMPONENT(ToastMessageForIdle)
ENGINE_COMPONENT(NotiController)

void ToastController::Show(const std::string& message) {
    // An earlier run may have left the toast faded out.
    canvasGroup->opacity = 1;
    textInfo->SetText(message);
    std::vector<Engine::TweenAnimation*> tweens;
    for (const auto& component : ani->Components())
        if (auto* tween = dynamic_cast<Engine::TweenAnimation*>(component.get())) tweens.push_back(tween);
    // All tweens are rewound before the first one plays, so a toast shown during another starts
    // over as a whole.
    for (auto* tween : tweens) tween->Rewind();
    for (auto* tween : tweens) tween->Play();
}
}  // namespace Brisel
