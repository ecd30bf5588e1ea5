/*
 * Saves and loads the player's data as one string per named slot. Loading converts the reply with
 * Read, whose exceptions fail the call.
 */
#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/storage.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Storage;

namespace {
constexpr const char* SERVICE = "zantor.v1.storage.StorageSvc";

DTOs::LoadStorageResponse Read(const LoadReply& reply) {
    // An empty slot is no error: the result is true with empty data and a default time.
    if (!reply.has_storage()) return {true, "", {}};  // never saved
    // Without this check, a missing time would read as 1970 and make the saved data look very old.
    if (!reply.storage().has_lastmodifiedon())
        throw Engine::FormatError("the storage slot has no modification time");
    return {true, reply.storage().data(), ToLocal(reply.storage().lastmodifiedon())};
}
}  // namespace

Task<bool> ZantorClient::SaveStorageAsync(std::string data, std::string storageName, CancellationToken token,
                                          Ticket ticket) {
    const auto fill = [=](SaveRequest& request) {
        request.set_storagename(storageName);
        request.set_data(data);
    };
    // The ticket lets the caller set the request id and see how the save ended.
    return Send<SaveRequest>({SERVICE, "Save"}, token, fill, std::move(ticket));
}

Task<DTOs::LoadStorageResponse> ZantorClient::LoadStorageAsync(std::string storageName,
                                                               CancellationToken token) {
    const auto fill = [=](LoadRequest& request) { request.set_storagename(storageName); };
    return Request<DTOs::LoadStorageResponse, LoadRequest, LoadReply>({SERVICE, "Load"}, token, fill, Read);
}
}  // namespace ZantorSDK
