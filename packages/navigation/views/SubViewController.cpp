#include "packages/navigation/views/SubViewController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(SubViewController)

Engine::Task<> SubViewController::PushAndShowAsync(Parameters& parameters) {
    Push(parameters);
    return ShowAsync();
}

Engine::Task<> SubViewController::PopAndHideAsync() {
    co_await HideAsync();
    Pop();
}
}  // namespace VelmorGames::Navigation
