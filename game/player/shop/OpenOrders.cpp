#include "game/player/shop/OpenOrders.h"
#include <algorithm>
#include "engine/core/Application.h"

namespace Brisel {
OpenOrders& OpenOrders::Instance() { return Engine::App().Get<OpenOrders>(); }

void OpenOrders::Add(const std::string& productId, const std::string& receipt) {
    if (!Has(receipt)) _orders.push_back({productId, receipt});
}

void OpenOrders::Remove(const std::string& receipt) {
    std::erase_if(_orders, [&](const Order& order) { return order.receipt == receipt; });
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
}  // namespace Brisel
