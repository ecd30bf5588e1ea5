// Purchases in the device's store. Replies are matched by product, because an older order may arrive at any
// time. The game is paused while the store's dialog covers it.
//
// If the store does not respond, the purchase fails after a timeout. An order that arrives later is restored
// like any older order.
#pragma once
#include <map>
#include <set>
#include "packages/services/store/IInAppPurchaseAdapter.h"

namespace VelmorGames {
class StoreBillingAdapter : public Engine::TaskOwner, public IInAppPurchaseAdapter {
public:
    const std::vector<ProductDesc>& Products() const override { return _products; }
    bool Initialized() const override { return _isInitialized; }
    Engine::Task<> ConnectBillingAsync(ProductTypes products, Restored restoreCallback) override;
    void BuyProductId(const std::string& productId, Callback successCallback,
                      Callback failureCallback) override;
    void ConsumeProductId(const std::string& productId, const std::string& receipt) override;
    // For purchases made on other devices. The device's store does not support this: entitlements are
    // restored with the account.
    void RestoreTransactions(const std::function<void(bool)>& callback) override;

private:
    struct Purchase {
        Callback onSuccess, onFailure;
        bool isDialogOpen = false;  // the store's dialog covers the game
        long timeout = 0;           // number of its newest timeout; older ones are ignored
    };
    Engine::Task<std::string> Connect();
    Engine::Task<> FailAfter(Engine::Task<> wait, std::string productId, std::string reason);
    void Fail(const std::string& productId, const std::string& reason);
    Purchase TakePurchase(const std::string& productId);
    void OnDialogOpened(const std::string& productId);
    void OnStoreEvent(const Engine::StoreEvent& event);
    void OnPurchasePending(const Engine::StoreOrder& order);
    void OnPurchaseFailed(const Engine::StoreEvent& event);
    Engine::Task<> RefetchOrders();
    void OnPurchaseConfirmed(const Engine::StoreOrder& order);
    void OnConfirmFailed(const Engine::StoreEvent& event);
    Engine::Task<> ConfirmLater(Engine::StoreOrder order);
    void OnProductsFetched(const std::vector<Engine::StoreProduct>& products);
    void OnProductsFetchFailed(const Engine::StoreEvent& event);

    bool _isInitialized = false;
    bool _isRefused = false;  // the next ConnectBillingAsync connects again
    Restored _onRestoreCallback;
    std::vector<ProductDesc> _products;
    Engine::CompletionSource<bool> _initializeUtcs;  // completes when the products are known
    std::map<std::string, Purchase> _purchases;      // in progress, by product
    long _newestTimeout = 0;                         // number of the newest timeout
    std::vector<Engine::StoreOrder> _pendingOrders;  // oldest first
    std::set<std::string> _reportedOrders;           // orders already reported in this run
};
}  // namespace VelmorGames
