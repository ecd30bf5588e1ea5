#pragma once
#include <cstdint>
#include <string>

#include "server/backend/Database.h"
#include "server/backend/System.h"

namespace Server {
struct Tokens {
    std::string access;
    std::string refresh;
    std::int64_t expires;  // when the client signs in again; milliseconds since 1970
};

// The session of each player. A sign-in replaces the previous one, so that only the latest device can save.
class Sessions {
public:
    Sessions(Database& database, const System& system);

    Tokens Open(const std::string& playerId);
    // Refuses the request unless the token is that of the player's session.
    void Require(const std::string& access, const std::string& playerId);
    // Exchanges the tokens of the current session for new ones.
    Tokens Renew(const std::string& access, const std::string& refresh, const std::string& playerId);

private:
    Database& _database;
    const System& _system;
};
}  // namespace Server
