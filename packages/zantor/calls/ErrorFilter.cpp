/*
 * Starts the call through the continuation, then awaits its reply in HandleResponse, whose catch
 * blocks choose between rethrowing and wrapping.
 */
#include "packages/zantor/calls/ErrorFilter.h"

#include <fmt/format.h>

#include <exception>
#include <utility>

#include "engine/base/Errors.h"
#include "packages/logging/Log.h"
#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
using Engine::Task;

namespace {
[[noreturn]] void ThrowGeneric(int correlationId) {
    // Nests the exception that is being handled, so this must be called from within a catch block.
    std::throw_with_nested(Engine::InvalidOperationError(fmt::format("[{}] Custom error", correlationId)));
}
}  // namespace

bool ErrorFilter::IsPassedThrough(StatusCode status) {
    return status == StatusCode::DeadlineExceeded || status == StatusCode::Unauthenticated ||
           status == StatusCodeExtension::VersionNotSupported ||
           status == StatusCodeExtension::SessionConflict;
}

Task<std::string> ErrorFilter::AsyncUnaryCall(std::string request, CallContext context,
                                              const Continuation& continuation) {
    // The id goes by value into a static coroutine, because the filter may be gone when the reply
    // arrives.
    return HandleResponse(continuation(std::move(request), std::move(context)), _correlationId);
}

Task<std::string> ErrorFilter::HandleResponse(Task<std::string> response, int correlationId) {
    try {
        // Awaiting here, instead of returning the task, lets the catch blocks see the failure.
        co_return co_await response;
    } catch (const RpcError& error) {
        if (!IsPassedThrough(error.status)) ThrowGeneric(correlationId);
        Log::Warning("ErrorFilter", fmt::format("[{}] {}", correlationId, error.what()));
        throw;
    } catch (...) {
        ThrowGeneric(correlationId);
    }
}
}  // namespace ZantorSDK
