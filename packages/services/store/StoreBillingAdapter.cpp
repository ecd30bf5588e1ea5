/*
 * Turns the events of the device's store into the callbacks of the purchase adapter.
 * ConnectBillingAsync comes first: it connects, requests the products and waits for them. A
 * purchase stays in _purchases from BuyProductId until an order, a failure or a timeout takes it
 * out, and whichever is first calls its callback. An order stays in _pendingOrders from its
 * arrival until the store reports it as confirmed, which the game requests with ConsumeProductId.
 * Since each connection delivers the open orders again, _reportedOrders remembers which ones the
 * game has been told about.
 */
#include "packages/services/store/StoreBillingAdapter.h"
#include <stdexcept>
#include "engine/device/Providers.h"
#include "packages/logging/Log.h"
#include "packages/utility/ServiceCallbacks.h"
#include "packages/utility/Timeout.h"

namespace VelmorGames {
using Engine::Format;
using Engine::StoreEvent;
using Engine::StoreOrder;

namespace {
constexpr auto CATEGORY = "StoreBillingAdapter";
// Timeouts in real seconds.
constexpr double CONNECTION_TIMEOUT = 10, DELIVERY_TIMEOUT = 1, PURCHASE_TIMEOUT = 180;
constexpr double CONFIRM_RETRY_INTERVAL = 10;
// Reasons are compared as text. The first lets a failed confirmation count as done; the second
// starts a search for the open order, and is also what BuyProductId reports for a product already
// being bought.
constexpr const char *ALREADY_CONFIRMED = "PurchaseMissing", *HAS_OPEN_ORDER = "ExistingPurchasePending";
Engine::StoreProvider& Store() { return Engine::App().device.Providers().store; }

const char* NameOf(SupportProductType kind) {
    if (kind == SupportProductType::Subscription) return "Subscription";
    return kind == SupportProductType::Consumable ? "Consumable" : "NonConsumable";
}

std::string ListOf(const std::vector<Engine::StoreProduct>& products, const char* end = "") {
    std::string text = "상품정보 : ";
    for (const auto& product : products) text += "\n" + product.id + ", " + NameOf(product.kind) + end;
    return text;
}

// Not every store sends transaction ids.
const std::string& KeyOf(const StoreOrder& order) {
    // The duplicate check and the removal after confirmation both use this key, so they must keep
    // agreeing on it.
    return order.transaction.empty() ? order.receipt : order.transaction;
}
}  // namespace

// ---- the connection

Engine::Task<> StoreBillingAdapter::ConnectBillingAsync(ProductTypes products, Restored restoreCallback) {
    Log::Info(CATEGORY, "Connect Billing...");
    // A second call returns at once, even while the first still waits for products, and its
    // arguments are ignored. Only after a refusal does it connect again.
    if (_isInitialized && !_isRefused) co_return;
    // Set before there is a reply and kept after a refusal: it means that connecting was tried,
    // not that it succeeded.
    _isInitialized = true;
    _isRefused = false;
    // Must be set before Connect, because older orders may arrive with the connection and each is
    // reported only once.
    _onRestoreCallback = std::move(restoreCallback);
    const Engine::Task<std::string> connection = Connect();
    // If there is no reply in time, continue: the store may work all the same.
    const bool hasReplied = co_await CompletesWithin(CONNECTION_TIMEOUT, connection);
    const std::string failure = hasReplied ? co_await connection : "";
    _isRefused = !failure.empty();
    if (_isRefused) throw std::runtime_error("the store refuses the connection: " + failure);
    std::vector<Engine::StoreProduct> wanted;
    for (const auto& [id, kind] : products)
        wanted.push_back({id, kind, "", "", ""});  // the store adds the rest
    Store().FetchProducts(std::move(wanted));
    // Either product event ends this wait, also the failed one, whose result is not looked at.
    co_await _initializeUtcs.GetTask();
}

// Returns the reason of a failure, or an empty text. With each connection the store sends all open orders
// again.
Engine::Task<std::string> StoreBillingAdapter::Connect() {
    // Shared with the callback, which may run after this function has returned.
    const auto connected = std::make_shared<Engine::CompletionSource<std::string>>();
    Store().Connect(
        ServiceCallbacks::Always<const StoreEvent&>([this](const StoreEvent& event) { OnStoreEvent(event); }),
        ServiceCallbacks::Once<const std::string&>(
            [connected](const std::string& failure) { connected->SetResult(failure); }));
    return connected->GetTask();
}

void StoreBillingAdapter::OnProductsFetched(const std::vector<Engine::StoreProduct>& products) {
    Log::Info(CATEGORY, "{0}개 제품에 대한 제품을 성공적으로 가져왔습니다. {1}", products.size(),
              ListOf(products));
    _products.clear();
    for (const auto& product : products)
        _products.push_back({product.id, product.title, product.price, product.currency});
    // Comes after the list is filled, since whoever waits for it may read Products at once.
    _initializeUtcs.SetResult(true);
}

void StoreBillingAdapter::OnProductsFetchFailed(const StoreEvent& event) {
    Log::Warning(CATEGORY, Format("{0} 제품에 대한 제품 가져오기. 실패: {1}\n {2}", event.products.size(),
                                  event.reason, ListOf(event.products, ", True")));  // all are enabled
    _initializeUtcs.SetResult(false);
}

// ---- buying

void StoreBillingAdapter::BuyProductId(const std::string& productId, Callback successCallback,
                                       Callback failureCallback) {
    if (!_isInitialized) {
        if (failureCallback) failureCallback("Not initialized.");
        return Log::Warning(CATEGORY, "BuyProductId 실패: 초기화 되지 않았다.");
    }
    // Entered before the store is called, so that its events find the purchase. If the product is
    // already being bought, the running purchase stays as it is and only the new caller gets a
    // failure; failureCallback is copied rather than moved for that reason.
    if (!_purchases.try_emplace(productId, Purchase{std::move(successCallback), failureCallback}).second) {
        if (failureCallback) failureCallback(HAS_OPEN_ORDER);
        return;
    }
    try {
        Store().Buy(productId);
    } catch (const std::exception& error) {
        return Fail(productId, error.what());
    }
    FailAfter(Timeout(PURCHASE_TIMEOUT), productId, "Unknown").Forget();
}

// Has no effect if the purchase has ended by then, or has a newer timeout.
Engine::Task<> StoreBillingAdapter::FailAfter(Engine::Task<> wait, std::string productId,
                                              std::string reason) {
    // Numbers are shared by all products, so a timeout left over from an ended purchase cannot
    // match a later one of the same product. Example: buying starts timeout 1, and the dialog
    // opens 20 seconds later and starts timeout 2. After 180 seconds timeout 1 finds number 2 and
    // does nothing; timeout 2 fails the purchase after 200.
    const long timeout = _purchases.at(productId).timeout = ++_newestTimeout;
    co_await wait;
    const auto purchase = _purchases.find(productId);
    if (purchase != _purchases.end() && purchase->second.timeout == timeout) Fail(productId, reason);
}

void StoreBillingAdapter::Fail(const std::string& productId, const std::string& reason) {
    // The purchase is removed before the callback runs, so the callback may buy the same product
    // again. If it has already ended, the callback is empty and nothing happens.
    if (const Callback callback = TakePurchase(productId).onFailure) callback(reason);
}

void StoreBillingAdapter::OnDialogOpened(const std::string& productId) {
    const auto purchase = _purchases.find(productId);
    // The exchange marks the dialog as open and returns the earlier state. A repeated event stops
    // here, so one Cover is matched by the one Uncover in TakePurchase.
    if (purchase == _purchases.end() || std::exchange(purchase->second.isDialogOpen, true)) return;
    Engine::App().Cover();
    // Starts the full time anew from the opening of the dialog.
    FailAfter(Timeout(PURCHASE_TIMEOUT), productId, "Unknown").Forget();
}

StoreBillingAdapter::Purchase StoreBillingAdapter::TakePurchase(const std::string& productId) {
    const auto ended = _purchases.extract(productId);
    if (!ended) return {};
    if (ended.mapped().isDialogOpen) Engine::App().Uncover();
    return ended.mapped();
}

// An order without a purchase in progress belongs to an older purchase that was never completed.
void StoreBillingAdapter::OnPurchasePending(const StoreOrder& order) {
    if (order.product.empty())
        return Log::Warning(CATEGORY, "OnPurchasePending 실패: 주문한 제품을 찾을 수 없습니다.");
    Log::Debug(CATEGORY, "A pending order with a receipt has arrived");
    // Keys remain in the set after confirmation, so an order that the store sends again is not
    // reported twice in this run.
    if (!_reportedOrders.insert(KeyOf(order)).second) return;  // duplicate event
    // Must precede the callbacks, which may call ConsumeProductId at once and need to find the
    // order here.
    _pendingOrders.push_back(order);
    if (_purchases.contains(order.product)) {
        Log::Info(CATEGORY, "OnPurchasePending 성공: {0} - {1}", order.product, order.transaction);
        if (const Callback callback = TakePurchase(order.product).onSuccess) callback(order.receipt);
        return;
    }
    Log::Info(CATEGORY, "OnPurchasePending 복원: {0}", order.product);
    if (_onRestoreCallback) _onRestoreCallback(order.product, order.receipt);
}

// If the event has no product, it ends all purchases in progress. If one of them succeeds after all, its
// order is restored like an older one.
void StoreBillingAdapter::OnPurchaseFailed(const StoreEvent& event) {
    const std::string& product = event.order.product;
    if (product.empty())
        Log::Warning(CATEGORY, "OnPurchaseFailed 실패: 실패한 주문의 제품을 찾을 수 없습니다.");
    Log::Warning(CATEGORY, Format("OnPurchaseFailed 실패: Purchase failed - Product: '{0} - {1}',"
                                  "PurchaseFailureReason: {2},Purchase Failure Details: {3}",
                                  product, event.order.transaction, event.reason, event.details));
    // Iterates over a copy, because Fail removes entries and its callbacks may add new purchases.
    for (const auto& [id, purchase] : std::map(_purchases)) {
        if (!product.empty() && product != id) continue;
        // The purchase gets one more chance: if the open order arrives and is new,
        // OnPurchasePending ends it with success. Otherwise it fails with this reason. The new
        // timeout replaces the running one.
        if (event.reason == HAS_OPEN_ORDER)
            FailAfter(RefetchOrders(), id, event.reason).Forget();
        else
            Fail(id, event.reason);
    }
}

// Connects again, so that the store sends all open orders. If one of them is new to the game, it completes
// the purchase in progress.
Engine::Task<> StoreBillingAdapter::RefetchOrders() {
    co_await CompletesWithin(CONNECTION_TIMEOUT, Connect());
    // The orders arrive as events of their own, so they get a moment after the reply. Together the
    // two waits take about 10 + 1 = 11 seconds at most.
    co_await Timeout(DELIVERY_TIMEOUT);
}

// ---- confirming

void StoreBillingAdapter::ConsumeProductId(const std::string& productId, const std::string& receipt) {
    if (_pendingOrders.empty()) return Log::Warning(CATEGORY, "ConsumeProductId 실패: 초기화 되지 않았다.");
    const auto isSameOrder = [&](const StoreOrder& order) {
        return order.product == productId && (receipt.empty() || order.receipt == receipt);
    };
    const auto order = std::find_if(_pendingOrders.begin(), _pendingOrders.end(), isSameOrder);
    if (order == _pendingOrders.end())
        return Log::Warning(CATEGORY, "ConsumeProductId 실패: 주문한 제품을 찾을 수 없습니다.");
    // The order stays in the list until the store reports the confirmation, as the request may
    // still fail.
    Store().Confirm(*order);
}

void StoreBillingAdapter::OnPurchaseConfirmed(const StoreOrder& order) {
    if (order.product.empty())
        Log::Warning(CATEGORY, "OnPurchaseConfirmed 실패: 구매 확인에서 제품을 찾을 수 없습니다.");
    Log::Info(CATEGORY, "OnPurchaseConfirmed 성공: 구매 확인됨 - 제품: {0} - {1}", order.product,
              order.transaction);
    // Compares keys, so other open orders for the same product remain.
    std::erase_if(_pendingOrders, [&](const StoreOrder& open) { return KeyOf(open) == KeyOf(order); });
}

void StoreBillingAdapter::OnConfirmFailed(const StoreEvent& event) {
    if (event.order.product.empty()) Log::Warning(CATEGORY, "확인 실패로 상품을 찾을 수 없습니다.");
    Log::Warning(CATEGORY,
                 Format("확인 실패 - 제품: '{0} - {1}',PurchaseFailureReason: {2},확인 실패. 상세정보: {3}",
                        event.order.product, event.order.transaction, event.reason, event.details));
    // The store has nothing left to confirm, so the order is removed instead of being tried again.
    if (event.reason == ALREADY_CONFIRMED) return OnPurchaseConfirmed(event.order);
    // A further failure leads here again, which repeats the attempt every 10 seconds.
    ConfirmLater(event.order).Forget();
}

// Tries again, because the store does not sell a product that has an open order.
Engine::Task<> StoreBillingAdapter::ConfirmLater(StoreOrder order) {
    co_await Timeout(CONFIRM_RETRY_INTERVAL);
    Store().Confirm(order);
}

// The two cases differ only in the log; the callback gets false in both, before this returns.
void StoreBillingAdapter::RestoreTransactions(const std::function<void(bool)>& callback) {
    if (_isInitialized)
        Log::Warning(CATEGORY, "RestorePurchases 실패: Desktop는 지원하지 않는 플랫폼입니다.");
    else
        Log::Info(CATEGORY, "RestorePurchases 실패: 초기화 되지 않았다.");
    if (callback) callback(false);
}

// ---- events from the store

void StoreBillingAdapter::OnStoreEvent(const StoreEvent& event) {
    switch (event.kind) {
        case StoreEvent::PRODUCTS:
            return OnProductsFetched(event.products);
        case StoreEvent::PRODUCTS_FAILED:
            return OnProductsFetchFailed(event);
        case StoreEvent::ASKING:
            return OnDialogOpened(event.order.product);
        case StoreEvent::PENDING:
            return OnPurchasePending(event.order);
        case StoreEvent::FAILED:
            return OnPurchaseFailed(event);
        case StoreEvent::CONFIRMED:
            return OnPurchaseConfirmed(event.order);
        case StoreEvent::CONFIRM_FAILED:
            return OnConfirmFailed(event);
        // Purchases in progress are not ended here; their timeouts keep running.
        case StoreEvent::DISCONNECTED:  // the next purchase is tried all the same
            return Log::Warning(CATEGORY, "연결이 끊겼다. 상세정보: " + event.details);
    }
}
}  // namespace VelmorGames
