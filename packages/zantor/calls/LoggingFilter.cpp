#include "packages/zantor/calls/LoggingFilter.h"

#include <fmt/format.h>

#include <utility>

#include "packages/logging/Log.h"

namespace ZantorSDK {
Engine::Task<Response> LoggingFilter::AsyncUnaryCall(std::string request, CallContext context,
                                                     const Continuation& continuation) {
    Log::Debug("LoggingFilter",
               fmt::format("[{}] Starting call {}.{}", _correlationId, context.service, context.method));
    return continuation(std::move(request), std::move(context));
}
}  // namespace ZantorSDK
