#pragma once
#include <google/protobuf/empty.pb.h>
#include <google/protobuf/repeated_ptr_field.h>

#include "Protos/common.pb.h"
#include "Protos/inventory.pb.h"
#include "server/backend/Database.h"
#include "server/backend/World.h"

namespace Server {
using Balances = google::protobuf::RepeatedPtrField<Zantor::Protos::Common::InventoryItemDto>;

// What the players own, for good or for some minutes. An item is named by its number in the game; any other name
// would stop the game's load.
class Inventory {
public:
    Inventory(Database& database, const World& world);

    Zantor::Protos::V1::Inventory::IncreaseReply Increase(
        const Zantor::Protos::V1::Inventory::IncreaseRequest& request);
    Zantor::Protos::V1::Inventory::DecreaseReply Decrease(
        const Zantor::Protos::V1::Inventory::DecreaseRequest& request);
    Zantor::Protos::V1::Inventory::RetrieveAllItemsReply RetrieveAllItems(
        const Zantor::Protos::V1::Inventory::RetrieveAllItemsRequest& request);
    Zantor::Protos::V1::Inventory::GetReply Get(const Zantor::Protos::V1::Inventory::GetRequest& request);

    // Minutes are added to those that are left.
    Zantor::Protos::V1::Inventory::IncreaseExpirableItemReply IncreaseExpirableItem(
        const Zantor::Protos::V1::Inventory::IncreaseExpirableItemRequest& request);
    Zantor::Protos::V1::Inventory::RetrieveAllExpirableItemsReply RetrieveAllExpirableItems(
        const Zantor::Protos::V1::Inventory::RetrieveAllExpirableItemsRequest& request);
    google::protobuf::Empty DeleteExpirableItem(
        const Zantor::Protos::V1::Inventory::DeleteExpirableItemRequest& request);

    // Adds to a balance, or takes from it when the amount is below zero; stops at both ends of its range.
    // Returns the new balance.
    std::int64_t Change(const std::string& bundleId, const std::string& playerId, const std::string& item,
                        std::int64_t amount);
    Balances All(const std::string& bundleId, const std::string& playerId);

private:
    std::int64_t Amount(const std::string& bundleId, const std::string& playerId, const std::string& item);
    Zantor::Protos::Common::InventoryExpirableItemDto Extend(const std::string& bundleId,
                                                             const std::string& playerId,
                                                             const std::string& item, std::int64_t minutes);

    Database& _database;
    const World& _world;
};
}  // namespace Server
