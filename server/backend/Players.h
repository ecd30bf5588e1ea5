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

    void Add(const std::string& bundleId, const Zantor::Protos::Common::PlayerDetails& player);
    void Remove(const std::string& bundleId, const std::string& playerId);
    Zantor::Protos::Common::PlayerDetails Find(const std::string& bundleId, const std::string& playerId);

    Zantor::Protos::V1::Player::UpdateReply Update(const Zantor::Protos::V1::Player::UpdateRequest& request);

private:
    // Refuses a nickname that another player has. Only "guest" may belong to several.
    void RequireFree(const std::string& nickname, const std::string& bundleId, const std::string& playerId);

    Database& _database;
    const System& _system;
};
}  // namespace Server
