/*
 * Checks what a log collector panel sends to its service, and that keys and ids stay out of the
 * log. The fixture puts a recording Service behind the app's LogCollector, and each call to it
 * becomes a line of text on the scripted device. A panel must go through SetData, InitSDK and
 * Login, in this order, before it sends records. Tests then call the helper's methods and compare
 * the recorded lines, which hold the kind of the record followed by its JSON.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "extras/game/collector/LogCollectorHelper.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"
#include "tests/Play.h"

using Brisel::Helper::LogCollectorHelper;
using Brisel::Helper::LogCollectorManager;
using Engine::RecordedCall;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {
// Records what it receives.
class Service : public Engine::LogCollectorProvider {
public:
    explicit Service(Engine::ScriptedDevice& device) : _device(device) {}
    // Only the address is recorded; the second argument is dropped.
    void Connect(const std::string& address, const std::string&) override { Note("Connect " + address); }
    void DescribeApp() override { Note("DescribeApp"); }
    std::string InstallReferrer() const override { return "desktop"; }
    void Send(const Engine::Collected::Connection& record) override { Take("Connection ", record); }
    void Send(const Engine::Collected::Activity& record) override { Take("Activity ", record); }
    void Send(const std::vector<Engine::Collected::ItemChange>& records) override {
        Take("ItemChange ", records);
    }
    void Send(const std::vector<Engine::Collected::MoneyChange>& records) override {
        Take("MoneyChange ", records);
    }
    void Send(const Engine::Collected::ResourceChange& record) override { Take("ResourceChange ", record); }
    void Send(const Engine::Collected::Purchase& record) override { Take("Purchase ", record); }
    void Send(const Engine::Collected::AdPerformance& record) override { Take("AdPerformance ", record); }
    void Send(const Engine::Collected::FileDownload& record) override { Take("FileDownload ", record); }
    void Send(const Engine::Collected::Installation& record) override { Take("Installation ", record); }
    void Send(const Engine::Collected::Friendship& record) override { Take("Friendship ", record); }

private:
    void Note(const std::string& text) { _device.Note(RecordedCall::EVENT, text); }
    // Works for a single record as well as for a vector of them, so a batch becomes one line whose
    // JSON holds the whole list.
    void Take(const std::string& kind, const auto& record) { Note(kind + Engine::ToJson(record)); }
    Engine::ScriptedDevice& _device;
};

// A developer panel with the log collector.
struct Collector : testing::Test {
    Play play;
    // Uses play.device, so it has to be declared after play.
    Service service{play.device};
    LogCollectorHelper* helper = nullptr;
    LogCollectorManager* manager = nullptr;

    // Passes only a pointer; the service itself remains a member of the fixture.
    Collector() { play.app.Get<Engine::LogCollector>().service = &service; }
    // Writes the account file before it makes the panel; an empty account writes none. If writing
    // fails, the assertion leaves Open at once and helper and manager aren't set.
    void Open(const std::string& account =
                  R"({"ServerIP":"collector.example","AuthKey":"key-7","MemberId":"member-5"})") {
        if (!account.empty()) {
            ASSERT_TRUE(Engine::ReplaceFile(play.device.DataFolder() + "/log-collector.json", account));
        }
        auto& panel =
            play.Make("<Object><LogCollectorManager/><LogCollectorHelper collectorManager='.'/></Object>");
        helper = &panel.Need<LogCollectorHelper>();
        manager = &panel.Need<LogCollectorManager>();
    }
    // Takes a new panel through its whole login and then clears the recorded calls, so that
    // Records gives only what the test itself causes.
    void Begin() {
        Open();
        helper->SetData();
        helper->InitSDK();
        helper->Login();
        play.device.ClearRecordedCalls();
    }
    // These nine calls lead to ten records, because InstallInfo sends two, of kind 0 and kind 1.
    // The expected list in the first test follows this order.
    void SendOneOfEach() {
        helper->ContentActInfos();
        helper->AdPerformInfo();
        helper->FileDownloadInfo();
        helper->InstallInfo();
        helper->FriendshipInfo();
        helper->ItemChangeInfo();
        helper->VMoneyChangeInfo();
        helper->ResourceChangeInfo();
        helper->BuyInfo("502_no_ads", {});
    }
    std::vector<std::string> Records() { return play.device.RecordedCalls(RecordedCall::EVENT); }
};
}  // namespace

// A second Login in a row adds no record, and neither does one after Logout, so three logins and
// one logout leave just two Connection records. Records of the other kinds are still sent after
// the logout.
TEST_F(Collector, ReceivesOneRecordOfEachKindAfterLogin) {
    Open();
    helper->SetData();
    helper->InitSDK();
    helper->Login();
    helper->Login();
    helper->Logout();
    helper->Login();  // ignored
    EXPECT_THAT(Records(), ElementsAre("Connect collector.example", "DescribeApp",
                                       R"(Connection {"kind":0,"content":"Login","flow":0})",
                                       R"(Connection {"kind":0,"content":"Logout","flow":1})"));
    play.device.ClearRecordedCalls();
    SendOneOfEach();
    EXPECT_THAT(
        Records(),
        ElementsAre(
            AllOf(StartsWith("Activity "), HasSubstr(R"("stageName":"StageName01")"),
                  HasSubstr("Mana Potion")),
            AllOf(StartsWith("AdPerformance "), HasSubstr(R"({"choice":2,"level":12,"step":1})")),
            R"(FileDownload {"name":"FileName","sequence":1,"version":"FileVersion","error":"ErrorMessage"})",
            AllOf(StartsWith("Installation "), HasSubstr(R"("kind":0)"), HasSubstr(R"("version":"1.0.0")")),
            AllOf(StartsWith("Installation "), HasSubstr(R"("kind":1)")),
            AllOf(StartsWith("Friendship "), HasSubstr("FriendNickName")),
            AllOf(StartsWith("ItemChange "),
                  HasSubstr(R"("flow":1,"change":2,"detail":"ChangeDetail3","changeName":"")"),
                  HasSubstr(R"("flow":0,"change":4,"detail":"ChangeDetail5","changeName":"ChangeName")")),
            AllOf(StartsWith("MoneyChange "),
                  HasSubstr(R"("detail":"MoneyChangeDetail4","amount":4000,"held":20000)")),
            AllOf(StartsWith("ResourceChange "), HasSubstr(R"("before":"1","after":"2")")),
            AllOf(StartsWith("Purchase "), HasSubstr(R"("itemName":"Remove ads")"))));
}

TEST_F(Collector, ReceivesNothingIfAddressIsMissingOrChanged) {
    // Without an account file nothing is sent, not even the connection.
    Open("");
    helper->SetData();
    helper->InitSDK();
    helper->Login();
    SendOneOfEach();
    EXPECT_THAT(Records(), IsEmpty());

    // Removes the first panel, so that the one Begin makes is the only one left; Open then
    // replaces both pointers.
    helper->Owner().Destroy();
    play.Frames(1);
    Begin();
    // Changes the address after a successful login. Once SetData has taken it over, neither the
    // records nor the logout may be sent.
    manager->account.ServerIP = "another.example";
    helper->SetData();
    SendOneOfEach();
    helper->Logout();
    EXPECT_THAT(Records(), IsEmpty());
}

// There is nothing to compare here: the test passes if every call gets through without a service.
TEST_F(Collector, MayBeMissing) {
    play.app.Get<Engine::LogCollector>().service = nullptr;
    Begin();
    SendOneOfEach();
    helper->Logout();
}

TEST_F(Collector, ReceivesPriceAndCurrencyParsedFromStoreText) {
    Begin();
    // The number is read from the text shown in the store, without its signs and thousands
    // separators, so "$1,299.50" gives 1299.5; a text without digits gives 0. USD gives currency
    // 1, while KRW and the unknown XXX both give 0.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"$1,299.50", "USD", R"("currency":1,"totalPrice":1299.5)"},
        {"free", "XXX", R"("currency":0,"totalPrice":0)"},
        {"\xE2\x82\xA9 4,400", "KRW", R"("currency":0,"totalPrice":4400)"}};
    for (const auto& [price, currency, expected] : cases) {
        play.device.ClearRecordedCalls();
        helper->BuyInfo("502_coin_160",
                        {.id = "502_coin_160", .title = "", .price = price, .currency = currency},
                        {"502_coin_160", "order-9", "receipt"});
        // The order number and the member belong in the record, but the text of the receipt must
        // not appear in it.
        EXPECT_THAT(Records(), ElementsAre(AllOf(HasSubstr(expected), HasSubstr(R"("orderNumber":"order-9")"),
                                                 HasSubstr("member-5"), Not(HasSubstr("receipt")))));
    }
}

TEST_F(Collector, KeepsKeysAndIdsOutOfLog) {
    std::string log;
    play.app.onLog.SubscribeForever([&log](auto, std::string_view line) { log += line; });
    // Set before Begin, together with the subscription, so that the most detailed lines of the
    // login are collected as well.
    Log::SetLevel(Log::LogLevel::Debug);
    Begin();
    // Brings a player id into play, in addition to the key and the member id from the account.
    VelmorGames::VelmorService::Instance().Game->LoginGuest("player-3", nullptr);
    SendOneOfEach();
    // The two texts that must appear prove that the log was really collected; without them the
    // checks for absent ids would pass on an empty string.
    EXPECT_THAT(log, AllOf(HasSubstr("BuyInfo 성공"), HasSubstr("collector.example"), Not(HasSubstr("key-7")),
                           Not(HasSubstr("member-5")), Not(HasSubstr("player-3"))));
}
