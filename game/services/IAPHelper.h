// The products in the store, and purchases as awaitable tasks.
#pragma once
#include <optional>
#include <string>
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"
#include "packages/services/store/IInAppPurchaseAdapter.h"

namespace Brisel::Helper {
class IAPHelper {
public:
    struct BuyProductResult {
        bool IsSuccess = false;
        std::string Message;  // the receipt, which must never be logged, or the error
    };

    static VelmorGames::ProductTypes GetInAppProducts();
    static void SetupService();
    static Engine::Task<BuyProductResult> BuyProductIdAsync(std::string productId);
    // Call after the backend has credited the order. The receipt selects one if several orders of the product
    // are open.
    static void ConsumeProductId(const std::string& productId, const std::string& receipt = "");
    static std::optional<std::string> GetProductLocalizedPrice(const std::string& id);
    // The store reports an order that was paid but not confirmed: product id and receipt.
    static Engine::Event<const std::string&, const std::string&>& OnRestoreProduct();

    // ---- unused in Brisel
    // As BuyProductIdAsync, with callbacks.
    using Callback = VelmorGames::IInAppPurchaseAdapter::Callback;
    static void PurchaseItem(const std::string& id, Callback successCallback, Callback failureCallback);
    static void Restore();  // asks the store for purchases made on other devices
};
}  // namespace Brisel::Helper
