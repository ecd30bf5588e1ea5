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
// A backend inside the program, in the time of the game: for tests and for runs without a screen, which then
// depend on no network and no clock. It records every attempt that reaches it, and a test says what happens
// to the next ones.
class InProcessServer {
public:
    struct Reply {
        StatusCode status = StatusCode::OK;
        std::string message;  // encoded; the reason when the status is another
    };
    using Handler = std::function<Reply(const std::string& request, const CallContext& context)>;

    // What happens to one attempt, in seconds of real time.
    struct Event {
        double delay = 0;
        StatusCode status =
            StatusCode::OK;        // any other comes back at once, and the backend never hears of the call
        bool replyIsLost = false;  // the backend does its work, but the line breaks before the answer
    };
    struct Attempt {
        std::string request;
        CallContext context;
    };

    // Answers all calls that have no handler of their own.
    explicit InProcessServer(Handler backend = {});

    // A complete backend, the same as the local server's.
    struct Files {
        std::string database;             // empty: the players are kept in memory only
        std::filesystem::path shopTable;  // what can be bought; may be empty
    };
    static std::shared_ptr<InProcessServer> Complete(const Files& files);
    // Signs a receipt of the simulated store, which this backend then accepts.
    std::string Sign(const std::string& text) const;

    // The method has the form "zantor.v1.storage.StorageSvc/Save". An empty one stands for any.
    void Next(const std::string& method, Event event) { _events[method].push_back(event); }
    void Answer(const std::string& method, Handler handler) { _handlers[method] = std::move(handler); }
    // What happens to all attempts of which Next has said nothing.
    std::function<Event()> weather;
    bool keepsAttempts = true;  // off in long runs that nobody asks

    const std::vector<Attempt>& Attempts() const { return _attempts; }
    std::vector<Attempt> AttemptsOf(const std::string& method) const;

    // For ZantorClient::SetConnector. The server lives as long as its transports.
    static std::unique_ptr<Transport> Connect(std::shared_ptr<InProcessServer> server);

private:
    class Line;
    Event TakeEvent(const std::string& method);
    Reply Serve(const std::string& request, const CallContext& context) const;

    Handler _backend;
    std::string _storeKey;
    std::map<std::string, Handler> _handlers;
    std::map<std::string, std::deque<Event>> _events;
    std::vector<Attempt> _attempts;
};
}  // namespace ZantorSDK
