#pragma once
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/server.h>

#include <memory>

#include "server/backend/Backend.h"
#include "server/program/Certificate.h"

namespace Server {
// Carries the calls of the game over gRPC and TLS to the backend, from this machine only.
class GrpcListener : private grpc::CallbackGenericService {
public:
    // Port 0 takes any free one. Throws when the port is taken.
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
