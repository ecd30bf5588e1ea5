/*
 * Fills records with fixed sample values, or with a store purchase in BuyInfo, and passes them to
 * the log collector service. SetData copies the address and key from the account, InitSDK connects
 * with these copies, and Login describes the app and reports the session. Each method that sends a
 * record first passes CheckServerIpAuthKey, which compares the copies with the account and looks
 * for a service. If this check fails, the reason is logged and the method returns without an
 * error.
 */
#include "extras/game/collector/LogCollectorHelper.h"
#include "engine/base/Numbers.h"
#include "game/services/TimeHelper.h"
#include "game/tables/GameDefine.h"
#include "packages/logging/Log.h"
#include "packages/services/VelmorService.h"

namespace Brisel::Helper {
using namespace Engine::Collected;
namespace GameDefine = Define::GameDefine;
ENGINE_COMPONENT(LogCollectorHelper)

namespace {
constexpr auto CATEGORY = "LogCollectorHelper";

// Dereferences the service without a check, so callers first pass HasCollector, directly or
// through CheckServerIpAuthKey.
Engine::LogCollectorProvider& Collector() { return *Engine::App().Get<Engine::LogCollector>().service; }
bool HasCollector() {
    if (Engine::App().Get<Engine::LogCollector>().service) return true;
    LogCollectorHelper::MLog("no log collector is connected; nothing is sent");
    return false;
}
// An empty text counts as blank too: nothing is found in it, so the result is npos.
bool IsBlank(const std::string& text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

// Returns the collector's name for a product, or else the title in the store.
std::string NameOf(const std::string& productId, const Engine::StoreProduct& product) {
    static const std::map<std::string, std::string> NAMES = {
        {GameDefine::ProductCoin160, "160 coins"},
        {GameDefine::ProductCoin1000, "1000 coins"},
        {GameDefine::ProductCoin2400, "2400 coins"},
        {GameDefine::ProductCoin5000, "5000 coins"},
        {GameDefine::ProductCoin13000, "13000 coins"},
        {GameDefine::ProductCoin28000, "28000 coins"},
        {GameDefine::ProductAttendancePassPremium, "Attendance Pass"},
        {GameDefine::ProductNoAds, "Remove ads"}};
    const auto found = NAMES.find(productId);
    return found == NAMES.end() ? product.title : found->second;
}

// "$ 1,299.00" is 1299.
float PriceOf(std::string text) {
    // Drops currency signs, spaces and thousands commas, so that "1299.00" is left to parse. The
    // text is taken by value, so the caller's product keeps its own price text.
    std::erase_if(text,
                  [](char c) { return std::string_view("0123456789.-").find(c) == std::string_view::npos; });
    // A text that cannot be parsed gives 0 instead of an error, so the purchase is still sent.
    return Engine::ParseFloat(text).ValueOr(0);
}

// enum_from_string writes to currency only if the code names an enumerator, so an unknown or empty
// code leaves KRW.
Purchase::Currency CurrencyOf(const std::string& isoCode) {
    Purchase::Currency currency = Purchase::Currency::KRW;
    boost::describe::enum_from_string(isoCode.c_str(), currency);
    return currency;
}
}  // namespace

// Apart from the call of the base class this only logs; the connection is made by InitSDK.
void LogCollectorHelper::OnCreate() {
    ComponentSingleton::OnCreate();
    MLog("SDK 초기화...");
}

// Static, so that HasCollector can log without an instance.
void LogCollectorHelper::MLog(const std::string& log) { Log::Debug(CATEGORY, log); }

// ---- the connection

void LogCollectorHelper::SetData() {
    // exchange sets the flag and returns its old value, so a second call stops here. The flag is
    // set even if the account is still empty. Later changes of the account are not copied;
    // CheckServerIpAuthKey then refuses to send.
    if (std::exchange(_isSetData, true)) return;
    ServerIP = collectorManager->account.ServerIP;
    AuthKey = collectorManager->account.AuthKey;
    version = Engine::App().device.AppVersion();
    MLog("SDK 초기화 성공_ServerIP:" + ServerIP);
}

// Blank copies, as before SetData or without a settings file, give the message about missing
// values even if they equal the account. Filled copies that differ from the account give the
// message about a change. Whether InitSDK has connected is not tested here.
bool LogCollectorHelper::CheckServerIpAuthKey() const {
    const LogCollectorAccount& account = collectorManager->account;
    const bool isMissing = IsBlank(ServerIP) || IsBlank(AuthKey);
    if (!isMissing && ServerIP == account.ServerIP && AuthKey == account.AuthKey) return HasCollector();
    MLog(isMissing ? "서버주소 또는 인증키가 비어있습니다." : "서버주소 또는 인증키 변경이 있습니다.");
    MLog(isMissing ? "입력후 InitSDK 진행후 다시 시도해주세요." : "InitSDK 진행후 다시 시도해주세요.");
    return false;
}

// Works with the copies, so SetData must come first. They are not compared with the account here,
// and each call that passes both checks connects again.
void LogCollectorHelper::InitSDK() {
    if (IsBlank(ServerIP) || IsBlank(AuthKey)) return MLog("서버주소 또는 인증키가 비어있습니다.");
    if (!HasCollector()) return;
    MLog("SDK 초기화...");
    Collector().Connect(ServerIP, AuthKey);
    MLog("SDK 초기화 성공");
}

// The settings are checked before the flag, so a second call after a change of the account reports
// the change and not the existing login.
void LogCollectorHelper::Login() {
    if (!CheckServerIpAuthKey()) return;
    if (_isLogin) return MLog("이미 로그인 되어있습니다.");
    MLog("Send Login...");
    Collector().DescribeApp();
    Collector().Send(Connection{.content = "Login", .flow = Flow::In});
    MLog("Send Login 성공");
    // Set only after both calls have returned, so a login that throws can be tried again.
    _isLogin = true;
}

// Sends its record even without an earlier Login, since only the settings and the service are
// checked.
void LogCollectorHelper::Logout() {
    if (!CheckServerIpAuthKey()) return;
    MLog("Send Logout...");
    Collector().Send(Connection{.content = "Logout", .flow = Flow::Out});
    MLog("Send Logout 성공");
}

// ---- one record of each kind

void LogCollectorHelper::Send(const std::string& name, const auto& record) const {
    // The record can be a single struct or, as in ItemChangeInfo, a vector of them. The last line
    // is logged only if the collector's Send returned without throwing.
    if (!CheckServerIpAuthKey()) return;
    MLog(name + "...");
    Collector().Send(record);
    MLog(name + " 성공");
}

void LogCollectorHelper::ContentActInfos() {
    Activity record{.stageName = "StageName01",
                    .stageGrade = "StageGrade",
                    .resultGrade = "StageResultGrade",
                    .playTime = 100,
                    .remainingHp = 100,
                    .remainingMp = 100,
                    .enemiesKilled = 10};
    // The rows of these lists are filled by position, so their values must stay in the order that
    // the record types expect.
    record.partners = {{"1000", "2", 100, "1001", 10, 50, Partner::GUILD},
                       {"1000", "3", 105, "1002", 11, 55, Partner::OTHER}};
    record.wornItems = {{"PartnerID", "1", "1", "1", "A", 1, "Helmet"},
                        {"PartnerID", "2", "1", "1", "B", 1, "Shield"}};
    record.usedSkills = {{"PartnerID", 100, 10, "Fire Ball", "Magic"},
                         {"PartnerID", 50, 5, "ICE Ball", "Magic"}};
    record.usedItems = {{"PartnerID", 10, 4, "Potion"}, {"PartnerID", 1, 5, "Mana Potion"}};
    record.killedEnemies = {{"PartnerID", 40, 10, "1001", 2, 10}, {"PartnerID", 50, 20, "1002", 3, 20}};
    Send("ContentActInfos", record);
}

void LogCollectorHelper::AdPerformInfo() {
    Send("AdPerformInfo", AdPerformance{.contentName = "promotecontentname",
                                        .contentText = "promotecontent",
                                        .joinKey = "promotejoinkey",
                                        .referrerPage = "referrerPageaName",
                                        .joinContents = {{1, 10, 2}, {2, 12, 1}}});
}

void LogCollectorHelper::FileDownloadInfo() {
    Send("FileDownloadInfo", FileDownload{"FileName", 1, "FileVersion", "ErrorMessage"});
}

// The device id is private, so it is logged only at the most detailed level.
void LogCollectorHelper::InstallInfo() {
    // One check covers both records sent below. The record is built once, so the two differ only
    // in their kind.
    if (!CheckServerIpAuthKey()) return;
    MLog("InstallInfo...");
    Installation record{.referrer = Collector().InstallReferrer(),
                        .version = version,
                        .error = "InstallErrorMessage",
                        .pushToken = ""};
    // UUID is read at each call: the first line logs the value left by an earlier InstallInfo, or
    // an empty one, and the second line the id fetched in between. It goes only to the log, not
    // into the record.
    const auto send = [&](Installation::Kind kind, const char* name) {
        record.kind = kind;
        Collector().Send(record);
        Log::Verbose(CATEGORY, "InstallInfo {0} 성공_Version:{1}, UUID:{2}", name, version, UUID);
    };
    send(Installation::INSTALL, "INSTALL");
    UUID = VelmorGames::VelmorService::Instance().CurrentUID();
    send(Installation::ACCOUNT, "ACCOUNT");
}

void LogCollectorHelper::FriendshipInfo() {
    Send("FriendshipInfo", Friendship{.friendMember = "FriendMemberId",
                                      .character = "TestCharID",
                                      .friendNickname = "FriendNickName",
                                      .friendCharacter = "FriendCharID",
                                      .friendLevel = 1});
}

void LogCollectorHelper::ItemChangeInfo() {
    const Money price{"MoneyCode", "MoneyName", 100};
    const ItemChange sample{
        .items = {{1, "B", 2, 1, "Wood Shield", "1001", price}, {1, "A", 2, 1, "Iron Shield", "1002", price}},
        .contentName = "ContentName",
        .contentCode = "ContentCode",
        .detail = "",
        .changeName = ""};
    std::vector<ItemChange> records(5, sample);
    // The index is also the kind: record 0 gets change 0 and "ChangeDetail1", record 4 gets change
    // 4 and "ChangeDetail5". The kinds must therefore run from 0 to 4, or the lookups by name
    // below would miss their record.
    for (int i = 0; i < 5; ++i) {
        ItemChange& record = records[static_cast<std::size_t>(i)];
        record.change = static_cast<ItemChange::Change>(i);
        record.detail = "ChangeDetail" + std::to_string(i + 1);
    }
    // Only these two kinds are set to outgoing; the other three keep the default flow of
    // ItemChange.
    records[ItemChange::COUPON].flow = records[ItemChange::DEAL].flow = Flow::Out;
    records[ItemChange::OTHER].changeName = "ChangeName";
    Send("ItemChangeInfo", records);
}

void LogCollectorHelper::VMoneyChangeInfo() {
    std::vector<MoneyChange> records(5, {.moneyName = "MoneyName",
                                         .contentName = "ContentName",
                                         .contentCode = "ContentCode",
                                         .detail = "",
                                         .changeName = ""});
    // The amounts rise while the held sums fall: i = 0 gives 1000 and 50000, i = 4 gives 5000 and
    // 10000.
    for (int i = 0; i < 5; ++i) {
        MoneyChange& record = records[static_cast<std::size_t>(i)];
        record.change = static_cast<MoneyChange::Change>(i);
        record.detail = "MoneyChangeDetail" + std::to_string(i + 1);
        record.amount = 1000 * (i + 1);
        record.held = 10000 * (5 - i);
    }
    records[MoneyChange::OTHER].changeName = "MoneyChangeName";
    Send("VMoneyChangeInfo", records);
}

void LogCollectorHelper::ResourceChangeInfo() {
    Send("ResourceChangeInfo", ResourceChange{.uniqueCode = "UniqueCode",
                                              .sequence = 2,
                                              .name = "Name",
                                              .targetUniqueCode = "TargetUniqueCode",
                                              .targetSequence = "TargetSeqCode",
                                              .targetName = "TargetName",
                                              .before = "1",
                                              .after = "2",
                                              .beforeDescription = "BeforeLevelDesc",
                                              .afterDescription = "AfterLevelDesc",
                                              .money = {"MoneyCode", "MoneyName", 100}});
}

// With the default empty order, the order number and goods code are empty, but the record is still
// sent.
void LogCollectorHelper::BuyInfo(const std::string& productId, const Engine::StoreProduct& product,
                                 const Engine::StoreOrder& order) {
    if (!CheckServerIpAuthKey()) return;
    MLog("BuyInfo...");
    // Read once, so that the start and end of the purchase are the same moment.
    const Engine::DateTime now = TimeHelper::Now();
    const Purchase record{.orderNumber = order.transaction,
                          .goodsCode = order.product,
                          .itemCode = productId,
                          .itemName = NameOf(productId, product),
                          .currency = CurrencyOf(product.currency),
                          .totalPrice = PriceOf(product.price),
                          .start = now,
                          .end = now,
                          .receivingMember = collectorManager->account.MemberId,
                          .message = "PayResultMessage"};
    Collector().Send(record);
    // The member id is private, so it is not logged.
    MLog(Engine::Format(
        "BuyInfo 성공_OrderNo:{0}, GoodsCode:{1}, ItemCode:{2}, ItemName:{3}, CurrencyCode:{4}, "
        "Price:{5}, ToolCodeType:{6}, ReceiveMemberID:-",
        order.transaction, productId, productId, record.itemName, record.currency, record.totalPrice,
        record.tool));
}
}  // namespace Brisel::Helper
