#pragma once
#include "Protos/common.pb.h"
#include "Protos/player.pb.h"
#include "server/backend/Database.h"
#include "server/backend/System.h"

namespace Server {
// The profiles: nickname, avatar, country, and the free text in which the game publishes progress for other
// players.
class Players {
public:
    Players(Database& database, const System& system);

    void Add(const Zantor::Protos::Common::PlayerDetails& player);
    void Remove(const std::string& playerId);  // with everything that belongs to the player, except orders
    Zantor::Protos::Common::PlayerDetails Find(const std::string& playerId);

    // Refuses a nickname that another player has. Only "guest" may belong to several.
    Zantor::Protos::V1::Player::UpdateReply Update(const Zantor::Protos::V1::Player::UpdateRequest& request);

private:
    Database& _database;
    const System& _system;
};
}  // namespace Server
