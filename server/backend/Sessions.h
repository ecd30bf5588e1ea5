#pragma once
#include <cstdint>
#include <string>

#include "server/backend/Database.h"
#include "server/backend/World.h"

namespace Server {
struct Tokens {
    std::string access;
    std::string refresh;
    std::int64_t expires;  // of both; milliseconds since 1970
};

// Who is signed in. Each sign-in gives a player a new pair of tokens and replaces the former ones. Those stay
// good for a moment, because the game signs in again by itself while saves with the old token are on their
// way. Only digests of them are kept: a copy of the file opens no session.
class Sessions {
public:
    Sessions(Database& database, const World& world);

    Tokens Open(const std::string& bundleId, const std::string& playerId);

    // Refuses a token that is not good for this player.
    void Require(const std::string& access, const std::string& bundleId, const std::string& playerId);

    // Exchanges a pair that nothing has replaced for a new one.
    Tokens Renew(const Tokens& former, const std::string& bundleId, const std::string& playerId);

private:
    Database& _database;
    const World& _world;
};
}  // namespace Server
