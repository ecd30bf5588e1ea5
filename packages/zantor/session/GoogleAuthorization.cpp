#include "packages/zantor/session/GoogleAuthorization.h"

#include <fmt/format.h>

#include <memory>
#include <mutex>
#include <optional>

#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace ZantorSDK {
using Engine::SignInResult;
using Engine::Task;

namespace {
constexpr const char* LOG = "GoogleAuthorization";
// Timeouts in real seconds, without and with a question to the player. Time does not count while that
// question covers the game. A frame counts for one second at most, because the device may suspend the game.
constexpr double SILENT_TIMEOUT = 10, INTERACTIVE_TIMEOUT = 60, MAX_FRAME = 1;

// The device may reply on any thread, and more than once; the first reply counts.
class FirstReply {
public:
    void Set(const SignInResult& result) {
        const std::lock_guard lock(_mutex);
        if (!_result) _result = result;
    }
    std::optional<SignInResult> Get() const {
        const std::lock_guard lock(_mutex);
        return _result;
    }

private:
    mutable std::mutex _mutex;
    std::optional<SignInResult> _result;
};

AuthResponse OnAuthenticationFinished(const SignInResult& result) {
    Log::Debug(LOG, "Call OnAuthenticationFinished");
    switch (result.outcome) {
        case SignInResult::SIGNED_IN:
            Log::Debug(LOG, "Welcome: {0}!", result.name);
            return AuthResponse::Success(result.userId, result.idToken);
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

Task<AuthResponse> GoogleAuthorization::Finish(Engine::SignInProvider& provider, Start start,
                                               double timeout) {
    const auto first = std::make_shared<FirstReply>();
    (provider.*start)([first](const SignInResult& result) { first->Set(result); });
    for (double waited = 0; !first->Get() && waited < timeout;) {
        co_await Engine::NextFrame();
        const Engine::Application& app = Engine::App();
        if (!app.IsCovered()) waited += std::min(app.time.realFrameLength, MAX_FRAME);
    }
    const SignInResult noReply{.outcome = SignInResult::FAILED, .status = "NoAnswer"};
    co_return OnAuthenticationFinished(first->Get().value_or(noReply));
}

void GoogleAuthorization::Configure(bool requestIdToken, bool useGameSignIn) {
    _provider.configuration = {requestIdToken, useGameSignIn, _webClientId};
}

Task<AuthResponse> GoogleAuthorization::SignInAsync() {
    if (!_provider.configuration) Configure(true, false);
    Log::Debug(LOG, "Try Google SignIn...");
    return Finish(_provider, &Engine::SignInProvider::SignIn, INTERACTIVE_TIMEOUT);
}

Task<AuthResponse> GoogleAuthorization::RenewAsync() {
    Configure(true, false);
    Log::Debug(LOG, "Calling SignIn Silently");
    return Finish(_provider, &Engine::SignInProvider::SignInSilently, SILENT_TIMEOUT);
}

Task<> GoogleAuthorization::SignInSilentlyAsync() { (void)co_await RenewAsync(); }

Task<> GoogleAuthorization::SignInOnGamesAsync() {
    Configure(false, true);
    Log::Debug(LOG, "Games SignIn");
    (void)co_await Finish(_provider, &Engine::SignInProvider::SignIn, INTERACTIVE_TIMEOUT);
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
