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
    std::map<std::string, std::string> metadata;  // "authorization" and "request-id"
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
        Products products;
        System system = System::Real();
    };

    explicit Backend(Settings settings);
    ~Backend();  // renews the copy of the database

    Response Serve(const Call& call);  // thread-safe

private:
    enum class Effect { READS, CHANGES };
    struct Method {
        Effect effect;
        std::function<std::string(const Call&)> run;  // returns the encoded reply
    };

    // Anyone may call an open method. A guarded one requires the access token of the player that the request
    // names.
    template <class Service, class Request, class Reply>
    void Open(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));
    template <class Service, class Request, class Reply>
    void Guarded(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));

    std::string Run(const Method& method, const Call& call);
    std::string RunOnce(const Method& method, const Call& call, const std::string& requestId);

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
    std::map<std::string, Method> _methods;
};
}  // namespace Server
