#pragma once
#include <stdexcept>
#include <string>

#include "packages/zantor/calls/Call.h"
#include "packages/zantor/calls/StatusCode.h"

namespace ZantorSDK {
// A call that ended with a status other than OK.
class RpcError : public std::runtime_error {
public:
    explicit RpcError(StatusCode status, const std::string& detail = {}, Metadata responseTrailers = {});

    StatusCode status;
    std::string detail;
    Metadata trailers;
};
}  // namespace ZantorSDK
