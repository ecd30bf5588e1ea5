#include "packages/services/store/StoreBillingAdapter.h"
#include <stdexcept>
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"
#include "packages/services/Answers.h"

namespace VelmorGames {
using Engine::Format;
using Engine::StoreEvent;
using Engine::StoreOrder;

namespace {
constexpr auto CATEGORY = "StoreBillingAdapter";
Engine::StoreProvider& Store() { return Engine::App().device.Providers().store; }

const char* NameOf(SupportProductType kind) {
    if (kind == SupportProductType::Subscription) return "Subscription";
    return kind == SupportProductType::Consumable ? "Consumable" : "NonConsumable";
}

std::string ListOf(const std::vector<Engine::StoreProduct>& products) {
    std::string text = "상품정보 : ";
    for (const auto& product : products) text += "\n" + product.id + ", " + NameOf(product.kind);
    return text;
}
}  // namespace

// ---- the connection

Engine::Task<> StoreBillingAdapter::ConnectBillingAsync(ProductTypes products, Restored restoreCallback) {
    Log::Info(CATEGORY, "Connect Billing...");
    if (std::exchange(_isInitialized, true)) co_return;
    _onRestoreCallback = std::move(restoreCallback);
    const auto connected = std::make_shared<Engine::CompletionSource<std::string>>();
    Store().Connect(
        Answers::Always<const StoreEvent&>([this](const StoreEvent& event) { OnStoreEvent(event); }),
        Answers::Once<const std::string&>(
            [connected](const std::string& failure) { connected->SetResult(failure); }));
    const std::string failure = co_await connected->GetTask();
    if (!failure.empty()) throw std::runtime_error("the store refuses the connection: " + failure);
    std::vector<Engine::StoreProduct> wanted;
    for (const auto& [id, kind] : products) wanted.push_back({id, kind, "", "", ""});
    Store().FetchProducts(std::move(wanted));
    co_await _initializeUtcs.GetTask();
}

void StoreBillingAdapter::OnProductsFetched(const std::vector<Engine::StoreProduct>& products) {
    Log::Info(CATEGORY, Format("{0}개 제품에 대한 제품을 성공적으로 가져왔습니다. {1}", products.size(),
                               ListOf(products)));
    _products.clear();
    for (const auto& product : products)
        _products.push_back({product.id, product.title, product.price, product.currency});
    _initializeUtcs.SetResult(true);
}

void StoreBillingAdapter::OnProductsFetchFailed(const StoreEvent& event) {
    Log::Warning(CATEGORY, Format("{0} 제품에 대한 제품 가져오기. 실패: {1}\n {2}", event.products.size(),
                                  event.reason, ListOf(event.products)));
    _initializeUtcs.SetResult(false);
}

// ---- buying

void StoreBillingAdapter::BuyProductId(const std::string& productId, Answer successCallback,
                                       Answer failureCallback) {
    if (!_isInitialized) {
        if (failureCallback) failureCallback("Not initialized.");
        return Log::Warning(CATEGORY, "BuyProductId 실패: 초기화 되지 않았다.");
    }
    if (!_buys.try_emplace(productId, Buy{std::move(successCallback), failureCallback}).second) {
        if (failureCallback) failureCallback("ExistingPurchasePending");
        return;
    }
    Store().Buy(productId);
}

// What nobody has just asked for is an older purchase that was never finished.
void StoreBillingAdapter::OnPurchasePending(const StoreOrder& order) {
    if (order.product.empty())
        return Log::Warning(CATEGORY, "OnPurchasePending 실패: 주문한 제품을 찾을 수 없습니다.");
    if (!_seen.insert(order.transaction).second) return;  // told twice
    _pendingOrders.push_back(order);
    const std::string what = order.product + " - " + order.transaction;
    if (const auto buy = _buys.extract(order.product)) {
        Log::Info(CATEGORY, "OnPurchasePending 성공: " + what);
        if (buy.mapped().onSuccess) buy.mapped().onSuccess(order.receipt);
        return;
    }
    Log::Info(CATEGORY, "OnPurchasePending 복원: " + order.product);
    if (_onRestoreCallback) _onRestoreCallback(order.product, order.receipt);
}

// A store that does not say which product it means ends all that is under way. Should one be bought after all,
// its order comes back like an older one.
void StoreBillingAdapter::OnPurchaseFailed(const StoreEvent& event) {
    std::map<std::string, Buy> failed;
    if (event.order.product.empty()) {
        Log::Warning(CATEGORY, "OnPurchaseFailed 실패: 실패한 주문의 제품을 찾을 수 없습니다.");
        failed.swap(_buys);
    } else {
        failed.insert(_buys.extract(event.order.product));
    }
    Log::Warning(CATEGORY, Format("OnPurchaseFailed 실패: Purchase failed - Product: '{0} - {1}',"
                                  "PurchaseFailureReason: {2},Purchase Failure Details: {3}",
                                  event.order.product, event.order.transaction, event.reason, event.details));
    for (const auto& [name, buy] : failed)
        if (buy.onFailure) buy.onFailure(event.reason);
}

// ---- confirming

void StoreBillingAdapter::ConsumeProductId(const std::string& productId, const std::string& receipt) {
    if (_pendingOrders.empty()) return Log::Warning(CATEGORY, "ConsumeProductId 실패: 초기화 되지 않았다.");
    const auto isIt = [&](const StoreOrder& order) {
        return order.product == productId && (receipt.empty() || order.receipt == receipt);
    };
    const auto order = std::find_if(_pendingOrders.begin(), _pendingOrders.end(), isIt);
    if (order == _pendingOrders.end())
        return Log::Warning(CATEGORY, "ConsumeProductId 실패: 주문한 제품을 찾을 수 없습니다.");
    Store().Confirm(*order);
}

void StoreBillingAdapter::OnPurchaseConfirmed(const StoreOrder& order) {
    Log::Info(CATEGORY,
              "OnPurchaseConfirmed 성공: 구매 확인됨 - 제품: " + order.product + " - " + order.transaction);
    std::erase_if(_pendingOrders,
                  [&](const StoreOrder& open) { return open.transaction == order.transaction; });
}

// The order stays open, and comes back with the next connection.
void StoreBillingAdapter::OnConfirmFailed(const StoreEvent& event) {
    Log::Warning(CATEGORY,
                 Format("확인 실패 - 제품: '{0} - {1}',PurchaseFailureReason: {2},확인 실패. 상세정보: {3}",
                        event.order.product, event.order.transaction, event.reason, event.details));
}

void StoreBillingAdapter::RestoreTransactions(const std::function<void(bool)>& callback) {
    if (callback) callback(false);
    if (_isInitialized)
        Log::Warning(CATEGORY, "RestorePurchases 실패: Desktop는 지원하지 않는 플랫폼입니다.");
    else
        Log::Info(CATEGORY, "RestorePurchases 실패: 초기화 되지 않았다.");
}

// ---- what the store tells

void StoreBillingAdapter::OnStoreEvent(const StoreEvent& event) {
    switch (event.kind) {
        case StoreEvent::PRODUCTS:
            return OnProductsFetched(event.products);
        case StoreEvent::PRODUCTS_FAILED:
            return OnProductsFetchFailed(event);
        case StoreEvent::PENDING:
            return OnPurchasePending(event.order);
        case StoreEvent::FAILED:
            return OnPurchaseFailed(event);
        case StoreEvent::CONFIRMED:
            return OnPurchaseConfirmed(event.order);
        case StoreEvent::CONFIRM_FAILED:
            return OnConfirmFailed(event);
        case StoreEvent::DISCONNECTED:  // the next purchase tries
            return Log::Warning(CATEGORY, "연결이 끊겼다. 상세정보: " + event.details);
    }
}
}  // namespace VelmorGames
