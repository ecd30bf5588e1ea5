#pragma once
#include "packages/zantor/calls/Interceptor.h"
#include "packages/zantor/calls/StatusCode.h"

namespace ZantorSDK {
// Sorts the failures of a call: the few that the client acts on pass as they are, with a warning line. Every
// other becomes an InvalidOperationError that holds the real one nested in it.
class ErrorFilter : public Interceptor {
public:
    explicit ErrorFilter(int correlationId) : _correlationId(correlationId) {}
    static bool PassesAsItIs(StatusCode status);

    Engine::Task<Response> AsyncUnaryCall(std::string request, CallContext context,
                                          const Continuation& continuation) override;

private:
    static Engine::Task<Response> HandleResponse(Engine::Task<Response> response, int correlationId);

    int _correlationId;
};
}  // namespace ZantorSDK
