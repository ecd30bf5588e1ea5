/*
 * Answers ad and store requests from background threads, as an outside service would. Each call
 * packs its replies as steps and hands them to a worker, which starts one thread per call: the
 * steps of one call keep their order, while those of separate calls may overtake each other. The
 * listener is stored by Start or Connect and called by these threads, so one of them must come
 * before requests that report events. An order is kept as open from its purchase until Confirm
 * removes it, and orders still open are reported again on the next Connect.
 */
#include "tests/journeys/IndependentServices.h"
#include <fmt/format.h>

namespace IndependentServices {
using Engine::AdEvent;
using Engine::AdKind;
using Engine::StoreEvent;
using Engine::StoreOrder;

// Waits for all pending replies. A std::thread that is destroyed without being joined ends the
// program.
Worker::~Worker() {
    for (std::thread& thread : _threads) thread.join();
}

// Steps A and B run as A, A, B, B, with one pause before each pair. A finished thread stays in the
// list until the destructor joins it.
void Worker::Do(std::vector<std::function<void()>> steps) {
    _threads.emplace_back([steps = std::move(steps)] {
        for (const auto& step : steps) {
            std::this_thread::sleep_for(std::chrono::milliseconds(3));
            step();
            step();
        }
    });
}

// ---- ads

std::function<void()> Ads::Report(AdEvent::Kind kind, AdKind ad, const std::string& unit) {
    return [this, kind, ad, unit] {
        AdEvent event;
        event.kind = kind;
        event.ad = ad;
        event.unit = unit;
        _listener(event);
    };
}

void Ads::Start(Listener listener) {
    _listener = std::move(listener);
    _worker.Do({Report(AdEvent::STARTED, AdKind::Rewarded, "")});
}

void Ads::Load(AdKind ad, const std::string& unit) {
    const auto load = [this, unit] {
        const std::lock_guard guard(_lock);
        _ready.insert(unit);
    };
    // The unit becomes ready before LOADED is reported, so a listener that asks IsReady() during
    // the event gets true. Running the load step twice changes nothing, since _ready is a set.
    _worker.Do({load, Report(AdEvent::LOADED, ad, unit)});
}

bool Ads::IsReady(AdKind, const std::string& unit) const {
    const std::lock_guard guard(_lock);
    return _ready.contains(unit);
}

void Ads::Show(AdKind ad, const std::string& unit) {
    {
        const std::lock_guard guard(_lock);
        // One load is good for one show. The unit is used up at once on the caller's thread, even
        // if the display then fails.
        _ready.erase(unit);
    }
    if (isBroken) return _worker.Do({Report(AdEvent::DISPLAY_FAILED, ad, unit)});
    // A watched ad reports DISPLAYED, REWARDED, HIDDEN; one closed early leaves out REWARDED. All
    // go into one Do(), which keeps this order.
    std::vector<std::function<void()>> steps = {Report(AdEvent::DISPLAYED, ad, unit)};
    if (isWatched) steps.push_back(Report(AdEvent::REWARDED, ad, unit));
    steps.push_back(Report(AdEvent::HIDDEN, ad, unit));
    _worker.Do(std::move(steps));
}

// ---- the store

void Store::Report(StoreEvent event) {
    _worker.Do({[this, event = std::move(event)] { _listener(event); }});
}

void Store::StartCore(const std::string&, Callback started) {
    _worker.Do({[started = std::move(started)] { started(""); }});
}

void Store::Connect(Listener listener, Callback connected) {
    _listener = std::move(listener);
    _worker.Do({[connected = std::move(connected)] { connected(""); }});
    // Orders that were never confirmed come back on each connection. Every report has its own
    // thread, so it may arrive before the connected callback.
    for (const auto& [transaction, order] : _open) Report({StoreEvent::PENDING, {}, order, "", ""});
}

void Store::FetchProducts(std::vector<Engine::StoreProduct> wanted) {
    for (Engine::StoreProduct& product : wanted) product.price = "1 €";
    Report({StoreEvent::PRODUCTS, std::move(wanted), {}, "", ""});
}

void Store::Buy(const std::string& product) {
    if (!refusal.empty()) return Report({StoreEvent::FAILED, {}, {product, "", ""}, refusal, ""});
    const StoreOrder order = Open(product);
    const auto tell = [this](StoreEvent::Kind kind, const StoreOrder& what) {
        return [this, kind, what] { _listener({kind, {}, what, "", ""}); };
    };
    // While the player is being asked, the order has only a product. The transaction and receipt
    // come with PENDING, which follows on the same thread.
    _worker.Do({tell(StoreEvent::ASKING, {product, "", ""}), tell(StoreEvent::PENDING, order)});
}

void Store::Sell(const std::string& product) {
    const StoreOrder order = Open(product);
    // Before Connect nobody is listening. The order then just stays open, and Connect reports it.
    if (_listener) Report({StoreEvent::PENDING, {}, order, "", ""});
}

StoreOrder Store::Open(const std::string& product) {
    // The first order gets "other-1". The number only grows, so no transaction replaces another in
    // _open.
    const std::string transaction = fmt::format("other-{}", ++sold);
    const std::string receipt = fmt::format(R"({{"product":"{}","transaction":"{}"}})", product, transaction);
    const StoreOrder order{product, transaction, receipt};
    return _open[transaction] = order;
}

void Store::Confirm(const StoreOrder& order) {
    // Only the first confirmation of a transaction finds it open; a second one is answered with
    // CONFIRM_FAILED.
    const bool isOpen = _open.erase(order.transaction) > 0;
    Report({isOpen ? StoreEvent::CONFIRMED : StoreEvent::CONFIRM_FAILED, {}, order, "", ""});
}
}  // namespace IndependentServices
