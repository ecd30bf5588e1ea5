// Paid orders that are not confirmed in the store yet: new ones, and those that the store reports again after
// a restart. After a logout, an order waits for the login that has paid. If that is not known, the order
// belongs to the player who is signed in.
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
    void Add(const Order& order);     // ignores duplicates
    bool Remove(const Order& order);  // returns false if it is not open

    // Identifies the login of the player who is signed in. Empty for a guest, who cannot log out.
    static std::string CurrentBuyer();
    static void SetBuyer(const std::string& productId, const std::string& buyer);
    // Call before a logout. A guest may have paid and then linked an account.
    void AssignToCurrentPlayer() const;
    static bool IsOfAnotherPlayer(const std::string& productId);

private:
    std::vector<Order> _orders;
};
}  // namespace Brisel
