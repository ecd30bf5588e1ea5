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
// Carries the calls of the game over gRPC and TLS to the backend, from this machine only. It takes the lines itself
// and hands them to gRPC, whose own listener gives up for good when once there is no free file descriptor.
class GrpcListener : private grpc::CallbackGenericService {
public:
    // Port 0 takes any free one. Throws when the port is taken.
    GrpcListener(Backend& backend, const Certificate& certificate, int port);
    ~GrpcListener() override;

    int Port() const { return _port; }

private:
    grpc::ServerGenericBidiReactor* CreateReactor(grpc::GenericCallbackServerContext* context) override;
    void TakeLines();

    Backend& _backend;
    int _door;
    int _port = 0;
    std::unique_ptr<grpc::experimental::ExternalConnectionAcceptor> _acceptor;
    std::unique_ptr<grpc::Server> _server;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
}  // namespace Server
