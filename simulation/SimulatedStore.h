// A store in which nobody pays. It remembers pending orders and owned products in a file, so that a purchase
// interrupted at any moment comes back with the next connection, as in a real store.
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
    std::function<void()> onFetch;           // fills the catalogue, if nobody knows it before the game asks
    std::map<std::string, Offer> catalogue;  // by product id; empty: the store has what the game asks for
    // In the language that the player reads now; unless set, the title of the offer.
    std::function<std::string(const std::string& product)> titleOf;
    std::string refusal;         // why purchases fail, such as "UserCancelled"; empty: they do not
    std::string confirmRefusal;  // the same for confirmations

    void Connect(Listener listener, std::function<void(const std::string&)> connected) override;
    void FetchProducts(std::vector<StoreProduct> wanted) override;
    void Buy(const std::string& product) override;
    void Confirm(const StoreOrder& order) override;
    // An order that nobody in the game has just placed, as when another device of the player has.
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
    void Tell(const StoreEvent& event) const;
    void TellPending(const Order& order) const;
    void TellFailed(StoreEvent::Kind kind, const StoreOrder& order, const std::string& reason) const;
    void AskAndDeliver(const std::string& product);
    void Finish(const StoreOrder& order);
    bool Offers(const std::string& product) const;
    bool IsSoldOnce(const std::string& product) const;
    std::string WhyNot(const std::string& product) const;
    void Remember();

    Listener _listener;
    std::vector<StoreProduct> _products;
    Memory _memory;
};
BOOST_DESCRIBE_STRUCT(SimulatedStore::Order, (), (product, transaction))
BOOST_DESCRIBE_STRUCT(SimulatedStore::Memory, (), (pending, owned))
}  // namespace Engine
