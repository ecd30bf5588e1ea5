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
constexpr auto SHUTDOWN_TIMEOUT = std::chrono::seconds(2);  // for calls in progress
constexpr int MAX_IDLE = 60'000;                            // milliseconds; a running game calls more often
constexpr int MAX_AGE = 60'000;                             // milliseconds; the game then connects again
constexpr int MAX_AGE_GRACE = 10'000;                       // milliseconds, for calls on such a connection
constexpr int HANDSHAKE_TIMEOUT = 10'000;                   // milliseconds, for a new connection
constexpr int QUEUE = 128;                                  // connections not yet accepted
constexpr auto RETRY_INTERVAL = std::chrono::milliseconds(50);

// Opens the listening socket and returns it. Sets port to the actual one.
int OpenListeningSocket(int& port) {
    const int socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), yes = 1;
    ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);  // inherited by its connections
    sockaddr_in here{};
    here.sin_family = AF_INET;
    here.sin_port = htons(static_cast<std::uint16_t>(port));
    here.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof here;
    auto* address = reinterpret_cast<sockaddr*>(&here);
    if (::bind(socket, address, size) != 0 || ::listen(socket, QUEUE) != 0) {
        ::close(socket);
        throw std::runtime_error("port " + std::to_string(port) + " is taken");
    }
    ::getsockname(socket, address, &size);
    port = ntohs(here.sin_port);
    return socket;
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
        const Response response = _backend.Serve(call);
        if (response.status != OK) return Refuse(response);
        const grpc::Slice reply(response.reply);
        _message = grpc::ByteBuffer(&reply, 1);
        StartWriteAndFinish(&_message, grpc::WriteOptions(), grpc::Status::OK);
    }

    void OnDone() override { delete this; }

private:
    void Refuse(const Response& response) {
        // gRPC clients retry some status codes that gRPC does not define; this prevents it.
        if (response.status > UNAUTHENTICATED) _context.AddTrailingMetadata("grpc-retry-pushback-ms", "-1");
        Finish(grpc::Status(static_cast<grpc::StatusCode>(response.status), response.reason));
    }

    Backend& _backend;
    grpc::GenericCallbackServerContext& _context;
    grpc::ByteBuffer _message;
};
}  // namespace

GrpcListener::GrpcListener(Backend& backend, const Certificate& certificate, int port)
    : _backend(backend), _socket(OpenListeningSocket(port)), _port(port) {
    grpc::SslServerCredentialsOptions options;
    options.pem_key_cert_pairs = {{certificate.key, certificate.certificate}};
    grpc::ResourceQuota quota;
    quota.SetMaxThreads(MAX_THREADS);

    grpc::ServerBuilder builder;
    _acceptor = builder.experimental().AddExternalConnectionAcceptor(
        grpc::ServerBuilder::experimental_type::ExternalConnectionType::FROM_FD,
        grpc::SslServerCredentials(options));
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_IDLE_MS, MAX_IDLE);
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_AGE_MS, MAX_AGE);
    builder.AddChannelArgument(GRPC_ARG_MAX_CONNECTION_AGE_GRACE_MS, MAX_AGE_GRACE);
    builder.AddChannelArgument(GRPC_ARG_SERVER_HANDSHAKE_TIMEOUT_MS, HANDSHAKE_TIMEOUT);
    builder.SetMaxReceiveMessageSize(MAX_MESSAGE);
    builder.SetResourceQuota(quota);
    builder.RegisterCallbackGenericService(this);
    _server = builder.BuildAndStart();
    if (!_server) throw std::runtime_error("gRPC cannot start");
    _thread = std::thread([this] { AcceptConnections(); });
}

GrpcListener::~GrpcListener() {
    _isShuttingDown = true;
    ::shutdown(_socket, SHUT_RDWR);
    _thread.join();
    ::close(_socket);
    _server->Shutdown(std::chrono::system_clock::now() + SHUTDOWN_TIMEOUT);
}

// If no connection can be accepted, retries until others have ended.
void GrpcListener::AcceptConnections() {
    while (!_isShuttingDown) {
        const int connection = ::accept4(_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (connection < 0) {
            std::this_thread::sleep_for(RETRY_INTERVAL);
            continue;
        }
        grpc::experimental::ExternalConnectionAcceptor::NewConnectionParameters taken;
        taken.listener_fd = _socket;
        taken.fd = connection;
        _acceptor->HandleNewConnection(&taken);
    }
}

grpc::ServerGenericBidiReactor* GrpcListener::CreateReactor(grpc::GenericCallbackServerContext* context) {
    return new Exchange(_backend, *context);
}
}  // namespace Server
