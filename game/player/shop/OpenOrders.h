// What has been paid in the store and is not confirmed there yet: orders just bought, and those of an earlier run
// that the store has brought back. Each belongs to whoever has asked for it. If he has logged out since, it waits for
// his login, whatever save that leads to by then. What nobody here has asked for is his who plays when it comes.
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
    // He wants to buy it, and a silent store may bring it at any time, also after a restart. Answers who was to have it
    // before, and is again if the store refuses.
    std::string Ask(const std::string& productId);
    void TakeBack(const std::string& productId, const std::string& former);

    // False until the save is loaded: what an order unlocks would be lost with the load.
    bool canBeReported = false;
    // An order is on its way to the backend until the end of the block, however that is left.
    class Report {
    public:
        Report() { ++Instance()._reports; }
        Report(const Report&) = delete;
        ~Report() { --Instance()._reports; }
    };
    bool IsReporting() const { return _reports > 0; }

    void KeepFor(const std::string& login);  // he leaves, and may come back
    void GiveBackTo(const std::string& login);
    bool IsOfPlayer(const std::string& productId) const;  // who is here has asked for it
    bool IsOfAnother(const std::string& productId) const;
    bool WaitsForAnother(const std::string& productId) const {
        return Find(productId) && IsOfAnother(productId);
    }

private:
    std::vector<Order> _orders;
    int _reports = 0;
};
}  // namespace Brisel
