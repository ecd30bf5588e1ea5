#include <google/protobuf/empty.pb.h>

#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/storage.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Storage;

namespace {
constexpr const char* SERVICE = "zantor.v1.storage.StorageSvc";

DTOs::LoadStorageResponse Read(const LoadReply& reply) {
    if (!reply.has_storage()) return {true, "", {}};  // never saved
    if (!reply.storage().has_lastmodifiedon()) throw Engine::FormatError("the slot has no time");
    return {true, reply.storage().data(), ToLocal(reply.storage().lastmodifiedon())};
}
}  // namespace

Task<bool> ZantorClient::SaveStorageAsync(std::string data, std::string storageName, CancellationToken token,
                                          Ticket ticket) {
    return Tell<google::protobuf::Empty>(
        {SERVICE, "Save"}, token,
        [=] {
            auto request = ForPlayer<SaveRequest>();
            request.set_storagename(storageName);
            request.set_data(data);
            return request;
        },
        std::move(ticket));
}

Task<DTOs::LoadStorageResponse> ZantorClient::LoadStorageAsync(std::string storageName,
                                                               CancellationToken token) {
    const auto makeRequest = [=] {
        auto request = ForPlayer<LoadRequest>();
        request.set_storagename(storageName);
        return request;
    };
    return Request<DTOs::LoadStorageResponse, LoadReply>({SERVICE, "Load"}, token, makeRequest, Read);
}
}  // namespace ZantorSDK
