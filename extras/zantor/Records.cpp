/*
 * Compares and prints sign-in responses, whose reply is a protobuf message: equality compares the
 * serialized bytes, and the text shows the reply as JSON made from a copy without tokens.
 */
#include "extras/zantor/Records.h"

#include <fmt/format.h>
#include <google/protobuf/util/json_util.h>

namespace ZantorSDK::DTOs {
bool operator==(const SignInResponse& a, const SignInResponse& b) {
    if (a.StatusCode != b.StatusCode || a.Reply.has_value() != b.Reply.has_value()) return false;
    return !a.Reply || a.Reply->SerializeAsString() == b.Reply->SerializeAsString();
}

std::string ToText(const SignInResponse& response) {
    std::string reply;
    if (response.Reply) {
        Zantor::Protos::V1::Account::SignInReply shown = *response.Reply;
        shown.clear_accesstoken();
        shown.clear_refreshtoken();
        (void)google::protobuf::util::MessageToJsonString(shown, &reply);
    }
    // A value without a described enumerator gives null here, and its number is printed instead.
    const char* name = boost::describe::enum_to_string(response.StatusCode, nullptr);
    return fmt::format("SignInResponse {{ StatusCode = {}, Reply = {} }}",
                       name ? name : std::to_string(static_cast<int>(response.StatusCode)), reply);
}
}  // namespace ZantorSDK::DTOs
