#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/run/SaveCheck.h"
#include "game/screens/SharedViews.h"
#include "game/tables/GameDefine.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/order.pb.h"

namespace Brisel {
using Engine::App;
using Engine::Task;
using Helper::IAPHelper;
using Helper::SaveCheck;
using VelmorGames::VelmorService;
using ZantorSDK::ZantorClient;

namespace {
constexpr const char* LOG = "PurchaseUseCase";
constexpr const char* NOT_VERIFIED = "인앱 제품 영수증 검증 실패";
}  // namespace

Task<bool> PurchaseUseCase::ExecuteAsync(const MasterData::Shop& shop) {
    const Task<Result> purchase = PurchaseAsync(shop);
    co_return (co_await purchase).first;
}

Task<PurchaseUseCase::Result> PurchaseUseCase::PurchaseAsync(const MasterData::Shop& shop) {
    const std::string productId = shop.IapId;
    try {
        if (!VelmorService::Instance().IAP->Initialized()) co_return Result{false, "Not Ready"};
        // While an order of another player is open, the store refuses a second one.
        const auto paid = OpenOrders::Instance().Find(productId);
        if (paid && !OpenOrders::IsOfAnotherPlayer(productId))
            co_return co_await SuccessProcessAsync(productId, {true, paid->receipt});
        const SaveCheck check;
        const std::string buyer = OpenOrders::CurrentBuyer();
        const IAPHelper::BuyProductResult order = co_await IAPHelper::BuyProductIdAsync(productId);
        // If the store has not responded, the order may still arrive at any time, also after a restart.
        if (order.IsSuccess || order.Message == "Unknown") OpenOrders::SetBuyer(productId, buyer);
        if (order.IsSuccess) {
            if (check.IsSameLoad()) co_return co_await SuccessProcessAsync(productId, order);
            ReceiveOrder({productId, order.Message});  // another player may be signed in by now
            co_return Result{false, NOT_VERIFIED};
        }
        // The player has paid for it before, but the save lacks it: it may come from an older backup.
        if (order.Message == "DuplicateTransaction" && IsEntitlement(productId) && check.IsSameLoad()) {
            Unlock(productId);
            co_return Result{true, order.Message};
        }
        Log::Error(LOG, "Purchase Failed, Detail : " + order.Message);
        co_return Result{false, order.Message};
    } catch (const std::exception& error) {
        Log::Error(LOG, error.what());
    }
    co_return Result{false, NOT_VERIFIED};
}

// Credits a paid order. Idempotent: a repeated call returns the first result.
Task<PurchaseUseCase::Result> PurchaseUseCase::SuccessProcessAsync(std::string productId,
                                                                   IAPHelper::BuyProductResult buyResult) {
    const OpenOrders::Order order{productId, buyResult.Message};
    OpenOrders::Instance().Add(order);
    const SaveCheck check;
    const auto ticket = std::make_shared<ZantorSDK::CallTicket>();
    constexpr bool USE_SANDBOX = false, USE_HIVE = false;
    const auto reply = co_await ZantorClient::PurchaseWithCashAsync(productId, GetProvider(), USE_SANDBOX,
                                                                    order.receipt, USE_HIVE, {}, ticket);
    // The save was loaded again, or another player is signed in. Unlocking now would be lost, or reach the
    // wrong account. The order stays open and is sent again after the load.
    if (!check.IsSameLoad()) co_return Result{false, NOT_VERIFIED};
    // A used receipt was credited to another account. Confirm it, or it would block its product forever. An
    // entitlement belongs to the owner of the store account, whatever save is in use.
    const bool isUsed = ticket->status == ZantorSDK::StatusCodeExtension::ReceiptDuplicatePurchase;
    const bool isEntitlement = IsEntitlement(productId), isGranted = reply || (isUsed && isEntitlement);
    if (isGranted && isEntitlement) {
        Unlock(productId);
        ConfirmOnceSaved(order).Forget();
    }
    if (!isEntitlement && (reply || isUsed)) Confirm(order);
    if (!isGranted) {
        Log::Error(LOG, NOT_VERIFIED);
        co_return Result{false, NOT_VERIFIED};
    }
    // Fetch the new totals. If that fails, the ledger retries by itself.
    co_await KX_ServerDataManager::Instance().RetrieveAsync();
    co_return Result{true, order.receipt};
}

ZantorSDK::ReceiptProvider PurchaseUseCase::GetProvider() { return ZantorSDK::ReceiptProvider::Google; }

bool PurchaseUseCase::IsEntitlement(const std::string& productId) {
    return productId == Define::GameDefine::ProductNoAds ||
           productId == Define::GameDefine::ProductAttendancePassPremium;
}

void PurchaseUseCase::Unlock(const std::string& productId) {
    auto& shop = App().project.Resolve<ViewModel::ShopViewModel>();
    if (productId == Define::GameDefine::ProductNoAds) shop.PurchaseNoAds(true);
    if (productId == Define::GameDefine::ProductAttendancePassPremium)
        shop.PurchaseAttendancePassPremium(true);
}

// Confirm the order only after the entitlement is saved on the server: the store does not report a confirmed
// order again, and a change that is only on this device may still be dropped.
Task<> PurchaseUseCase::ConfirmOnceSaved(OpenOrders::Order order) {
    const SaveCheck check;
    co_await Engine::WaitUntil([] {
        const KX_ServerDataManager& saves = KX_ServerDataManager::Instance();
        return saves.IsSaved(ServerStorageId::PurchaseData) &&
               saves.IsSaved(ServerStorageId::AttendancePassData);
    });
    if (check.IsSameLoad()) Confirm(order);
}

void PurchaseUseCase::Confirm(const OpenOrders::Order& order) {
    if (OpenOrders::Instance().Remove(order)) IAPHelper::ConsumeProductId(order.productId, order.receipt);
}

// ---- orders that the store reports again

void PurchaseUseCase::ListenForOrders() {
    IAPHelper::OnRestoreProduct().SubscribeForever(
        [](const std::string& productId, const std::string& receipt) {
            ReceiveOrder({productId, receipt});
        });
}

// While the save is loaded, orders wait: loading would overwrite what they unlock.
void PurchaseUseCase::ReceiveOrder(const OpenOrders::Order& order) {
    OpenOrders::Instance().Add(order);
    if (KX_ServerDataManager::Instance().AreLoaded()) Credit(order).Forget();
}

void PurchaseUseCase::CreditOpenOrders() {
    for (const OpenOrders::Order& order : std::vector(OpenOrders::Instance().All())) Credit(order).Forget();
}

// Tells the player about the success: the purchase may have been shown as failed, and must not be paid twice.
Task<> PurchaseUseCase::Credit(OpenOrders::Order order) {
    if (OpenOrders::IsOfAnotherPlayer(order.productId)) co_return;
    const auto [isCredited, receipt] = co_await SuccessProcessAsync(order.productId, {true, order.receipt});
    if (isCredited) Helper::SharedViews::SetToast(Helper::LocalizeHelper::FromShop("Purchase_Success"));
}
}  // namespace Brisel
