#include "game/player/shop/OpenOrders.h"
#include <algorithm>
#include <map>
#include "engine/base/Crypto.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/saves/SavedRecord.h"

namespace Brisel {
namespace {
// Preference with the buyers of open orders. The key is the product, because the store may report an order
// again with a different receipt text. The value is a digest of the buyer's login, which is secret, or
// SIGNED_IN for the player who is signed in, under whatever login.
constexpr auto BUYERS_KEY = "OrderBuyers";
constexpr auto NO_BUYER = "", SIGNED_IN = "here";
using Buyers = std::map<std::string, std::string>;

Buyers Load() {
    Buyers buyers;
    ViewModel::LoadRecord(Engine::App().device.Preferences().GetString(BUYERS_KEY), buyers);
    return buyers;
}
void Save(Buyers buyers) {
    std::erase_if(buyers, [](const auto& buyer) { return buyer.second == NO_BUYER; });
    Engine::App().device.Preferences().SetString(BUYERS_KEY, buyers.empty() ? "" : Engine::ToJson(buyers));
}
// Returns the previous buyer.
std::string SetBuyer(const std::string& productId, const std::string& buyer) {
    Buyers buyers = Load();
    const std::string previous = std::exchange(buyers[productId], buyer);
    Save(buyers);
    return previous;
}
std::string DigestOf(const std::string& login) { return Engine::ToHex(Engine::Sha256(login)); }
void ReplaceBuyer(Buyers& buyers, const std::string& from, const std::string& to) {
    for (auto& [product, buyer] : buyers)
        if (buyer == from) buyer = to;
}
}  // namespace

OpenOrders& OpenOrders::Instance() { return Engine::App().Get<OpenOrders>(); }

std::optional<OpenOrders::Order> OpenOrders::Find(const std::string& productId) const {
    for (const Order& order : _orders)
        if (order.productId == productId) return order;
    return {};
}

void OpenOrders::Add(const Order& order) {
    const auto isSame = [&](const Order& open) { return open.receipt == order.receipt; };
    if (std::none_of(_orders.begin(), _orders.end(), isSame)) _orders.push_back(order);
}

bool OpenOrders::Remove(const Order& order) {
    if (std::erase_if(_orders, [&](const Order& open) { return open.receipt == order.receipt; }) == 0)
        return false;
    SetBuyer(order.productId, NO_BUYER);
    return true;
}

std::string OpenOrders::SetPlayerAsBuyer(const std::string& productId) {
    return SetBuyer(productId, SIGNED_IN);
}

void OpenOrders::RestoreBuyer(const std::string& productId, const std::string& previous) {
    // If this player was the buyer before, nothing changes: that earlier order may still arrive.
    if (previous != SIGNED_IN) SetBuyer(productId, previous);
}

void OpenOrders::AssignToLogin(const std::string& login) {
    Buyers buyers = Load();
    for (const Order& order : _orders) buyers.try_emplace(order.productId, SIGNED_IN);
    ReplaceBuyer(buyers, SIGNED_IN, DigestOf(login));
    Save(buyers);
}

void OpenOrders::AssignToPlayer(const std::string& login) {
    Buyers buyers = Load();
    ReplaceBuyer(buyers, DigestOf(login), SIGNED_IN);
    Save(buyers);
}

bool OpenOrders::IsOfPlayer(const std::string& productId) const { return Load()[productId] == SIGNED_IN; }

bool OpenOrders::IsOfAnotherPlayer(const std::string& productId) const {
    return Load()[productId] != NO_BUYER && !IsOfPlayer(productId);
}
}  // namespace Brisel
