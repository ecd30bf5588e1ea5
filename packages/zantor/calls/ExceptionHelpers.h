#pragma once
#include <exception>
#include <string>

#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
class ServerCallContext;

// Raised by code that waited too long for something else.
struct TimeoutError : std::exception {
    const char* what() const noexcept override { return "timed out"; }
};

// For code that serves calls: turns whatever went wrong into an answer, and marks answer and log line with
// the same correlation id. The call's context is accepted for later use.
class ExceptionHelpers {
public:
    static RpcError Handle(std::exception& exception, const ServerCallContext* context,
                           const std::string& correlationId);
    static RpcError HandleTimeoutException(const TimeoutError& exception, const ServerCallContext* context,
                                           const std::string& correlationId);
    // The trailers of the error itself get the correlation id too.
    static RpcError HandleRpcException(RpcError& exception, const std::string& correlationId);
    static RpcError HandleDefault(const std::exception& exception, const ServerCallContext* context,
                                  const std::string& correlationId);
    static Metadata CreateTrailers(const std::string& correlationId);
    static void LogError(const std::exception& exception, const std::string& message);
};
}  // namespace ZantorSDK
