// A service that collects structured logs of play, with one record type for each kind of event.
#pragma once
#include <boost/describe.hpp>
#include <string>
#include <vector>
#include "engine/base/DateTime.h"

namespace Engine {
namespace Collected {
// Connection, ItemChange and MoneyChange share this type, and all three start with In.
enum class Flow { In, Out };
// Records that have an outcome start with Success, so a failure must be set explicitly.
enum class Outcome { Success, Failure };

// Held by value in ChangedItem and ResourceChange, so it is present even where no money is
// involved; it then has empty texts and an amount of 0.
struct Money {
    std::string code, name;
    int amount = 0;
};
// The list is what Boost.Describe shows to code that walks through the members. A new field must
// be added here as well, or such code does not see it. The empty parentheses stand for no base
// classes.
BOOST_DESCRIBE_STRUCT(Money, (), (code, name, amount))

struct Connection {
    // The enum belongs to its struct, so that other records can have a Kind of their own with
    // different values.
    enum Kind { APP } kind = APP;
    std::string content;
    Flow flow = Flow::In;
};
BOOST_DESCRIBE_STRUCT(Connection, (), (kind, content, flow))

// ---- play activity

struct Partner {
    // The lists in Activity lie side by side: items, skills and enemies are not inside a Partner
    // but carry a partner text of their own.
    std::string member, character;
    int hp = 0;
    std::string partner;
    int level = 0, mp = 0;
    enum Kind { GUILD, OTHER } kind = GUILD;
};
BOOST_DESCRIBE_STRUCT(Partner, (), (member, character, hp, partner, level, mp, kind))

struct WornItem {
    std::string partner, code, deckCode, deckName, grade;
    int level = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(WornItem, (), (partner, code, deckCode, deckName, grade, level, name))

struct UsedSkill {
    std::string partner;
    int damage = 0, duration = 0;
    std::string name, type;
};
BOOST_DESCRIBE_STRUCT(UsedSkill, (), (partner, damage, duration, name, type))

struct UsedItem {
    std::string partner;
    int amount = 0, duration = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(UsedItem, (), (partner, amount, duration, name))

struct KilledEnemy {
    std::string partner;
    int attack = 0, defence = 0;
    std::string enemy;
    int level = 0, stamina = 0;
};
BOOST_DESCRIBE_STRUCT(KilledEnemy, (), (partner, attack, defence, enemy, level, stamina))

struct Activity {
    // An enum with a single value leaves the caller no choice yet keeps the field in the record.
    enum StageKind { STAGE } stageKind = STAGE;
    std::string stageName;
    enum PlayMode { AUTO, MANUAL } playMode = AUTO;
    std::string stageGrade, resultGrade;
    int playTime = 0;  // seconds
    Outcome outcome = Outcome::Success;
    // These start at 0, so a value that was not set looks the same as a real 0.
    int remainingHp = 0, remainingMp = 0, enemiesKilled = 0;
    // The lists are held by value, so copying an Activity copies all of its entries. They may stay
    // empty.
    std::vector<Partner> partners;
    std::vector<WornItem> wornItems;
    std::vector<UsedSkill> usedSkills;
    std::vector<UsedItem> usedItems;
    std::vector<KilledEnemy> killedEnemies;
};
// The element types of the lists have descriptions of their own above, so code can walk from an
// activity down to each entry.
BOOST_DESCRIBE_STRUCT(Activity, (),
                      (stageKind, stageName, playMode, stageGrade, resultGrade, playTime, outcome,
                       remainingHp, remainingMp, enemiesKilled, partners, wornItems, usedSkills, usedItems,
                       killedEnemies))

// ---- items, currencies and purchases

struct ChangedItem {
    // Starts at 0, unlike the amount of a Purchase, which starts at 1.
    int amount = 0;
    std::string grade;
    int imputeKind = 0, level = 0;
    std::string name, uniqueCode;
    Money money;
};
BOOST_DESCRIBE_STRUCT(ChangedItem, (), (amount, grade, imputeKind, level, name, uniqueCode, money))

struct ItemChange {
    // All items of one record share its flow, reason and content. Items gained for different
    // reasons need separate records, which can still go out in one Send.
    std::vector<ChangedItem> items;
    std::string contentName, contentCode;
    Flow flow = Flow::In;
    enum Change { BUY, COLLECT, COUPON, DEAL, OTHER } change = BUY;
    std::string detail, changeName;  // the second only for OTHER
};
BOOST_DESCRIBE_STRUCT(ItemChange, (), (items, contentName, contentCode, flow, change, detail, changeName))

struct MoneyChange {
    // The direction of the change has its own field, next to the amount.
    Flow flow = Flow::In;
    std::string moneyName, contentName, contentCode;
    enum Kind { EXPERIENCE } kind = EXPERIENCE;
    enum Change { INIT, DEAL, DISMANTLE, EVENT_REWARD, OTHER } change = INIT;
    std::string detail;
    int amount = 0, held = 0;
    std::string changeName;  // only for OTHER
};
BOOST_DESCRIBE_STRUCT(MoneyChange, (),
                      (flow, moneyName, contentName, contentCode, kind, change, detail, amount, held,
                       changeName))

struct ResourceChange {
    enum Object { ITEM } object = ITEM;
    std::string uniqueCode;
    int sequence = 0;
    // The target's sequence is a text although the object's own is a number, so it can stay empty
    // where there is no target.
    std::string name, targetUniqueCode, targetSequence, targetName;
    enum Change { LEVEL } change = LEVEL;
    // The values before and after are texts, so a number such as a level has to be formatted by
    // the caller.
    std::string before, after, beforeDescription, afterDescription;
    Outcome outcome = Outcome::Success;
    Money money;
};
BOOST_DESCRIBE_STRUCT(ResourceChange, (),
                      (object, uniqueCode, sequence, name, targetUniqueCode, targetSequence, targetName,
                       change, before, after, beforeDescription, afterDescription, outcome, money))

struct Purchase {
    std::string orderNumber, goodsCode;
    enum Kind { PURCHASE } kind = PURCHASE;
    std::string itemCode, itemName;
    int amount = 1;
    // The names are repeated in the enum's description below; a new currency belongs in both
    // places.
    enum class Currency { KRW, USD, EUR, JPY, CNY, TWD, HKD, GBP, BRL, VND, IDR } currency = Currency::KRW;
    // Can hold fractions such as 4.99, unlike the whole amounts in Money.
    float totalPrice = 0;
    enum Tool { CARD } tool = CARD;
    DateTime start, end;
    std::string receivingMember;
    int balance = 0;
    Outcome outcome = Outcome::Success;
    std::string message;
};
// Describing an enum makes the names of its values available at run time, so that code can turn
// KRW into the text "KRW".
BOOST_DESCRIBE_ENUM(Purchase::Tool, CARD)
BOOST_DESCRIBE_ENUM(Purchase::Currency, KRW, USD, EUR, JPY, CNY, TWD, HKD, GBP, BRL, VND, IDR)
BOOST_DESCRIBE_STRUCT(Purchase, (),
                      (orderNumber, goodsCode, kind, itemCode, itemName, amount, currency, totalPrice, tool,
                       start, end, receivingMember, balance, outcome, message))

// ---- other events

struct AdPerformance {
    struct JoinContent {
        int choice = 0, level = 0, step = 0;
    };
    enum Content { EVENT } content = EVENT;
    enum Action { IMPRESSION } action = IMPRESSION;
    std::string contentName, contentText, joinKey, referrerPage;
    std::vector<JoinContent> joinContents;
};
// The nested type needs its own description, under its qualified name; that of AdPerformance lists
// only the vector.
BOOST_DESCRIBE_STRUCT(AdPerformance::JoinContent, (), (choice, level, step))
BOOST_DESCRIBE_STRUCT(AdPerformance, (),
                      (content, action, contentName, contentText, joinKey, referrerPage, joinContents))

struct FileDownload {
    // Has no Outcome: the error text is the one field that can tell of a failure.
    std::string name;
    int sequence = 0;
    std::string version, error;
};
BOOST_DESCRIBE_STRUCT(FileDownload, (), (name, sequence, version, error))

struct Installation {
    // The same record serves for an installation and for an account; this field tells them apart.
    enum Kind { INSTALL, ACCOUNT } kind = INSTALL;
    std::string referrer, version;
    enum State { FINISHED } state = FINISHED;
    Outcome outcome = Outcome::Success;
    std::string error, pushToken;
};
BOOST_DESCRIBE_STRUCT(Installation, (), (kind, referrer, version, state, outcome, error, pushToken))

struct Friendship {
    enum Request { ASK } request = ASK;
    std::string friendMember, character, friendNickname, friendCharacter;
    int friendLevel = 0;
};
BOOST_DESCRIBE_STRUCT(Friendship, (),
                      (request, friendMember, character, friendNickname, friendCharacter, friendLevel))
}  // namespace Collected

// Records are sent without a confirmation of delivery.
class LogCollectorProvider {
public:
    // Lets a collector be deleted through a pointer to this interface.
    virtual ~LogCollectorProvider() = default;
    virtual void Connect(const std::string& address, const std::string& key) = 0;
    virtual void DescribeApp() = 0;                   // before the first record of a player
    virtual std::string InstallReferrer() const = 0;  // campaign that led to the installation

    // The type of the record selects the overload. A new record type needs one here and in every
    // class that implements the interface. As nothing is returned, the caller does not learn of a
    // failure.
    virtual void Send(const Collected::Connection& record) = 0;
    virtual void Send(const Collected::Activity& record) = 0;
    // Takes a list, so a single change has to be wrapped in a vector.
    virtual void Send(const std::vector<Collected::ItemChange>& records) = 0;
    virtual void Send(const std::vector<Collected::MoneyChange>& records) = 0;
    virtual void Send(const Collected::ResourceChange& record) = 0;
    virtual void Send(const Collected::Purchase& record) = 0;
    virtual void Send(const Collected::AdPerformance& record) = 0;
    virtual void Send(const Collected::FileDownload& record) = 0;
    virtual void Send(const Collected::Installation& record) = 0;
    virtual void Send(const Collected::Friendship& record) = 0;
};

// The application's collector. Set it at the start.
struct LogCollector {
    // Null until it is set, so code that may run earlier has to check it. The pointer does not own
    // the collector, which must live as long as it is used through here.
    LogCollectorProvider* service = nullptr;
};
}  // namespace Engine
