/*
 * Runs one real-money purchase at a time and reports its outcome to the caller. Start holds a
 * PurchaseLock while Buy waits for the use case, then releases it and calls onFinished. The lock
 * remembers the save it began with, so a purchase that ends after a soft restart leaves the new
 * session's screen alone. Guests are sent through a sign-in popup before their purchase callback
 * runs.
 */
#include "game/menus/shop/StorePurchase.h"
#include "engine/base/Format.h"
#include "engine/core/Application.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/run/SaveCheck.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AnalyticsHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;

namespace {
// Locks the back key and shows the blocking overlay while a purchase runs. A soft restart resets both, so a
// purchase that ends after it must not do so again, nor show its outcome: another player may have signed in.
class PurchaseLock {
public:
    PurchaseLock() {
        Current() = {_check};
        NavigationHelper::LockBackKeyProcess(true);
        NavigationHelper::BeginNetworkProgress(true);
    }
    PurchaseLock(const PurchaseLock&) = delete;
    ~PurchaseLock() {
        // After a restart, Current() may already belong to a new purchase, so it must not be
        // cleared either.
        if (!IsSameSession()) return;
        Current() = {};
        NavigationHelper::LockBackKeyProcess(false);
        NavigationHelper::EndNetworkProgress();
    }
    bool IsSameSession() const { return _check.IsSameLoad(); }
    // A check left over from before a restart does not count, so it cannot block purchases in the
    // new session.
    static bool IsActive() { return Current().check && Current().check->IsSameLoad(); }

private:
    struct State {
        std::optional<Helper::SaveCheck> check;  // of the running purchase
    };
    static State& Current() { return App().Get<State>(); }
    Helper::SaveCheck _check;
};

// Reports any exception and turns it into false, so that Start still releases the lock and calls
// onFinished.
Task<bool> Buy(const MasterData::Shop& row) {
    try {
        PurchaseUseCase purchase;
        co_return co_await purchase.ExecuteAsync(row);
    } catch (...) {
        App().Report(std::current_exception());
    }
    co_return false;
}

void ShowMessage(const std::string& term) {
    NavigationHelper::PushPopup(Popup::CommonPopup,
                                NavigationHelper::SpawnParam().Set("info", LocalizeHelper::FromShop(term)));
}
}  // namespace

void StorePurchase::Start(const MasterData::Shop& row, OnFinished onFinished) {
    if (PurchaseLock::IsActive()) return;
    // The row is captured by reference and must outlive the whole purchase, not just this call.
    App().Run([&row, onFinished = std::move(onFinished)]() -> Task<> {
        // Optional, so that the lock can be released before the coroutine ends.
        std::optional<PurchaseLock> lock(std::in_place);
        const bool isBought = co_await Buy(row);
        if (isBought) {
            AnalyticsHelper::PurchaseIap(row);
            // Show the amount that the backend has credited.
            App().project.Resolve<ViewModel::PlayerViewModel>().GetCurrency(
                Helper::Lookups::GetCurrencyTypeFromItemType(row.ShopItemType));
        }
        // The purchase has been recorded above even in this case; only the callback is skipped.
        if (!lock->IsSameSession()) co_return;
        // Released before the callback, so that onFinished can show a popup without the overlay or
        // start another purchase, which IsActive would otherwise reject.
        lock.reset();
        onFinished(isBought);
    });
}

void StorePurchase::SignInBeforePurchase(const std::string& productName, std::function<void()> purchase) {
    if (Helper::RunState::Get().connectedAccountType != ZantorSDK::LoginProvider::Guest) return purchase();
    // Wait until the sign-in popup has closed.
    std::function<void()> delayedPurchase = [purchase = std::move(purchase)] {
        // The coroutine takes its own copy of the callback, since it outlasts the call that starts
        // it.
        App().Run([purchase]() -> Task<> {
            co_await Delay(0.5, Clock::Real);
            purchase();
        });
    };
    NavigationHelper::PushPopup(
        Popup::PurchaseGuideForGuestPopup,
        NavigationHelper::SpawnParam().Set("title", productName).Set("action", std::move(delayedPurchase)));
}

void StorePurchase::OnFail_Purchase() {
    Log::Verbose("MainMenuShop", "Fail Purchase");
    ShowMessage("Purchase_Fail");
}

std::string StorePurchase::PriceOf(const MasterData::Shop& row) {
    // A missing price and an empty one are treated alike. The fallback is the table's dollar price
    // without a currency sign: 4.99 gives "4.99" and 5 gives "5".
    const std::string price = Helper::IAPHelper::GetProductLocalizedPrice(row.IapId).value_or("");
    return price.empty() ? Format("{0:0.##}", row.PriceUsd) : price;
}
}  // namespace Brisel
