#include "game/player/shop/OpenOrders.h"
#include <algorithm>
#include <map>
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/saves/SavedRecord.h"

namespace Brisel {
namespace {
constexpr auto BUYERS_KEY = "OrdersOfOthers";
// Those who have left, by the products that they have paid: a receipt may read otherwise when it comes back.
using Buyers = std::map<std::string, std::string>;

Buyers LoadBuyers() {
    Buyers buyers;
    ViewModel::LoadRecord(Engine::App().device.Preferences().GetString(BUYERS_KEY), buyers);
    return buyers;
}
void SaveBuyers(const Buyers& buyers) {
    Engine::App().device.Preferences().SetString(BUYERS_KEY, buyers.empty() ? "" : Engine::ToJson(buyers));
}
}  // namespace

OpenOrders& OpenOrders::Instance() { return Engine::App().Get<OpenOrders>(); }

void OpenOrders::Add(const std::string& productId, const std::string& receipt) {
    if (!Has(receipt)) _orders.push_back({productId, receipt});
}

void OpenOrders::Remove(const std::string& receipt) {
    const auto order = std::find_if(_orders.begin(), _orders.end(),
                                    [&](const Order& each) { return each.receipt == receipt; });
    if (order == _orders.end()) return;
    Buyers buyers = LoadBuyers();
    if (buyers.erase(order->productId)) SaveBuyers(buyers);
    _orders.erase(order);
}

bool OpenOrders::Has(const std::string& receipt) const {
    return std::any_of(_orders.begin(), _orders.end(),
                       [&](const Order& order) { return order.receipt == receipt; });
}

std::optional<std::string> OpenOrders::OldestReceiptOf(const std::string& productId) const {
    for (const Order& order : _orders)
        if (order.productId == productId) return order.receipt;
    return {};
}

void OpenOrders::KeepFor(const std::string& playerId) {
    if (_orders.empty()) return;
    Buyers buyers = LoadBuyers();
    for (const Order& order : _orders) buyers.try_emplace(order.productId, playerId);
    SaveBuyers(buyers);
}

bool OpenOrders::IsKeptFrom(const std::string& playerId, const std::string& productId) const {
    const Buyers buyers = LoadBuyers();
    const auto buyer = buyers.find(productId);
    return buyer != buyers.end() && buyer->second != playerId;
}
}  // namespace Brisel
