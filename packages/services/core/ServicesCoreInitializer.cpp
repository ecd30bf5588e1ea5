/*
 * Turns the callback of the provider's core start into a task that completes whatever message
 * arrives, so a caller can await the start but cannot learn its outcome here.
 */
#include "packages/services/core/ServicesCoreInitializer.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/StoreProvider.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames {
Engine::Task<> ServicesCoreInitializer::InitializeAsync() {
    const auto ended = std::make_shared<Engine::CompletionSource<>>();
    Engine::App().device.Providers().store.StartCore(
        Environment,
        ServiceCallbacks::Once<const std::string&>([ended](const std::string&) { ended->SetResult(); }));
    return ended->GetTask();
}
}  // namespace VelmorGames
