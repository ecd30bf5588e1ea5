// The store where players buy with real money. A bought product is a pending order with a receipt until the
// game confirms it; what is never confirmed comes again with each connection.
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
    std::string title, price, currency;  // as the store words them for this player
};

struct StoreOrder {
    std::string product, transaction, receipt;
};

struct StoreEvent {
    // ASKING comes when the store's dialog stands in front of the game, which rests by itself until PENDING or FAILED.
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
    // Of the failures; the reason is one word, such as "UserCancelled". The order may be without a product.
    std::string reason, details;
};

class StoreProvider {
public:
    // Both are called on any thread. A failure has a reason, a success has none.
    using Listener = std::function<void(const StoreEvent&)>;
    using Callback = std::function<void(const std::string& failure)>;
    static constexpr const char* GOOGLE_PLAY = "GooglePlay";

    virtual ~StoreProvider() = default;
    virtual std::string Name() const = 0;
    // What the store stands on comes first, in one of its environments; then the connection.
    virtual void StartCore(const std::string& environment, Callback started) = 0;
    virtual void Connect(Listener listener, Callback connected) = 0;
    virtual void FetchProducts(std::vector<StoreProduct> wanted) = 0;  // by id and kind
    virtual void Buy(const std::string& product) = 0;
    virtual void Confirm(const StoreOrder& order) = 0;
};
}  // namespace Engine
