#pragma once
#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

#include "Protos/order.pb.h"
#include "server/backend/Inventory.h"
#include "server/backend/System.h"

namespace Server {
// The coins for each product of the store; 0 for one that the game itself unlocks.
using Products = std::map<std::string, std::int64_t>;

// Reads the game's table of shop offers. Throws if that fails.
Products ReadProducts(const std::filesystem::path& shopTable);

// Purchases in the simulated store. Each receipt is credited once, to one player. It is not signed: the
// database belongs to the player anyway.
class Orders {
public:
    Orders(Database& database, const System& system, Inventory& inventory, Products products);

    Zantor::Protos::V1::Order::PurchaseWithCashReply PurchaseWithCash(
        const Zantor::Protos::V1::Order::PurchaseWithCashRequest& request);

private:
    Database& _database;
    const System& _system;
    Inventory& _inventory;
    Products _products;
};
}  // namespace Server
