// The device's store. Answers are matched by product, since an old order may come back at any moment. While the
// store's dialog stands in front of the game, the game rests.
//
// A store that does not answer holds up nobody: after some minutes the purchase has failed, and an order that comes all
// the same is an older one like any other.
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
    void BuyProductId(const std::string& productId, Answer successCallback, Answer failureCallback) override;
    void ConsumeProductId(const std::string& productId, const std::string& receipt) override;
    // Of what was bought on other devices. Ours cannot be asked: owners get it back with their account.
    void RestoreTransactions(const std::function<void(bool)>& callback) override;

private:
    struct Buy {
        Answer onSuccess, onFailure;
        bool isAskedFor = false;  // an order of the same product may have to be confirmed before
        bool isInFront = false;   // the store's dialog
        long sign = 0;            // that the store has given last
    };
    struct Order : Engine::StoreOrder {
        bool isCredited = false;
    };
    Engine::Task<std::string> Connect();
    void AskStoreFor(const std::string& productId);
    Engine::Task<bool> IsSilent(Engine::Task<> wait, std::string productId);
    Engine::Task<> AskStoreLater(std::string productId);
    Engine::Task<> GiveUpAfter(Engine::Task<> wait, std::string productId, std::string reason);
    void Fail(const std::string& productId, const std::string& reason);
    Buy End(const std::string& productId);
    void OnAsking(const std::string& productId);
    void OnStoreEvent(const Engine::StoreEvent& event);
    void OnPurchasePending(const Engine::StoreOrder& order);
    void OnPurchaseFailed(const Engine::StoreEvent& event);
    Engine::Task<> BringOrders();
    void OnPurchaseConfirmed(const Engine::StoreOrder& order);
    void OnConfirmFailed(const Engine::StoreEvent& event);
    void OnProductsFetched(const std::vector<Engine::StoreProduct>& products);
    void OnProductsFetchFailed(const Engine::StoreEvent& event);

    bool _isInitialized = false;
    Restored _onRestoreCallback;
    std::vector<ProductDesc> _products;
    Engine::CompletionSource<bool> _initializeUtcs;  // the store has told its products, or that it has none
    std::map<std::string, Buy> _buys;                // those under way, by product
    long _signs = 0;                                 // that the store has given of them
    std::vector<Order> _pendingOrders;               // oldest first
    std::set<std::string> _seen;                     // orders that have been handed on in this run
};
}  // namespace VelmorGames
