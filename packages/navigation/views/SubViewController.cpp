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
    const auto failure = co_await ExceptionOf(HideAsync());
    Pop();
    if (failure) std::rethrow_exception(failure);
}
}  // namespace VelmorGames::Navigation
