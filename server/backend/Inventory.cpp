/*
 * Keeps one row for each player and item name, with the balance as a number that is never
 * negative. Increase and Decrease both go through ChangeAll, which turns each entry into a signed
 * amount and applies it with Change. Change reads the balance and then writes it, so it relies on
 * the transaction that the backend opens around a call that changes data.
 */
#include "server/backend/Inventory.h"

#include <algorithm>
#include <map>

#include "engine/base/Numbers.h"

namespace Server {
using Zantor::Protos::Common::InventoryItemDto;
using namespace Zantor::Protos::V1::Inventory;

namespace {
// The two overloads give ChangeAll the sign: what is increased is positive, what is decreased
// negative. Free and paid amounts are added up and not stored separately.
std::int64_t AmountOf(const IncreaseRequest::ItemDto& entry) {
    return Engine::AddSaturated(entry.freeamount(), entry.paidamount());
}
std::int64_t AmountOf(const DecreaseRequest::ItemDto& entry) { return -entry.amount(); }

InventoryItemDto Balance(const std::string& name, std::int64_t amount) {
    InventoryItemDto item;
    item.set_name(name);
    item.set_totalamount(amount);
    return item;
}

// A name may occur several times; the reply has its balance once.
template <class Reply, class Request>
Reply ChangeAll(Inventory& inventory, const Request& request) {
    // Each later entry of a name overwrites the earlier balance. From 0, entries of 2 and 3 for
    // one item give 2, then 5, and the reply contains 5.
    std::map<std::string, std::int64_t> balances;
    for (const auto& entry : request.items())
        balances[entry.name()] = inventory.Change(request.playerid(), entry.name(), AmountOf(entry));
    Reply reply;
    for (const auto& [name, amount] : balances) *reply.add_items() = Balance(name, amount);
    return reply;
}
}  // namespace

// The items disappear with their player's profile. This works because Database turns foreign keys
// on, which SQLite does for each connection separately.
Inventory::Inventory(Database& database) : _database(database) {
    _database.Run(
        "CREATE TABLE IF NOT EXISTS inventory (player TEXT REFERENCES profiles ON DELETE CASCADE, name TEXT,"
        " amount INTEGER NOT NULL, PRIMARY KEY (player, name))");
}

IncreaseReply Inventory::Increase(const IncreaseRequest& request) {
    return ChangeAll<IncreaseReply>(*this, request);
}

DecreaseReply Inventory::Decrease(const DecreaseRequest& request) {
    return ChangeAll<DecreaseReply>(*this, request);
}

RetrieveAllItemsReply Inventory::RetrieveAllItems(const RetrieveAllItemsRequest& request) {
    RetrieveAllItemsReply reply;
    *reply.mutable_items() = All(request.playerid());
    return reply;
}

std::int64_t Inventory::Change(const std::string& playerId, const std::string& item, std::int64_t amount) {
    const auto row =
        _database.First("SELECT amount FROM inventory WHERE player = ? AND name = ?", playerId, item);
    // An item without a row counts as 0. With a balance of 3, a change of -5 gives 0, not -2.
    const std::int64_t previous = row ? row->Number(0) : 0;
    const std::int64_t balance = std::max<std::int64_t>(0, Engine::AddSaturated(previous, amount));
    // Replaces the row with the same player and name, if there is one. A balance of 0 keeps its
    // row, so All still lists the item.
    _database.Run("INSERT OR REPLACE INTO inventory VALUES (?, ?, ?)", playerId, item, balance);
    return balance;
}

Balances Inventory::All(const std::string& playerId) {
    Balances balances;
    for (const auto& row :
         _database.Run("SELECT name, amount FROM inventory WHERE player = ? ORDER BY name", playerId))
        *balances.Add() = Balance(row.Text(0), row.Number(1));
    return balances;
}
}  // namespace Server
