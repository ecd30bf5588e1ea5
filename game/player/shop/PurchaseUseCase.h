// A purchase for real money. The store takes the payment, the backend checks the receipt, credits the order
// and saves what it unlocks, and then the order is confirmed in the store. If any step fails, the order stays
// open. It is sent again after the next load of the save, and before the same product is bought again.
//
// A purchase continues if its screen is closed. Entitlements are unlocked here; the screen only shows the
// result.
#pragma once
#include <utility>
#include "game/player/shop/OpenOrders.h"
#include "game/services/IAPHelper.h"
#include "game/tables/Forward.h"

namespace ZantorSDK {
enum class ReceiptProvider;
}

namespace Brisel {
class PurchaseUseCase {
public:
    using Result = std::pair<bool, std::string>;  // success; the receipt or the error

    Engine::Task<bool> ExecuteAsync(const MasterData::Shop& shop);
    Engine::Task<Result> PurchaseAsync(const MasterData::Shop& shop);

    static void ListenForOrders();   // call once, before the store opens: it reports open orders at once
    static void CreditOpenOrders();  // call after loading the save
    static ZantorSDK::ReceiptProvider GetProvider();

private:
    static Engine::Task<Result> SuccessProcessAsync(std::string productId,
                                                    Helper::IAPHelper::BuyProductResult buyResult);
    static bool IsEntitlement(const std::string& productId);  // other products are coins
    static void Unlock(const std::string& productId);
    static Engine::Task<> ConfirmOnceSaved(OpenOrders::Order order);
    static void Confirm(const OpenOrders::Order& order);
    static void ReceiveOrder(const OpenOrders::Order& order);  // arrived outside of its purchase
    static Engine::Task<> Credit(OpenOrders::Order order);
};
}  // namespace Brisel
