#include "server/program/GrpcListener.h"

#include <grpcpp/security/server_credentials.h>
#include <grpcpp/support/byte_buffer.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <stdexcept>
#include <string>
#include <vector>

namespace Server {
namespace {
constexpr int MAX_MESSAGE = 32 * 1024 * 1024;  // bytes; twice the largest save
constexpr int MAX_THREADS = 16;
constexpr auto FAREWELL = std::chrono::seconds(2);  // for calls in progress
constexpr int LONGEST_REST = 60'000;                // milliseconds; a running game calls more often
constexpr int LONGEST_LINE = 60'000;                // milliseconds; the game then connects again
constexpr int LONGEST_CALL = 10'000;                // milliseconds, for calls on such a connection
constexpr int LONGEST_GREETING = 10'000;            // milliseconds, for a new connection
constexpr int QUEUE = 128;                          // connections not yet accepted
constexpr auto PAUSE = std::chrono::milliseconds(50);

// Opens the listening socket and returns it. Sets port to the actual one.
int OpenDoor(int& port) {
    const int door = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), yes = 1;
    ::setsockopt(door, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    ::setsockopt(door, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);  // inherited by its connections
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_port = htons(static_cast<std::uint16_t>(port));
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof here;
    auto* address = reinterpret_cast<sockaddr*>(&here);
    if (::bind(door, address, size) != 0 || ::listen(door, QUEUE) != 0) {
        ::close(door);
        throw std::runtime_error("port " + std::to_string(port) + " is taken");
    }
    ::getsockname(door, address, &size);
    port = ntohs(here.sin_port);
    return door;
}

std::string Bytes(const grpc::ByteBuffer& buffer) {
    std::vector<grpc::Slice> slices;
    buffer.Dump(&slices);
    std::string bytes;
    for (const grpc::Slice& slice : slices) {
        bytes.append(reinterpret_cast<const char*>(slice.begin()), slice.size());
    }
    return bytes;
}

// Handles one call: one message in, one message or an error out. Deletes itself at the end.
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
        // gRPC clients retry some status codes that gRPC does not define; this prevents it.
        if (answer.status > UNAUTHENTICATED) _context.AddTrailingMetadata("grpc-retry-pushback-ms", "-1");
        Finish(grpc::Status(static_cast<grpc::StatusCode>(answer.status), answer.reason));
    }

    Backend& _backend;
    grpc::GenericCallbackServerContext& _context;
    grpc::ByteBuffer _message;
};
}  // namespace

GrpcListener::GrpcListener(Backend& backend, const Certificate& certificate, int port)
    : _backend(backend), _door(OpenDoor(port)), _port(port) {
    grpc::SslServerCredentialsOptions options;
    options.pem_key_cert_pairs = {{certificate.key, certificate.certificate}};
    grpc::ResourceQuota quota;
    quota.SetMaxThreads(MAX_THREADS);

    grpc::ServerBuilder builder;
    _acceptor = builder.experimental().AddExternalConnectionAcceptor(
        grpc::ServerBuilder::experimental_type::ExternalConnectionType::FROM_FD,
        grpc::SslServerCredentials(options));
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_IDLE_MS, LONGEST_REST);
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_AGE_MS, LONGEST_LINE);
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_AGE_GRACE_MS, LONGEST_CALL);
    builder.AddChannelArgument(GRPC_ARG_SERVER_HANDSHAKE_TIMEOUT_MS, LONGEST_GREETING);
    builder.SetMaxReceiveMessageSize(MAX_MESSAGE);
    builder.SetResourceQuota(quota);
    builder.RegisterCallbackGenericService(this);
    _server = builder.BuildAndStart();
    if (!_server) throw std::runtime_error("gRPC does not start");
    _thread = std::thread([this] { TakeLines(); });
}

GrpcListener::~GrpcListener() {
    _isEnding = true;
    ::shutdown(_door, SHUT_RDWR);
    _thread.join();
    ::close(_door);
    _server->Shutdown(std::chrono::system_clock::now() + FAREWELL);
}

// If no connection can be accepted, retries until others have ended.
void GrpcListener::TakeLines() {
    while (!_isEnding) {
        const int line = ::accept4(_door, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (line < 0) {
            std::this_thread::sleep_for(PAUSE);
            continue;
        }
        grpc::experimental::ExternalConnectionAcceptor::NewConnectionParameters taken;
        taken.listener_fd = _door;
        taken.fd = line;
        _acceptor->HandleNewConnection(&taken);
    }
}

grpc::ServerGenericBidiReactor* GrpcListener::CreateReactor(grpc::GenericCallbackServerContext* context) {
    return new Exchange(_backend, *context);
}
}  // namespace Server
