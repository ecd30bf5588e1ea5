/*
 * Lets a sub view run its own cycle: push before show, hide before pop.
 */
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
    // A failed hide is kept rather than thrown, so the view is still popped before Throw reports
    // it.
    failure.Keep(co_await ExceptionOf(HideAsync()));
    if (CanPop()) failure.Try([&] { Pop(); });  // unless it was destroyed while it was hiding
    failure.Throw();
}
}  // namespace VelmorGames::Navigation
