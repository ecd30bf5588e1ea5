#include "server/backend/Sessions.h"

#include "server/backend/Refusal.h"

namespace Server {
namespace {
constexpr std::int64_t LIFETIME = std::int64_t{30} * 24 * 3600 * 1000;  // milliseconds
constexpr std::size_t TOKEN_BYTES = 32;
}  // namespace

Sessions::Sessions(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS tokens (player TEXT PRIMARY KEY REFERENCES profiles ON DELETE CASCADE,"
        " access TEXT NOT NULL, refresh TEXT NOT NULL)");
}

Tokens Sessions::Open(const std::string& playerId) {
    const Tokens tokens{_system.randomText(TOKEN_BYTES), _system.randomText(TOKEN_BYTES),
                        _system.now() + LIFETIME};
    _database.Run("INSERT OR REPLACE INTO tokens VALUES (?, ?, ?)", playerId, tokens.access, tokens.refresh);
    return tokens;
}

void Sessions::Require(const std::string& access, const std::string& playerId) {
    const auto session = _database.First("SELECT access FROM tokens WHERE player = ?", playerId);
    if (!session) throw Refusal{UNAUTHENTICATED, "not signed in"};
    if (session->Text(0) != access) throw Refusal{SESSION_CONFLICT, "signed in on another device"};
}

Tokens Sessions::Renew(const std::string& access, const std::string& refresh, const std::string& playerId) {
    if (!_database.First("SELECT 1 FROM tokens WHERE player = ? AND access = ? AND refresh = ?", playerId,
                         access, refresh))
        throw Refusal{SESSION_CONFLICT, "signed in on another device"};
    return Open(playerId);
}
}  // namespace Server
