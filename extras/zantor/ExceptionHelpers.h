#pragma once
#include <exception>
#include <string>

#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
class ServerCallContext;

// Thrown after waiting too long for an external resource.
struct TimeoutError : std::exception {
    const char* what() const noexcept override { return "timed out"; }
};

// For code that serves calls: converts an exception to a reply, and marks the reply and its log line with the
// same correlation id. The call's context is not used yet.
class ExceptionHelpers {
public:
    static RpcError Handle(std::exception& exception, const ServerCallContext* context,
                           const std::string& correlationId);
    static RpcError HandleTimeoutException(const TimeoutError& exception, const ServerCallContext* context,
                                           const std::string& correlationId);
    // Also adds the correlation id to the trailers of the exception itself.
    static RpcError HandleRpcException(RpcError& exception, const std::string& correlationId);
    static RpcError HandleDefault(const std::exception& exception, const ServerCallContext* context,
                                  const std::string& correlationId);
    static Metadata CreateTrailers(const std::string& correlationId);
    static void LogError(const std::exception& exception, const std::string& message);
};
}  // namespace ZantorSDK
