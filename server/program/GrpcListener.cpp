/*
 * Accepts a gRPC call of any method as raw bytes and passes it to the backend, without generated
 * service classes. For each call gRPC asks CreateReactor for an Exchange, which reads one message,
 * lets the backend serve it, and finishes with the reply or an error. The exchanges share one
 * backend by reference, so it must outlive the listener and cope with calls from several gRPC
 * threads at once.
 */
#include "server/program/GrpcListener.h"

#include <fmt/format.h>
#include <grpc/grpc.h>
#include <grpcpp/security/server_credentials.h>
#include <grpcpp/server_builder.h>
#include <grpcpp/support/byte_buffer.h>

#include <chrono>
#include <stdexcept>
#include <string>

namespace Server {
namespace {
constexpr int MAX_MESSAGE = 32 * 1024 * 1024;               // bytes; twice the largest save
constexpr auto SHUTDOWN_TIMEOUT = std::chrono::seconds(2);  // for calls in progress

// Joins the slices of a message. A buffer that cannot be read gives the same empty string as an
// empty message.
std::string Bytes(const grpc::ByteBuffer& buffer) {
    grpc::Slice slice;
    return buffer.DumpToSingleSlice(&slice).ok() ? std::string(slice.begin(), slice.end()) : std::string();
}

// Handles one call: one message in, one message or an error out. Deletes itself at the end.
class Exchange : public grpc::ServerGenericBidiReactor {
public:
    Exchange(Backend& backend, grpc::GenericCallbackServerContext& context)
        : _backend(backend), _context(context) {
        // The read goes on after the constructor has returned, so its buffer must be a member.
        StartRead(&_message);
    }

    void OnReadDone(bool ok) override {
        if (!ok) return Finish(grpc::Status(grpc::StatusCode::INVALID_ARGUMENT, "the request is missing"));
        Call call{_context.method(), {}, Bytes(_message)};
        for (const auto& [name, value] : _context.client_metadata()) {
            call.metadata.emplace(std::string(name.data(), name.size()),
                                  std::string(value.data(), value.size()));
        }
        const Response response = _backend.Serve(call);
        // The number is passed on unchanged, so the backend's status values must be those of gRPC.
        if (response.status != OK)
            return Finish(grpc::Status(static_cast<grpc::StatusCode>(response.status), response.reason));
        const grpc::Slice reply(response.reply);
        // Reuses the member, because the write outlasts this function; a local buffer would be
        // gone too early.
        _message = grpc::ByteBuffer(&reply, 1);
        StartWriteAndFinish(&_message, grpc::WriteOptions(), grpc::Status::OK);
    }

    void OnDone() override { delete this; }

private:
    Backend& _backend;
    grpc::GenericCallbackServerContext& _context;
    grpc::ByteBuffer _message;
};
}  // namespace

GrpcListener::GrpcListener(Backend& backend, const Certificate& certificate, int port) : _backend(backend) {
    grpc_init();  // never undone: gRPC's shutdown can wait forever for its own threads
    grpc::SslServerCredentialsOptions options;
    options.pem_key_cert_pairs = {{certificate.key, certificate.text}};
    grpc::ServerBuilder builder;
    // BuildAndStart writes the bound port to _port, so that port 0 becomes the real number. Before
    // that, Port() returns 0.
    builder.AddListeningPort(fmt::format("127.0.0.1:{}", port), grpc::SslServerCredentials(options), &_port);
    builder.AddChannelArgument(GRPC_ARG_ALLOW_REUSEPORT, 0);  // otherwise two servers could share the port
    builder.SetMaxReceiveMessageSize(MAX_MESSAGE);
    builder.RegisterCallbackGenericService(this);
    _server = builder.BuildAndStart();
    if (!_server) throw std::runtime_error(fmt::format("port {} is taken", port));
}

// Calls still running after the timeout are cancelled.
GrpcListener::~GrpcListener() { _server->Shutdown(std::chrono::system_clock::now() + SHUTDOWN_TIMEOUT); }

grpc::ServerGenericBidiReactor* GrpcListener::CreateReactor(grpc::GenericCallbackServerContext* context) {
    return new Exchange(_backend, *context);
}
}  // namespace Server
