#pragma once
#include <string>

#include "engine/core/Task.h"
#include "packages/zantor/calls/Call.h"

namespace ZantorSDK {
// Carries a call to a backend and its answer back, once. What it starts may outlive it.
class Transport {
public:
    virtual ~Transport() = default;

    // Ends with an RpcError when the backend refuses, cannot be reached, or does not answer before the
    // deadline.
    virtual Engine::Task<Response> Send(std::string request, CallContext context) = 0;
};
}  // namespace ZantorSDK
