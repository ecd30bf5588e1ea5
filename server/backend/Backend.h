#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <string>

#include "server/backend/Accounts.h"
#include "server/backend/Database.h"
#include "server/backend/Inventory.h"
#include "server/backend/Orders.h"
#include "server/backend/Players.h"
#include "server/backend/Refusal.h"
#include "server/backend/Sessions.h"
#include "server/backend/Storage.h"
#include "server/backend/System.h"

namespace Server {
struct Call {
    std::string path;                             // "/package.Service/Method"
    std::map<std::string, std::string> metadata;  // "authorization", "request-id", "provider-token"
    std::string request;                          // the encoded message
};

struct Response {
    Status status = OK;
    std::string reason;
    std::string reply;  // the encoded message, when the status is OK
};

// The game's backend, independent of how calls reach it: over the network, or by a function call in a
// simulated game. Each call is one transaction, and the reply is sent after the commit. If the reply to a
// change is lost, the call may be repeated with the same "request-id": it then returns the first reply and
// changes nothing.
class Backend {
public:
    struct Settings {
        std::string database;  // the file; empty: in memory only
        std::string storeKey;  // with which the simulated store and login providers sign
        Products products;
        System system = System::Real();
        std::int64_t storedReplies = 10'000;  // for each player
    };

    explicit Backend(Settings settings);
    ~Backend();  // renews the copy of the database

    Response Serve(const Call& call);  // thread-safe

private:
    enum class Effect { READS, CHANGES };
    struct Outcome {
        std::string reply;
        std::string bundleId, playerId;  // the player to whom the reply belongs
    };
    struct Method {
        Effect effect;
        std::function<Outcome(const Call&)> run;
    };

    // Anyone may call an open method. A guarded one requires the access token of the player that the request
    // names.
    template <class Service, class Request, class Reply>
    void Open(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));
    template <class Service, class Request, class Reply>
    void Guarded(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));

    // Requires the provider's signature for a login: a user's id at a provider is not secret.
    template <class Request>
    void RequireProviderToken(const Request& request, const Call& call) const;

    std::string Run(const Method& method, const Call& call);
    std::string RunOnce(const Method& method, const Call& call, const std::string& requestId);
    void Remember(const Outcome& outcome, const std::string& id, const std::string& fingerprint,
                  const std::string& reply);

    std::mutex _mutex;
    System _system;
    std::string _file;
    Database _database;
    Players _players;
    Sessions _sessions;
    Accounts _accounts;
    Storage _storage;
    Inventory _inventory;
    Orders _orders;
    Signer _providers;
    std::map<std::string, Method> _methods;
    std::int64_t _storedReplies;
};
}  // namespace Server
