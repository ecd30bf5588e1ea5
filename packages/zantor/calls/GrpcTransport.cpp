#include "packages/zantor/calls/GrpcTransport.h"

#include <fmt/format.h>
#include <grpcpp/channel.h>
#include <grpcpp/create_channel.h>
#include <grpcpp/generic/generic_stub.h>
#include <grpcpp/security/credentials.h>

#include <atomic>
#include <chrono>
#include <regex>
#include <utility>

#include "engine/base/Addresses.h"
#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "packages/zantor/calls/RpcError.h"

namespace ZantorSDK {
using Engine::Task;

namespace {
// Pauses between connection attempts, in milliseconds. gRPC's own maximum is two minutes.
constexpr int FIRST_RECONNECT = 250, MAX_RECONNECT = 1000;

// The data of a call until gRPC's callback, which may come after the game has stopped waiting.
struct Exchange {
    grpc::ClientContext context;
    grpc::ByteBuffer request;
    grpc::ByteBuffer reply;
    grpc::Status status;
    std::atomic<bool> isDone = false;
};

// Cancels the call if the task that waits for it ends first.
class CancelAtEnd {
public:
    explicit CancelAtEnd(std::shared_ptr<Exchange> exchange) : _exchange(std::move(exchange)) {}
    CancelAtEnd(const CancelAtEnd&) = delete;
    ~CancelAtEnd() {
        if (!_exchange->isDone) _exchange->context.TryCancel();
    }

private:
    std::shared_ptr<Exchange> _exchange;
};

std::string Bytes(const grpc::ByteBuffer& buffer) {
    grpc::Slice slice;
    if (!buffer.Valid() || !buffer.DumpToSingleSlice(&slice).ok()) return {};
    return {slice.begin(), slice.end()};
}

// Converts a deadline from the device's clock to the system clock, which gRPC uses.
std::chrono::system_clock::time_point OnSystemClock(Engine::DateTime deadline) {
    const std::int64_t ticks = deadline.Ticks() - Engine::App().device.UtcTicks();
    return std::chrono::system_clock::now() + std::chrono::microseconds(ticks / 10);  // a tick is 100 ns
}

void Start(Exchange& exchange, const std::string& request, const CallContext& context) {
    const grpc::Slice slice(request);
    exchange.request = grpc::ByteBuffer(&slice, 1);
    for (const auto& [name, value] : context.headers) exchange.context.AddMetadata(name, value);
    if (context.deadline) exchange.context.set_deadline(OnSystemClock(*context.deadline));
}

// gRPC must not destroy its last channel on one of its own threads, which can happen if a call is in flight
// when the program ends. So the first channel is never destroyed.
void KeepFirstChannel(const std::shared_ptr<grpc::Channel>& channel) {
    static const auto* const first = new std::shared_ptr<grpc::Channel>(channel);
    (void)first;
}

// Not a member, because a call continues when its transport is replaced.
Task<std::string> SendCall(std::shared_ptr<grpc::Channel> channel, std::string request, CallContext context) {
    const auto exchange = std::make_shared<Exchange>();
    Start(*exchange, request, context);
    const CancelAtEnd cancelAtEnd(exchange);
    grpc::GenericStub(channel).UnaryCall(&exchange->context, context.Path(), grpc::StubOptions(),
                                         &exchange->request, &exchange->reply,
                                         [exchange](grpc::Status status) {
                                             exchange->status = std::move(status);
                                             exchange->isDone = true;
                                         });
    co_await Engine::WaitUntil([&exchange] { return exchange->isDone.load(); }, context.cancellation);

    if (exchange->status.ok()) co_return Bytes(exchange->reply);
    Metadata trailers;
    for (const auto& [name, value] : exchange->context.GetServerTrailingMetadata())
        trailers.emplace(std::string(name.data(), name.size()), std::string(value.data(), value.size()));
    throw RpcError(static_cast<StatusCode>(exchange->status.error_code()), exchange->status.error_message(),
                   std::move(trailers));
}
}  // namespace

GrpcTransport::GrpcTransport(const std::string& address, const std::string& certificate) {
    static const std::regex form(R"(https://(([^/:@\s]+|\[[0-9A-Fa-f:]+\]):\d{1,5})/?)");
    std::smatch parts;
    if (!std::regex_match(address, parts, form))
        throw Engine::ArgumentError(fmt::format("'{}' is not an https address with a port", address));
    grpc::ChannelArguments arguments;
    arguments.SetMaxReceiveMessageSize(-1);  // no limit: saves grow over the years
    if (Engine::IsLocalhost(address)) arguments.SetInt(GRPC_ARG_ENABLE_HTTP_PROXY, 0);
    arguments.SetInt(GRPC_ARG_ENABLE_RETRIES, 0);  // Channel retries calls, on the application's clock
    arguments.SetInt(GRPC_ARG_INITIAL_RECONNECT_BACKOFF_MS, FIRST_RECONNECT);
    arguments.SetInt(GRPC_ARG_MIN_RECONNECT_BACKOFF_MS, MAX_RECONNECT);  // timeout of one attempt
    arguments.SetInt(GRPC_ARG_MAX_RECONNECT_BACKOFF_MS, MAX_RECONNECT);
    _channel = grpc::CreateCustomChannel(parts[1], grpc::SslCredentials({certificate, "", ""}), arguments);
    KeepFirstChannel(_channel);
}

Task<std::string> GrpcTransport::Send(std::string request, CallContext context) {
    return SendCall(_channel, std::move(request), std::move(context));
}
}  // namespace ZantorSDK
