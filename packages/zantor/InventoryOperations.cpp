#include <google/protobuf/empty.pb.h>

#include "packages/zantor/Operation.h"
#include "Protos/inventory.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Inventory;

namespace {
constexpr const char* SERVICE = "zantor.v1.inventory.InventorySvc";
}

Answer<IncreaseReply> ZantorClient::IncreaseItemAsync(std::string itemName, std::int64_t count,
                                                      CancellationToken token) {
    return IncreaseItemsAsync({{std::move(itemName), count}}, std::move(token));
}

Answer<IncreaseReply> ZantorClient::IncreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                       CancellationToken token, Ticket ticket) {
    return Ask<IncreaseReply>(
        {SERVICE, "Increase"}, token,
        [=] {
            auto request = ForPlayer<IncreaseRequest>();
            for (const DTOs::InventoryItem& item : items) {
                auto& entry = *request.add_items();
                entry.set_name(item.Name);
                entry.set_freeamount(item.Amount);
            }
            return request;
        },
        std::move(ticket));
}

Answer<DecreaseReply> ZantorClient::DecreaseItemAsync(std::string itemName, std::int64_t count,
                                                      CancellationToken token) {
    return DecreaseItemsAsync({{std::move(itemName), count}}, std::move(token));
}

Answer<DecreaseReply> ZantorClient::DecreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                       CancellationToken token, Ticket ticket) {
    return Ask<DecreaseReply>(
        {SERVICE, "Decrease"}, token,
        [=] {
            auto request = ForPlayer<DecreaseRequest>();
            for (const DTOs::InventoryItem& item : items) {
                auto& entry = *request.add_items();
                entry.set_name(item.Name);
                entry.set_amount(item.Amount);
            }
            return request;
        },
        std::move(ticket));
}

Answer<GetReply> ZantorClient::GetItemAsync(std::string itemName, CancellationToken token) {
    return Ask<GetReply>({SERVICE, "Get"}, token, [=] {
        auto request = ForPlayer<GetRequest>();
        request.set_itemname(itemName);
        return request;
    });
}

Answer<RetrieveAllItemsReply> ZantorClient::RetrieveAllItemsAsync(CancellationToken token) {
    return Ask<RetrieveAllItemsReply>({SERVICE, "RetrieveAllItems"}, token,
                                      ForPlayer<RetrieveAllItemsRequest>);
}

Answer<IncreaseExpirableItemReply> ZantorClient::IncreaseExpirableItemAsync(std::string itemName,
                                                                            std::int64_t minutes,
                                                                            CancellationToken token) {
    return Ask<IncreaseExpirableItemReply>({SERVICE, "IncreaseExpirableItem"}, token, [=] {
        auto request = ForPlayer<IncreaseExpirableItemRequest>();
        auto& entry = *request.add_items();
        entry.set_name(itemName);
        entry.set_minutes(minutes);
        return request;
    });
}

Answer<RetrieveAllExpirableItemsReply> ZantorClient::RetrieveAllExpirableItemsAsync(CancellationToken token) {
    return Ask<RetrieveAllExpirableItemsReply>({SERVICE, "RetrieveAllExpirableItems"}, token,
                                               ForPlayer<RetrieveAllExpirableItemsRequest>);
}

Task<bool> ZantorClient::DeleteExpirableItemAsync(std::string itemName, CancellationToken token) {
    return Tell<google::protobuf::Empty>({SERVICE, "DeleteExpirableItem"}, token, [=] {
        auto request = ForPlayer<DeleteExpirableItemRequest>();
        request.set_itemname(itemName);
        return request;
    });
}
}  // namespace ZantorSDK
