#pragma once
#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

#include "Protos/order.pb.h"
#include "server/backend/Inventory.h"
#include "server/backend/World.h"
#include "server/keys/Signer.h"

namespace Server {
// How many coins each product of the store gives; 0 for one that the game itself unlocks.
using Products = std::map<std::string, std::int64_t>;

// From the game's table of shop offers. Throws when it cannot be read.
Products ReadProducts(const std::filesystem::path& shopTable);

// Purchases with real money. The receipt that the store has signed is the only proof; each one counts once,
// for one player.
class Orders {
public:
    Orders(Database& database, const World& world, Inventory& inventory, Signer store, Products products);

    Zantor::Protos::V1::Order::PurchaseWithCashReply PurchaseWithCash(
        const Zantor::Protos::V1::Order::PurchaseWithCashRequest& request);

private:
    Database& _database;
    const World& _world;
    Inventory& _inventory;
    Signer _store;
    Products _products;
};
}  // namespace Server
