#pragma once
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/server.h>

#include <memory>

#include "server/backend/Backend.h"
#include "server/program/Certificate.h"

namespace Server {
// Receives the game's calls over gRPC and TLS, from this machine only.
class GrpcListener : private grpc::CallbackGenericService {
public:
    // Port 0 means any free one. Throws if the port is taken.
    GrpcListener(Backend& backend, const Certificate& certificate, int port);
    ~GrpcListener() override;

    int Port() const { return _port; }

private:
    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override;

    Backend& _backend;
    int _port = 0;
    std::unique_ptr<grpc::Server> _server;
};
}  // namespace Server
