/*
 * Builds a call path as nested closures, with the channel innermost. Each closure shares ownership
 * of its channel or interceptor, and Intercept copies the existing path, so the original invoker
 * stays unchanged.
 */
#include "packages/zantor/calls/CallInvoker.h"

namespace ZantorSDK {
CallInvoker::CallInvoker(std::shared_ptr<Channel> channel)
    : _invoke([channel = std::move(channel)](std::string request, CallContext context) {
          return channel->AsyncUnaryCall(std::move(request), std::move(context));
      }) {}

CallInvoker CallInvoker::Intercept(std::shared_ptr<Interceptor> interceptor) const {
    return CallInvoker(
        [interceptor = std::move(interceptor), next = _invoke](std::string request, CallContext context) {
            return interceptor->AsyncUnaryCall(std::move(request), std::move(context), next);
        });
}
}  // namespace ZantorSDK
