// A store in which purchases are free. It saves pending orders and owned products in a file, so that an
// interrupted purchase comes back with the next connection, as in a real store.
#pragma once
#include <boost/describe.hpp>
#include <map>
#include "engine/device/providers/StoreProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
class SimulatedStore : public StoreProvider, public SimulatedService {
public:
    struct Offer {
        std::string title, price, currency;
        StoreProductKind kind = StoreProductKind::Consumable;
    };
    explicit SimulatedStore(Simulation& simulation);
    std::map<std::string, Offer> catalogue;  // by product id; empty: every product is available
    // Provides the catalogue, unless a test has set it. Called again each time, because the player may have
    // changed the language.
    std::function<std::map<std::string, Offer>()> loadCatalogue;
    // Called with the receipt of a paid order before the game learns of it.
    std::function<void(const std::string& receipt)> onPaid = [](const std::string&) {};
    std::string name = "Simulation", environment;  // environment is set by StartCore
    std::string refusal;         // reason for failed purchases, such as "UserCancelled"; empty: none fails
    std::string confirmRefusal;  // the same for confirmations
    bool failuresNameProduct = true;

    std::string Name() const override { return name; }
    void StartCore(const std::string& wanted, Callback started) override;
    void Connect(Listener listener, Callback connected) override;
    void FetchProducts(std::vector<StoreProduct> wanted) override;
    void Buy(const std::string& product) override;
    void Confirm(const StoreOrder& order) override;
    // Delivers an order without a purchase in this game, as if it came from another device of the player.
    void Deliver(const std::string& product);
    void BreakConnection();

    struct Order {
        std::string product, transaction;
    };
    struct Memory {
        std::vector<Order> pending;
        std::vector<std::string> owned;  // confirmed products that can be bought only once
    };
    const Memory& Remembered() const { return _memory; }

private:
    void Report(const StoreEvent& event);
    void ReportPending(const Order& order);
    void ReportFailure(StoreEvent::Kind kind, const StoreOrder& order, const std::string& reason);
    void AskAndDeliver(const std::string& product);
    void Finish(const StoreOrder& order);
    void UpdateCatalogue();
    bool Offers(const std::string& product) const;
    bool IsSoldOnce(const std::string& product) const;
    std::string ReasonToRefuse(const std::string& product) const;
    void SaveMemory();

    Listener _listener;
    std::vector<StoreProduct> _products;
    Memory _memory;
};
BOOST_DESCRIBE_STRUCT(SimulatedStore::Order, (), (product, transaction))
BOOST_DESCRIBE_STRUCT(SimulatedStore::Memory, (), (pending, owned))
}  // namespace Engine
