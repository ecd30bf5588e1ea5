#pragma once
#include <memory>
#include <string>

#include "packages/zantor/calls/Transport.h"

namespace grpc {
class Channel;
}

namespace ZantorSDK {
// Sends calls over the network: gRPC with TLS. A reply arrives on a gRPC thread, and is read in the next
// frame.
class GrpcTransport : public Transport {
public:
    // Throws ArgumentError unless the address has the form https://host:port. Servers are verified with the
    // system's certificate authorities, a server on 127.0.0.1 with the given certificate (PEM), if there is
    // one.
    GrpcTransport(const std::string& address, const std::string& localCertificate);

    Engine::Task<Response> Send(std::string request, CallContext context) override;

private:
    std::shared_ptr<grpc::Channel> _channel;
};
}  // namespace ZantorSDK
