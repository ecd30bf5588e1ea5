/*
 * Keeps the open orders in memory and, in the device preferences, a note for each product of the
 * login that pays for it. Add and Remove match orders by receipt, while Find and the notes go by
 * product. IsOfAnotherPlayer compares the note with the login of the moment, which decides who may
 * be credited.
 */
#include "game/player/shop/OpenOrders.h"
#include <algorithm>
#include "engine/base/Crypto.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/player/DataHelper.h"
#include "packages/zantor/session/IAuthenticationRepository.h"

namespace Brisel {
namespace {
// By product, because the store may report an order again with a different receipt text.
std::string BuyerKey(const std::string& productId) { return "BuyerOf" + productId; }
}  // namespace

OpenOrders& OpenOrders::Instance() { return Engine::App().Get<OpenOrders>(); }

std::optional<OpenOrders::Order> OpenOrders::Find(const std::string& productId) const {
    // Returns a copy of the oldest match, so the result stays valid when the list changes later.
    for (const Order& order : _orders)
        if (order.productId == productId) return order;
    return {};
}

void OpenOrders::Add(const Order& order) {
    const auto isSame = [&](const Order& open) { return open.receipt == order.receipt; };
    if (std::none_of(_orders.begin(), _orders.end(), isSame)) _orders.push_back(order);
}

bool OpenOrders::Remove(const Order& order) {
    // A repeated call for the same receipt ends here and keeps the note, which may already belong
    // to a newer order of the product.
    if (std::erase_if(_orders, [&](const Order& open) { return open.receipt == order.receipt; }) == 0)
        return false;
    Engine::App().device.Preferences().DeleteKey(BuyerKey(order.productId));
    return true;
}

// A digest, because the login itself is secret.
std::string OpenOrders::CurrentBuyer() {
    const auto& session = Helper::DataHelper::AuthenticationRepository();
    const bool isGuest = session.LoginProvider() == ZantorSDK::LoginProvider::Guest;
    return isGuest ? "" : Engine::ToHex(Engine::Sha256(session.LoginProviderKey()));
}

void OpenOrders::SetBuyer(const std::string& productId, const std::string& buyer) {
    Engine::App().device.Preferences().SetString(BuyerKey(productId), buyer);
}

void OpenOrders::AssignToCurrentPlayer() const {
    // Orders that wait for another login keep their note; the others are bound to the login that
    // is about to end.
    for (const Order& order : _orders)
        if (!IsOfAnotherPlayer(order.productId)) SetBuyer(order.productId, CurrentBuyer());
}

bool OpenOrders::IsOfAnotherPlayer(const std::string& productId) {
    const std::string buyer = Engine::App().device.Preferences().GetString(BuyerKey(productId));
    return !buyer.empty() && buyer != CurrentBuyer();
}
}  // namespace Brisel
