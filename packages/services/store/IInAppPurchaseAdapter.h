// Buying for real money. A bought product is an open order until the game confirms it, which it does when the
// backend has credited it. Orders that nobody has just placed are handed to the restore callback.
#pragma once
#include <functional>
#include <string>
#include <vector>
#include "engine/core/Task.h"
#include "engine/device/providers/StoreProvider.h"

namespace VelmorGames {
using SupportProductType = Engine::StoreProductKind;
using ProductTypes = std::vector<std::pair<std::string, SupportProductType>>;

struct ProductDesc {
    std::string Id, LocalizedTitle, LocalizedPrice, IsoCurrencyCode;
};

class IInAppPurchaseAdapter {
public:
    using Answer = std::function<void(const std::string&)>;
    using Restored = std::function<void(const std::string& productId, const std::string& receipt)>;
    virtual ~IInAppPurchaseAdapter() = default;

    virtual const std::vector<ProductDesc>& Products() const = 0;  // empty until the store has told them
    virtual bool Initialized() const = 0;                          // purchases may be tried
    // Ends when the store has told its products, or has none. Fails if it refuses the connection.
    virtual Engine::Task<> ConnectBillingAsync(ProductTypes products, Restored restoreCallback) = 0;
    // Calls one of the two, with the receipt or the reason, after some minutes at the latest.
    virtual void BuyProductId(const std::string& productId, Answer successCallback,
                              Answer failureCallback) = 0;
    // The receipt tells which, if several orders of the product are open; otherwise it is the oldest.
    virtual void ConsumeProductId(const std::string& productId, const std::string& receipt = "") = 0;
    virtual void RestoreTransactions(const std::function<void(bool)>& callback) = 0;
};
}  // namespace VelmorGames
