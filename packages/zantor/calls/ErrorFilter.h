#pragma once
#include "packages/zantor/calls/Interceptor.h"
#include "packages/zantor/calls/StatusCode.h"

namespace ZantorSDK {
// Sorts the failures of a call. Those that the client handles are logged and rethrown unchanged. All others
// become an InvalidOperationError with the original exception nested in it.
class ErrorFilter : public Interceptor {
public:
    explicit ErrorFilter(int correlationId) : _correlationId(correlationId) {}
    static bool IsPassedThrough(StatusCode status);

    Engine::Task<std::string> AsyncUnaryCall(std::string request, CallContext context,
                                             const Continuation& continuation) override;

private:
    static Engine::Task<std::string> HandleResponse(Engine::Task<std::string> response, int correlationId);

    int _correlationId;
};
}  // namespace ZantorSDK
