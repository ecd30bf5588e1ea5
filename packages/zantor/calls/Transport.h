#pragma once
#include <string>

#include "engine/core/Task.h"
#include "packages/zantor/calls/Call.h"

namespace ZantorSDK {
// Sends a call to a backend once, and returns the encoded reply. A call may outlive its transport.
class Transport {
public:
    virtual ~Transport() = default;

    // Throws RpcError if the backend refuses, cannot be reached, or does not reply before the deadline.
    virtual Engine::Task<std::string> Send(std::string request, CallContext context) = 0;
};
}  // namespace ZantorSDK
