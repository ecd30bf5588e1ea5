#pragma once
#include <memory>
#include <optional>
#include <string>

#include "packages/zantor/calls/StatusCode.h"

namespace ZantorSDK {
// Tracks a call that makes a change. The backend makes the change once for each request id, however often the
// call is repeated, even in another run of the game. The status tells why a call has failed; its result does
// not.
struct CallTicket {
    std::string requestId;             // empty: a random one
    std::optional<StatusCode> status;  // nullopt: in flight, or the call could not be made

    // Returns true if the backend has refused: nothing has changed, and a retry is useless. After any other
    // failure the change may have been made or not.
    bool IsRefused() const;
};
using Ticket = std::shared_ptr<CallTicket>;  // the call may outlive its caller
}  // namespace ZantorSDK
