#pragma once
#include <google/protobuf/empty.pb.h>

#include "Protos/storage.pb.h"
#include "server/backend/Database.h"
#include "server/backend/System.h"

namespace Server {
// The players' storage slots: texts by name. The backend does not interpret them.
class Storage {
public:
    Storage(Database& database, const System& system);

    google::protobuf::Empty Save(const Zantor::Protos::V1::Storage::SaveRequest& request);
    Zantor::Protos::V1::Storage::LoadReply Load(const Zantor::Protos::V1::Storage::LoadRequest& request);

private:
    Database& _database;
    const System& _system;
};
}  // namespace Server
