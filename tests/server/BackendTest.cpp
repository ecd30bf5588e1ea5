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
    EXPECT_GT(signedIn.refreshtokenexpires().seconds(), (now + 7 * DAY) / SECOND);
    EXPECT_TRUE(signedIn.has_createdon());
}

TEST_F(BackendTest, TokenLastsForWeeksButIsReplacedByNewerSignIn) {
    const SignedInPlayer first = NewGuest();
    const auto save = SaveOf(first, "StageData", "1");
    const auto status = [&](const SignedInPlayer& player) {
        return Send("storage.StorageSvc/Save", save, player.token).status;
    };
    const SignedInPlayer second = SignedIn(Guest, first.key);
    now += 14 * SECOND;
    EXPECT_EQ(status(first), Server::OK);  // for saves in flight when the game signs in again
    now += 2 * SECOND;
    EXPECT_EQ(status(first), Server::SESSION_CONFLICT);
    EXPECT_EQ(status(second), Server::OK);
    now += 60 * DAY;
    EXPECT_EQ(status(second), Server::UNAUTHENTICATED);
    const SignedInPlayer third = SignedIn(Guest, first.key);
    SignedIn(Guest, first.key);
    now -= DAY;  // the clock had been set forward
    EXPECT_EQ(status(third), Server::SESSION_CONFLICT);
}

