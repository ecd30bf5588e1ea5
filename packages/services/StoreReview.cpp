/*
 * Asks for a review in two steps, and launches it only if the request succeeded. RunStep turns the
 * callback of each step into a result that can be awaited.
 */
#include "packages/services/StoreReview.h"
#include "engine/device/Providers.h"
#include "engine/device/providers/ReviewProvider.h"
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"

namespace VelmorGames::Store {
namespace {
using Step = void (Engine::ReviewProvider::*)(Engine::ReviewProvider::Callback);

// Returns false if the step failed.
Engine::Task<bool> RunStep(Step step) {
    // Shared with the callback, which may be kept by the service. An empty text means success.
    const auto error = std::make_shared<Engine::CompletionSource<std::string>>();
    (Engine::App().device.Providers().review.*step)(ServiceCallbacks::Once<const std::string&>(
        [error](const std::string& why) { error->SetResult(why); }));
    const std::string why = co_await error->GetTask();
    if (!why.empty()) Log::Error("StoreReview", why);
    co_return why.empty();
}
}  // namespace

Engine::Task<> StoreReview::RequestInAppReviewAsync() {
    if (co_await RunStep(&Engine::ReviewProvider::Request)) co_await RunStep(&Engine::ReviewProvider::Launch);
}
}  // namespace VelmorGames::Store
