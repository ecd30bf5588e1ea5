// Buying from the store. One purchase runs at a time; its order stays pending
// until the game confirms it, which it does when the backend has credited it.
// Orders that come back without a purchase that waits are handed to the game.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>
#include "engine/device/providers/StoreProvider.h"

namespace VelmorGames {
using SupportProductType = Engine::StoreProductKind;

struct ProductDesc {
    std::string Id, LocalizedTitle, LocalizedPrice, IsoCurrencyCode;
};

class InAppPurchase {
public:
    using Answer = std::function<void(const std::string&)>;
    using Restored = std::function<void(const std::string& productId, const std::string& receipt)>;
    using ProductTypes = std::vector<std::pair<std::string, SupportProductType>>;

    void Setup(ProductTypes productTypes, Restored restoreCallback);
    void Connect();
    bool IsConnected() const { return _connected; }
    // Receipt, or reason.
    void BuyProductId(const std::string& productId, Answer onSuccess, Answer onFailure);
    void ConsumeProductId(const std::string& productId);  // confirms the remembered order of that product
    // Asks the store for what was bought on other devices. Ours cannot be asked: it brings
    // unconfirmed orders back by itself whenever it is connected.
    void RestoreTransactions(const std::function<void(bool)>& callback) const;
    const std::vector<ProductDesc>& Products() const { return _products; }

private:
    void OnStoreEvent(const Engine::StoreEvent& event);
    void OnPending(const Engine::StoreOrder& order);

    ProductTypes _productTypes;
    Restored _restored;
    std::vector<ProductDesc> _products;
    std::string _bought;  // the product that the two below wait for
    Answer _onSuccess, _onFailure;
    std::vector<Engine::StoreOrder> _pending;
    bool _connected = false;
};
}  // namespace VelmorGames