TEST_F(BackendTest, OnlyCurrentTokensCanBeRenewed) {
    const SignedInPlayer player = NewGuest();
    auto request = Of<Account::RefreshTokenRequest>(player);
    request.set_accesstoken(player.token);
    request.set_refreshtoken("stolen");
    EXPECT_EQ(Send("account.AccountSvc/RefreshToken", request).status, Server::UNAUTHENTICATED);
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
        return Send("account.AccountSvc/Link", request, player.token).status;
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

TEST_F(BackendTest, ExternalLoginRequiresSignatureOfProvider) {
    const SignedInPlayer player = NewGuest();
    auto link = Of<Account::LinkRequest>(player);
    link.set_provider(Google);
    link.set_providerkey("player");
    link.set_linkkind(Account::LinkRequest::UseSource);
    Account::GetRequest look;
    look.set_bundleid(GAME);
    look.set_provider(Google);
    look.set_providerkey("player");
    ASSERT_EQ(Send("account.AccountSvc/Link", link, player.token).status, Server::OK);

    userOfProvider = "thief";
    EXPECT_EQ(SignIn(Google, "player").status, Server::PERMISSION_DENIED);
    EXPECT_EQ(Send("account.AccountSvc/Get", look).status, Server::PERMISSION_DENIED);
    EXPECT_EQ(Send("account.AccountSvc/SignUp", SignUpWith(Google, "player")).status,
              Server::PERMISSION_DENIED);
    const SignedInPlayer thief = NewGuest();
    link.set_playerid(thief.id);
    EXPECT_EQ(Send("account.AccountSvc/Link", link, thief.token).status, Server::PERMISSION_DENIED);
    userOfProvider.reset();
    EXPECT_EQ(SignedIn(Google, "player").id, player.id);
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

TEST_F(BackendTest, BalanceChangesAreAtomic) {
    const SignedInPlayer player = NewGuest();
    auto increase = IncreaseOf(player, "1100", 5);
    *increase.add_items() = increase.items(0);
    increase.add_items()->set_name("1101");
    const auto reply =
        Call<Inventory::IncreaseReply>("inventory.InventorySvc/Increase", increase, player.token);
    ASSERT_EQ(reply.items_size(), 2);
    EXPECT_EQ(reply.items(0).totalamount(), 10);

    increase.mutable_items(2)->set_name("gold");
    EXPECT_EQ(Send("inventory.InventorySvc/Increase", increase, player.token).status,
              Server::INVALID_ARGUMENT);
    EXPECT_EQ(Balance(player, "1100"), 10);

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
    const auto other = IncreaseOf(player, "1100", 8);
    EXPECT_EQ(Send("inventory.InventorySvc/Increase", other, player.token, "id1").status,
              Server::INVALID_ARGUMENT);

    // The game has ended before it received the reply, and repeats the call at its next start.
    now += 60 * DAY;
    Send("account.AccountSvc/SignUp", SignUpWith(), "", "id0");
    EXPECT_EQ(Send("inventory.InventorySvc/Increase", increase, player.token, "id1").reply, first.reply);
    now -= 60 * DAY;

    // The first call has invalidated the token, but the repeated one must succeed as well.
    const auto deletion = Of<Account::DeleteRequest>(player);
    EXPECT_EQ(Send("account.AccountSvc/Delete", deletion, player.token, "id2").status, Server::OK);
    EXPECT_EQ(Send("account.AccountSvc/Delete", deletion, player.token, "id2").status, Server::OK);
    EXPECT_EQ(SignIn(Guest, player.key).status, Server::NOT_FOUND);

    const Response guest = Send("account.AccountSvc/SignUp", SignUpWith(), "", "id3");
    EXPECT_EQ(Send("account.AccountSvc/SignUp", SignUpWith(), "", "id3").reply, guest.reply);
}

TEST_F(BackendTest, RemembersLatestCallsOfEachPlayer) {
    const SignedInPlayer player = NewGuest(), other = NewGuest();
    const auto pickUp = [&] {
        Send("inventory.InventorySvc/Increase", IncreaseOf(player, "1100", 7), player.token, "pickups");
        return Balance(player, "1100");
    };
    int calls = 0;
    const auto earn = [&](const SignedInPlayer& who, int times) {
        for (; times > 0; --times)
            Send("inventory.InventorySvc/Increase", IncreaseOf(who, "1101", 1), who.token,
                 std::to_string(++calls));
    };
    earn(player, 25);
    now -= 3600 * SECOND;  // the clock is set back
    EXPECT_EQ(pickUp(), 7);
    earn(player, 15);
    earn(other, 25);
    EXPECT_EQ(pickUp(), 7);
    earn(player, 10);  // more than 20 calls since then
    EXPECT_EQ(pickUp(), 14);
}

// Each attempt gets its status, and leaves the victim's progress unchanged.
TEST_F(BackendTest, RefusesInvalidAndUnauthorizedCalls) {
    const SignedInPlayer victim = NewGuest();
    const SignedInPlayer thief = NewGuest();
    Send("storage.StorageSvc/Save", SaveOf(victim, "StageData", "mine"), victim.token);
    Send("inventory.InventorySvc/Increase", IncreaseOf(victim, "1100", 100), victim.token);
    const std::string used = Receipt("502_coin_160", "t1");
    Send("order.OrderSvc/PurchaseWithCash", PurchaseOf(victim, "502_coin_160", used), victim.token);
    std::string changed = Receipt("502_coin_160", "t2");
    changed.replace(changed.find("t2"), 2, "t3");

    const auto save = [&](const std::string& slot, const std::string& data) {
        return SaveOf(thief, slot, data);
    };
    const auto buy = [&](const std::string& product, const std::string& receipt) {
        return PurchaseOf(thief, product, receipt);
    };
    const std::string long_(16 * 1024 * 1024 + 1, 'x');
    auto longName = Of<Player::UpdateRequest>(thief);
    longName.set_nickname(std::string(101, 'x'));
    auto tooManyItems = Of<Inventory::IncreaseRequest>(thief);
    for (int i = 0; i < 1001; ++i) tooManyItems.add_items()->set_name("1");
    auto foreignGame = SignUpWith();
    foreignGame.set_bundleid("../../etc");
    const std::string SAVE = "storage.StorageSvc/Save", INCREASE = "inventory.InventorySvc/Increase",
                      BUY = "order.OrderSvc/PurchaseWithCash", DELETE = "account.AccountSvc/Delete";

    const struct {
        const char* what;
        Response response;
        Server::Status expected;
    } cases[] = {
        {"no token", Send(SAVE, SaveOf(victim, "StageData", "x")), Server::UNAUTHENTICATED},
        {"an invented token", Send(SAVE, SaveOf(victim, "StageData", "x"), "abc"), Server::UNAUTHENTICATED},
        {"another player's id", Send(SAVE, SaveOf(victim, "StageData", "x"), thief.token),
         Server::PERMISSION_DENIED},
        {"another player's balance", Send(INCREASE, IncreaseOf(victim, "1100", 1), thief.token),
         Server::PERMISSION_DENIED},
        {"another player's account", Send(DELETE, Of<Account::DeleteRequest>(victim), thief.token),
         Server::PERMISSION_DENIED},
        {"a path for a slot", Send(SAVE, save("../x", "x"), thief.token), Server::INVALID_ARGUMENT},
        {"a query for a slot", Send(SAVE, save("'; drop table slots; --", "x"), thief.token),
         Server::INVALID_ARGUMENT},
        {"no slot", Send(SAVE, save("", "x"), thief.token), Server::INVALID_ARGUMENT},
        {"a huge save", Send(SAVE, save("StageData", long_), thief.token), Server::INVALID_ARGUMENT},
        {"a long nickname", Send("player.PlayerSvc/Update", longName, thief.token), Server::INVALID_ARGUMENT},
        {"a path for a game", Send("account.AccountSvc/SignUp", foreignGame), Server::INVALID_ARGUMENT},
        {"a query for an item", Send(INCREASE, IncreaseOf(thief, "1' or '1'='1", 1), thief.token),
         Server::INVALID_ARGUMENT},
        {"less than nothing", Send(INCREASE, IncreaseOf(thief, "1100", -5), thief.token),
         Server::INVALID_ARGUMENT},
        {"too many items", Send(INCREASE, tooManyItems, thief.token), Server::INVALID_ARGUMENT},
        {"no receipt", Send(BUY, buy("502_coin_160", ""), thief.token), Server::RECEIPT_VERIFY_FAILED},
        {"an unsigned receipt",
         Send(BUY, buy("502_coin_160", R"({"product":"502_coin_160","transaction":"t9"})"), thief.token),
         Server::RECEIPT_VERIFY_FAILED},
        {"a changed receipt", Send(BUY, buy("502_coin_160", changed), thief.token),
         Server::RECEIPT_VERIFY_FAILED},
        {"a receipt of another product",
         Send(BUY, buy("502_coin_160", Receipt("502_no_ads", "t4")), thief.token),
         Server::RECEIPT_VERIFY_FAILED},
        {"a product that does not exist", Send(BUY, buy("coins", Receipt("coins", "t5")), thief.token),
         Server::RECEIPT_VERIFY_FAILED},
        {"another player's receipt", Send(BUY, buy("502_coin_160", used), thief.token),
         Server::RECEIPT_DUPLICATE_PURCHASE},
        {"an unknown method", Send("admin.AdminSvc/Delete", Empty(), thief.token), Server::UNIMPLEMENTED},
        {"a broken message", backend->Serve({"/zantor.v1." + SAVE, {}, "\x0a\x05g"}),
         Server::INVALID_ARGUMENT},
    };
    for (const auto& attempt : cases) EXPECT_EQ(attempt.response.status, attempt.expected) << attempt.what;

    EXPECT_EQ(Load(victim, "StageData").data(), "mine");
    EXPECT_EQ(Balance(victim, "1100"), 260);
    EXPECT_EQ(Balance(thief, "1100"), 0);
    for (const char* slot : {"StageData", "x"}) EXPECT_EQ(Load(thief, slot).data(), "");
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
