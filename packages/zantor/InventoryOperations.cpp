/*
 * Turns inventory operations into protobuf requests to one gRPC service. A method passes a method
 * name and, where the message has fields of its own, a fill function to RequestReply or Send,
 * which create the request after the sign-in and run fill on it. The single-item increase and
 * decrease delegate to the list versions. Except for the deletion, the caller gets the protobuf
 * reply itself.
 */
#include "packages/zantor/Operation.h"
#include "Protos/inventory.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Inventory;

namespace {
// Selects the remote service together with a method name. Both are plain strings, so a misspelling
// compiles and fails only when the call is made.
constexpr const char* SERVICE = "zantor.v1.inventory.InventorySvc";
}

ReplyTask<IncreaseReply> ZantorClient::IncreaseItemAsync(std::string itemName, std::int64_t count,
                                                         CancellationToken token) {
    return IncreaseItemsAsync({{std::move(itemName), count}}, std::move(token));
}

ReplyTask<IncreaseReply> ZantorClient::IncreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                          CancellationToken token, Ticket ticket) {
    // fill runs only after the sign-in, when the caller's arguments may be gone, so it holds
    // copies of them. Two items of the same name stay two entries, and an empty list still sends a
    // request.
    const auto fill = [=](IncreaseRequest& request) {
        for (const DTOs::InventoryItem& item : items) {
            auto& entry = *request.add_items();
            entry.set_name(item.Name);
            entry.set_freeamount(item.Amount);
        }
    };
    return RequestReply<IncreaseRequest, IncreaseReply>({SERVICE, "Increase"}, token, fill,
                                                        std::move(ticket));
}

ReplyTask<DecreaseReply> ZantorClient::DecreaseItemAsync(std::string itemName, std::int64_t count,
                                                         CancellationToken token) {
    return DecreaseItemsAsync({{std::move(itemName), count}}, std::move(token));
}

ReplyTask<DecreaseReply> ZantorClient::DecreaseItemsAsync(std::vector<DTOs::InventoryItem> items,
                                                          CancellationToken token, Ticket ticket) {
    const auto fill = [=](DecreaseRequest& request) {
        for (const DTOs::InventoryItem& item : items) {
            auto& entry = *request.add_items();
            entry.set_name(item.Name);
            // A decrease sets amount where an increase sets freeamount, so the two fill functions
            // are not interchangeable.
            entry.set_amount(item.Amount);
        }
    };
    return RequestReply<DecreaseRequest, DecreaseReply>({SERVICE, "Decrease"}, token, fill,
                                                        std::move(ticket));
}

ReplyTask<GetReply> ZantorClient::GetItemAsync(std::string itemName, CancellationToken token) {
    return RequestReply<GetRequest, GetReply>({SERVICE, "Get"}, token,
                                              [=](GetRequest& request) { request.set_itemname(itemName); });
}

ReplyTask<RetrieveAllItemsReply> ZantorClient::RetrieveAllItemsAsync(CancellationToken token) {
    // Without a fill argument NoFields is used, so the request holds at most the application's and
    // the player's id.
    return RequestReply<RetrieveAllItemsRequest, RetrieveAllItemsReply>({SERVICE, "RetrieveAllItems"}, token);
}

ReplyTask<IncreaseExpirableItemReply> ZantorClient::IncreaseExpirableItemAsync(std::string itemName,
                                                                               std::int64_t minutes,
                                                                               CancellationToken token) {
    const auto fill = [=](IncreaseExpirableItemRequest& request) {
        auto& entry = *request.add_items();
        entry.set_name(itemName);
        entry.set_minutes(minutes);
    };
    return RequestReply<IncreaseExpirableItemRequest, IncreaseExpirableItemReply>(
        {SERVICE, "IncreaseExpirableItem"}, token, fill);
}

ReplyTask<RetrieveAllExpirableItemsReply> ZantorClient::RetrieveAllExpirableItemsAsync(
    CancellationToken token) {
    return RequestReply<RetrieveAllExpirableItemsRequest, RetrieveAllExpirableItemsReply>(
        {SERVICE, "RetrieveAllExpirableItems"}, token);
}

Task<bool> ZantorClient::DeleteExpirableItemAsync(std::string itemName, CancellationToken token) {
    // The result true means that the call succeeded; the empty reply does not say whether there
    // was an item to delete.
    return Send<DeleteExpirableItemRequest>(
        {SERVICE, "DeleteExpirableItem"}, token,
        [=](DeleteExpirableItemRequest& request) { request.set_itemname(itemName); });
}
}  // namespace ZantorSDK
