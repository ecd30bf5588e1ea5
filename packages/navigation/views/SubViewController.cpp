#include "packages/navigation/views/SubViewController.h"
#include "engine/templates/ComponentType.h"
#include "packages/navigation/FirstFailure.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(SubViewController)

Engine::Task<> SubViewController::PushAndShowAsync(Parameters& parameters) {
    Push(parameters);
    return ShowAsync();
}

Engine::Task<> SubViewController::PopAndHideAsync() {
    FirstFailure failure;
    co_await failure.TryAsync(HideAsync());
    failure.Try([&] { Pop(); });
    failure.Throw();
}
}  // namespace VelmorGames::Navigation
