#pragma once
#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// The free text of the player's profile.
struct GetExtraResponse {
    bool Result = false;
    std::string Extra;
};
BOOST_DESCRIBE_STRUCT(GetExtraResponse, (), (Result, Extra))
}  // namespace ZantorSDK::DTOs
