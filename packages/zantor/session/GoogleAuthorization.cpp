/*
 * Runs a sign-in of the device's provider as an awaitable task and turns its callback into an
 * AuthResponse. The sign-in methods see to the provider's configuration, then tell Finish which
 * provider method to start, and Finish waits for the callback or the timeout. The configuration
 * belongs to the provider, not to this object, so it carries over to the next operation.
 */
#include "packages/zantor/session/GoogleAuthorization.h"

#include <fmt/format.h>
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"
#include "packages/utility/Timeout.h"

namespace ZantorSDK {
using Engine::SignInResult;
using Engine::Task;

namespace {
constexpr const char* LOG = "GoogleAuthorization";
constexpr double TIMEOUT = 60;  // real seconds

// Cancelling and failing give the caller the same Failure; only the log tells them apart.
AuthResponse OnAuthenticationFinished(const SignInResult& result) {
    Log::Debug(LOG, "Call OnAuthenticationFinished");
    switch (result.outcome) {
        case SignInResult::SIGNED_IN:
            Log::Debug(LOG, "Welcome: {0}!", result.name);
            return AuthResponse::Success(result.userId);
        case SignInResult::CANCELLED:
            Log::Error(LOG, "Canceled");
            return AuthResponse::Failure();
        default:
            Log::Error(LOG, result.status.empty()
                                ? "Got Unexpected Exception?!?" + result.error
                                : fmt::format("Got Error: {} {}", result.status, result.error));
            return AuthResponse::Failure();
    }
}
}  // namespace

// Static, with the provider passed in, so that the coroutine does not use this object, which may
// be destroyed while it waits. The callback shares ownership of the completion source, so an
// answer after the timeout still has a valid place to go.
Task<AuthResponse> GoogleAuthorization::Finish(Engine::SignInProvider& provider, Start start) {
    const auto reply = std::make_shared<Engine::CompletionSource<SignInResult>>();
    (provider.*start)(VelmorGames::ServiceCallbacks::Once<const SignInResult&>(
        [reply](const SignInResult& result) { reply->SetResult(result); }));
    const Task<SignInResult> signIn = reply->GetTask();
    if (co_await VelmorGames::CompletesWithin(TIMEOUT, signIn))
        co_return OnAuthenticationFinished(co_await signIn);
    // Takes the default branch above, which logs "Got Error: NoAnswer" and returns a Failure.
    co_return OnAuthenticationFinished({.outcome = SignInResult::FAILED, .status = "NoAnswer"});
}

void GoogleAuthorization::ConfigureForAccount() {
    _provider.configuration = {.requestIdToken = true, .useGameSignIn = false, .webClientId = _webClientId};
}

Task<AuthResponse> GoogleAuthorization::SignInAsync() {
    // Keeps a configuration that is already set; the other two sign-ins replace it.
    if (!_provider.configuration) ConfigureForAccount();
    Log::Debug(LOG, "Try Google SignIn...");
    return Finish(_provider, &Engine::SignInProvider::SignIn);
}

Task<> GoogleAuthorization::SignInSilentlyAsync() {
    ConfigureForAccount();
    Log::Debug(LOG, "Calling SignIn Silently");
    (void)co_await Finish(_provider, &Engine::SignInProvider::SignInSilently);
}

Task<> GoogleAuthorization::SignInOnGamesAsync() {
    _provider.configuration = {.requestIdToken = false, .useGameSignIn = true, .webClientId = _webClientId};
    Log::Debug(LOG, "Games SignIn");
    (void)co_await Finish(_provider, &Engine::SignInProvider::SignIn);
}

void GoogleAuthorization::SignOut() {
    Log::Debug(LOG, "SignOut");
    _provider.SignOut();
}

void GoogleAuthorization::Disconnect() {
    Log::Debug(LOG, "Disconnect");
    _provider.Disconnect();
}
}  // namespace ZantorSDK
