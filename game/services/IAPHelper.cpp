/*
 * Connects the game to the store adapter of VelmorService. SetupService passes in the product list
 * and forwards restored orders to the OnRestoreProduct event. A purchase runs through
 * BuyProductIdAsync, whose result carries the receipt that ConsumeProductId takes later. The
 * adapter is reached through a pointer that is dereferenced unchecked, so it must exist before a
 * purchase, price or restore call.
 */
#include "game/services/IAPHelper.h"
#include "game/tables/GameDefine.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"

namespace Brisel::Helper {
using VelmorGames::SupportProductType;
namespace GameDefine = Define::GameDefine;

namespace {
constexpr auto CATEGORY = "IAPHelper";
VelmorGames::IInAppPurchaseAdapter& Store() { return *VelmorGames::VelmorService::Instance().IAP; }
struct Restores {
    Engine::Event<const std::string&, const std::string&> event;
};
}  // namespace

VelmorGames::ProductTypes IAPHelper::GetInAppProducts() {
    // Coins are consumable, so they can be bought again once an order is consumed. The other two
    // products are owned permanently.
    return {{GameDefine::ProductCoin160, SupportProductType::Consumable},
            {GameDefine::ProductCoin1000, SupportProductType::Consumable},
            {GameDefine::ProductCoin2400, SupportProductType::Consumable},
            {GameDefine::ProductCoin5000, SupportProductType::Consumable},
            {GameDefine::ProductCoin13000, SupportProductType::Consumable},
            {GameDefine::ProductCoin28000, SupportProductType::Consumable},
            {GameDefine::ProductNoAds, SupportProductType::NonConsumable},
            {GameDefine::ProductAttendancePassPremium, SupportProductType::NonConsumable}};
}

void IAPHelper::SetupService() {
    VelmorGames::VelmorService::Instance().SetupInAppPurchase(
        GetInAppProducts(), [](const std::string& productId, const std::string& receipt) {
            // Logs the product id only; the receipt goes to the subscribers and stays out of the
            // log.
            Log::Info(CATEGORY, "IAP Restore : {0}", productId);
            OnRestoreProduct().Emit(productId, receipt);
        });
}

Engine::Event<const std::string&, const std::string&>& IAPHelper::OnRestoreProduct() {
    return Engine::App().Get<Restores>().event;
}

Engine::Task<IAPHelper::BuyProductResult> IAPHelper::BuyProductIdAsync(std::string productId) {
    // Shared, because both callbacks hold it and may run long after the store call has returned.
    // The task completes when one of them sets the result; until then the caller keeps waiting.
    const auto result = std::make_shared<Engine::CompletionSource<BuyProductResult>>();
    Store().BuyProductId(
        productId,
        [result](const std::string& receipt) {
            result->SetResult({true, receipt});
        },
        [result](const std::string& reason) {
            result->SetResult({false, reason});
        });
    co_return co_await result->GetTask();
}

void IAPHelper::PurchaseItem(const std::string& id, Callback successCallback, Callback failureCallback) {
    Store().BuyProductId(id, std::move(successCallback), std::move(failureCallback));
}

void IAPHelper::Restore() {
    // The callback only logs whether the request succeeded.
    Store().RestoreTransactions(
        [](bool isRestored) { Log::Verbose(CATEGORY, "IAP Restore Result : {0}", isRestored); });
}

void IAPHelper::ConsumeProductId(const std::string& productId, const std::string& receipt) {
    Log::Info(CATEGORY, "IAP Consume : {0}", productId);
    Store().ConsumeProductId(productId, receipt);
}

std::optional<std::string> IAPHelper::GetProductLocalizedPrice(const std::string& id) {
    // Compares the ids exactly. The result is empty if the store does not list the product, so
    // callers need a text for that case.
    for (const auto& product : Store().Products())
        if (product.Id == id) return product.LocalizedPrice;
    return {};
}
}  // namespace Brisel::Helper
