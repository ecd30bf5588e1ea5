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

std::optional<OpenOrders::Order> OpenOrders::Find(const std::string& productId) const {
    for (const Order& order : _orders)
        if (order.productId == productId) return order;
    return {};
}

void OpenOrders::Add(const Order& order) {
    const auto isIt = [&](const Order& open) { return open.receipt == order.receipt; };
    if (std::none_of(_orders.begin(), _orders.end(), isIt)) _orders.push_back(order);
}

bool OpenOrders::Remove(const Order& order) {
    if (std::erase_if(_orders, [&](const Order& open) { return open.receipt == order.receipt; }) == 0)
        return false;
    _asked.erase(order.productId);
    Buyers buyers = LoadBuyers();
    if (buyers.erase(order.productId)) SaveBuyers(buyers);
    return true;
}

void OpenOrders::Ask(const std::string& productId) {
    _asked.insert(productId);
    Buyers buyers = LoadBuyers();
    if (buyers.erase(productId)) SaveBuyers(buyers);
}

void OpenOrders::KeepFor(const std::string& playerId) {
    if (_orders.empty() && _asked.empty()) return;
    Buyers buyers = LoadBuyers();
    for (const Order& order : _orders) buyers.try_emplace(order.productId, playerId);
    for (const std::string& productId : std::exchange(_asked, {})) buyers[productId] = playerId;
    SaveBuyers(buyers);
}

bool OpenOrders::IsKeptFrom(const std::string& playerId, const std::string& productId) const {
    const Buyers buyers = LoadBuyers();
    const auto buyer = buyers.find(productId);
    return buyer != buyers.end() && buyer->second != playerId;
}
}  // namespace Brisel
