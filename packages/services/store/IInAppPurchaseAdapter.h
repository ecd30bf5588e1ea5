// Purchases for real money. A paid order stays open until the game confirms it, after the backend has
// credited it. Orders that do not belong to a purchase in progress are passed to the restore callback.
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
    using Callback = std::function<void(const std::string&)>;
    using Restored = std::function<void(const std::string& productId, const std::string& receipt)>;
    virtual ~IInAppPurchaseAdapter() = default;

    virtual const std::vector<ProductDesc>& Products() const = 0;  // empty until the store has sent them
    virtual bool Initialized() const = 0;                          // purchases can be tried
    // Completes when the store has sent its products, or has none. Throws if it refuses the connection.
    virtual Engine::Task<> ConnectBillingAsync(ProductTypes products, Restored restoreCallback) = 0;
    // Calls one of the two, with the receipt or the reason of the failure, after a few minutes at the latest.
    virtual void BuyProductId(const std::string& productId, Callback successCallback,
                              Callback failureCallback) = 0;
    // The receipt selects one of several open orders for the product; without it, the oldest is confirmed.
    virtual void ConsumeProductId(const std::string& productId, const std::string& receipt = "") = 0;
    virtual void RestoreTransactions(const std::function<void(bool)>& callback) = 0;
};
}  // namespace VelmorGames
