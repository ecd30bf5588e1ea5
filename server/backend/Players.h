#pragma once
#include "Protos/common.pb.h"
#include "Protos/player.pb.h"
#include "server/backend/Database.h"
#include "server/backend/World.h"

namespace Server {
// The profiles: nickname, picture, country and the free text in which the game keeps its progress for others.
class Players {
public:
    static constexpr std::size_t MAX_SHORT = 100;  // bytes, of all texts but the free one

    Players(Database& database, const World& world);

    void Add(const std::string& bundleId, const Zantor::Protos::Common::PlayerDetails& player);
    void Remove(const std::string& bundleId, const std::string& playerId);
    Zantor::Protos::Common::PlayerDetails Find(const std::string& bundleId, const std::string& playerId);

    // Whether a player may call himself so. Only "guest" may be the name of several.
    bool IsFree(const std::string& nickname, const std::string& bundleId, const std::string& playerId = "");

    Zantor::Protos::V1::Player::UpdateReply Update(const Zantor::Protos::V1::Player::UpdateRequest& request);
    Zantor::Protos::V1::Player::GetDetailsReply GetDetails(
        const Zantor::Protos::V1::Player::GetDetailsRequest& request);
    // Any others, each once.
    Zantor::Protos::V1::Player::GetRandomsReply GetRandoms(
        const Zantor::Protos::V1::Player::GetRandomsRequest& request);

private:
    void RequireFree(const std::string& nickname, const std::string& bundleId, const std::string& playerId);

    Database& _database;
    const World& _world;
};
}  // namespace Server
