#include "game/player/shop/PurchaseUseCase.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/MediationHelper.h"
#include "game/tables/GameDefine.h"
#include "game/tables/shop/Shop.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/order.pb.h"

namespace Brisel {
using Engine::App;
using Engine::Task;
using Helper::IAPHelper;
using VelmorGames::VelmorService;
using ZantorSDK::ZantorClient;

namespace {
constexpr const char* LOG = "PurchaseUseCase";
constexpr const char* OWNED_ALREADY = "이미 구매한 상품 처리 실패";
constexpr const char* NOT_VERIFIED = "인앱 제품 영수증 검증 실패";
constexpr int BOUGHT_ONCE = 1;  // a ConsumableType
}  // namespace

Task<bool> PurchaseUseCase::ExecuteAsync(const MasterData::Shop& shop) {
    co_return (co_await PurchaseAsync(shop)).first;
}

void PurchaseUseCase::Unlock(const std::string& productId) {
    auto& shop = App().project.Resolve<ViewModel::ShopViewModel>();
    if (productId == Define::GameDefine::ProductNoAds) shop.PurchaseNoAds(true);
    if (productId == Define::GameDefine::ProductAttendancePassPremium)
        shop.PurchaseAttendancePassPremium(true);
}

Task<PurchaseUseCase::Result> PurchaseUseCase::PurchaseAsync(const MasterData::Shop& shop) {
    if (!VelmorService::Instance().IAP->Initialized()) co_return Result{false, "Not Ready"};
    const IAPHelper::BuyProductResult order = co_await IAPHelper::BuyProductIdAsync(shop.IapId);
    if (order.IsSuccess) co_return co_await SuccessProcessAsync(shop.IapId, order);
    const bool isOwned = order.Message == "DuplicateTransaction" && shop.ConsumableType == BOUGHT_ONCE;
    Log::Error(LOG, isOwned ? OWNED_ALREADY : "Purchase Failed, Detail : " + order.Message);
    co_return Result{false, isOwned ? OWNED_ALREADY : order.Message};
}

Task<PurchaseUseCase::Result> PurchaseUseCase::SuccessProcessAsync(std::string productId,
                                                                   IAPHelper::BuyProductResult order) {
    const auto ticket = std::make_shared<ZantorSDK::CallTicket>();
    const auto reply = co_await ZantorClient::PurchaseWithCashAsync(
        productId, ZantorSDK::ReceiptProvider::Google, false, order.Message, false, {}, ticket);
    // An order that another account of this device has been credited with would block the product for ever.
    const bool isUsed = ticket->status == ZantorSDK::StatusCodeExtension::ReceiptDuplicatePurchase;
    if (reply) {
        Unlock(productId);
        co_await KX_ServerDataManager::Instance().Kept();  // a confirmed order never comes again
    }
    if (reply || isUsed) IAPHelper::ConsumeProductId(productId, order.Message);
    if (!reply) {
        Log::Error(LOG, NOT_VERIFIED);
        co_return Result{false, NOT_VERIFIED};
    }
    co_await KX_ServerDataManager::Instance().RetrieveAsync();
    co_return Result{true, order.Message};
}

// ---- orders that come back

void PurchaseUseCase::OpenStore() {
    if (!IAPHelper::OnRestoreProduct().HasListeners())
        IAPHelper::OnRestoreProduct().SubscribeForever(
            [](const std::string& productId, const std::string& receipt) {
                Restore(productId, receipt).Forget();
            });
    IAPHelper::TellRestoredProducts();
    if (VelmorService::Instance().IAP->Initialized()) return;
    AnalyticsHelper::SetupService();
    IAPHelper::SetupService();
    Helper::MediationHelper::SetupService();
    VelmorService::Instance().InitializeAsync().Forget();
}

Task<> PurchaseUseCase::Restore(std::string productId, std::string receipt) {
    if (!(co_await SuccessProcessAsync(productId, {true, std::move(receipt)})).first) co_return;
    App().project.Resolve<ViewModel::PlayerViewModel>().GetCurrency(MasterData::CurrencyType::Coin);
}
}  // namespace Brisel
