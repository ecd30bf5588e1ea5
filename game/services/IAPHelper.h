// The products of the store, and one purchase as something to wait for.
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
        std::string Message;  // the receipt, which is never logged; or why it failed
    };

    static VelmorGames::ProductTypes GetInAppProducts();
    static void SetupService();
    static Engine::Task<BuyProductResult> BuyProductIdAsync(std::string productId);
    // The same for whoever prefers callbacks.
    using Answer = VelmorGames::IInAppPurchaseAdapter::Answer;
    static void PurchaseItem(const std::string& id, Answer successCallback, Answer failureCallback);
    static void Restore();  // what was bought on other devices
    // Once the backend has credited it. The receipt tells which, if several orders of the product are open.
    static void ConsumeProductId(const std::string& productId, const std::string& receipt = "");
    static std::optional<std::string> GetProductLocalizedPrice(const std::string& id);
    // An order that was paid but never confirmed has come back with its receipt.
    static Engine::Event<const std::string&, const std::string&>& OnRestoreProduct();
};
}  // namespace Brisel::Helper
