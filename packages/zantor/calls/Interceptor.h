#pragma once
#include <functional>
#include <string>

#include "packages/zantor/calls/Call.h"

namespace ZantorSDK {
// A step that every call of an invoker passes on its way to the channel.
class Interceptor {
public:
    using Continuation = std::function<Engine::Task<Response>(std::string request, CallContext context)>;
    virtual ~Interceptor() = default;

    // The continuation makes the call itself. The interceptor may be gone before the answer comes.
    virtual Engine::Task<Response> AsyncUnaryCall(std::string request, CallContext context,
                                                  const Continuation& continuation) = 0;
};
}  // namespace ZantorSDK
