#pragma once
#include <memory>
#include <string>

#include "packages/zantor/calls/Transport.h"

namespace grpc {
class Channel;
}

namespace ZantorSDK {
// The network: gRPC over TLS. An answer arrives on a thread of gRPC and is picked up in the next frame.
class GrpcTransport : public Transport {
public:
    // The address has the form https://host:port; any other is an ArgumentError, plain http too. Servers are
    // trusted by the roots of the system, and those on this machine by the given authority (PEM), if there is
    // one.
    GrpcTransport(const std::string& address, const std::string& localAuthority);

    Engine::Task<Response> Send(std::string request, CallContext context) override;

private:
    std::shared_ptr<grpc::Channel> _channel;
};
}  // namespace ZantorSDK
