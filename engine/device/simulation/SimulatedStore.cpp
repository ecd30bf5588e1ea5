/*
 * Simulates purchases with a memory of pending orders and owned products that outlasts the
 * program. Buy asks WhyNot for an obstacle; without one, Deliver stores a pending order and
 * reports it with a signed receipt. Confirm removes the order and may record the product as owned.
 * Results reach the listener through the queue, so Connect has to set it before they can be heard.
 */
#include "engine/device/simulation/SimulatedStore.h"

#include <algorithm>
#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace Engine {
namespace {
constexpr const char* MEMORY_FILE = "simulated-store.json";

}  // namespace

SimulatedStore::SimulatedStore(Simulation& simulation) : SimulatedService(simulation) {
    const auto memory = ReadFile(simulation.folder / MEMORY_FILE);
    if (!memory) return;  // the first start
    if (const Result<> read = FromJson(*memory, _memory); !read) Note(Deed::ERROR, read.Why());
}

void SimulatedStore::Tell(StoreEvent event) {
    Answer([this, event = std::move(event)] {
        // Checked when the answer runs: an event queued before Connect is still heard if a
        // listener is set by then, and dropped otherwise.
        if (_listener) _listener(event);
    });
}

void SimulatedStore::TellPending(const Order& order) {
    // The receipt is not stored but signed anew each time, so an order from an earlier run gets
    // the signature in use now.
    const std::string receipt = _simulation.sign(ToJson(order));
    Tell({.kind = StoreEvent::PENDING, .products = {}, .order = {order.product, order.transaction, receipt}});
}

void SimulatedStore::Connect(Listener listener, std::function<void(const std::string&)> connected) {
    _listener = std::move(listener);
    Answer([connected = std::move(connected)] { connected(""); });
    // Orders left unconfirmed, also by an earlier run, are reported again here, queued after the
    // answer to the connection.
    for (const Order& order : _memory.pending) TellPending(order);
}

void SimulatedStore::FetchProducts(std::vector<StoreProduct> wanted) {
    std::vector<StoreProduct> found;
    for (StoreProduct& product : wanted) {
        if (!Offers(product.id)) continue;
        // An empty catalogue offers everything, with the default title and price; otherwise Offers
        // has made sure that the id exists, so at() does not throw.
        const Offer offer = catalogue.empty() ? Offer() : catalogue.at(product.id);
        found.push_back({product.id, product.kind, offer.title, offer.price, offer.currency});
    }
    // A copy, because found is moved into the event below while Confirm still needs the kinds.
    // Each fetch replaces the former list, even with an empty one.
    _products = found;
    if (found.empty()) {
        return Tell({.kind = StoreEvent::PRODUCTS_FAILED,
                     .products = std::move(wanted),
                     .reason = "ProductsUnavailable"});
    }
    Tell({.kind = StoreEvent::PRODUCTS, .products = std::move(found)});
}

bool SimulatedStore::Offers(const std::string& product) const {
    return catalogue.empty() || catalogue.contains(product);
}

// Gives the reason to refuse a purchase, or an empty text if it may go ahead. The first obstacle
// wins, and a refusal set by a test comes before all others. A second Buy of a consumable gives
// "ExistingPurchasePending" until the first order is confirmed; after that it succeeds again.
std::string SimulatedStore::WhyNot(const std::string& product) const {
    const auto is = [&product](const auto& other) { return other.product == product; };
    if (!refusal.empty()) return refusal;
    if (!Offers(product)) return "ProductUnavailable";
    if (std::count(_memory.owned.begin(), _memory.owned.end(), product) > 0) return "DuplicateTransaction";
    return std::any_of(_memory.pending.begin(), _memory.pending.end(), is) ? "ExistingPurchasePending" : "";
}

void SimulatedStore::Buy(const std::string& product) {
    Note(Deed::PURCHASE, product);
    const std::string reason = WhyNot(product);
    if (reason.empty()) return Deliver(product);
    Tell({.kind = StoreEvent::FAILED, .products = {}, .order = {product, "", ""}, .reason = reason});
}

void SimulatedStore::Deliver(const std::string& product) {
    _memory.pending.push_back({product, NewSecureId()});
    // Stored before it is reported, so that the order is not lost if the game ends before
    // confirming it.
    Remember();
    TellPending(_memory.pending.back());
}

void SimulatedStore::Confirm(const StoreOrder& order) {
    Note(Deed::CONFIRMATION, order.product);
    // The transaction alone identifies the order. Confirming it twice therefore fails the second
    // time, with "PurchaseMissing".
    const auto confirmed = std::erase_if(
        _memory.pending, [&order](const Order& pending) { return pending.transaction == order.transaction; });
    if (confirmed == 0) {
        return Tell({.kind = StoreEvent::CONFIRM_FAILED,
                     .products = {},
                     .order = order,
                     .reason = "PurchaseMissing"});
    }
    const auto product =
        std::find_if(_products.begin(), _products.end(),
                     [&order](const StoreProduct& known) { return known.id == order.product; });
    // The kind is known from the last fetch. A NonConsumable or Subscription found there becomes
    // owned, and the next Buy of it fails with "DuplicateTransaction".
    const bool once = product != _products.end() && product->kind != StoreProductKind::Consumable;
    if (once) _memory.owned.push_back(order.product);
    Remember();
    Tell({.kind = StoreEvent::CONFIRMED, .products = {}, .order = order});
}

void SimulatedStore::Remember() {
    const Result<> saved =
        ReplaceFile(_simulation.folder / MEMORY_FILE, ToJson(_memory), FileAccess::OWNER_ONLY);
    if (!saved) Note(Deed::ERROR, saved.Why());
}
}  // namespace Engine
