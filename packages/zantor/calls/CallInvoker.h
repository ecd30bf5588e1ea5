#pragma once
#include <memory>
#include <utility>

#include "packages/zantor/calls/Channel.h"
#include "packages/zantor/calls/Interceptor.h"
#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
// Makes calls on a channel, through any number of interceptors.
class CallInvoker {
public:
    explicit CallInvoker(std::shared_ptr<Channel> channel);

    // Returns an invoker with one more interceptor. The last one added runs first.
    CallInvoker Intercept(std::shared_ptr<Interceptor> interceptor) const;

    template <class Reply, class Request>
    Engine::Task<Reply> AsyncUnaryCall(const Request& request, CallContext context) const {
        return Decode<Reply>(_invoke(request.SerializeAsString(), std::move(context)));
    }

private:
    explicit CallInvoker(Interceptor::Continuation invoke) : _invoke(std::move(invoke)) {}

    template <class Reply>
    static Engine::Task<Reply> Decode(Engine::Task<std::string> response) {
        Reply reply;
        if (!reply.ParseFromString(co_await response)) {
            throw RpcError(StatusCode::Internal, "the reply cannot be parsed");
        }
        co_return reply;
    }

    Interceptor::Continuation _invoke;
};
}  // namespace ZantorSDK
