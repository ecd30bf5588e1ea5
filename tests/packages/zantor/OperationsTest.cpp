/*
 * Checks the client's operations one by one: the value each returns on failure, the exact bytes
 * some of them send, and how replies turn into records. Failures are queued as outcomes on the
 * server, while chosen replies are put in place with SetReply and then read back through the
 * public operation. The last tests leave the signed-in fixture aside and cover the initializer,
 * which picks the server address, and operations called before any initialization.
 */
#include "engine/base/Crypto.h"
#include "engine/base/Errors.h"
#include "packages/zantor/ZantorInitializer.h"
#include "Protos/account.pb.h"
#include "Protos/inventory.pb.h"
#include "Protos/leaderboard.pb.h"
#include "Protos/mailbox.pb.h"
#include "Protos/order.pb.h"
#include "Protos/player.pb.h"
#include "Protos/storage.pb.h"
#include "tests/packages/zantor/Client.h"

namespace {
using namespace Zantor::Protos::V1;
using Engine::DateTime;
using ZantorSDK::ReceiptProvider;

struct Operations : Client {
    Operations() { SignIn(); }
    template <class Reply>
    void SetReply(const std::string& method, const Reply& reply) {
        // The reply is serialized here and the handler keeps only the bytes. A later change to the
        // message has no effect until SetReply is called again, which is why the tests repeat it
        // after each edit. The handler ignores the request.
        server->SetHandler(method, [bytes = reply.SerializeAsString()](const auto&, const auto&) {
            return InProcessServer::Reply{StatusCode::OK, bytes};
        });
    }
};

// Each operation makes one call of its method, and returns a failure as a value.
TEST_F(Operations, ReturnFailuresAsValues) {
    const DateTime day = DateTime::Of(2024, 1, 1);
    // One test fits both kinds of result, since a false bool and an empty optional both negate to
    // true.
    const auto fails = [this](auto task) { return !Await(play, task); };  // false, or no value
    // For operations that return a record in any case and mark success in its Result field. Mail
    // search has neither form: it signals failure with a TotalCount of -1, so its row compares
    // that directly.
    const auto noResult = [this](auto task) { return !Await(play, task).Result; };
    using Z = ZantorClient;
    // One row for each operation. Methods are given without their common "zantor.v1." prefix, and
    // a method may appear in several rows, as PlayerSvc/Update does for nickname, avatar and
    // extra.
    const struct {
        const char* method;
        // Wrapped in a function so that the operation starts only when the loop calls it, after
        // the failing outcome has been queued.
        std::function<bool()> fails;
    } cases[] = {
        {"account.AccountSvc/SignUp", [&] { return fails(Z::SignUpGuestAsync("", "1")); }},
        {"account.AccountSvc/Get",
         [&] { return fails(Z::GetAccountAsync(ZantorSDK::LoginProvider::Google, "k")); }},
        {"account.AccountSvc/ValidateNickname", [&] { return fails(Z::ValidateNicknameAsync("a")); }},
        {"account.AccountSvc/Link",
         [&] {
             return fails(Z::LinkAccountAsync(ZantorSDK::LoginProvider::Google, "k",
                                              ZantorSDK::AccountLinkKind::UseDest));
         }},
        {"account.AccountSvc/Delete", [&] { return fails(Z::DeleteAccountAsync()); }},
        {"player.PlayerSvc/Update", [&] { return fails(Z::ChangeNicknameAsync("a")); }},
        {"player.PlayerSvc/Update", [&] { return fails(Z::ChangeAvatarNameAsync("a")); }},
        {"player.PlayerSvc/Update", [&] { return fails(Z::UpdateExtraAsync("a")); }},
        {"player.PlayerSvc/GetDetails", [&] { return noResult(Z::GetExtraAsync()); }},
        {"player.PlayerSvc/GetRandoms", [&] { return fails(Z::GetRandomPlayersAsync(3)); }},
        {"storage.StorageSvc/Save", [&] { return fails(Z::SaveStorageAsync("a", "b")); }},
        {"storage.StorageSvc/Load", [&] { return noResult(Z::LoadStorageAsync("b")); }},
        {"inventory.InventorySvc/Increase", [&] { return fails(Z::IncreaseItemsAsync({})); }},
        {"inventory.InventorySvc/Decrease", [&] { return fails(Z::DecreaseItemAsync("1", 1)); }},
        {"inventory.InventorySvc/Get", [&] { return fails(Z::GetItemAsync("1")); }},
        {"inventory.InventorySvc/RetrieveAllItems", [&] { return fails(Z::RetrieveAllItemsAsync()); }},
        {"inventory.InventorySvc/IncreaseExpirableItem",
         [&] { return fails(Z::IncreaseExpirableItemAsync("1", 1)); }},
        {"inventory.InventorySvc/RetrieveAllExpirableItems",
         [&] { return fails(Z::RetrieveAllExpirableItemsAsync()); }},
        {"inventory.InventorySvc/DeleteExpirableItem",
         [&] { return fails(Z::DeleteExpirableItemAsync("1")); }},
        {"order.OrderSvc/PurchaseWithCash",
         [&] { return fails(Z::PurchaseWithCashAsync("p", ReceiptProvider::OneStore, false, "r", false)); }},
        {"order.OrderSvc/PurchaseWithCurrency", [&] { return fails(Z::PurchaseWithCurrencyAsync("p")); }},
        {"leaderboard.LeaderboardSvc/ReportScore", [&] { return fails(Z::ReportScoreAsync({"a"}, 1)); }},
        {"leaderboard.LeaderboardSvc/GetScore", [&] { return fails(Z::GetScoreAsync("a")); }},
        {"leaderboard.LeaderboardSvc/SearchScores", [&] { return fails(Z::SearchScoresAsync("a", 1, 2)); }},
        {"leaderboard.LeaderboardSvc/SearchClosedScores",
         [&] { return fails(Z::SearchClosedScoresAsync("a", 1, 2)); }},
        {"leaderboard.LeaderboardSvc/GetLeaderboards", [&] { return noResult(Z::GetLeaderboardsAsync()); }},
        {"leaderboard.LeaderboardSvc/GetClosedLeaderboards",
         [&] { return fails(Z::GetClosedLeaderboardsAsync()); }},
        {"leaderboard.GameLogSvc/LogEvent",
         [&] { return fails(Z::LogGameEventAsync("a", 1, 2, day, day, "v")); }},
        {"mailbox.MailboxSvc/Search", [&] { return Await(play, Z::SearchMailAsync(1, 2)).TotalCount == -1; }},
        {"mailbox.MailboxSvc/TakeRewardItems", [&] { return noResult(Z::TakeRewardItems("m")); }},
        {"mailbox.MailboxSvc/TakeAllRewardItems", [&] { return noResult(Z::TakeAllRewardItems()); }},
    };
    for (const auto& operation : cases) {
        const std::string method = std::string("zantor.v1.") + operation.method;
        // Earlier rows and the sign-in may already have used the method, so only the increase is
        // compared.
        const std::size_t before = server->AttemptsOf(method).size();
        // Internal is a status the client does not retry. A retry would find no queued outcome
        // left and would show up as a second attempt below.
        server->QueueOutcome(method, {.status = StatusCode::Internal});
        EXPECT_TRUE(operation.fails()) << method;
        // Also proves that the request really went out. Arguments such as an empty item list must
        // not make the client give up before calling.
        EXPECT_EQ(server->AttemptsOf(method).size(), before + 1) << method;
    }
    EXPECT_TRUE(session.HasAuthKey());  // the failures have not changed the session
}

TEST_F(Operations, SendExactlyTheExpectedFields) {
    // The start shared by the requests of a player: for the bundle id and then the player id, a
    // tag byte, a length byte and the text. One length byte is enough only below 128 characters.
    // The first length is built as a std::string because adding a char to a literal would move the
    // pointer instead of joining text.
    const std::string player = "\x12" + std::string(1, static_cast<char>(session.BundleId().size())) +
                               session.BundleId() + "\x1a" + static_cast<char>(session.PlayerId().size()) +
                               session.PlayerId();
    // Reads the latest attempt each time it is called, so it has to follow the Await of the
    // operation it checks.
    const auto sent = [&] { return Engine::ToHex(server->Attempts().back().request); };
    Await(play, ZantorClient::IncreaseItemAsync("7", 5));
    EXPECT_EQ(sent(), Engine::ToHex(player) + "22050a01371005");
    // An empty text is still sent as a present field, so something follows the player's bytes.
    // Comparing whole requests catches both a field that is missing and one that should have been
    // left out.
    Await(play, ZantorClient::UpdateExtraAsync(""));
    EXPECT_EQ(sent(), Engine::ToHex(player) + "3a00");
    Await(play, ZantorClient::SearchMailAsync(0, 0));
    EXPECT_EQ(sent(), Engine::ToHex(player) + "2a00");
    Await(play, ZantorClient::ReportScoreAsync({"x", "y"}, -0.0));
    EXPECT_EQ(sent(), Engine::ToHex(player) + "220178220179");
    Await(play, ZantorClient::PurchaseWithCashAsync("p", ReceiptProvider::Google, false, "r", false));
    EXPECT_EQ(sent(), Engine::ToHex(player) + "22017028023a0172");
    // 09:00:01 UTC less 9 hours is 00:00:01 UTC, shown again as 09:00:01 at +09:00. The moment is
    // thus one second after the epoch, and the end time passed below is the epoch itself. A client
    // that sent the local clock reading would be off by 32400 seconds.
    const DateTime seoul = DateTime::Of(1970, 1, 1, 9, 0, 1, 0, Engine::DateTimeKind::Utc)
                               .AddHours(-9)
                               .ToLocal(Engine::TimeSpan::FromHours(9));
    Await(play, ZantorClient::LogGameEventAsync("a", 0, 2, seoul, seoul.AddSeconds(-1), "v"));
    // Unlike the requests above, this one does not begin with the player's bytes.
    EXPECT_EQ(sent(), "0a0161120208011a002002320176");
}

TEST_F(Operations, DistinguishEmptySlotFromFailedLoad) {
    const std::string LOAD = "zantor.v1.storage.StorageSvc/Load";
    // The real backend answers here, before SetReply replaces it for this method: a slot never
    // saved loads successfully.
    EXPECT_TRUE(Await(play, ZantorClient::LoadStorageAsync("StageData")).Result);
    // A reply without any storage means an empty slot, which is a success with empty text.
    Storage::LoadReply reply;
    SetReply(LOAD, reply);
    auto slot = Await(play, ZantorClient::LoadStorageAsync("StageData"));
    EXPECT_TRUE(slot.Result);
    EXPECT_EQ(slot.Data, "");

    // Data without a modification time is an incomplete reply. It counts as a failed load, and
    // Data has no value, so a caller cannot mistake it for an empty slot.
    reply.mutable_storage()->set_data("x");
    SetReply(LOAD, reply);
    slot = Await(play, ZantorClient::LoadStorageAsync("StageData"));
    EXPECT_FALSE(slot.Result);
    EXPECT_EQ(slot.Data, std::nullopt);

    play.device.zoneOffsetTicks = 9 * Engine::TimeSpan::HOUR;
    // Calling the accessor is enough to make the field present, with zero seconds. That is the
    // epoch, which reads 09:00 in the device's zone of +9 hours.
    reply.mutable_storage()->mutable_lastmodifiedon();
    SetReply(LOAD, reply);
    EXPECT_EQ(Await(play, ZantorClient::LoadStorageAsync("StageData")).LastModified.ToIso(),
              "1970-01-01T09:00:00+09:00");
}

TEST_F(Operations, ReturnLeaderboardsAndMailsAsRecords) {
    Leaderboard::GetLeaderboardsReply leaderboards;
    // Only the board with the value 2 may come out as all-time.
    for (const int span : {0, 1, 2, 5}) {
        auto& board = *leaderboards.add_leaderboards();
        board.set_timespan(static_cast<Zantor::Protos::Common::LeaderboardTimeSpan>(span));
        // Both times are made present though empty, because a board without them is refused, as
        // the end of this part shows for the end time.
        board.mutable_begintime();
        board.mutable_endtime();
    }
    SetReply("zantor.v1.leaderboard.LeaderboardSvc/GetLeaderboards", leaderboards);
    std::vector<bool> allTime;
    const auto response = Await(play, ZantorClient::GetLeaderboardsAsync());
    for (const auto& board : *response.Leaderboards) allTime.push_back(board.IsAllTime);
    EXPECT_EQ(allTime, (std::vector{false, false, true, false}));
    // One incomplete board among four makes the whole list fail; the other three are not returned.
    leaderboards.mutable_leaderboards(0)->clear_endtime();
    SetReply("zantor.v1.leaderboard.LeaderboardSvc/GetLeaderboards", leaderboards);
    EXPECT_FALSE(Await(play, ZantorClient::GetLeaderboardsAsync()).Leaderboards);

    Mailbox::SearchReply mails;
    // Two to the power of 40 does not fit 32 bits, so an amount narrowed on the way would be
    // noticed.
    mails.add_mails()->add_rewards()->set_itemamount(std::int64_t{1} << 40);
    mails.add_mails()->mutable_expirytime()->set_seconds(1);
    SetReply("zantor.v1.mailbox.MailboxSvc/Search", mails);
    const auto page = Await(play, ZantorClient::SearchMailAsync(1, 20));
    EXPECT_EQ(page.Mail->at(0).Rewards->at(0).ItemAmount, std::int64_t{1} << 40);
    // A time missing from the reply stays missing and does not turn into the epoch, which would
    // look like a mail long expired.
    EXPECT_FALSE(page.Mail->at(0).ExpiryTime);
    EXPECT_TRUE(page.Mail->at(1).ExpiryTime);
}

TEST(Initializer, SelectsServerAddress) {
    Play play;
    std::vector<std::string> addresses;
    ZantorSDK::ZantorClient::SetConnector([&](const std::string& address) {
        // Records each address the client is told to use and hands back a new server, so nothing
        // leaves the program.
        addresses.push_back(address);
        return ZantorSDK::InProcessServer::Connect(std::make_shared<ZantorSDK::InProcessServer>());
    });
    // With initializeOnAwake off, creating the object must not connect, so the list of addresses
    // is still empty afterwards.
    play.Make(R"(<Object><ZantorInitializer initializeOnAwake="false"/></Object>)");
    auto& initializer = ZantorSDK::ZantorInitializer::Instance();
    EXPECT_TRUE(addresses.empty());
    ZantorSDK::ObscuredAuthenticationRepository session;
    initializer.Settings.environmentUrls = {"p", "s.dev", "d", "e"};
    // An address that is given wins over the configured ones.
    initializer.ManualInitialize(session, "https://given:1");
    EXPECT_FALSE(ZantorSDK::ZantorClient::IsDev());
    // Without a given address, the one configured for the current environment is taken, here
    // "s.dev".
    initializer.ManualInitialize(session, "");
    EXPECT_TRUE(ZantorSDK::ZantorClient::IsDev());
    // The emulator environment is the exception: its own address "e" is used even though one is
    // given.
    initializer.Settings.environment = ZantorSDK::Environment::DevelopmentAndroidEmulator;
    initializer.ManualInitialize(session, "https://given:1");
    EXPECT_EQ(addresses, (std::vector<std::string>{"https://given:1", "s.dev", "e"}));
    // An environment outside the known ones must throw and not index past the list of addresses.
    initializer.Settings.environment = static_cast<ZantorSDK::Environment>(9);
    EXPECT_THROW(initializer.Settings.GetServerUrl(), Engine::ArgumentOutOfRangeError);
}

TEST(Initializer, OperationsReturnFailuresBeforeItRuns) {
    Play play;
    // Nothing has been initialized in this play. The operations must still finish with an ordinary
    // failure and not throw.
    EXPECT_FALSE(Await(play, ZantorSDK::ZantorClient::SaveStorageAsync("x", "A")));
    EXPECT_FALSE(Await(play, ZantorSDK::ZantorClient::SignInAsync()).Reply);
}
}  // namespace
