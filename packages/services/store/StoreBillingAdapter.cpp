#include "packages/services/store/StoreBillingAdapter.h"
#include <stdexcept>
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"
#include "packages/services/Answers.h"
#include "packages/services/TimeLimit.h"

namespace VelmorGames {
using Engine::Format;
using Engine::StoreEvent;
using Engine::StoreOrder;

namespace {
constexpr auto CATEGORY = "StoreBillingAdapter";
// How long the store may be silent, in real seconds, until nobody waits for it any more.
constexpr double LONGEST_CONNECTION = 10, LONGEST_DELIVERY = 1, LONGEST_PURCHASE = 180;
constexpr const char *CONFIRMED_ALREADY = "PurchaseMissing", *HAS_OPEN_ORDER = "ExistingPurchasePending";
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

// Not every store numbers its transactions.
const std::string& KeyOf(const StoreOrder& order) {
    return order.transaction.empty() ? order.receipt : order.transaction;
}
}  // namespace

// ---- the connection

Engine::Task<> StoreBillingAdapter::ConnectBillingAsync(ProductTypes products, Restored restoreCallback) {
    Log::Info(CATEGORY, "Connect Billing...");
    if (std::exchange(_isInitialized, true)) co_return;
    _onRestoreCallback = std::move(restoreCallback);
    const Engine::Task<std::string> answer = Connect();
    // One that says nothing may be there all the same.
    const std::string failure = co_await EndsWithin(LONGEST_CONNECTION, answer) ? co_await answer : "";
    if (!failure.empty()) throw std::runtime_error("the store refuses the connection: " + failure);
    std::vector<Engine::StoreProduct> wanted;
    for (const auto& [id, kind] : products) wanted.push_back({id, kind, "", "", ""});
    Store().FetchProducts(std::move(wanted));
    co_await _initializeUtcs.GetTask();
}

// What went wrong, or nothing. The store brings all open orders back each time.
Engine::Task<std::string> StoreBillingAdapter::Connect() {
    const auto connected = std::make_shared<Engine::CompletionSource<std::string>>();
    Store().Connect(
        Answers::Always<const StoreEvent&>([this](const StoreEvent& event) { OnStoreEvent(event); }),
        Answers::Once<const std::string&>(
            [connected](const std::string& failure) { connected->SetResult(failure); }));
    return connected->GetTask();
}

void StoreBillingAdapter::OnProductsFetched(const std::vector<Engine::StoreProduct>& products) {
    Log::Info(CATEGORY, "{0}개 제품에 대한 제품을 성공적으로 가져왔습니다. {1}", products.size(),
              ListOf(products));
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
    // The store sells nothing of which an order is open, not even if it is only the confirmation that got lost.
    const auto isInTheWay = [&](const Order& order) {
        return order.product == productId && order.isCredited;
    };
    const auto open = std::find_if(_pendingOrders.begin(), _pendingOrders.end(), isInTheWay);
    if (open == _pendingOrders.end()) return AskStoreFor(productId);
    Store().Confirm(*open);
    AskStoreLater(productId).Forget();
}

void StoreBillingAdapter::AskStoreFor(const std::string& productId) {
    const auto buy = _buys.find(productId);
    if (buy == _buys.end() || std::exchange(buy->second.isAskedFor, true)) return;
    Store().Buy(productId);
    GiveUpAfter(Silence(LONGEST_PURCHASE), productId, "Unknown").Forget();
}

// Whether this purchase is still under way after the wait, and has had no other sign from the store.
Engine::Task<bool> StoreBillingAdapter::IsSilent(Engine::Task<> wait, std::string productId) {
    const long sign = _buys.at(productId).sign = ++_signs;
    co_await wait;
    const auto buy = _buys.find(productId);
    co_return buy != _buys.end() && buy->second.sign == sign;
}

// Not every store answers a confirmation.
Engine::Task<> StoreBillingAdapter::AskStoreLater(std::string productId) {
    if (co_await IsSilent(Silence(LONGEST_CONNECTION), productId)) AskStoreFor(productId);
}

Engine::Task<> StoreBillingAdapter::GiveUpAfter(Engine::Task<> wait, std::string productId,
                                                std::string reason) {
    if (co_await IsSilent(wait, productId)) Fail(productId, reason);
}

void StoreBillingAdapter::Fail(const std::string& productId, const std::string& reason) {
    if (const Answer tell = End(productId).onFailure) tell(reason);
}

void StoreBillingAdapter::OnAsking(const std::string& productId) {
    const auto buy = _buys.find(productId);
    if (buy == _buys.end() || std::exchange(buy->second.isInFront, true)) return;
    Engine::App().Cover();
    GiveUpAfter(Silence(LONGEST_PURCHASE), productId, "Unknown").Forget();
}

StoreBillingAdapter::Buy StoreBillingAdapter::End(const std::string& productId) {
    const auto ended = _buys.extract(productId);
    if (!ended) return {};
    if (ended.mapped().isInFront) Engine::App().Uncover();
    return ended.mapped();
}

// What nobody has just asked for is an older purchase that was never finished.
void StoreBillingAdapter::OnPurchasePending(const StoreOrder& order) {
    if (order.product.empty())
        return Log::Warning(CATEGORY, "OnPurchasePending 실패: 주문한 제품을 찾을 수 없습니다.");
    if (!_seen.insert(KeyOf(order)).second) return;  // told twice
    _pendingOrders.push_back({order});
    if (_buys.contains(order.product)) {
        Log::Info(CATEGORY, "OnPurchasePending 성공: {0} - {1}", order.product, order.transaction);
        if (const Answer tell = End(order.product).onSuccess) tell(order.receipt);
        return;
    }
    Log::Info(CATEGORY, "OnPurchasePending 복원: {0}", order.product);
    if (_onRestoreCallback) _onRestoreCallback(order.product, order.receipt);
}

// A store that does not say which product it means ends all that is under way. Should one be bought after all,
// its order comes back like an older one.
void StoreBillingAdapter::OnPurchaseFailed(const StoreEvent& event) {
    const std::string& product = event.order.product;
    if (product.empty())
        Log::Warning(CATEGORY, "OnPurchaseFailed 실패: 실패한 주문의 제품을 찾을 수 없습니다.");
    Log::Warning(CATEGORY, Format("OnPurchaseFailed 실패: Purchase failed - Product: '{0} - {1}',"
                                  "PurchaseFailureReason: {2},Purchase Failure Details: {3}",
                                  product, event.order.transaction, event.reason, event.details));
    for (const auto& [id, buy] : std::map(_buys)) {
        if (!product.empty() && product != id) continue;
        if (event.reason == HAS_OPEN_ORDER)
            GiveUpAfter(BringOrders(), id, event.reason).Forget();
        else
            Fail(id, event.reason);
    }
}

// One of which the store has never told comes with the connection, and counts as the purchase that is under way.
Engine::Task<> StoreBillingAdapter::BringOrders() {
    co_await EndsWithin(LONGEST_CONNECTION, Connect());
    co_await Silence(LONGEST_DELIVERY);
}

// ---- confirming

void StoreBillingAdapter::ConsumeProductId(const std::string& productId, const std::string& receipt) {
    if (_pendingOrders.empty()) return Log::Warning(CATEGORY, "ConsumeProductId 실패: 초기화 되지 않았다.");
    const auto isIt = [&](const Order& order) {
        return order.product == productId && (receipt.empty() || order.receipt == receipt);
    };
    const auto order = std::find_if(_pendingOrders.begin(), _pendingOrders.end(), isIt);
    if (order == _pendingOrders.end())
        return Log::Warning(CATEGORY, "ConsumeProductId 실패: 주문한 제품을 찾을 수 없습니다.");
    order->isCredited = true;
    Store().Confirm(*order);
}

void StoreBillingAdapter::OnPurchaseConfirmed(const StoreOrder& order) {
    Log::Info(CATEGORY, "OnPurchaseConfirmed 성공: 구매 확인됨 - 제품: {0} - {1}", order.product,
              order.transaction);
    std::erase_if(_pendingOrders, [&](const Order& open) { return KeyOf(open) == KeyOf(order); });
    AskStoreFor(order.product);
}

// The order stays open, and comes back with the next connection. Whether the next one can be bought, the store tells.
void StoreBillingAdapter::OnConfirmFailed(const StoreEvent& event) {
    Log::Warning(CATEGORY,
                 Format("확인 실패 - 제품: '{0} - {1}',PurchaseFailureReason: {2},확인 실패. 상세정보: {3}",
                        event.order.product, event.order.transaction, event.reason, event.details));
    if (event.reason == CONFIRMED_ALREADY) return OnPurchaseConfirmed(event.order);
    AskStoreFor(event.order.product);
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
        case StoreEvent::ASKING:
            return OnAsking(event.order.product);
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
