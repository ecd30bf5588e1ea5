/*
 * Builds the RpcError that answers a failed call and logs the exception on the way. Handle chooses
 * a converter by the dynamic type of the exception; each converter logs first and then puts the
 * correlation id into the trailers of its reply. An RpcError keeps its status and message, while
 * other exceptions become Internal.
 */
#include "extras/zantor/ExceptionHelpers.h"

#include <fmt/format.h>

#include "packages/logging/Log.h"

namespace ZantorSDK {
RpcError ExceptionHelpers::Handle(std::exception& exception, const ServerCallContext* context,
                                  const std::string& correlationId) {
    if (const auto* timeout = dynamic_cast<const TimeoutError*>(&exception)) {
        return HandleTimeoutException(*timeout, context, correlationId);
    }
    // The pointer is not const because the handler adds a trailer to the exception.
    if (auto* rpcError = dynamic_cast<RpcError*>(&exception))
        return HandleRpcException(*rpcError, correlationId);
    return HandleDefault(exception, context, correlationId);
}

RpcError ExceptionHelpers::HandleTimeoutException(const TimeoutError& exception, const ServerCallContext*,
                                                  const std::string& correlationId) {
    LogError(exception, fmt::format("CorrelationId: {} - A timeout occurred", correlationId));
    return RpcError(StatusCode::Internal, "An external resource did not answer within the time limit",
                    CreateTrailers(correlationId));
}

RpcError ExceptionHelpers::HandleRpcException(RpcError& exception, const std::string& correlationId) {
    LogError(exception, fmt::format("CorrelationId: {} - An error occurred", correlationId));
    // Merging first gives the reply both the trailers that the exception already had and the
    // correlation id.
    exception.trailers.merge(CreateTrailers(correlationId));
    return RpcError(exception.status, exception.what(), exception.trailers);
}

RpcError ExceptionHelpers::HandleDefault(const std::exception& exception, const ServerCallContext*,
                                         const std::string& correlationId) {
    LogError(exception, fmt::format("CorrelationId: {} - An error occurred", correlationId));
    return RpcError(StatusCode::Internal, exception.what(), CreateTrailers(correlationId));
}

// Metadata names are lower case.
Metadata ExceptionHelpers::CreateTrailers(const std::string& correlationId) {
    return {{"correlationid", correlationId}};
}

void ExceptionHelpers::LogError(const std::exception& exception, const std::string& message) {
    // A TimeoutError with id 42 is logged as "timed out: CorrelationId: 42 - A timeout occurred".
    Log::Error("ExceptionHelpers", fmt::format("{}: {}", exception.what(), message));
}
}  // namespace ZantorSDK
