#pragma once
#include <grpcpp/generic/async_generic_service.h>
#include <grpcpp/server.h>
#include <grpcpp/server_builder.h>

#include <atomic>
#include <memory>
#include <thread>

#include "server/backend/Backend.h"
#include "server/program/Certificate.h"

namespace Server {
// Receives the game's calls over gRPC and TLS, from this machine only. It accepts the connections itself and
// passes them to gRPC, because gRPC's own listener stops for good once file descriptors run out.
class GrpcListener : private grpc::CallbackGenericService {
public:
    // Port 0 means any free one. Throws if the port is taken.
    GrpcListener(Backend& backend, const Certificate& certificate, int port);
    ~GrpcListener() override;

    int Port() const { return _port; }

private:
    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override;
    void AcceptConnections();

    Backend& _backend;
    int _socket;
    int _port = 0;
    std::unique_ptr<grpc::experimental::ExternalConnectionAcceptor> _acceptor;
    std::unique_ptr<grpc::Server> _server;
    std::atomic<bool> _isShuttingDown = false;
    std::thread _thread;
};
}  // namespace Server
