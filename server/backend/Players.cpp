#include "server/backend/Players.h"

#include <google/protobuf/util/time_util.h>

#include "server/backend/Refusal.h"

namespace Server {
using google::protobuf::util::TimeUtil;
using Zantor::Protos::Common::PlayerDetails;
using Zantor::Protos::V1::Player::UpdateReply;
using Zantor::Protos::V1::Player::UpdateRequest;

namespace {
constexpr std::size_t MAX_SHORT = 100;
constexpr std::size_t MAX_EXTRA = 64 * 1024;

void RequireSizes(const PlayerDetails& player) {
    RequireShort(player.nickname(), MAX_SHORT, "nickname");
    RequireShort(player.avatarname(), MAX_SHORT, "avatarName");
    RequireShort(player.countrycode(), MAX_SHORT, "countryCode");
    RequireShort(player.extra(), MAX_EXTRA, "extra");
}

Database::Value Extra(const PlayerDetails& player) {
    return player.has_extra() ? Database::Value(player.extra()) : Database::Value();
}
}  // namespace

Players::Players(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS players (bundle BLOB, id BLOB, nickname BLOB NOT NULL, avatar BLOB NOT "
        "NULL,"
        " country BLOB NOT NULL, extra BLOB, created INTEGER NOT NULL, modified INTEGER NOT NULL,"
        " PRIMARY KEY (bundle, id)) WITHOUT ROWID");
    _database.Run("CREATE INDEX IF NOT EXISTS playersByNickname ON players (bundle, nickname)");
}

void Players::Add(const std::string& bundleId, const PlayerDetails& player) {
    RequireSizes(player);
    RequireFree(player.nickname(), bundleId, player.publicid());
    const std::int64_t now = _system.now();
    _database.Run("INSERT INTO players VALUES (?, ?, ?, ?, ?, ?, ?, ?)", bundleId, player.publicid(),
                  player.nickname(), player.avatarname(), player.countrycode(), Extra(player), now, now);
}

void Players::Remove(const std::string& bundleId, const std::string& playerId) {
    _database.Run("DELETE FROM players WHERE bundle = ? AND id = ?", bundleId, playerId);
}

PlayerDetails Players::Find(const std::string& bundleId, const std::string& playerId) {
    const auto row = _database.First(
        "SELECT nickname, avatar, country, extra, created, modified FROM players WHERE bundle = ? AND id = ?",
        bundleId, playerId);
    if (!row) throw Refusal{NOT_FOUND, "no such player"};
    PlayerDetails player;
    player.set_publicid(playerId);
    player.set_nickname(row->Text(0));
    player.set_avatarname(row->Text(1));
    player.set_countrycode(row->Text(2));
    if (!row->IsNull(3)) player.set_extra(row->Text(3));
    *player.mutable_createdon() = TimeUtil::MillisecondsToTimestamp(row->Number(4));
    *player.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(row->Number(5));
    return player;
}

UpdateReply Players::Update(const UpdateRequest& request) {
    PlayerDetails player = Find(request.bundleid(), request.playerid());
    if (request.has_nickname()) player.set_nickname(request.nickname());
    if (request.has_avatarname()) player.set_avatarname(request.avatarname());
    if (request.has_countrycode()) player.set_countrycode(request.countrycode());
    if (request.has_extra()) player.set_extra(request.extra());
    RequireSizes(player);
    if (request.has_nickname()) RequireFree(request.nickname(), request.bundleid(), request.playerid());

    const std::int64_t now = _system.now();
    _database.Run(
        "UPDATE players SET nickname = ?, avatar = ?, country = ?, extra = ?, modified = ?"
        " WHERE bundle = ? AND id = ?",
        player.nickname(), player.avatarname(), player.countrycode(), Extra(player), now, request.bundleid(),
        request.playerid());
    *player.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(now);
    UpdateReply reply;
    *reply.mutable_player() = std::move(player);
    return reply;
}

void Players::RequireFree(const std::string& nickname, const std::string& bundleId,
                          const std::string& playerId) {
    if (nickname == "guest") return;
    if (_database.First("SELECT 1 FROM players WHERE bundle = ? AND nickname = ? AND id <> ?", bundleId,
                        nickname, playerId)) {
        throw Refusal{NICKNAME_DUPLICATE, "nickname is taken"};
    }
}
}  // namespace Server
