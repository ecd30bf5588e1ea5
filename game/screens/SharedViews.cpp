/*
 * Passes toasts and network progress on to the views registered in SharedViews; a call does
 * nothing while its view is null.
 */
#include "game/screens/SharedViews.h"

namespace Brisel::Helper {
void SharedViews::SetToast(const std::string& info) {
    if (auto* toast = Engine::App().Get<SharedViews>().toastController.Get()) toast->Show(info);
}

void SharedViews::SetNetworkProgress(bool active) {
    auto* progress = Engine::App().Get<SharedViews>().networkProgress.Get();
    if (!progress) return;
    active ? progress->Play() : progress->Stop();
}
}  // namespace Brisel::Helper
