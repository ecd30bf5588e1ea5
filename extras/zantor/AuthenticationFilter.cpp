/*
 * Passes a call on and reacts to its failure before the caller learns of it. AsyncUnaryCall starts
 * the call and gives the pending reply to HandleResponse, which returns a successful reply as it
 * is. After an RpcError it refreshes the tokens if the status asks for it, notifies the game and
 * throws the same error again, so repeating the call is left to the caller. The callbacks belong
 * to the application, not to a filter.
 */
#include "extras/zantor/AuthenticationFilter.h"

#include <exception>
#include <utility>

#include "engine/core/Application.h"
#include "packages/zantor/calls/RpcError.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/account.pb.h"

namespace ZantorSDK {
namespace {
struct Callbacks {
    std::function<void()> onSessionConflict;
    std::function<void()> onVersionNotSupported;
    std::function<void()> onDeadline;
};
Callbacks& All() { return Engine::App().Get<Callbacks>(); }

void Raise(const std::function<void()>& callback) {
    if (callback) callback();
}

void NotifyGame(StatusCode status) {
    if (status == StatusCodeExtension::VersionNotSupported) Raise(All().onVersionNotSupported);
    if (status == StatusCodeExtension::SessionConflict) Raise(All().onSessionConflict);
    if (status == StatusCode::DeadlineExceeded) Raise(All().onDeadline);
}
}  // namespace

std::function<void()>& AuthenticationFilter::OnSessionConflict() { return All().onSessionConflict; }
std::function<void()>& AuthenticationFilter::OnVersionNotSupported() { return All().onVersionNotSupported; }
std::function<void()>& AuthenticationFilter::OnDeadline() { return All().onDeadline; }

Engine::Task<std::string> AuthenticationFilter::AsyncUnaryCall(std::string request, CallContext context,
                                                               const Continuation& continuation) {
    // HandleResponse is static and takes its arguments by value, so the suspended coroutine does
    // not need the filter.
    return HandleResponse(continuation(std::move(request), std::move(context)), _correlationId);
}

Engine::Task<std::string> AuthenticationFilter::HandleResponse(Engine::Task<std::string> response,
                                                               int correlationId) {
    // A handler cannot contain co_await, so the catch block only saves the error and the refresh
    // follows it.
    std::exception_ptr failure;
    StatusCode status;
    try {
        co_return co_await response;
    } catch (const RpcError& error) {
        failure = std::current_exception();
        status = error.status;
    }
    if (status == StatusCode::Unauthenticated) (void)co_await ZantorClient::RefreshTokenAsync(correlationId);
    NotifyGame(status);
    std::rethrow_exception(failure);
}
}  // namespace ZantorSDK
