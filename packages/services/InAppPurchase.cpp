/*
 * Takes a purchase from the request to the confirmed order. Connect subscribes to the store's
 * events and, once connected, requests the products that Setup has stored, so Setup comes first.
 * The events then fill the product list, answer the waiting purchase or mark the connection as
 * lost. Each order that arrives is kept in _pending until ConsumeProductId confirms it.
 */
#include "packages/services/InAppPurchase.h"
#include "engine/core/Application.h"
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"

namespace VelmorGames {
using Engine::StoreEvent;

namespace {
constexpr auto CATEGORY = "InAppPurchase";
Engine::StoreProvider& Store() { return Engine::App().device.Providers().store; }
}  // namespace

void InAppPurchase::Setup(ProductTypes productTypes, Restored restoreCallback) {
    _productTypes = std::move(productTypes);
    _restored = std::move(restoreCallback);
}

void InAppPurchase::Connect() {
    Store().Connect([this](const StoreEvent& event) { OnStoreEvent(event); },
                    [this](const std::string& failure) {
                        // An empty text means that the connection stands.
                        _connected = failure.empty();
                        if (!_connected) return Log::Warning(CATEGORY, failure);
                        std::vector<Engine::StoreProduct> wanted;
                        for (const auto& [id, kind] : _productTypes) wanted.push_back({id, kind, "", "", ""});
                        Store().FetchProducts(std::move(wanted));
                    });
}

void InAppPurchase::BuyProductId(const std::string& productId, Answer onSuccess, Answer onFailure) {
    if (!_connected) {
        Log::Warning(CATEGORY, "Not initialized.");
        return onFailure("Not initialized.");
    }
    // Set before Buy, so that an answer that arrives during the call finds them.
    _bought = productId;
    _onSuccess = std::move(onSuccess);
    _onFailure = std::move(onFailure);
    Store().Buy(productId);
}

void InAppPurchase::ConsumeProductId(const std::string& productId) {
    const auto order = std::find_if(_pending.begin(), _pending.end(),
                                    [&](const auto& pending) { return pending.product == productId; });
    if (order == _pending.end()) return Log::Warning(CATEGORY, "no pending order of " + productId);
    // Copied because erase invalidates the iterator. With two pending orders of one product, each
    // call confirms one, the older first.
    const Engine::StoreOrder confirmed = *order;
    _pending.erase(order);
    Store().Confirm(confirmed);
}

void InAppPurchase::RestoreTransactions(const std::function<void(bool)>& callback) const {
    if (callback) callback(false);
    if (_connected)
        Log::Warning(CATEGORY, "RestorePurchases 실패: Desktop는 지원하지 않는 플랫폼입니다.");
    else
        Log::Info(CATEGORY, "RestorePurchases 실패: 초기화 되지 않았다.");
}

// An old order may come back while the player buys something else.
void InAppPurchase::OnPending(const Engine::StoreOrder& order) {
    // Kept before any callback runs, so that the callback can already consume the order.
    _pending.push_back(order);
    // If a purchase of "a" waits and an order of "b" arrives, "b" goes to _restored and "a" goes
    // on waiting.
    if (!_onSuccess || order.product != _bought) {
        if (_restored) _restored(order.product, order.receipt);
        return;
    }
    _onFailure = nullptr;
    // Both answers are cleared before the call, so the callback can start the next purchase
    // without losing its answers.
    std::exchange(_onSuccess, nullptr)(order.receipt);
}

void InAppPurchase::OnStoreEvent(const StoreEvent& event) {
    switch (event.kind) {
        case StoreEvent::PRODUCTS:
            _products.clear();
            for (const auto& product : event.products)
                _products.push_back({product.id, product.title, product.price, product.currency});
            break;
        case StoreEvent::PENDING:
            OnPending(event.order);
            break;
        case StoreEvent::FAILED:
            _onSuccess = nullptr;
            // Empty when no purchase waits; the failure is then dropped.
            if (const Answer waiting = std::exchange(_onFailure, nullptr)) waiting(event.reason);
            break;
        case StoreEvent::DISCONNECTED:
            _connected = false;
            break;
        default:
            break;
    }
}
}  // namespace VelmorGames
