#include "game/player/shop/OpenOrders.h"
#include <algorithm>
#include <map>
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/saves/SavedRecord.h"

namespace Brisel {
namespace {
// On the disk, by product, since a receipt may read otherwise when it comes back: who has left with an order, and what
// the present player has asked for, with the one of whom it was before.
constexpr auto OTHERS = "OrdersOfOthers", ASKED = "OrdersAskedFor";
using Players = std::map<std::string, std::string>;

Players Load(const char* key) {
    Players players;
    ViewModel::LoadRecord(Engine::App().device.Preferences().GetString(key), players);
    return players;
}
void Save(const char* key, const Players& players) {
    Engine::App().device.Preferences().SetString(key, players.empty() ? "" : Engine::ToJson(players));
}
void Forget(const char* key, const std::string& productId) {
    Players players = Load(key);
    if (players.erase(productId)) Save(key, players);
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
    Forget(ASKED, order.productId);
    Forget(OTHERS, order.productId);
    return true;
}

void OpenOrders::Ask(const std::string& productId) {
    Players asked = Load(ASKED);
    asked.try_emplace(productId, Load(OTHERS)[productId]);
    Save(ASKED, asked);
    Forget(OTHERS, productId);
}

void OpenOrders::TakeBack(const std::string& productId) {
    const std::string former = Load(ASKED)[productId];
    if (former.empty()) return;  // an earlier one of his own may still come
    Players others = Load(OTHERS);
    others[productId] = former;
    Save(OTHERS, others);
    Forget(ASKED, productId);
}

void OpenOrders::KeepFor(const std::string& playerId) {
    const Players asked = Load(ASKED);
    if (_orders.empty() && asked.empty()) return;
    Players others = Load(OTHERS);
    for (const Order& order : _orders) others.try_emplace(order.productId, playerId);
    for (const auto& [productId, former] : asked) others[productId] = playerId;
    Save(OTHERS, others);
    Save(ASKED, {});
}

bool OpenOrders::IsKeptFrom(const std::string& playerId, const std::string& productId) const {
    const Players others = Load(OTHERS);
    const auto buyer = others.find(productId);
    return buyer != others.end() && buyer->second != playerId;
}
}  // namespace Brisel
