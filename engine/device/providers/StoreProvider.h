// The store for purchases with real money. A purchase is a pending order with a receipt until the game
// confirms it. The store reports unconfirmed orders again after each connection.
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <string>
#include <vector>

namespace Engine {
enum class StoreProductKind { Consumable, NonConsumable, Subscription };

struct StoreProduct {
    std::string id;
    StoreProductKind kind = StoreProductKind::Consumable;
    std::string title, price, currency;  // localised by the store
};

struct StoreOrder {
    std::string product, transaction, receipt;
};

struct StoreEvent {
    // ASKING: the store's dialog covers the game, which is paused automatically until PENDING or FAILED.
    enum Kind {
        PRODUCTS,
        PRODUCTS_FAILED,
        ASKING,
        PENDING,
        FAILED,
        CONFIRMED,
        CONFIRM_FAILED,
        DISCONNECTED
    } kind;
    BOOST_DESCRIBE_NESTED_ENUM(Kind, PRODUCTS, PRODUCTS_FAILED, ASKING, PENDING, FAILED, CONFIRMED,
                               CONFIRM_FAILED, DISCONNECTED)
    std::vector<StoreProduct> products;  // PRODUCTS; PRODUCTS_FAILED: those asked for
    StoreOrder order;
    // Of failures. The reason is one word, such as "UserCancelled". The order may have no product.
    std::string reason, details;
};

class StoreProvider {
public:
    // Both are called on any thread. `failure` is empty on success.
    using Listener = std::function<void(const StoreEvent&)>;
    using Callback = std::function<void(const std::string& failure)>;
    static constexpr const char* GOOGLE_PLAY = "GooglePlay";

    virtual ~StoreProvider() = default;
    virtual std::string Name() const = 0;
    // Initialises the platform services in the given environment. Call before Connect.
    virtual void StartCore(const std::string& environment, Callback started) = 0;
    virtual void Connect(Listener listener, Callback connected) = 0;
    virtual void FetchProducts(std::vector<StoreProduct> wanted) = 0;  // by id and kind
    virtual void Buy(const std::string& product) = 0;
    virtual void Confirm(const StoreOrder& order) = 0;
};
}  // namespace Engine
