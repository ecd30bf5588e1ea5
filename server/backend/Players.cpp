#include "server/backend/Players.h"

#include <google/protobuf/util/time_util.h>

#include "server/backend/Refusal.h"

namespace Server {
using google::protobuf::util::TimeUtil;
using Zantor::Protos::Common::PlayerDetails;
using Zantor::Protos::V1::Player::UpdateReply;
using Zantor::Protos::V1::Player::UpdateRequest;

Players::Players(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS profiles (id TEXT PRIMARY KEY, nickname TEXT NOT NULL,"
        " avatar TEXT NOT NULL, country TEXT NOT NULL, extra TEXT NOT NULL, created INTEGER NOT NULL,"
        " modified INTEGER NOT NULL)");
}

void Players::Add(const PlayerDetails& player) {
    const std::int64_t now = _system.now();
    _database.Run("INSERT INTO profiles VALUES (?, ?, ?, ?, ?, ?, ?)", player.publicid(), player.nickname(),
                  player.avatarname(), player.countrycode(), player.extra(), now, now);
}

void Players::Remove(const std::string& playerId) {
    _database.Run("DELETE FROM profiles WHERE id = ?", playerId);
}

PlayerDetails Players::Find(const std::string& playerId) {
    const auto row = _database.First(
        "SELECT nickname, avatar, country, extra, created, modified FROM profiles WHERE id = ?", playerId);
    if (!row) throw Refusal{NOT_FOUND, "no such player"};
    PlayerDetails player;
    player.set_publicid(playerId);
    player.set_nickname(row->Text(0));
    player.set_avatarname(row->Text(1));
    player.set_countrycode(row->Text(2));
    player.set_extra(row->Text(3));
    *player.mutable_createdon() = TimeUtil::MillisecondsToTimestamp(row->Number(4));
    *player.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(row->Number(5));
    return player;
}

UpdateReply Players::Update(const UpdateRequest& request) {
    PlayerDetails player = Find(request.playerid());
    if (request.has_nickname()) player.set_nickname(request.nickname());
    if (request.has_avatarname()) player.set_avatarname(request.avatarname());
    if (request.has_countrycode()) player.set_countrycode(request.countrycode());
    if (request.has_extra()) player.set_extra(request.extra());
    if (request.has_nickname() && request.nickname() != "guest" &&
        _database.First("SELECT 1 FROM profiles WHERE nickname = ? AND id <> ?", request.nickname(),
                        request.playerid()))
        throw Refusal{NICKNAME_DUPLICATE, "nickname is taken"};

    const std::int64_t now = _system.now();
    _database.Run(
        "UPDATE profiles SET nickname = ?, avatar = ?, country = ?, extra = ?, modified = ? WHERE id = ?",
        player.nickname(), player.avatarname(), player.countrycode(), player.extra(), now,
        request.playerid());
    *player.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(now);
    UpdateReply reply;
    *reply.mutable_player() = std::move(player);
    return reply;
}
}  // namespace Server
