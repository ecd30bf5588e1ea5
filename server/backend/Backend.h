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
#include "server/backend/World.h"

namespace Server {
struct Call {
    std::string path;                             // "/package.Service/Method"
    std::map<std::string, std::string> metadata;  // "authorization", "request-id", "provider-token"
    std::string request;                          // the encoded message
};

struct Answer {
    Status status = OK;
    std::string reason;
    std::string reply;  // the encoded message, when the status is OK
};

// The game's backend, whatever carries its calls: the network, or a function call in a simulated game. Each
// call is one transaction and is answered after its commit. A call that changes something may come again with
// the same "request-id", because its answer was lost; it then gets the first answer and changes nothing.
class Backend {
public:
    struct Settings {
        std::string database;  // the file; empty keeps everything in memory
        std::string storeKey;  // of the Signer that the store and the login providers use
        Products products;
        World world = World::Real();
        std::function<void()> onDamage = {};  // the file is no longer sound, and stays so; on any thread
    };

    explicit Backend(Settings settings);

    Answer Serve(const Call& call);  // from any thread

private:
    enum class Effect { READS, CHANGES };
    struct Outcome {
        std::string reply;
        std::string bundleId, playerId;  // whom it tells about
    };
    struct Method {
        Effect effect;
        std::function<Outcome(const Call&)> run;
    };

    // Anyone may call an open method; any other needs the token of the player that the request names.
    template <class Service, class Request, class Reply>
    void Open(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));
    template <class Service, class Request, class Reply>
    void Guarded(const char* path, Effect effect, Service& service, Reply (Service::*method)(const Request&));

    // The id of a user at a provider is no secret; what the provider has signed for him is the proof that he is it.
    template <class Request>
    void RequireProof(const Request& request, const Call& call) const;

    std::string Run(const Method& method, const Call& call);
    std::string RunOnce(const Method& method, const Call& call, const std::string& requestId);
    void ForgetOldAnswersTo(const Outcome& newest);
    void HideSecretsOfOldFile();

    std::mutex _mutex;
    World _world;
    Database _database;
    Players _players;
    Sessions _sessions;
    Accounts _accounts;
    Storage _storage;
    Inventory _inventory;
    Orders _orders;
    Signer _providers;
    std::map<std::string, Method> _methods;
    std::function<void()> _onDamage;
    int _newAnswers = 0;  // since the start
};
}  // namespace Server
