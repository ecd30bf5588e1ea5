// One purchase for real money: the store takes it, the backend checks the receipt and credits it, and has saved
// what it unlocks; only then is the store's order confirmed. Whatever happens in between, the order stays open: it
// is reported again after the next load of the save, and before the product is bought once more.
//
// A purchase goes on when the screen that began it is gone; a screen only shows how it ended. What it unlocks is
// set here, for everybody.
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
    using Result = std::pair<bool, std::string>;  // success; the receipt, or what went wrong

    Engine::Task<bool> ExecuteAsync(const MasterData::Shop& shop);
    Engine::Task<Result> PurchaseAsync(const MasterData::Shop& shop);

    static void OpenStore();        // once the player is signed in; does nothing while it is open
    static void ListenForOrders();  // before the store is opened: it brings them back at once
    static void HoldOrders();    // the models are about to be emptied: what comes now waits for the next load
    static void ReportOrders();  // the save is loaded
    static ZantorSDK::ReceiptProvider GetProvider();

private:
    static Engine::Task<Result> Purchase(std::string productId, bool isBoughtOnce);
    static Engine::Task<Result> SuccessProcessAsync(std::string productId,
                                                    Helper::IAPHelper::BuyProductResult buyResult);
    static bool IsRight(const std::string& productId);  // all else is coins
    static void Unlock(const std::string& productId);
    static Engine::Task<> ConfirmOnceSaved(OpenOrders::Order order);
    static void Confirm(const OpenOrders::Order& order);
    static void Take(const OpenOrders::Order& order);  // the store brings it by itself, or late
    static Engine::Task<> ReportIfHis(OpenOrders::Order order);
};
}  // namespace Brisel
