#pragma once
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "packages/zantor/calls/StatusCode.h"
#include "packages/zantor/calls/Transport.h"

namespace ZantorSDK {
// Runs the backend inside the game, on the game's clock; LocalServer runs it as a child process. Tests and
// headless runs use this one, so that they depend on neither a network nor the system clock. It records each
// attempt of a call. Tests can simulate delays and failures for the next attempts.
class InProcessServer {
public:
    struct Reply {
        StatusCode status = StatusCode::OK;
        std::string message;  // encoded; the reason if the status is not OK
    };
    using Handler = std::function<Reply(const std::string& request, const CallContext& context)>;

    // The simulated outcome of one attempt.
    struct Outcome {
        double delay = 0;                    // seconds of real time
        StatusCode status = StatusCode::OK;  // any other is returned without reaching the backend
        bool replyIsLost = false;  // the call is processed, but the connection drops before the reply
    };
    struct Attempt {
        std::string request;
        CallContext context;
    };

    // The given backend handles all calls that have no handler of their own.
    explicit InProcessServer(Handler backend = {});

    // A complete backend, the same as that of the local server.
    struct Files {
        std::string database;             // empty: in memory only
        std::filesystem::path shopTable;  // the products for sale; may be empty
    };
    static std::shared_ptr<InProcessServer> Complete(const Files& files);

    // The method has the form "zantor.v1.storage.StorageSvc/Save"; an empty one means any.
    void QueueOutcome(const std::string& method, Outcome outcome) { _outcomes[method].push_back(outcome); }
    void SetHandler(const std::string& method, Handler handler) { _handlers[method] = std::move(handler); }
    // For attempts without a queued outcome.
    std::function<Outcome()> defaultOutcome;
    bool keepsAttempts = true;  // turn off in long runs to save memory

    const std::vector<Attempt>& Attempts() const { return _attempts; }
    std::vector<Attempt> AttemptsOf(const std::string& method) const;

    // For ZantorClient::SetConnector. The transports keep the server alive.
    static std::unique_ptr<Transport> Connect(std::shared_ptr<InProcessServer> server);

private:
    class InProcessTransport;
    Outcome TakeOutcome(const std::string& method);
    Reply Serve(const std::string& request, const CallContext& context) const;

    Handler _backend;
    std::map<std::string, Handler> _handlers;
    std::map<std::string, std::deque<Outcome>> _outcomes;
    std::vector<Attempt> _attempts;
};
}  // namespace ZantorSDK
