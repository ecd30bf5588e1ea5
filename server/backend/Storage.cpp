#include "server/backend/Storage.h"

#include <google/protobuf/util/time_util.h>

#include "server/backend/Refusal.h"

namespace Server {
using google::protobuf::Empty;
using google::protobuf::util::TimeUtil;
using Zantor::Protos::V1::Storage::LoadReply;
using Zantor::Protos::V1::Storage::LoadRequest;
using Zantor::Protos::V1::Storage::SaveRequest;

namespace {
constexpr std::size_t MAX_DATA = 16 * 1024 * 1024;  // bytes; enough for 100,000 unmerged items
constexpr std::int64_t MAX_SLOTS = 100;
}  // namespace

Storage::Storage(Database& database, const System& system) : _database(database), _system(system) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS slots (bundle BLOB, player BLOB, name BLOB, data BLOB NOT NULL,"
        " modified INTEGER NOT NULL, PRIMARY KEY (bundle, player, name),"
        " FOREIGN KEY (bundle, player) REFERENCES players ON DELETE CASCADE)");
}

Empty Storage::Save(const SaveRequest& request) {
    RequireName(request.storagename(), "storageName");
    RequireShort(request.data(), MAX_DATA, "data");
    _database.Run(
        "INSERT INTO slots VALUES (?, ?, ?, ?, ?)"
        " ON CONFLICT DO UPDATE SET data = excluded.data, modified = excluded.modified",
        request.bundleid(), request.playerid(), request.storagename(), request.data(), _system.now());
    const auto count = _database.First("SELECT count(*) FROM slots WHERE bundle = ? AND player = ?",
                                       request.bundleid(), request.playerid());
    if (count->Number(0) > MAX_SLOTS) throw Refusal{RESOURCE_EXHAUSTED, "too many slots"};
    return {};
}

LoadReply Storage::Load(const LoadRequest& request) {
    RequireName(request.storagename(), "storageName");
    const auto row =
        _database.First("SELECT data, modified FROM slots WHERE bundle = ? AND player = ? AND name = ?",
                        request.bundleid(), request.playerid(), request.storagename());
    LoadReply reply;
    auto& slot = *reply.mutable_storage();
    slot.set_name(request.storagename());
    if (row) slot.set_data(row->Text(0));
    // Also for a slot that was never saved: the game treats a reply without this time as a failed load.
    *slot.mutable_lastmodifiedon() = TimeUtil::MillisecondsToTimestamp(row ? row->Number(1) : 0);
    return reply;
}
}  // namespace Server
