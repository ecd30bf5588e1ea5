#pragma once
#include "engine/core/Application.h"
#include "game/screens/ToastController.h"
#include "packages/navigation/effects/NetworkProgressController.h"

namespace Brisel::Helper {
// Views that all screens share, set at the start.
struct SharedViews {
    Engine::Ref<ToastController> toastController;
    Engine::Ref<VelmorGames::Navigation::NetworkProgressController> networkProgress;

    static void SetToast(const std::string& info);
    static void SetNetworkProgress(bool active);
};
}  // namespace Brisel::Helper
