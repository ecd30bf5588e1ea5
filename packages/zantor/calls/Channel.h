#pragma once
#include <functional>
#include <memory>
#include <string>

#include "packages/zantor/calls/Transport.h"

namespace ZantorSDK {
// A connection to one backend. It adds the access token to each call, and retries calls that did not get
// through: up to 5 attempts, with growing pauses from 1 s on. A reply can be lost after the backend has done
// its work, so all attempts of a call carry the same random "request-id", which makes them idempotent. The
// caller may provide the id.
class Channel : public std::enable_shared_from_this<Channel> {
public:
    using AccessToken = std::function<std::string()>;

    Channel(std::unique_ptr<Transport> transport, AccessToken accessToken);

    // The call continues even if ZantorClient has meanwhile connected to another backend.
    Engine::Task<std::string> AsyncUnaryCall(std::string request, CallContext context);

private:
    static Engine::Task<std::string> SendWithRetries(std::shared_ptr<Channel> self, std::string request,
                                                     CallContext context);

    std::unique_ptr<Transport> _transport;
    AccessToken _accessToken;
};
}  // namespace ZantorSDK
