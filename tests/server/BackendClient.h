// A backend whose clock only the tests advance, and the calls of its players.
#pragma once
#include <gtest/gtest.h>

#include <optional>

#include "server/backend/Backend.h"

using namespace Zantor::Protos::V1;
using google::protobuf::Empty;
using Server::Response;
using Zantor::Protos::Common::Google;
using Zantor::Protos::Common::Guest;

inline constexpr const char* GAME = "com.velmor.brisel";
// The backend's clock counts in milliseconds; tests advance it with multiples of this.
inline constexpr std::int64_t SECOND = 1000;

// What a test needs to act as a player: the id goes into requests, the token into the header, and
// the key allows signing in again.
struct SignedInPlayer {
    std::string id;
    std::string key;
    std::string token;
    std::string refreshToken;
};

// Sends serialized requests straight to the backend, with no client or network between. Helpers
// ending in "Of" only build a request, so a test can alter it or choose the token; Call sends one
// that must succeed.
struct BackendTest : testing::Test {
    std::int64_t now = 1'700'000'000 * SECOND;
    const std::string database;
    std::optional<Server::Backend> backend;

    explicit BackendTest(std::string file = "") : database(std::move(file)) { Start(); }
    void Start() {
        // Replacing the value destroys the old backend before the new one is built. Calling Start
        // again is therefore a restart on the same database setting.
        backend.emplace(
            Server::Backend::Settings{.database = database,
                                      .products = {{"502_coin_160", 160}, {"502_no_ads", 0}},
                                      .system = {[this] { return now; }, Server::System::Real().randomText}});
    }

    // For tests that look at the status or repeat a request id. "storage.StorageSvc/Load" is sent
    // as "/zantor.v1.storage.StorageSvc/Load".
    template <class Request>
    Response Send(const std::string& method, const Request& request, const std::string& token = {},
                  const std::string& requestId = {}) {
        return backend->Serve({"/zantor.v1." + method,
                               {{"authorization", "Bearer " + token}, {"request-id", requestId}},
                               request.SerializeAsString()});
    }
    // Reply comes first so that callers name only that type and the request type is deduced. A
    // failure is noted but does not stop the test.
    template <class Reply, class Request>
    Reply Call(const std::string& method, const Request& request, const std::string& token = {}) {
        const Response response = Send(method, request, token);
        EXPECT_EQ(response.status, Server::OK) << method << ": " << response.reason;
        Reply reply;
        EXPECT_TRUE(reply.ParseFromString(response.reply));
        return reply;
    }

    static Account::SignUpRequest SignUpWith(int provider = Guest, const std::string& key = {}) {
        Account::SignUpRequest request;
        request.set_bundleid(GAME);
        request.set_nickname("guest");
        request.set_avatarname("1");
        request.set_provider(static_cast<Zantor::Protos::Common::LoginProvider>(provider));
        request.set_providerkey(key);
        // Makes the field present though empty, as the game's client does.
        request.mutable_extra();
        return request;
    }
    // Returns the raw response, so that a refused sign-in can be examined too.
    Response SignIn(int provider, const std::string& key) {
        Account::SignInRequest request;
        request.set_bundleid(GAME);
        request.set_provider(static_cast<Zantor::Protos::Common::LoginProvider>(provider));
        request.set_providerkey(key);
        return Send("account.AccountSvc/SignIn", request);
    }
    SignedInPlayer SignedIn(int provider, const std::string& key) {
        Account::SignInReply reply;
        reply.ParseFromString(SignIn(provider, key).reply);
        return {reply.playerid(), key, reply.accesstoken(), reply.refreshtoken()};
    }
    // No key is sent at sign-up; the one in the reply serves for the sign-in.
    SignedInPlayer NewGuest() {
        return SignedIn(Guest,
                        Call<Account::SignUpReply>("account.AccountSvc/SignUp", SignUpWith()).providerkey());
    }

    // Fills in the two fields that name the player. The token is passed separately, so a test can
    // combine one player's request with another's token.
    template <class Request>
    static Request Of(const SignedInPlayer& player) {
        Request request;
        request.set_bundleid(GAME);
        request.set_playerid(player.id);
        return request;
    }
    static Storage::SaveRequest SaveOf(const SignedInPlayer& player, const std::string& slot,
                                       const std::string& data) {
        auto request = Of<Storage::SaveRequest>(player);
        request.set_storagename(slot);
        request.set_data(data);
        return request;
    }
    // A reply without storage yields a message with default fields, as protobuf getters do.
    Storage::StorageDto Load(const SignedInPlayer& player, const std::string& slot) {
        auto request = Of<Storage::LoadRequest>(player);
        request.set_storagename(slot);
        return Call<Storage::LoadReply>("storage.StorageSvc/Load", request, player.token).storage();
    }
    static Inventory::IncreaseRequest IncreaseOf(const SignedInPlayer& player, const std::string& item,
                                                 std::int64_t amount) {
        auto request = Of<Inventory::IncreaseRequest>(player);
        // The item just added has index 0, so the next line completes the same one.
        request.add_items()->set_name(item);
        request.mutable_items(0)->set_freeamount(amount);
        return request;
    }
    std::int64_t Balance(const SignedInPlayer& player, const std::string& item) {
        const auto all = Call<Inventory::RetrieveAllItemsReply>(
            "inventory.InventorySvc/RetrieveAllItems", Of<Inventory::RetrieveAllItemsRequest>(player),
            player.token);
        for (const auto& balance : all.items()) {
            if (balance.name() == item) return balance.totalamount();
        }
        // An item the player has never owned is not listed and counts as zero.
        return 0;
    }
    // Builds JSON without escaping, so neither text may contain quotes. A product "p" and
    // transaction "t" give {"product":"p","transaction":"t"}.
    static std::string Receipt(const std::string& product, const std::string& transaction) {
        return R"({"product":")" + product + R"(","transaction":")" + transaction + R"("})";
    }
    // The product is named here and again inside the receipt, so a test can make the two differ.
    static Order::PurchaseWithCashRequest PurchaseOf(const SignedInPlayer& player, const std::string& product,
                                                     const std::string& receipt) {
        auto request = Of<Order::PurchaseWithCashRequest>(player);
        request.set_productid(product);
        request.set_receiptdata(receipt);
        return request;
    }
};
