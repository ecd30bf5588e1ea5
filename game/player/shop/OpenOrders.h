// Paid orders that are not confirmed in the store yet: new ones, and those that the store reports again after
// a restart. An order belongs to the player who requested it. After a logout it waits for the same login,
// whichever save that login has by then. An order that was not requested on this device belongs to the player
// who is signed in when it arrives.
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
    // Records the signed-in player as the buyer. Call before the purchase: if the store does not respond, the
    // order may still arrive at any time, also after a restart. Returns the previous buyer.
    std::string SetPlayerAsBuyer(const std::string& productId);
    void RestoreBuyer(const std::string& productId, const std::string& previous);

    // False until the save is loaded. Until then orders are not sent to the backend: loading would overwrite
    // what they unlock.
    bool canBeCredited = false;
    // Exists while an order is being sent to the backend.
    class Crediting {
    public:
        Crediting() { ++Instance()._crediting; }
        Crediting(const Crediting&) = delete;
        ~Crediting() { --Instance()._crediting; }
    };
    bool IsCrediting() const { return _crediting > 0; }

    void AssignToLogin(const std::string& login);   // for a logout
    void AssignToPlayer(const std::string& login);  // the signed-in player gets the orders of this login
    bool IsOfPlayer(const std::string& productId) const;  // the signed-in player requested it
    bool IsOfAnotherPlayer(const std::string& productId) const;
    bool WaitsForAnotherPlayer(const std::string& productId) const {
        return Find(productId) && IsOfAnotherPlayer(productId);
    }

private:
    std::vector<Order> _orders;
    int _crediting = 0;
};
}  // namespace Brisel
