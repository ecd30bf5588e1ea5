#pragma once
#include "packages/zantor/records/Record.h"

namespace ZantorSDK::DTOs {
// The free text of the player's profile.
struct GetExtraResponse {
    bool Result = false;
    std::string Extra;

    friend bool operator==(const GetExtraResponse& a, const GetExtraResponse& b) { return AreEqual(a, b); }
};
BOOST_DESCRIBE_STRUCT(GetExtraResponse, (), (Result, Extra))
}  // namespace ZantorSDK::DTOs
