#pragma once
#include <functional>

#include "packages/zantor/calls/Interceptor.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace ZantorSDK {
// An interceptor for callers that build their own calls. It refreshes the tokens if the backend does not
// accept them, and reports conflicts through its own callbacks. ZantorClient does not use it.
class AuthenticationFilter : public Interceptor {
public:
    // The repository is not used yet: the session is that of ZantorClient.
    AuthenticationFilter(IAuthenticationRepository&, int correlationId) : _correlationId(correlationId) {}

    static std::function<void()>& OnSessionConflict();
    static std::function<void()>& OnVersionNotSupported();
    static std::function<void()>& OnDeadline();

    Engine::Task<std::string> AsyncUnaryCall(std::string request, CallContext context,
                                             const Continuation& continuation) override;

private:
    static Engine::Task<std::string> HandleResponse(Engine::Task<std::string> response, int correlationId);

    int _correlationId;
};
}  // namespace ZantorSDK
