#pragma once
#include <cstdint>
#include <string>

#include "server/backend/Database.h"
#include "server/backend/System.h"

namespace Server {
struct Tokens {
    std::string access;
    std::string refresh;
    std::int64_t expires;  // of both; milliseconds since 1970
};

// Sessions of the signed-in players. Each sign-in returns new tokens and replaces the previous ones. Those
// stay valid for a short time, because the game signs in again while saves with the old token are in flight.
// Only digests of the tokens are stored, so a copy of the file gives access to no session.
class Sessions {
public:
    Sessions(Database& database, const System& system);

    Tokens Open(const std::string& bundleId, const std::string& playerId);

    // Refuses the request unless the token is valid for this player.
    void Require(const std::string& access, const std::string& bundleId, const std::string& playerId);

    // Exchanges tokens for new ones, unless they have been replaced already.
    Tokens Renew(const Tokens& previous, const std::string& bundleId, const std::string& playerId);

private:
    Database& _database;
    const System& _system;
};
}  // namespace Server
