/*
 * Answers calls without leaving the process. A transport from Connect hands each call to Deliver,
 * which picks a simulated outcome, waits for its delay and then lets Serve find the handler.
 * Queued outcomes, handlers and recorded attempts belong to the server, so all its transports
 * share them.
 */
#include "packages/zantor/local/InProcessServer.h"

#include <algorithm>
#include <utility>

#include "engine/core/Application.h"
#include "engine/device/WallClock.h"
#include "packages/zantor/calls/RpcError.h"
#include "server/backend/Backend.h"

namespace ZantorSDK {
using Engine::Task;

namespace {
std::string MethodOf(const CallContext& context) { return context.service + "/" + context.method; }

// Uses the device's clock and reproducible random texts, which are independent of the game's random numbers.
// If the database is saved, texts must not repeat in the next run, so they are really random.
Server::System SimulatedSystem(bool isSaved) {
    const auto now = [] { return Engine::MillisecondsSince1970(Engine::App().device); };
    if (isSaved) return {now, Server::System::Real().randomText};
    // Shared, because copies of the function must continue one sequence. With a generator each,
    // they would repeat the same texts.
    const auto draws = std::make_shared<Engine::Random>();
    // Two hexadecimal digits per byte: 16 bytes give 32 characters.
    const auto randomText = [draws](std::size_t bytes) {
        std::string text;
        while (text.size() < 2 * bytes) text += "0123456789abcdef"[draws->Range(0, 16)];
        return text;
    };
    return {now, randomText};
}
}  // namespace

class InProcessServer::InProcessTransport : public Transport {
public:
    explicit InProcessTransport(std::shared_ptr<InProcessServer> server) : _server(std::move(server)) {}

    Task<std::string> Send(std::string request, CallContext context) override {
        // The coroutine gets its own reference to the server, so the call can outlive this
        // transport.
        return Deliver(_server, std::move(request), std::move(context));
    }

private:
    static Task<> Wait(double seconds, const CallContext& context) {
        const double now = static_cast<double>(Engine::App().device.UtcTicks());
        // Seconds until the deadline, negative if it has passed. Without a deadline it equals the
        // delay, so the check below does not throw.
        const double left = context.deadline ? (static_cast<double>(context.deadline->Ticks()) - now) /
                                                   Engine::TimeSpan::SECOND
                                             : seconds;
        // With a delay of 5 s and a deadline in 2 s, this waits 2 s and then throws. A deadline
        // already passed gives no wait, but still throws.
        co_await Engine::Delay(std::clamp(left, 0.0, seconds), Engine::Clock::Real, context.cancellation);
        if (left < seconds) throw RpcError(StatusCode::DeadlineExceeded, "no reply before the deadline");
    }

    // As on a network, a reply never arrives within the call itself.
    static Task<std::string> Deliver(std::shared_ptr<InProcessServer> server, std::string request,
                                     CallContext context) {
        // Recorded first, so that attempts which fail later are included.
        if (server->keepsAttempts) server->_attempts.push_back({request, context});
        // Taken before the wait, so that a longer delay of one attempt does not change which
        // outcome the next one gets.
        const Outcome outcome = server->TakeOutcome(MethodOf(context));
        co_await Wait(outcome.delay, context);
        if (outcome.status != StatusCode::OK) throw RpcError(outcome.status, "simulated failure");
        const Reply reply = server->Serve(request, context);
        // Comes after Serve, so the backend has already done the work. A retry then shows whether
        // the call is idempotent.
        if (outcome.replyIsLost) throw RpcError(StatusCode::Unavailable, "simulated connection loss");
        if (reply.status != StatusCode::OK) throw RpcError(reply.status, reply.message);
        co_return reply.message;
    }

    std::shared_ptr<InProcessServer> _server;
};

InProcessServer::InProcessServer(Handler backend) : _backend(std::move(backend)) {}

std::shared_ptr<InProcessServer> InProcessServer::Complete(const Files& files) {
    Server::Products products;
    if (!files.shopTable.empty()) products = Server::ReadProducts(files.shopTable);
    // Shared, because the handler below is stored in a std::function, which must be copyable. The
    // handler keeps the backend alive.
    const auto backend = std::make_shared<Server::Backend>(Server::Backend::Settings{
        files.database, std::move(products), SimulatedSystem(!files.database.empty())});
    return std::make_shared<InProcessServer>(
        [backend](const std::string& request, const CallContext& context) {
            const Server::Response response = backend->Serve({context.Path(), context.headers, request});
            // A reply has one message field, which holds either the encoded reply or the reason
            // for the failure.
            return Reply{static_cast<StatusCode>(response.status),
                         response.status == Server::OK ? response.reply : response.reason};
        });
}

std::vector<InProcessServer::Attempt> InProcessServer::AttemptsOf(const std::string& method) const {
    // These are copies, so they stay valid when further attempts are recorded.
    std::vector<Attempt> found;
    std::copy_if(_attempts.begin(), _attempts.end(), std::back_inserter(found),
                 [&method](const Attempt& attempt) { return MethodOf(attempt.context) == method; });
    return found;
}

std::unique_ptr<Transport> InProcessServer::Connect(std::shared_ptr<InProcessServer> server) {
    return std::make_unique<InProcessTransport>(std::move(server));
}

InProcessServer::Outcome InProcessServer::TakeOutcome(const std::string& method) {
    // Outcomes queued for this method go first, then those queued for any method, which have the
    // empty name. Each is used once.
    for (const std::string& name : {method, std::string()}) {
        auto& events = _outcomes[name];
        if (events.empty()) continue;
        const Outcome outcome = events.front();
        events.pop_front();
        return outcome;
    }
    // A plain Outcome has no delay and no failure, so the call simply reaches its handler.
    return defaultOutcome ? defaultOutcome() : Outcome();
}

InProcessServer::Reply InProcessServer::Serve(const std::string& request, const CallContext& context) const {
    // A handler set for the method takes precedence over the backend, so a test can replace a
    // single method.
    const auto handler = _handlers.find(MethodOf(context));
    if (handler != _handlers.end()) return handler->second(request, context);
    if (_backend) return _backend(request, context);
    return {StatusCode::Unimplemented, "no handler"};
}
}  // namespace ZantorSDK
