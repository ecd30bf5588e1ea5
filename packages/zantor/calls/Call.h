// One unary call, as every step between an operation and the network sees it: a message in, a message out.
#pragma once
#include <map>
#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/core/Task.h"

namespace ZantorSDK {
using Metadata = std::map<std::string, std::string>;

// What every call tells: who makes it, and with which version of the game.
inline constexpr const char* AuthorizationKey = "authorization";
inline constexpr const char* AppVersionKey = "app_version";

struct CallContext {
    std::string service;  // with its package
    std::string method;
    Metadata headers;
    std::optional<Engine::DateTime> deadline;  // UTC
    Engine::CancellationToken cancellation;

    std::string Path() const { return "/" + service + "/" + method; }
};

struct Response {
    std::string message;  // encoded
    Metadata headers;
    Metadata trailers;
};
}  // namespace ZantorSDK
