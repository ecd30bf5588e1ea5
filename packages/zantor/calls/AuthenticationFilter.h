#pragma once
#include <functional>

#include "packages/zantor/calls/Interceptor.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace ZantorSDK {
// For callers that make their own calls and want to hear of each one: it renews the tokens when the backend
// does not know them, and tells of conflicts by callbacks of its own. The client itself does not use it.
class AuthenticationFilter : public Interceptor {
public:
    // The session is the client's; the filter itself needs nothing of it yet.
    AuthenticationFilter(IAuthenticationRepository&, int correlationId) : _correlationId(correlationId) {}

    static std::function<void()>& OnSessionConflict();
    static std::function<void()>& OnVersionNotSupported();
    static std::function<void()>& OnDeadline();

    Engine::Task<Response> AsyncUnaryCall(std::string request, CallContext context,
                                          const Continuation& continuation) override;

private:
    static Engine::Task<Response> HandleResponse(Engine::Task<Response> response, int correlationId);

    int _correlationId;
};
}  // namespace ZantorSDK
