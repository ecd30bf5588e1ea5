// What has been paid in the store and is not confirmed there yet: orders just bought, and those of an earlier run
// that the store has brought back.
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Brisel {
class OpenOrders {
public:
    static OpenOrders& Instance();

    struct Order {
        std::string productId, receipt;
    };
    const std::vector<Order>& All() const { return _orders; }  // oldest first
    std::optional<Order> Find(const std::string& productId) const;
    void Add(const Order& order);     // once, however often it comes
    bool Remove(const Order& order);  // false if it has gone already
    // He wants to buy it: a silent store may still bring the order, also after a restart. So what another one has asked
    // for before is no longer kept for him.
    void Ask(const std::string& productId);
    void TakeBack(const std::string& productId);  // the store has refused: it is kept for the other one again

    // False until the save is loaded: what an order unlocks would be lost with the load.
    bool canBeReported = false;
    int loads = 0;  // so far; each begins when a player leaves or signs in
    // An order is on its way to the backend until the end of the block, however that is left.
    class Report {
    public:
        Report() { ++Instance()._reports; }
        Report(const Report&) = delete;
        ~Report() { --Instance()._reports; }
    };
    bool IsReporting() const { return _reports > 0; }

    // Its player leaves, and may come back. Nobody else is credited with what is open or asked for now, unless he buys
    // the same: the store does not sell that again before.
    void KeepFor(const std::string& playerId);
    bool IsKeptFrom(const std::string& playerId, const std::string& productId) const;

private:
    std::vector<Order> _orders;
    int _reports = 0;
};
}  // namespace Brisel
