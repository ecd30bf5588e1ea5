#pragma once
#include <functional>
#include <string>

#include "packages/zantor/calls/Call.h"

namespace ZantorSDK {
// A step that each call of an invoker passes before the channel.
class Interceptor {
public:
    using Continuation = std::function<Engine::Task<std::string>(std::string request, CallContext context)>;
    virtual ~Interceptor() = default;

    // The continuation makes the call. The interceptor may be destroyed before the reply arrives.
    virtual Engine::Task<std::string> AsyncUnaryCall(std::string request, CallContext context,
                                                     const Continuation& continuation) = 0;
};
}  // namespace ZantorSDK
