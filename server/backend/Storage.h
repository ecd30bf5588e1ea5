#pragma once
#include <google/protobuf/empty.pb.h>

#include "Protos/storage.pb.h"
#include "server/backend/Database.h"
#include "server/backend/World.h"

namespace Server {
// The named text slots of a player. What a slot holds is none of the backend's business.
class Storage {
public:
    Storage(Database& database, const World& world);

    google::protobuf::Empty Save(const Zantor::Protos::V1::Storage::SaveRequest& request);
    Zantor::Protos::V1::Storage::LoadReply Load(const Zantor::Protos::V1::Storage::LoadRequest& request);

private:
    Database& _database;
    const World& _world;
};
}  // namespace Server
