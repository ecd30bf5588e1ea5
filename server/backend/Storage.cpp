#include "server/backend/Storage.h"

#include <google/protobuf/util/time_util.h>

namespace Server {
using google::protobuf::Empty;
using google::protobuf::util::TimeUtil;
using Zantor::Protos::V1::Storage::LoadReply;
using Zantor::Protos::V1::Storage::LoadRequest;
using Zantor::Protos::V1::Storage::SaveRequest;

Storage::Storage(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS storage (player TEXT REFERENCES profiles ON DELETE CASCADE, name TEXT,"
        " data TEXT NOT NULL, modified INTEGER NOT NULL, PRIMARY KEY (player, name))");
}

Empty Storage::Save(const SaveRequest& request) {
    _database.Run("INSERT OR REPLACE INTO storage VALUES (?, ?, ?, ?)", request.playerid(),
                  request.storagename(), request.data(), _system.now());
    return {};
}

LoadReply Storage::Load(const LoadRequest& request) {
    const auto row = _database.First("SELECT data, modified FROM storage WHERE player = ? AND name = ?",
                                     request.playerid(), request.storagename());
    LoadReply reply;
    auto& slot = *reply.mutable_storage();
    slot.set_name(request.storagename());
    if (row) slot.set_data(row->Text(0));
    // Set the time even if the slot was never saved: the game treats a reply without it as a failed load.
    *slot.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(row ? row->Number(1) : 0);
    return reply;
}
}  // namespace Server
