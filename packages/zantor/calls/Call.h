// A unary call as seen by each step between an operation and the network: one message in, one message out.
#pragma once
#include <map>
#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/core/Task.h"

namespace ZantorSDK {
using Metadata = std::map<std::string, std::string>;

// Headers of every call: the access token, and the version of the game.
inline constexpr const char* AuthorizationKey = "authorization";
inline constexpr const char* AppVersionKey = "app_version";

struct CallContext {
    std::string service;  // including its package
    std::string method;
    Metadata headers;
    std::optional<Engine::DateTime> deadline;  // UTC
    Engine::CancellationToken cancellation;

    std::string Path() const { return "/" + service + "/" + method; }
};
}  // namespace ZantorSDK
