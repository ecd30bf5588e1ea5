#include "server/backend/Sessions.h"

#include <cstdlib>

#include "engine/base/Crypto.h"
#include "server/backend/Refusal.h"

namespace Server {
namespace {
constexpr std::int64_t SECOND = 1000;
constexpr std::int64_t TOKEN_LIFETIME = 30 * 24 * 3600 * SECOND;
constexpr std::int64_t GRACE = 15 * SECOND;  // a replaced token is accepted for this time
constexpr std::size_t TOKEN_BYTES = 32;
}  // namespace

Sessions::Sessions(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS sessions (access BLOB PRIMARY KEY, refresh BLOB NOT NULL, bundle BLOB "
        "NOT NULL,"
        " player BLOB NOT NULL, expires INTEGER NOT NULL, replaced INTEGER,"
        " FOREIGN KEY (bundle, player) REFERENCES players ON DELETE CASCADE) WITHOUT ROWID");
    _database.Run("CREATE INDEX IF NOT EXISTS sessionsOfPlayer ON sessions (bundle, player)");
}

Tokens Sessions::Open(const std::string& bundleId, const std::string& playerId) {
    const std::int64_t now = _system.now();
    const Tokens tokens{_system.randomText(TOKEN_BYTES), _system.randomText(TOKEN_BYTES),
                        now + TOKEN_LIFETIME};
    _database.Run("DELETE FROM sessions WHERE bundle = ? AND player = ? AND expires <= ?", bundleId, playerId,
                  now);
    _database.Run("UPDATE sessions SET replaced = ? WHERE bundle = ? AND player = ? AND replaced IS NULL",
                  now, bundleId, playerId);
    _database.Run("INSERT INTO sessions VALUES (?, ?, ?, ?, ?, NULL)", Engine::Sha256(tokens.access),
                  Engine::Sha256(tokens.refresh), bundleId, playerId, tokens.expires);
    return tokens;
}

void Sessions::Require(const std::string& access, const std::string& bundleId, const std::string& playerId) {
    const auto session = _database.First(
        "SELECT bundle, player, expires, replaced FROM sessions WHERE access = ?", Engine::Sha256(access));
    const std::int64_t now = _system.now();
    if (!session || session->Number(2) <= now) throw Refusal{UNAUTHENTICATED, "not signed in"};
    if (session->Text(0) != bundleId || session->Text(1) != playerId) {
        throw Refusal{PERMISSION_DENIED, "signed in as another player"};
    }
    // The absolute value also catches a token that was replaced while the clock was set forward.
    if (!session->IsNull(3) && std::abs(now - session->Number(3)) >= GRACE) {
        throw Refusal{SESSION_CONFLICT, "signed in on another device"};
    }
}

Tokens Sessions::Renew(const Tokens& previous, const std::string& bundleId, const std::string& playerId) {
    const auto session = _database.First(
        "SELECT replaced FROM sessions WHERE access = ? AND refresh = ? AND bundle = ? AND player = ? AND "
        "expires > ?",
        Engine::Sha256(previous.access), Engine::Sha256(previous.refresh), bundleId, playerId, _system.now());
    if (!session) throw Refusal{UNAUTHENTICATED, "not signed in"};
    if (!session->IsNull(0)) throw Refusal{SESSION_CONFLICT, "signed in on another device"};
    return Open(bundleId, playerId);
}
}  // namespace Server
