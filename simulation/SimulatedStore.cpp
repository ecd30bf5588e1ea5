/*
 * Simulates a store whose orders pass from Buy through a question to Deliver, and from Confirm to
 * Finish. Deliver puts an order into _memory.pending, and Finish takes it out again and may add
 * the product to _memory.owned. Each of these changes is written to a file before it is reported,
 * so Connect can report unconfirmed orders again. Results reach the game as events through the
 * listener given to Connect.
 */
#include "simulation/SimulatedStore.h"

#include <algorithm>
#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"

namespace Engine {
namespace {
constexpr const char* MEMORY_FILE = "simulated-store.json";
constexpr const char* NOT_CONNECTED = "StoreNotConnected";

std::filesystem::path MemoryFile(const Simulation& simulation) {
    return std::filesystem::path(simulation.device.DataFolder()) / MEMORY_FILE;
}
}  // namespace

SimulatedStore::SimulatedStore(Simulation& simulation) : SimulatedService(simulation) {
    const auto memory = ReadFile(MemoryFile(simulation));
    if (!memory) return;  // the first start
    if (const Result<> read = FromJson(*memory, _memory); !read) Note(RecordedCall::ERROR, read.Why());
}

void SimulatedStore::SaveMemory() {
    const Result<> saved = ReplaceFile(MemoryFile(_simulation), ToJson(_memory), FileAccess::OWNER_ONLY);
    if (!saved) Note(RecordedCall::ERROR, saved.Why());
}

// ---- events

void SimulatedStore::Report(const StoreEvent& event) {
    // Without a listener the event is dropped. The text of its kind is the callback's name, by
    // which a test can delay or suppress it.
    if (_listener) CallBack(ToText(event.kind), [this, event] { _listener(event); });
}

void SimulatedStore::ReportPending(const Order& order) {
    // The receipt is the order itself as JSON. onPaid is called directly, so it runs even if the
    // PENDING event is suppressed, and again with the same receipt when Connect repeats the order.
    const std::string receipt = ToJson(order);
    onPaid(receipt);
    Report(
        {.kind = StoreEvent::PENDING, .products = {}, .order = {order.product, order.transaction, receipt}});
}

void SimulatedStore::ReportFailure(StoreEvent::Kind kind, const StoreOrder& order,
                                   const std::string& reason) {
    Report({.kind = kind, .products = {}, .order = order, .reason = reason});
}

// ---- the connection

void SimulatedStore::StartCore(const std::string& wanted, Callback started) {
    const auto start = [this, wanted, started = std::move(started)] {
        environment = wanted;
        CallBack("StartCore", [started] { started(""); });
    };
    // Queued without a delay, whatever delay is set, so that started is not called inside
    // StartCore.
    Later(start, 0);
}

void SimulatedStore::Connect(Listener listener, Callback connected) {
    // Replaced at once, so events still on their way already go to the new listener.
    _listener = std::move(listener);
    const auto connect = [this, connected = std::move(connected)] {
        const bool isOnline = _simulation.IsOnline();
        // Announced before the pending orders. Without a network they are not reported, and stay
        // in memory for the next Connect.
        CallBack("Connect", [connected, isOnline] { connected(isOnline ? "" : NOT_CONNECTED); });
        if (!isOnline) return;
        // Loops over a copy, because onPaid and the listener may run inside the loop, and a call
        // of Deliver there would add to the list.
        for (const Order& order : std::vector(_memory.pending)) ReportPending(order);
    };
    Later(connect, DelayRange{0.2, 0.6});
}

void SimulatedStore::BreakConnection() {
    // Takes delay itself rather than a range, so realistic delays do not change it.
    Later([this] { Report({.kind = StoreEvent::DISCONNECTED, .products = {}, .order = {}}); }, delay);
}

void SimulatedStore::FetchProducts(std::vector<StoreProduct> wanted) {
    const auto fetch = [this, wanted = std::move(wanted)] {
        UpdateCatalogue();
        std::vector<StoreProduct> found;
        for (const StoreProduct& product : wanted) {
            if (!Offers(product.id)) continue;
            // at cannot throw here, because Offers has just found the id. With an empty catalogue
            // the product gets an empty title, price and currency.
            const Offer offer = catalogue.empty() ? Offer() : catalogue.at(product.id);
            // The kind is the one the game asked for, not that of the catalogue.
            found.push_back({product.id, product.kind, offer.title, offer.price, offer.currency});
        }
        const bool isOnline = _simulation.IsOnline();
        // Unknown products are left out silently: if one of three is missing, the event lists two.
        // The request fails only if none is found or the network is missing, and then names all
        // the wanted products.
        if (found.empty() || !isOnline)
            return Report({.kind = StoreEvent::PRODUCTS_FAILED,
                           .products = wanted,
                           .order = {},
                           .reason = isOnline ? "ProductsUnavailable" : NOT_CONNECTED});
        // Replaces the previous list; IsSoldOnce looks up kinds here.
        _products = found;
        Report({.kind = StoreEvent::PRODUCTS, .products = found, .order = {}});
    };
    Later(fetch, DelayRange{0.2, 0.6});
}

// ---- buying

void SimulatedStore::UpdateCatalogue() {
    if (loadCatalogue) catalogue = loadCatalogue();
}

bool SimulatedStore::Offers(const std::string& product) const {
    return catalogue.empty() || catalogue.contains(product);
}

bool SimulatedStore::IsSoldOnce(const std::string& product) const {
    const auto offer = catalogue.find(product);
    // One source is enough to make a product unique. If the catalogue does not settle it, the last
    // fetched list decides, and a product in neither counts as consumable.
    if (offer != catalogue.end() && offer->second.kind != StoreProductKind::Consumable) return true;
    return std::any_of(_products.begin(), _products.end(), [&](const StoreProduct& known) {
        return known.id == product && known.kind != StoreProductKind::Consumable;
    });
}

std::string SimulatedStore::ReasonToRefuse(const std::string& product) const {
    const auto is = [&product](const auto& other) { return other.product == product; };
    // The first reason found wins, so being offline hides a configured refusal. An empty result
    // allows the purchase.
    if (!_simulation.IsOnline()) return NOT_CONNECTED;
    if (!refusal.empty()) return refusal;
    if (!Offers(product)) return "ProductUnavailable";
    if (std::count(_memory.owned.begin(), _memory.owned.end(), product) > 0) return "DuplicateTransaction";
    return std::any_of(_memory.pending.begin(), _memory.pending.end(), is) ? "ExistingPurchasePending" : "";
}

void SimulatedStore::Buy(const std::string& product) {
    Note(RecordedCall::PURCHASE, product);
    Later([this, product] { AskAndDeliver(product); }, DelayRange{0.3, 0.9});
}

void SimulatedStore::AskAndDeliver(const std::string& product) {
    // Must come before ReasonToRefuse and the lookup below, so that both use the same catalogue.
    UpdateCatalogue();
    // No transaction exists yet, so a failure can name at most the product.
    const StoreOrder refused{failuresNameProduct ? product : "", "", ""};
    if (const std::string reason = ReasonToRefuse(product); !reason.empty())
        return ReportFailure(StoreEvent::FAILED, refused, reason);
    const Offer offer = catalogue.empty() ? Offer() : catalogue.at(product);
    Report({.kind = StoreEvent::ASKING, .products = {}, .order = {product, "", ""}});
    // The question may capture references, because Ask calls it before returning or not at all.
    // The answer can come much later and therefore holds copies.
    Ask([&](ServiceUser& user, auto callback) { user.AskToBuy(offer.title, offer.price, callback); },
        [this, product, refused](bool isYes) {
            isYes ? Deliver(product) : ReportFailure(StoreEvent::FAILED, refused, "UserCancelled");
        });
}

void SimulatedStore::Deliver(const std::string& product) {
    const Order order{product, NewSecureId()};
    // Saved before it is reported: if the game ends in between, the next Connect finds the order.
    // ReasonToRefuse is not consulted here, so a direct call also works for a product that Buy
    // would refuse.
    _memory.pending.push_back(order);
    SaveMemory();
    ReportPending(order);
}

void SimulatedStore::Confirm(const StoreOrder& order) {
    Note(RecordedCall::CONFIRMATION, order.product);
    Later([this, order] { Finish(order); }, DelayRange{0.1, 0.4});
}

void SimulatedStore::Finish(const StoreOrder& order) {
    // These failures leave the order pending, so it can be confirmed again later.
    if (!_simulation.IsOnline()) return ReportFailure(StoreEvent::CONFIRM_FAILED, order, NOT_CONNECTED);
    if (!confirmRefusal.empty()) return ReportFailure(StoreEvent::CONFIRM_FAILED, order, confirmRefusal);
    // The transaction identifies the order, since a product may have several. Confirming the same
    // one twice gives "PurchaseMissing" the second time.
    const auto isIt = [&](const Order& pending) { return pending.transaction == order.transaction; };
    if (std::erase_if(_memory.pending, isIt) == 0)
        return ReportFailure(StoreEvent::CONFIRM_FAILED, order, "PurchaseMissing");
    // From now on ReasonToRefuse rejects this product with "DuplicateTransaction". A consumable
    // can be bought again as soon as its order is no longer pending.
    if (IsSoldOnce(order.product)) _memory.owned.push_back(order.product);
    SaveMemory();
    Report({.kind = StoreEvent::CONFIRMED, .products = {}, .order = order});
}
}  // namespace Engine
