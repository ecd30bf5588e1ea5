#include "server/backend/Inventory.h"

#include <algorithm>
#include <map>

#include "engine/base/Numbers.h"
#include "server/backend/Refusal.h"

namespace Server {
using Zantor::Protos::Common::InventoryItemDto;
using namespace Zantor::Protos::V1::Inventory;

namespace {
constexpr int MAX_ENTRIES = 1000;
constexpr std::size_t MAX_DIGITS = 10;

void RequireItem(const std::string& name) {
    if (name.size() > MAX_DIGITS || !Engine::IsDigits(name))
        throw Refusal{INVALID_ARGUMENT, "an item's name is not a number"};
}

// A negative amount would make the opposite change.
std::int64_t RequireAmount(std::int64_t amount) {
    if (amount < 0) throw Refusal{INVALID_ARGUMENT, "an amount is negative"};
    return amount;
}

std::int64_t AmountOf(const IncreaseRequest::ItemDto& entry) {
    return Engine::AddSaturated(RequireAmount(entry.freeamount()), RequireAmount(entry.paidamount()));
}
std::int64_t AmountOf(const DecreaseRequest::ItemDto& entry) { return -RequireAmount(entry.amount()); }

InventoryItemDto Balance(const std::string& name, std::int64_t amount) {
    InventoryItemDto item;
    item.set_name(name);
    item.set_totalamount(amount);
    return item;
}

// A name may occur several times; the reply has its balance once.
template <class Reply, class Request>
Reply ChangeAll(Inventory& inventory, const Request& request) {
    if (request.items_size() > MAX_ENTRIES) throw Refusal{INVALID_ARGUMENT, "too many items"};
    std::map<std::string, std::int64_t> balances;
    for (const auto& entry : request.items()) {
        RequireItem(entry.name());
        balances[entry.name()] =
            inventory.Change(request.bundleid(), request.playerid(), entry.name(), AmountOf(entry));
    }
    Reply reply;
    for (const auto& [name, amount] : balances) *reply.add_items() = Balance(name, amount);
    return reply;
}
}  // namespace

Inventory::Inventory(Database& database) : _database(database) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS items (bundle BLOB, player BLOB, name BLOB, amount INTEGER NOT NULL,"
        " PRIMARY KEY (bundle, player, name),"
        " FOREIGN KEY (bundle, player) REFERENCES players ON DELETE CASCADE) WITHOUT ROWID");
}

IncreaseReply Inventory::Increase(const IncreaseRequest& request) {
    return ChangeAll<IncreaseReply>(*this, request);
}

DecreaseReply Inventory::Decrease(const DecreaseRequest& request) {
    return ChangeAll<DecreaseReply>(*this, request);
}

RetrieveAllItemsReply Inventory::RetrieveAllItems(const RetrieveAllItemsRequest& request) {
    RetrieveAllItemsReply reply;
    *reply.mutable_items() = All(request.bundleid(), request.playerid());
    return reply;
}

std::int64_t Inventory::Change(const std::string& bundleId, const std::string& playerId,
                               const std::string& item, std::int64_t amount) {
    const auto row = _database.First("SELECT amount FROM items WHERE bundle = ? AND player = ? AND name = ?",
                                     bundleId, playerId, item);
    const std::int64_t previous = row ? row->Number(0) : 0;
    const std::int64_t balance = std::max<std::int64_t>(0, Engine::AddSaturated(previous, amount));
    _database.Run("INSERT OR REPLACE INTO items VALUES (?, ?, ?, ?)", bundleId, playerId, item, balance);
    return balance;
}

Balances Inventory::All(const std::string& bundleId, const std::string& playerId) {
    Balances balances;
    for (const auto& row :
         _database.Run("SELECT name, amount FROM items WHERE bundle = ? AND player = ? ORDER BY name",
                       bundleId, playerId)) {
        *balances.Add() = Balance(row.Text(0), row.Number(1));
    }
    return balances;
}
}  // namespace Server
