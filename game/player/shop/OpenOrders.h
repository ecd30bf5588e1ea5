// What has been paid in the store and is not confirmed there yet: orders just bought, and those of an earlier run
// that the store has brought back. The backend hears of one at a time, and of two orders of one product the older
// first, since the store is told only the product when an order is confirmed.
#pragma once
#include <optional>
#include <string>
#include <vector>

namespace Brisel {
class OpenOrders {
public:
    static OpenOrders& Instance();

    // False until the save is loaded: what an order unlocks would be lost with the load.
    bool canBeReported = false;
    int loads = 0;  // so far; each begins when a player leaves or signs in
    bool isReporting = false;

    void Add(const std::string& productId, const std::string& receipt);  // once, however often it comes
    void Remove(const std::string& receipt);
    bool Has(const std::string& receipt) const;
    std::optional<std::string> OldestReceiptOf(const std::string& productId) const;

    // Its player leaves, and may come back. Nobody else is credited with what is open now, unless he buys the same:
    // the store does not sell that again before.
    void KeepFor(const std::string& playerId);
    bool IsKeptFrom(const std::string& playerId, const std::string& productId) const;

    struct Order {
        std::string productId, receipt;
    };
    const std::vector<Order>& All() const { return _orders; }  // oldest first

private:
    std::vector<Order> _orders;
};
}  // namespace Brisel
