/*
 * Writes one debug line and then returns the continuation's task as it is.
 */
#include "packages/zantor/calls/LoggingFilter.h"

#include <utility>

#include "packages/logging/Log.h"

namespace ZantorSDK {
Engine::Task<std::string> LoggingFilter::AsyncUnaryCall(std::string request, CallContext context,
                                                        const Continuation& continuation) {
    // Must come before the continuation, because the context is moved away there.
    Log::Debug("LoggingFilter", "[{0}] Starting call {1}.{2}", _correlationId, context.service,
               context.method);
    return continuation(std::move(request), std::move(context));
}
}  // namespace ZantorSDK
