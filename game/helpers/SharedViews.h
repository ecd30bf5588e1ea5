#pragma once
#include "game/popups/ToastController.h"
#include "packages/navigation/effects/NetworkProgressController.h"

namespace Brisel::Helper {
// Two things that every screen may use, set at the start.
struct SharedViews {
    Engine::Ref<ToastController> toastController;
    Engine::Ref<VelmorGames::Navigation::NetworkProgressController> networkProgress;
};
}  // namespace Brisel::Helper
