#pragma once
#include <optional>

#include "packages/zantor/calls/StatusCode.h"
#include "Protos/account.pb.h"

namespace ZantorSDK::DTOs {
struct SignInResponse {
    ZantorSDK::StatusCode StatusCode = ZantorSDK::StatusCode::OK;
    std::optional<Zantor::Protos::V1::Account::SignInReply> Reply;  // nullopt on failure

    // The original status. StatusCode is Unknown for most failures; Cause distinguishes a missing account
    // (NotFound) from a backend that cannot be reached.
    ZantorSDK::StatusCode Cause = ZantorSDK::StatusCode::OK;
};
}  // namespace ZantorSDK::DTOs
