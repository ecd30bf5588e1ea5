#pragma once
#include <functional>
#include <memory>
#include <string>

#include "packages/zantor/calls/Transport.h"

namespace ZantorSDK {
// A line to one backend. It proves who calls, and repeats a call that did not get through: up to 5 attempts,
// 1 s apart and then ever longer. An answer can be lost after the backend has done its work, so all attempts
// of one call carry the same random "request-id", by which the backend knows a repetition. A caller may give
// it one of his own.
class Channel : public std::enable_shared_from_this<Channel> {
public:
    using AccessToken = std::function<std::string()>;

    Channel(std::unique_ptr<Transport> transport, AccessToken accessToken);

    // Goes on when the channel is replaced meanwhile.
    Engine::Task<Response> AsyncUnaryCall(std::string request, CallContext context);

private:
    static Engine::Task<Response> Repeat(std::shared_ptr<Channel> self, std::string request,
                                         CallContext context);

    std::unique_ptr<Transport> _transport;
    AccessToken _accessToken;
};
}  // namespace ZantorSDK
