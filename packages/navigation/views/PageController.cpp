/*
 * Switches the background object from the show and hide hooks, which run beside the view's effect
 * and do not wait for it.
 */
#include "packages/navigation/views/PageController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(PageController)

void PageController::OnCreate() {
    ViewController::OnCreate();
    _pageBackground = Owner().FindChild("Background");
    ShowBackground(false);
}

Engine::Task<> PageController::OnShowAsync() {
    ShowBackground(true);
    co_return;
}

Engine::Task<> PageController::OnHideAsync() {
    ShowBackground(false);
    co_return;
}

void PageController::ShowBackground(bool active) {
    // Pages without such a child pass through here unchanged.
    if (_pageBackground) _pageBackground->SetActive(active);
}
}  // namespace VelmorGames::Navigation
