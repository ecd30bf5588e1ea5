#pragma once
#include <optional>
#include <string>

#include "packages/zantor/calls/StatusCode.h"
#include "Protos/account.pb.h"

namespace ZantorSDK::DTOs {
struct SignInResponse {
    ZantorSDK::StatusCode StatusCode = ZantorSDK::StatusCode::OK;
    std::optional<Zantor::Protos::V1::Account::SignInReply> Reply;  // nothing on failure

    // What the backend or the line really said. StatusCode is Unknown for most failures; this tells an
    // account that does not exist (NotFound) from a backend that cannot be reached. Not part of the record's
    // value.
    ZantorSDK::StatusCode Cause = ZantorSDK::StatusCode::OK;

    friend bool operator==(const SignInResponse& a, const SignInResponse& b);
};

// Without the tokens, which belong in no log.
std::string ToText(const SignInResponse& response);
}  // namespace ZantorSDK::DTOs
