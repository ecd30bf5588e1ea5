// The products of the store, and one purchase as something to wait for.
#pragma once
#include <optional>
#include <string>
#include "engine/core/Reactive.h"
#include "engine/core/Task.h"
#include "packages/services/InAppPurchase.h"

namespace Brisel::Helper {
class IAPHelper {
public:
    struct BuyProductResult {
        bool IsSuccess = false;
        std::string Message;  // the receipt, which is never logged; or why it failed
    };

    static VelmorGames::InAppPurchase::ProductTypes GetInAppProducts();
    static void SetupService();
    static Engine::Task<BuyProductResult> BuyProductIdAsync(std::string productId);
    // The same for whoever prefers callbacks.
    static void PurchaseItem(const std::string& id, VelmorGames::InAppPurchase::Answer successCallback,
                             VelmorGames::InAppPurchase::Answer failureCallback);
    static void Restore();                                       // what was bought on other devices
    static void ConsumeProductId(const std::string& productId);  // once the backend has credited it
    static std::optional<std::string> GetProductLocalizedPrice(const std::string& id);
    // An order that was paid but never confirmed has come back with its receipt.
    static Engine::Event<const std::string&, const std::string&>& OnRestoreProduct();
};
}  // namespace Brisel::Helper
