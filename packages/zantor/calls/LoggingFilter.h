/*
 * Declares an interceptor that leaves request, context and reply unchanged.
 */
#pragma once
#include "packages/zantor/calls/Interceptor.h"

namespace ZantorSDK {
// Logs the start of each call.
class LoggingFilter : public Interceptor {
public:
    explicit LoggingFilter(int correlationId) : _correlationId(correlationId) {}

    Engine::Task<std::string> AsyncUnaryCall(std::string request, CallContext context,
                                             const Continuation& continuation) override;

private:
    // Printed in brackets at the start of the line, the same form as in ErrorFilter.
    int _correlationId;
};
}  // namespace ZantorSDK
