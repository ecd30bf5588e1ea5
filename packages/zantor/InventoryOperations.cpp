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
    const auto fill = [=](IncreaseRequest& request) {
        for (const DTOs::InventoryItem& item : items) {
            auto& entry = *request.add_items();
            entry.set_name(item.Name);
            entry.set_freeamount(item.Amount);
        }
    };
    return Ask<IncreaseRequest, IncreaseReply>({SERVICE, "Increase"}, token, fill, std::move(ticket));
}

Answer<DecreaseReply> ZantorClient::DecreaseItemAsync(std::string itemName, std::int64_t count,
                                                      CancellationToken token) {
    return DecreaseItemsAsync({{std::move(itemName), count}}, std::move(token));
}

Answer<DecreaseReply> ZantorClient::DecreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                       CancellationToken token, Ticket ticket) {
    const auto fill = [=](DecreaseRequest& request) {
        for (const DTOs::InventoryItem& item : items) {
            auto& entry = *request.add_items();
            entry.set_name(item.Name);
            entry.set_amount(item.Amount);
        }
    };
    return Ask<DecreaseRequest, DecreaseReply>({SERVICE, "Decrease"}, token, fill, std::move(ticket));
}

Answer<GetReply> ZantorClient::GetItemAsync(std::string itemName, CancellationToken token) {
    return Ask<GetRequest, GetReply>({SERVICE, "Get"}, token,
                                     [=](GetRequest& request) { request.set_itemname(itemName); });
}

Answer<RetrieveAllItemsReply> ZantorClient::RetrieveAllItemsAsync(CancellationToken token) {
    return Ask<RetrieveAllItemsRequest, RetrieveAllItemsReply>({SERVICE, "RetrieveAllItems"}, token);
}

Answer<IncreaseExpirableItemReply> ZantorClient::IncreaseExpirableItemAsync(std::string itemName,
                                                                            std::int64_t minutes,
                                                                            CancellationToken token) {
    const auto fill = [=](IncreaseExpirableItemRequest& request) {
        auto& entry = *request.add_items();
        entry.set_name(itemName);
        entry.set_minutes(minutes);
    };
    return Ask<IncreaseExpirableItemRequest, IncreaseExpirableItemReply>({SERVICE, "IncreaseExpirableItem"},
                                                                         token, fill);
}

Answer<RetrieveAllExpirableItemsReply> ZantorClient::RetrieveAllExpirableItemsAsync(CancellationToken token) {
    return Ask<RetrieveAllExpirableItemsRequest, RetrieveAllExpirableItemsReply>(
        {SERVICE, "RetrieveAllExpirableItems"}, token);
}

Task<bool> ZantorClient::DeleteExpirableItemAsync(std::string itemName, CancellationToken token) {
    return Tell<DeleteExpirableItemRequest>(
        {SERVICE, "DeleteExpirableItem"}, token,
        [=](DeleteExpirableItemRequest& request) { request.set_itemname(itemName); });
}
}  // namespace ZantorSDK
