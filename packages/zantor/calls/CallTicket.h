#pragma once
#include <memory>
#include <optional>
#include <string>

#include "packages/zantor/calls/StatusCode.h"

namespace ZantorSDK {
// For a caller who must know exactly what became of a change. He gives the call an id, under which the
// backend makes the change once, however often the call comes, even from another run of the game; and he is
// told how it ended, which its result alone does not tell.
struct CallTicket {
    std::string requestId;             // empty: any fresh one
    std::optional<StatusCode> status;  // nothing before the end, or when the call could not be made at all

    // The backend has said no: nothing has changed, and asking again is of no use. After any other failure
    // the change may have been made or not.
    bool IsRefused() const;
};
using Ticket = std::shared_ptr<CallTicket>;  // the call goes on when its caller is gone
}  // namespace ZantorSDK
