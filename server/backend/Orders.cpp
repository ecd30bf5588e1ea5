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
constexpr const char* COINS = "1100";

// The content of a receipt, as JSON.
struct Receipt {
    std::string product;
    std::string transaction;
};
BOOST_DESCRIBE_STRUCT(Receipt, (), (product, transaction))

Receipt Read(const Signer& store, const std::string& receiptData) {
    const auto text = store.Verify(receiptData);
    Receipt receipt;
    if (!text || !Engine::FromJson(*text, receipt) || receipt.transaction.empty()) {
        throw Refusal{RECEIPT_VERIFY_FAILED, "not a receipt of this store"};
    }
    return receipt;
}

std::size_t ColumnOf(const std::vector<std::string_view>& header, std::string_view name) {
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
        if (cells.size() != header.size() || cells[product].empty()) continue;
        const std::int64_t coins = cells[kind] == "0" ? Engine::ParseLong(cells[amount]).ValueOr(0) : 0;
        products.emplace(cells[product], coins);
    }
    return products;
}

Orders::Orders(Database& database, const System& system, Inventory& inventory, Signer store,
               Products products)
    : _database(database),
      _system(system),
      _inventory(inventory),
      _store(std::move(store)),
      _products(std::move(products)) {
    // Orders are kept when their player is deleted, so that receipts cannot be used again.
    _database.Run(
        "CREATE TABLE IF NOT EXISTS orders (transactionId BLOB PRIMARY KEY, bundle BLOB NOT NULL,"
        " player BLOB NOT NULL, product BLOB NOT NULL, time INTEGER NOT NULL) WITHOUT ROWID");
}

PurchaseWithCashReply Orders::PurchaseWithCash(const PurchaseWithCashRequest& request) {
    const Receipt receipt = Read(_store, request.receiptdata());
    const auto product = _products.find(request.productid());
    if (receipt.product != request.productid() || product == _products.end()) {
        throw Refusal{RECEIPT_VERIFY_FAILED, "not a receipt of this product"};
    }
    const auto known =
        _database.First("SELECT bundle, player FROM orders WHERE transactionId = ?", receipt.transaction);
    if (known && (known->Text(0) != request.bundleid() || known->Text(1) != request.playerid())) {
        throw Refusal{RECEIPT_DUPLICATE_PURCHASE, "another player's receipt"};
    }
    if (!known) {
        _database.Run("INSERT INTO orders VALUES (?, ?, ?, ?, ?)", receipt.transaction, request.bundleid(),
                      request.playerid(), request.productid(), _system.now());
        if (product->second > 0) {
            _inventory.Change(request.bundleid(), request.playerid(), COINS, product->second);
        }
    }
    PurchaseWithCashReply reply;
    *reply.mutable_items() = _inventory.All(request.bundleid(), request.playerid());
    reply.set_transactionid(receipt.transaction);
    return reply;
}
}  // namespace Server
