#include "server/program/GrpcListener.h"

#include <grpcpp/security/server_credentials.h>
#include <grpcpp/server_builder.h>
#include <grpcpp/support/byte_buffer.h>

#include <chrono>
#include <stdexcept>
#include <string>
#include <vector>

namespace Server {
namespace {
constexpr int MAX_MESSAGE = 32 * 1024 * 1024;  // bytes; the largest save is half of it
constexpr int MAX_THREADS = 16;
constexpr auto FAREWELL = std::chrono::seconds(2);  // for the calls under way when the server ends

std::string Bytes(const grpc::ByteBuffer& buffer) {
    std::vector<grpc::Slice> slices;
    buffer.Dump(&slices);
    std::string bytes;
    for (const grpc::Slice& slice : slices) {
        bytes.append(reinterpret_cast<const char*>(slice.begin()), slice.size());
    }
    return bytes;
}

// One call: a message in, a message or a refusal out. It deletes itself at the end.
class Exchange : public grpc::ServerGenericBidiReactor {
public:
    Exchange(Backend& backend, grpc::GenericCallbackServerContext& context)
        : _backend(backend), _context(context) {
        StartRead(&_message);
    }

    void OnReadDone(bool ok) override {
        if (!ok) return Finish(grpc::Status(grpc::StatusCode::INVALID_ARGUMENT, "the request is missing"));
        Call call{_context.method(), {}, Bytes(_message)};
        for (const auto& [name, value] : _context.client_metadata()) {
            call.metadata.emplace(std::string(name.data(), name.size()),
                                  std::string(value.data(), value.size()));
        }
        const Answer answer = _backend.Serve(call);
        if (answer.status != OK) return Refuse(answer);
        const grpc::Slice reply(answer.reply);
        _message = grpc::ByteBuffer(&reply, 1);
        StartWriteAndFinish(&_message, grpc::WriteOptions(), grpc::Status::OK);
    }

    void OnDone() override { delete this; }

private:
    void Refuse(const Answer& answer) {
        // gRPC's clients repeat some of the codes that it does not know itself; this tells them not to.
        if (answer.status > UNAUTHENTICATED) _context.AddTrailingMetadata("grpc-retry-pushback-ms", "-1");
        Finish(grpc::Status(static_cast<grpc::StatusCode>(answer.status), answer.reason));
    }

    Backend& _backend;
    grpc::GenericCallbackServerContext& _context;
    grpc::ByteBuffer _message;
};
}  // namespace

GrpcListener::GrpcListener(Backend& backend, const Certificate& certificate, int port) : _backend(backend) {
    grpc::SslServerCredentialsOptions options;
    options.pem_key_cert_pairs = {{certificate.key, certificate.certificate}};
    grpc::ResourceQuota quota;
    quota.SetMaxThreads(MAX_THREADS);

    grpc::ServerBuilder builder;
    builder.AddListeningPort("127.0.0.1:" + std::to_string(port), grpc::SslServerCredentials(options),
                             &_port);
    builder.AddChannelArgument(GRPC_ARG_ALLOW_REUSEPORT, 0);  // nobody else may take calls on it
    builder.SetMaxReceiveMessageSize(MAX_MESSAGE);
    builder.SetResourceQuota(quota);
    builder.RegisterCallbackGenericService(this);
    _server = builder.BuildAndStart();
    if (!_server || _port == 0) throw std::runtime_error("port " + std::to_string(port) + " is taken");
}

GrpcListener::~GrpcListener() { _server->Shutdown(std::chrono::system_clock::now() + FAREWELL); }

grpc::ServerGenericBidiReactor* GrpcListener::CreateReactor(grpc::GenericCallbackServerContext* context) {
    return new Exchange(_backend, *context);
}
}  // namespace Server
