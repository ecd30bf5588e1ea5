#include "packages/zantor/ZantorClient.h"

#include <fmt/format.h>

#include <utility>

#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"
#include "packages/zantor/calls/ErrorFilter.h"
#include "packages/zantor/calls/GrpcTransport.h"
#include "packages/zantor/calls/LoggingFilter.h"
#include "packages/zantor/Operation.h"

namespace ZantorSDK {
using Engine::App;
using Engine::DateTime;

namespace {
constexpr const char* LOG = "ZantorClient";

void Notify(const std::function<void()>& callback, int correlationId) {
    try {
        if (callback) callback();
    } catch (const std::exception& error) {
        // Only log it: the operation must still return its result.
        Log::Error(LOG, fmt::format("[{}] {}", correlationId, error.what()));
    }
}
}  // namespace

ZantorClient& ZantorClient::Instance() { return App().Get<ZantorClient>(); }

void ZantorClient::Initialize(const std::string& serverAddress,
                              IAuthenticationRepository& authenticationRepository, int deadlineSeconds) {
    Log::Info(LOG, "Connect : {0}", serverAddress);
    ZantorClient& self = Instance();
    self._authenticationRepository = &authenticationRepository;
    self.EnsureClientConnection(serverAddress);
    self._deadlineSeconds = deadlineSeconds;
    self._metadata = {{AppVersionKey, App().device.AppVersion()}};
}

void ZantorClient::EnsureClientConnection(const std::string& serverAddress) {
    _serverUrl = serverAddress;
    std::unique_ptr<Transport> transport =
        _connector ? _connector(serverAddress) : std::make_unique<GrpcTransport>(serverAddress, _certificate);
    _channel = std::make_shared<Channel>(
        std::move(transport), [store = _authenticationRepository] { return store->AccessToken(); });
}

std::optional<DateTime> ZantorClient::Deadline() const {
    if (_deadlineSeconds <= 0) return std::nullopt;
    return DateTime(App().device.UtcTicks(), Engine::DateTimeKind::Utc).AddSeconds(_deadlineSeconds);
}

CallInvoker ZantorClient::GetInvokerWithAuth(int correlationId) const {
    if (!_channel) throw Engine::InvalidOperationError("ZantorClient is not initialized");
    return CallInvoker(_channel)
        .Intercept(std::make_shared<ErrorFilter>(correlationId))
        .Intercept(std::make_shared<LoggingFilter>(correlationId));
}

bool ZantorClient::IsDev() {
    const std::string& url = Instance()._serverUrl;
    return url.find("dev") != std::string::npos || url.find("localhost") != std::string::npos;
}

// Runs one at a time, so that concurrent calls with an expired session sign in only once.
Task<> ZantorClient::SignInIfExpired(int correlationId) {
    ZantorClient& self = Instance();
    co_await Unlocked(self._signInLock);
    const ScopedLock lock(self._signInLock);
    if (!Repository().IsExpired()) co_return;

    Log::Debug(LOG, "[{0}] Try signing in as '{1}'...", correlationId, Repository().PlayerId());
    const DTOs::SignInResponse response = co_await SignInAgain(correlationId);
    if (response.StatusCode != StatusCode::OK) {
        // Send the call that needs this session anyway: the backend decides whether to accept it.
        Log::Debug(LOG, "[{0}] SignIn Failed!!!", correlationId);
    } else {
        Log::Debug(LOG, "[{0}] User authenticated as {1} (PlayerId:{2})", correlationId,
                   response.Reply->nickname(), response.Reply->playerid());
    }
}

// Replaces a session that the backend does not accept any more. Refreshes the token first; if the session
// itself is missing on the backend or has expired, signs in with the stored login.
Task<bool> ZantorClient::RenewSession(std::string previousToken, int correlationId) {
    ZantorClient& self = Instance();
    co_await Unlocked(self._signInLock);
    const ScopedLock lock(self._signInLock);
    if (Repository().AccessToken() != previousToken) co_return true;  // another call has renewed it
    if (co_await RefreshTokenAsync(correlationId)) co_return true;
    co_return (co_await SignInAgain(correlationId)).StatusCode == StatusCode::OK;
}

Task<DTOs::SignInResponse> ZantorClient::SignInAgain(int correlationId) {
    const DTOs::SignInResponse response = co_await SignInAsync(correlationId);
    if (response.Cause == StatusCode::OK) Notify(OnSessionRenewed(), correlationId);
    if (response.Cause == StatusCode::NotFound) Notify(OnAccountMissing(), correlationId);
    co_return response;
}

// Returns true if the token belongs to an earlier session of this device, which has signed in again since, is
// about to, or has tried to. In the last case the backend may have opened a session although its reply was
// lost. A session conflict then does not come from another device.
bool ZantorClient::IsEarlierSession(const std::string& token) {
    return Instance()._sessionLock || Repository().IsExpired() || Repository().AccessToken() != token;
}

void ZantorClient::ReactTo(StatusCode status, int correlationId) {
    if (status == StatusCodeExtension::VersionNotSupported) Notify(OnVersionNotSupported(), correlationId);
    if (status == StatusCodeExtension::SessionConflict) Notify(OnSessionConflict(), correlationId);
    if (status == StatusCode::DeadlineExceeded) Notify(OnDeadline(), correlationId);
}
}  // namespace ZantorSDK
