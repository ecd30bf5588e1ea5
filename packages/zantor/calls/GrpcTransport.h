#pragma once
#include <memory>
#include <string>

#include "packages/zantor/calls/Transport.h"

namespace grpc {
class Channel;
}

namespace ZantorSDK {
// Sends calls over the network with gRPC. A reply arrives on a gRPC thread, and is read in the next frame.
class GrpcTransport : public Transport {
public:
    // Trusts only the given certificate (PEM); if it is empty, those that the system trusts. Throws
    // ArgumentError unless the address has the form https://host:port.
    GrpcTransport(const std::string& address, const std::string& certificate);

    Engine::Task<std::string> Send(std::string request, CallContext context) override;

private:
    std::shared_ptr<grpc::Channel> _channel;
};
}  // namespace ZantorSDK
