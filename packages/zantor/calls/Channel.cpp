/*
 * Sends a request over the transport and repeats it after a pause when the status is Unavailable
 * or Unauthenticated, until the attempts or the deadline run out. Other errors reach the caller at
 * once.
 */
#include "packages/zantor/calls/Channel.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <utility>

#include "engine/base/Crypto.h"
#include "engine/core/Application.h"
#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
using Engine::Task;

namespace {
constexpr int ATTEMPTS = 5;
constexpr double FIRST_PAUSE = 1;  // seconds
constexpr double MAX_PAUSE = 5;
constexpr double GROWTH = 1.5;

bool IsRetryable(StatusCode status) {
    return status == StatusCode::Unavailable || status == StatusCode::Unauthenticated;
}

double SecondsLeft(const CallContext& context) {
    if (!context.deadline) return std::numeric_limits<double>::infinity();
    return Engine::TimeSpan{context.deadline->Ticks() - Engine::App().device.UtcTicks()}.TotalSeconds();
}
}  // namespace

Channel::Channel(std::unique_ptr<Transport> transport, AccessToken accessToken)
    : _transport(std::move(transport)), _accessToken(std::move(accessToken)) {}

Task<std::string> Channel::AsyncUnaryCall(std::string request, CallContext context) {
    // Set once before the loop, so all attempts carry the same id and a repeated change counts
    // once; an id from the caller is kept.
    context.headers.try_emplace("request-id", Engine::NewSecureId());
    // The shared pointer keeps the channel alive until the call ends, even if the client has
    // replaced it.
    return SendWithRetries(shared_from_this(), std::move(request), std::move(context));
}

Task<std::string> Channel::SendWithRetries(std::shared_ptr<Channel> self, std::string request,
                                           CallContext context) {
    double pause = FIRST_PAUSE;
    for (int attempt = 1;; ++attempt) {
        // Read anew for each attempt, so a token renewed during the pause is used.
        context.headers[AuthorizationKey] = "Bearer " + self->_accessToken();
        try {
            co_return co_await self->_transport->Send(request, context);
        } catch (const RpcError& error) {
            if (attempt == ATTEMPTS || !IsRetryable(error.status)) throw;
        }
        const double left = SecondsLeft(context);
        // With 0.4 s left and a pause of 1 s, this waits 0.4 s and the next line gives up.
        co_await Engine::Delay(std::clamp(left, 0.0, pause), Engine::Clock::Real, context.cancellation);
        if (left <= pause) throw RpcError(StatusCode::DeadlineExceeded, "no reply before the deadline");
        // Five attempts have pauses of 1, 1.5, 2.25 and 3.375 s between them; MAX_PAUSE would
        // first limit a fifth pause.
        pause = std::min(pause * GROWTH, MAX_PAUSE);
    }
}
}  // namespace ZantorSDK
