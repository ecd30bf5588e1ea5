#pragma once
#include <google/protobuf/repeated_ptr_field.h>

#include "Protos/common.pb.h"
#include "Protos/inventory.pb.h"
#include "server/backend/Database.h"

namespace Server {
using Balances = google::protobuf::RepeatedPtrField<Zantor::Protos::Common::InventoryItemDto>;

// The players' items. An item's name is its number in the game.
class Inventory {
public:
    explicit Inventory(Database& database);

    Zantor::Protos::V1::Inventory::IncreaseReply Increase(
        const Zantor::Protos::V1::Inventory::IncreaseRequest& request);
    Zantor::Protos::V1::Inventory::DecreaseReply Decrease(
        const Zantor::Protos::V1::Inventory::DecreaseRequest& request);
    Zantor::Protos::V1::Inventory::RetrieveAllItemsReply RetrieveAllItems(
        const Zantor::Protos::V1::Inventory::RetrieveAllItemsRequest& request);

    // Adds to a balance, or subtracts if the amount is negative; stays between 0 and the largest number.
    // Returns the new balance.
    std::int64_t Change(const std::string& playerId, const std::string& item, std::int64_t amount);
    Balances All(const std::string& playerId);

private:
    Database& _database;
};
}  // namespace Server
