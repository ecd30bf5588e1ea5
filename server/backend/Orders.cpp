#include "server/backend/Orders.h"

#include <charconv>
#include <fstream>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/base/Json.h"
#include "server/backend/Refusal.h"

namespace Server {
using Zantor::Protos::V1::Order::PurchaseWithCashReply;
using Zantor::Protos::V1::Order::PurchaseWithCashRequest;

namespace {
constexpr const char* COINS = "1100";

// Columns of the shop table.
constexpr std::size_t AMOUNT = 2;
constexpr std::size_t KIND = 11;  // 1: a permanent purchase without coins
constexpr std::size_t PRODUCT = 12;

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

std::vector<std::string> Cells(const std::string& line) {
    std::vector<std::string> cells(1);
    for (const char c : line) {
        if (c == '\t') {
            cells.emplace_back();
        } else if (c != '\r') {
            cells.back() += c;
        }
    }
    return cells;
}
}  // namespace

Products ReadProducts(const std::filesystem::path& shopTable) {
    std::ifstream stream(shopTable);
    if (!stream) throw std::runtime_error("cannot read " + shopTable.string());
    Products products;
    std::string line;
    std::getline(stream, line);  // the header
    while (std::getline(stream, line)) {
        const std::vector<std::string> cells = Cells(line);
        if (cells.size() <= PRODUCT || cells[PRODUCT].empty()) continue;
        std::int64_t amount = 0;
        const std::string& text = cells[AMOUNT];
        if (cells[KIND] == "0") std::from_chars(text.data(), text.data() + text.size(), amount);
        products[cells[PRODUCT]] = amount;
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
