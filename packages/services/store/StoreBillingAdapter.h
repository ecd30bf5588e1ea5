// The device's store. Answers are matched by product, since an old order may come back at any moment.
#pragma once
#include <map>
#include <set>
#include "packages/services/store/IInAppPurchaseAdapter.h"

namespace VelmorGames {
class StoreBillingAdapter : public IInAppPurchaseAdapter {
public:
    const std::vector<ProductDesc>& Products() const override { return _products; }
    bool Initialized() const override { return _isInitialized; }
    Engine::Task<> ConnectBillingAsync(ProductTypes products, Restored restoreCallback) override;
    void BuyProductId(const std::string& productId, Answer successCallback, Answer failureCallback) override;
    void ConsumeProductId(const std::string& productId, const std::string& receipt) override;
    // Of what was bought on other devices. Ours cannot be asked: owners get it back with their account.
    void RestoreTransactions(const std::function<void(bool)>& callback) override;

private:
    struct Buy {
        Answer onSuccess, onFailure;
    };
    void OnStoreEvent(const Engine::StoreEvent& event);
    void OnPurchasePending(const Engine::StoreOrder& order);
    void OnPurchaseFailed(const Engine::StoreEvent& event);
    void OnPurchaseConfirmed(const Engine::StoreOrder& order);
    void OnConfirmFailed(const Engine::StoreEvent& event);
    void OnProductsFetched(const std::vector<Engine::StoreProduct>& products);
    void OnProductsFetchFailed(const Engine::StoreEvent& event);

    bool _isInitialized = false;
    Restored _onRestoreCallback;
    std::vector<ProductDesc> _products;
    Engine::CompletionSource<bool> _initializeUtcs;  // the store has told its products, or that it has none
    std::map<std::string, Buy> _buys;                // those under way, by product
    std::vector<Engine::StoreOrder> _pendingOrders;  // oldest first
    std::set<std::string> _seen;                     // transactions that have been handed on in this run
};
}  // namespace VelmorGames
