/*
 * Credits purchases, each transaction once. ReadProducts takes from the shop table how many coins
 * each product gives. PurchaseWithCash compares the receipt with the request and these products,
 * records its transaction and adds the coins to the inventory. The record and the coins belong
 * together: the backend runs the call in one transaction, so neither is saved without the other.
 */
#include "server/backend/Orders.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"
#include "server/backend/Refusal.h"

namespace Server {
using Zantor::Protos::V1::Order::PurchaseWithCashReply;
using Zantor::Protos::V1::Order::PurchaseWithCashRequest;

namespace {
constexpr const char* COINS = "1100";  // their name in the inventory

// The content of a receipt, as JSON.
struct Receipt {
    std::string product;
    std::string transaction;
};
// Describes the fields to Boost, so their names matter: they are the keys in the JSON.
BOOST_DESCRIBE_STRUCT(Receipt, (), (product, transaction))

std::size_t ColumnOf(const std::vector<std::string_view>& header, std::string_view name) {
    // Columns are found by their name, so their order in the table may change. A missing one stops
    // the reading with an error.
    const auto found = std::find(header.begin(), header.end(), name);
    if (found == header.end()) throw std::runtime_error("the shop table has no column " + std::string(name));
    return static_cast<std::size_t>(found - header.begin());
}
}  // namespace

Products ReadProducts(const std::filesystem::path& shopTable) {
    const auto table = Engine::ReadFile(shopTable);
    if (!table) throw std::runtime_error(table.Why());
    const auto rows = Engine::Split(*table, '\n');
    const auto header = Engine::Split(rows[0], '\t');
    const std::size_t product = ColumnOf(header, "IapId"), amount = ColumnOf(header, "Amount"),
                      kind = ColumnOf(header, "ConsumableType");  // "0": coins
    Products products;
    for (std::size_t row = 1; row < rows.size(); ++row) {
        const auto cells = Engine::Split(rows[row], '\t');
        // Skips lines that do not fit the header, such as an empty one at the end, and rows
        // without a product name.
        if (cells.size() != header.size() || cells[product].empty()) continue;
        // Products of another kind, or with an amount that is not a number, get 0. They stay in
        // the list, so that their purchase is accepted and recorded although it adds no coins.
        const std::int64_t coins = cells[kind] == "0" ? Engine::ParseLong(cells[amount]).ValueOr(0) : 0;
        products.emplace(cells[product], coins);
    }
    return products;
}

Orders::Orders(Database& database, const System& system, Inventory& inventory, Products products)
    : _database(database), _system(system), _inventory(inventory), _products(std::move(products)) {
    // Orders are kept when their player is deleted, so that the next player does not get them again.
    _database.Run(
        "CREATE TABLE IF NOT EXISTS purchases (transactionId TEXT PRIMARY KEY, player TEXT NOT NULL,"
        " product TEXT NOT NULL, time INTEGER NOT NULL)");
}

PurchaseWithCashReply Orders::PurchaseWithCash(const PurchaseWithCashRequest& request) {
    Receipt receipt;
    const auto product = _products.find(request.productid());
    // The product must also be in the list, because its number of coins is read through this
    // iterator below.
    if (!Engine::FromJson(request.receiptdata(), receipt) || receipt.product != request.productid() ||
        product == _products.end())
        throw Refusal{RECEIPT_VERIFY_FAILED, "not a receipt of this product"};
    const auto known =
        _database.First("SELECT player FROM purchases WHERE transactionId = ?", receipt.transaction);
    // The same player may send a receipt again, for example after losing the reply. Nothing is
    // then recorded or added, and the reply shows the current balances. If a product gives 100
    // coins, sending its receipt twice still adds 100.
    if (known && known->Text(0) != request.playerid())
        throw Refusal{RECEIPT_DUPLICATE_PURCHASE, "another player's receipt"};
    if (!known) {
        // The transaction is the primary key, so a second row for it would be an error; the lookup
        // above prevents that.
        _database.Run("INSERT INTO purchases VALUES (?, ?, ?, ?)", receipt.transaction, request.playerid(),
                      request.productid(), _system.now());
        if (product->second > 0) _inventory.Change(request.playerid(), COINS, product->second);
    }
    PurchaseWithCashReply reply;
    *reply.mutable_items() = _inventory.All(request.playerid());
    // This is the transaction named in the receipt, for a repeated receipt as well as a new one.
    reply.set_transactionid(receipt.transaction);
    return reply;
}
}  // namespace Server
