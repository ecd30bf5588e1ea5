// The store where players buy with real money. A bought product is a pending order with a receipt until the
// game confirms it; what is never confirmed comes again with each connection.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Engine {
enum class StoreProductKind { Consumable, NonConsumable, Subscription };

struct StoreProduct {
    std::string id;
    StoreProductKind kind = StoreProductKind::Consumable;
    std::string title, price, currency;  // as the store words them for this player
};

struct StoreOrder {
    std::string product, transaction, receipt;
};

struct StoreEvent {
    enum Kind { PRODUCTS, PRODUCTS_FAILED, PENDING, FAILED, CONFIRMED, CONFIRM_FAILED, DISCONNECTED } kind;
    std::vector<StoreProduct> products;  // PRODUCTS; PRODUCTS_FAILED: those asked for
    StoreOrder order;
    std::string reason, details;  // of the failures; the reason is one word, such as "UserCancelled"
};

class StoreProvider {
public:
    using Listener = std::function<void(const StoreEvent&)>;
    virtual ~StoreProvider() = default;
    // Both may be called on any thread. The connection fails with a reason, or has none.
    virtual void Connect(Listener listener, std::function<void(const std::string& failure)> connected) = 0;
    virtual void FetchProducts(std::vector<StoreProduct> wanted) = 0;  // by id and kind
    virtual void Buy(const std::string& product) = 0;
    virtual void Confirm(const StoreOrder& order) = 0;
};
}  // namespace Engine
