#include <fstream>

#include "tests/server/BackendClient.h"

namespace {
TEST_F(BackendTest, GuestGetsSecretKeyForAccount) {
    auto request = SignUpWith(Guest, "a key of my own choice");
    request.set_countrycode("");
    const auto reply = Call<Account::SignUpReply>("account.AccountSvc/SignUp", request);
    EXPECT_GE(reply.providerkey().size(), 32u);  // 128 bits in hexadecimal digits
    EXPECT_EQ(reply.nickname(), "guest");
    EXPECT_EQ(reply.avatarname(), "1");
    EXPECT_EQ(SignIn(Guest, "a key of my own choice").status, Server::NOT_FOUND);

    const auto session = SignIn(Guest, reply.providerkey());
    Account::SignInReply signedIn;
    ASSERT_TRUE(signedIn.ParseFromString(session.reply));
    EXPECT_EQ(signedIn.playerid(), reply.playerid());
    EXPECT_EQ(signedIn.servernowtime().seconds(), now / SECOND);
    EXPECT_GT(signedIn.refreshtokenexpires().seconds(), now / SECOND);
    EXPECT_TRUE(signedIn.has_createdon());
}

TEST_F(BackendTest, SignInReplacesSessionOfOtherDevice) {
    const SignedInPlayer first = NewGuest();
    const auto status = [this](const SignedInPlayer& player) {
        return Send("storage.StorageSvc/Save", SaveOf(player, "StageData", "1"), player.token).status;
    };
    EXPECT_EQ(status(first), Server::OK);
    const SignedInPlayer second = SignedIn(Guest, first.key);
    EXPECT_EQ(status(first), Server::SESSION_CONFLICT);
    EXPECT_EQ(status(second), Server::OK);
    EXPECT_EQ(status({.id = "unknown", .key = "", .token = second.token, .refreshToken = ""}),
              Server::UNAUTHENTICATED);
}

TEST_F(BackendTest, OnlyCurrentTokensCanBeRenewed) {
    const SignedInPlayer player = NewGuest();
    auto request = Of<Account::RefreshTokenRequest>(player);
    request.set_accesstoken(player.token);
    request.set_refreshtoken("unknown");
    EXPECT_EQ(Send("account.AccountSvc/RefreshToken", request).status, Server::SESSION_CONFLICT);
    request.set_refreshtoken(player.refreshToken);
    const auto renewed = Call<Account::RefreshTokenReply>("account.AccountSvc/RefreshToken", request);
    EXPECT_EQ(Send("storage.StorageSvc/Save", SaveOf(player, "A", "1"), renewed.accesstoken()).status,
              Server::OK);
    EXPECT_EQ(Send("account.AccountSvc/RefreshToken", request).status, Server::SESSION_CONFLICT);
}

TEST_F(BackendTest, LinkedLoginOpensChosenAccount) {
    const SignedInPlayer guest = NewGuest();
    const auto link = [&](const SignedInPlayer& player, const std::string& key,
                          Account::LinkRequest::AccountLinkKind kind) {
        auto request = Of<Account::LinkRequest>(player);
        request.set_provider(Google);
        request.set_providerkey(key);
        request.set_linkkind(kind);
        return Send("account.AccountSvc/Link", request, SignedIn(Guest, player.key).token).status;
    };
    const auto exists = [&](const std::string& key) {
        Account::GetRequest request;
        request.set_bundleid(GAME);
        request.set_provider(Google);
        request.set_providerkey(key);
        return Call<Account::GetReply>("account.AccountSvc/Get", request).exists();
    };
    EXPECT_FALSE(exists("new"));
    EXPECT_EQ(link(guest, "new", Account::LinkRequest::UseSource), Server::OK);
    EXPECT_TRUE(exists("new"));
    EXPECT_EQ(SignedIn(Google, "new").id, guest.id);

    const SignedInPlayer other = NewGuest();
    EXPECT_EQ(link(other, "new", Account::LinkRequest::UseDest), Server::OK);
    EXPECT_EQ(SignedIn(Google, "new").id, guest.id);
    EXPECT_EQ(link(other, "new", Account::LinkRequest::UseSource), Server::OK);
    EXPECT_EQ(SignedIn(Google, "new").id, other.id);
    EXPECT_EQ(link(other, "free", Account::LinkRequest::UseDest), Server::OK);
    EXPECT_EQ(SignedIn(Google, "free").id, other.id);

    EXPECT_EQ(Send("account.AccountSvc/SignUp", SignUpWith(Google, "new")).status,
              Server::ALREADY_REGISTERED);
}

TEST_F(BackendTest, ProfileUpdateChangesOnlyGivenFields) {
    const SignedInPlayer player = NewGuest();
    const auto update = [&](const SignedInPlayer& who, auto fill) {
        auto request = Of<Player::UpdateRequest>(who);
        fill(request);
        return Send("player.PlayerSvc/Update", request, who.token);
    };
    update(player, [](auto& request) { request.set_extra("{}"); });
    now += SECOND;
    const Response response = update(player, [](auto& request) { request.set_nickname("Tin"); });
    Player::UpdateReply reply;
    ASSERT_TRUE(reply.ParseFromString(response.reply));
    EXPECT_EQ(reply.player().nickname(), "Tin");
    EXPECT_EQ(reply.player().extra(), "{}");
    EXPECT_EQ(reply.player().avatarname(), "1");
    EXPECT_EQ(reply.player().lastmodifiedon().seconds(), now / SECOND);

    const SignedInPlayer rival = NewGuest();
    const auto call = [&](const std::string& name) {
        return update(rival, [&](auto& request) { request.set_nickname(name); }).status;
    };
    EXPECT_EQ(call("Tin"), Server::NICKNAME_DUPLICATE);
    EXPECT_EQ(call("guest"), Server::OK);
}

TEST_F(BackendTest, SlotReturnsExactDataAndIsEmptyIfUnknown) {
    const SignedInPlayer player = NewGuest();
    const std::string data("{\"a\":\"\xEA\xB0\x80\"}\n\0 ", 13);
    ASSERT_EQ(Send("storage.StorageSvc/Save", SaveOf(player, "StageData", data), player.token).status,
              Server::OK);
    EXPECT_EQ(Load(player, "StageData").data(), data);
    EXPECT_EQ(Load(player, "StageData").lastmodifiedon().seconds(), now / SECOND);
    EXPECT_EQ(Load(player, "stageData").data(), "");
    EXPECT_TRUE(Load(player, "stageData").has_lastmodifiedon());  // without it the game reports a failed load
    EXPECT_EQ(Load(NewGuest(), "StageData").data(), "");
}

TEST_F(BackendTest, BalanceStaysInRange) {
    const SignedInPlayer player = NewGuest();
    auto increase = IncreaseOf(player, "1100", 5);
    *increase.add_items() = increase.items(0);
    increase.add_items()->set_name("1101");
    const auto reply =
        Call<Inventory::IncreaseReply>("inventory.InventorySvc/Increase", increase, player.token);
    ASSERT_EQ(reply.items_size(), 2);
    EXPECT_EQ(reply.items(0).totalamount(), 10);

    auto decrease = Of<Inventory::DecreaseRequest>(player);
    decrease.add_items()->set_name("1100");
    decrease.mutable_items(0)->set_amount(11);
    Call<Inventory::DecreaseReply>("inventory.InventorySvc/Decrease", decrease, player.token);
    EXPECT_EQ(Balance(player, "1100"), 0);

    Send("inventory.InventorySvc/Increase", IncreaseOf(player, "1100", INT64_MAX), player.token);
    Send("inventory.InventorySvc/Increase", IncreaseOf(player, "1100", INT64_MAX), player.token);
    EXPECT_EQ(Balance(player, "1100"), INT64_MAX);
}

TEST_F(BackendTest, ReceiptIsCreditedOnce) {
    const SignedInPlayer buyer = NewGuest();
    const std::string receipt = Receipt("502_coin_160", "t1");
    for (int time = 0; time < 2; ++time) {
        const auto reply = Call<Order::PurchaseWithCashReply>(
            "order.OrderSvc/PurchaseWithCash", PurchaseOf(buyer, "502_coin_160", receipt), buyer.token);
        ASSERT_EQ(reply.items_size(), 1);
        EXPECT_EQ(reply.items(0).name(), "1100");
        EXPECT_EQ(reply.items(0).totalamount(), 160);
    }
    Call<Order::PurchaseWithCashReply>("order.OrderSvc/PurchaseWithCash",
                                       PurchaseOf(buyer, "502_no_ads", Receipt("502_no_ads", "t2")),
                                       buyer.token);
    EXPECT_EQ(Balance(buyer, "1100"), 160);
}

TEST_F(BackendTest, RepeatedCallReturnsFirstReplyAndChangesNothing) {
    const SignedInPlayer player = NewGuest();
    const auto increase = IncreaseOf(player, "1100", 7);
    const Response first = Send("inventory.InventorySvc/Increase", increase, player.token, "id1");
    const Response second = Send("inventory.InventorySvc/Increase", increase, player.token, "id1");
    EXPECT_EQ(second.reply, first.reply);
    EXPECT_EQ(Balance(player, "1100"), 7);

    // The first call has invalidated the token, but the repeated one must succeed as well.
    const auto deletion = Of<Account::DeleteRequest>(player);
    EXPECT_EQ(Send("account.AccountSvc/Delete", deletion, player.token, "id2").status, Server::OK);
    EXPECT_EQ(Send("account.AccountSvc/Delete", deletion, player.token, "id2").status, Server::OK);
    EXPECT_EQ(SignIn(Guest, player.key).status, Server::NOT_FOUND);

    const Response guest = Send("account.AccountSvc/SignUp", SignUpWith(), "", "id3");
    EXPECT_EQ(Send("account.AccountSvc/SignUp", SignUpWith(), "", "id3").reply, guest.reply);
}

TEST_F(BackendTest, RefusesInvalidCalls) {
    const SignedInPlayer player = NewGuest(), other = NewGuest();
    const std::string SAVE = "storage.StorageSvc/Save", BUY = "order.OrderSvc/PurchaseWithCash",
                      used = Receipt("502_coin_160", "t1");
    Send(BUY, PurchaseOf(player, "502_coin_160", used), player.token);
    const auto buy = [&](const std::string& product, const std::string& receipt) {
        return Send(BUY, PurchaseOf(other, product, receipt), other.token);
    };
    const struct {
        const char* what;
        Response response;
        Server::Status expected;
    } cases[] = {
        {"another player's id", Send(SAVE, SaveOf(player, "StageData", "x"), other.token),
         Server::SESSION_CONFLICT},
        {"no receipt", buy("502_coin_160", ""), Server::RECEIPT_VERIFY_FAILED},
        {"a receipt of another product", buy("502_coin_160", Receipt("502_no_ads", "t2")),
         Server::RECEIPT_VERIFY_FAILED},
        {"a product that does not exist", buy("coins", Receipt("coins", "t3")),
         Server::RECEIPT_VERIFY_FAILED},
        {"another player's receipt", buy("502_coin_160", used), Server::RECEIPT_DUPLICATE_PURCHASE},
        {"an unknown method", Send("admin.AdminSvc/Delete", Empty(), other.token), Server::UNIMPLEMENTED},
        {"a broken message", backend->Serve({"/zantor.v1." + SAVE, {}, "\x0a\x05g"}),
         Server::INVALID_ARGUMENT},
    };
    for (const auto& attempt : cases) EXPECT_EQ(attempt.response.status, attempt.expected) << attempt.what;
    EXPECT_EQ(Load(player, "StageData").data(), "");
    EXPECT_EQ(Balance(player, "1100"), 160);
    EXPECT_EQ(Balance(other, "1100"), 0);
}

TEST(Products, AreReadFromShopTable) {
    const auto file = std::filesystem::temp_directory_path() / "brisel-shop-table";
    std::ofstream(file) << "IapId\tAmount\tConsumableType\n"
                           "502_coin_160\t160\t0\n"
                           "\t1\t0\n"
                           "502_no_ads\t1\t1\n";
    EXPECT_EQ(Server::ReadProducts(file), (Server::Products{{"502_coin_160", 160}, {"502_no_ads", 0}}));
    std::filesystem::remove(file);
    EXPECT_THROW(Server::ReadProducts(file), std::runtime_error);
}
}  // namespace
