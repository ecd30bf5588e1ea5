/*
 * Builds the text of the exception from status and detail, for example "NotFound: no such slot".
 */
#include "packages/zantor/calls/RpcError.h"

#include <fmt/format.h>

#include <utility>

namespace ZantorSDK {
namespace {
std::string NameOf(StatusCode status) {
    // Backend codes such as 110 have no described name, so this gives null and the number is
    // printed.
    const char* name = boost::describe::enum_to_string(status, nullptr);
    return name ? name : std::to_string(static_cast<int>(status));
}
}  // namespace

RpcError::RpcError(StatusCode code, const std::string& text, Metadata responseTrailers)
    : std::runtime_error(fmt::format("{}: {}", NameOf(code), text)),
      status(code),
      detail(text),
      trailers(std::move(responseTrailers)) {}
}  // namespace ZantorSDK
