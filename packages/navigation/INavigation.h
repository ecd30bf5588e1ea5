// The navigator interface that a view uses to close itself.
#pragma once
#include "engine/core/Reference.h"
#include "engine/core/Task.h"
#include "packages/navigation/Configuration.h"

namespace VelmorGames::Navigation {
// Thrown if a view cannot be opened or closed now.
struct NavigationException : std::runtime_error {
    using runtime_error::runtime_error;
};

class ViewController;

class INavigation {
public:
    virtual ~INavigation() = default;
    virtual Engine::Task<> PopAsync(bool restoreLast = true,
                                    TransitionType transitionType = TransitionType::None) = 0;
    virtual Engine::Task<> PopSystemAsync() = 0;
    // For views that close themselves: closes only the given view, not those opened over it meanwhile. A
    // repeated call does nothing.
    virtual Engine::Task<> PopViewAsync(Engine::Ref<ViewController> view, bool restoreLast = true) = 0;
};
}  // namespace VelmorGames::Navigation
