/*
 * Keeps the shown amounts in step with the ledger, and collects pickups in a queue to send them
 * together. A currency's amount is the ledger's figure plus _queue; _inFlight is the part of
 * _queue that a running flush has sent, and it stays in both until the flush settles. Direct
 * changes go to the ledger at once and take the unsent part of the queue with them. The flight,
 * and in idle play the queue, are also stored on the device, so that a restart can finish sending
 * them.
 */
#include "game/player/PlayerCurrencies.h"
#include "engine/base/Crypto.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"
#include "game/helpers/RunState.h"
#include "game/player/SavedRecord.h"

namespace Brisel::ViewModel {
using Engine::Task;
using MasterData::CurrencyType;
using MasterData::GameMode;

namespace {
constexpr auto CATEGORY = "PlayerViewModel";
constexpr auto QUEUE_KEY = "TempItemListLocalData";
constexpr auto FLIGHT_KEY = "TempItemListInFlight";  // survives a crash between a flush and its answer

// A flush whose answer has not come: it is sent again under the same id, also after a restart.
struct SentFlush {
    std::string id;
    InventoryItems items;
    BOOST_DESCRIBE_CLASS(SentFlush, (), (id, items), (), ())
};
KX_ServerDataManager& Ledger() { return KX_ServerDataManager::Instance(); }
Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }
}  // namespace

void PlayerCurrencies::InitializeCurrencies() {
    for (Amount& amount : _amounts) amount = Amount();  // old subscribers stay behind
}

// The position in _amounts, or -1 for a currency that has no amount here. Callers must test for
// that before they index.
int PlayerCurrencies::IndexOf(CurrencyType type) {
    switch (type) {
        case CurrencyType::Coin:
            return 0;
        case CurrencyType::Gold:
            return 1;
        case CurrencyType::Gpoint:
            return 2;
        case CurrencyType::BoxKeyNormal:
            return 3;
        case CurrencyType::BoxKeyAdvance:
            return 4;
        case CurrencyType::BoxKeySpecial:
            return 5;
        default:
            return -1;
    }
}

// The result points into the vector, so it is void once an entry is added.
InventoryItem* PlayerCurrencies::FindEntry(InventoryItems& items, int itemId) {
    const std::string name = std::to_string(itemId);
    for (InventoryItem& item : items)
        if (item.Name == name) return &item;
    return nullptr;
}

std::int64_t PlayerCurrencies::AmountOf(const InventoryItems& items, int itemId) {
    const InventoryItem* entry = FindEntry(const_cast<InventoryItems&>(items), itemId);
    return entry ? entry->Amount : 0;
}

// Not a plain read: it also refreshes the shown amount, which IsEnoughCurrency() compares without
// asking the ledger.
int PlayerCurrencies::GetCurrency(CurrencyType type) {
    const int index = IndexOf(type);
    if (index < 0) return 0;
    const int item = ServerItemId::Of(type);
    _amounts[index].Set(
        Engine::Truncate(static_cast<double>(Ledger().GetItem(item) + AmountOf(_queue, item))));
    return _amounts[index];
}

void PlayerCurrencies::SetCurrency(CurrencyType type, int value) {
    const int index = IndexOf(type);
    if (index < 0) return;
    const int item = ServerItemId::Of(type);
    _amounts[index].Set(value);
    // The part in flight will still arrive, so it counts towards the target. With 100 in the
    // ledger, 30 queued, 10 of them in flight, and a value of 200, the change is 90: the ledger
    // gives 190, DropQueued() leaves 10 in the queue, and the sum is 200.
    Ledger().ChangeItem(item, value - (Ledger().GetItem(item) + AmountOf(_inFlight, item)));
    DropQueued(item);
}

void PlayerCurrencies::AddCurrency(CurrencyType type, int addValue, bool justShow) {
    const int index = IndexOf(type);
    if (index < 0) {
        if (!justShow) KeepQueueInIdlePlay();
        return;
    }
    const std::int64_t before = _amounts[index];
    _amounts[index].Set(Engine::Truncate(static_cast<double>(before + addValue)));
    if (_amounts[index] < 0) _amounts[index].Set(0);
    if (justShow) return;

    const int item = ServerItemId::Of(type);
    const std::int64_t queued = AmountOf(_queue, item) - AmountOf(_inFlight, item);
    // Nobody can pay more than this.
    const std::int64_t most = std::max(before, Ledger().GetItem(item) + queued);
    // Books the unsent pickups together with the change. With 100 in the ledger, 30 queued, 10 of
    // them in flight, and 130 shown, paying 50 sends 20 - 50 = -30: 70 in the ledger and 10 in
    // flight make 80. Paying 200 is cut to 130, which leaves 0.
    Ledger().ChangeItem(item, queued + std::max<std::int64_t>(addValue, -most));
    DropQueued(item);
}

void PlayerCurrencies::AddCurrencyFromDropItem(CurrencyType type, int addValue) {
    AddCurrency(type, addValue, true);
    AddCurrencyForTempItemList(type, addValue);
}

bool PlayerCurrencies::IsEnoughCurrency(CurrencyType type, int cost) const {
    const int index = IndexOf(type);
    return index >= 0 && _amounts[index] >= cost;
}

Engine::Color PlayerCurrencies::GetEnoughColor(Engine::Color defaultColor, CurrencyType type,
                                               int cost) const {
    return IsEnoughCurrency(type, cost) ? defaultColor : Engine::Color{1, 0, 0, 1};
}

bool PlayerCurrencies::CheckExistBoxKey() {
    return GetCurrency(CurrencyType::BoxKeyNormal) > 0 || GetCurrency(CurrencyType::BoxKeyAdvance) > 0 ||
           GetCurrency(CurrencyType::BoxKeySpecial) > 0;
}

// ---- the drop queue

void PlayerCurrencies::Queue(int itemId, std::int64_t amount) {
    if (InventoryItem* entry = FindEntry(_queue, itemId))
        entry->Amount += amount;
    else
        _queue.push_back({std::to_string(itemId), amount});
}

void PlayerCurrencies::AddCurrencyForTempItemList(CurrencyType type, int add) {
    const GameMode mode = Helper::RunState::Get().gameMode;
    if (mode != GameMode::Manual && mode != GameMode::Auto) return;
    // An item that the backend does not know would make it refuse all that travel with it.
    if (IndexOf(type) < 0) return;
    Queue(ServerItemId::Of(type), add);
    KeepQueueInIdlePlay();
}

int PlayerCurrencies::GetCurrencyForTempItemList(CurrencyType type) const {
    return static_cast<int>(AmountOf(_queue, ServerItemId::Of(type)));
}

void PlayerCurrencies::DropQueued(int itemId) {
    const std::int64_t sent = AmountOf(_inFlight, itemId);
    InventoryItem* entry = FindEntry(_queue, itemId);
    // Shrinks the entry to the part in flight, which the flush subtracts itself when it settles.
    // The stored queue is rewritten only if there is one and the amount has changed.
    if (entry && std::exchange(entry->Amount, sent) != sent && !Preferences().GetString(QUEUE_KEY).empty()) {
        // What has gone out with a change must not go out again after a restart.
        SaveTempItemListToLocal();
        Preferences().Save();
    }
    KeepQueueInIdlePlay();
}

void PlayerCurrencies::KeepQueueInIdlePlay() const {
    if (Helper::RunState::Get().gameMode == GameMode::Auto) SaveTempItemListToLocal();
}

void PlayerCurrencies::SaveTempItemListToLocal() const {
    Preferences().SetString(QUEUE_KEY, Engine::ToJson(_queue));
}

InventoryItems PlayerCurrencies::LoadTempItemListFromLocal() const {
    InventoryItems items;
    LoadRecord(Preferences().GetString(QUEUE_KEY), items);
    return items;
}

void PlayerCurrencies::ClearTempItemListForSendServer() {
    // What is in flight must stay, because a successful flush subtracts it: with 10 sent and an
    // emptied queue, the entry would end at -10.
    _queue = _inFlight;
    Preferences().SetString(QUEUE_KEY, _queue.empty() ? "" : Engine::ToJson(_queue));
}

Task<> PlayerCurrencies::SaveServerFromTempItemList() {
    if (!_inFlight.empty()) co_return;  // the running flush ends first
    InventoryItems snapshot = _queue;
    std::erase_if(snapshot, [](const InventoryItem& item) { return item.Amount == 0; });
    if (snapshot.empty()) co_return;
    co_await Flush(Engine::NewSecureId(), std::move(snapshot));
}

Task<> PlayerCurrencies::Flush(std::string requestId, InventoryItems snapshot) {
    _inFlight = snapshot;
    // Saved before anything is sent, so that after a crash the same id goes out again and the
    // change counts once.
    Preferences().SetString(FLIGHT_KEY, Engine::ToJson(SentFlush{requestId, snapshot}));
    Preferences().Save();
    const auto settle = [this](bool done) {
        // Subtracts just what was sent, so pickups made during the flush remain: 30 queued and 10
        // sent leave 20. After a refusal everything stays for the next flush.
        if (done)
            for (const InventoryItem& sent : _inFlight)
                if (const auto id = Engine::ParseInt(sent.Name)) Queue(id.value, -sent.Amount);
        _inFlight.clear();
        std::erase_if(_queue, [](const InventoryItem& item) { return item.Amount == 0; });
        Preferences().SetString(FLIGHT_KEY, "");
        Preferences().SetString(QUEUE_KEY, _queue.empty() ? "" : Engine::ToJson(_queue));
        Preferences().Save();
    };
    // False can also mean that there is no answer yet. _inFlight then stays filled and holds back
    // another flush until `settle` runs.
    const bool done = co_await Ledger().IncreaseItemsAsync(std::move(snapshot), std::move(requestId), settle);
    Log::Verbose(CATEGORY, done ? "SaveCurrencyFromTemp Send = Ok" : "SaveCurrencyFromTemp Send = error");
}

Task<> PlayerCurrencies::CheckAndSendServerFromLocalTempItemList() {
    // Replaces the queue in memory, so call this before any pickup is queued.
    _queue = LoadTempItemListFromLocal();
    SentFlush sent;
    LoadRecord(Preferences().GetString(FLIGHT_KEY), sent);
    if (!sent.items.empty()) {
        // Pickups of a stage are sent, but not kept in the queue.
        for (const InventoryItem& item : sent.items) {
            const auto id = Engine::ParseInt(item.Name);
            // Raises the queue to at least the sent amount, since `settle` subtracts all of it:
            // with 4 stored and 10 sent it adds 6, and success ends at 0 instead of -6.
            if (id && AmountOf(_queue, id.value) < item.Amount)
                Queue(id.value, item.Amount - AmountOf(_queue, id.value));
        }
        co_await Flush(sent.id, sent.items);
    }
    // Sends what the repeated flush did not cover. If that one is still unanswered, this returns
    // at once.
    co_await SaveServerFromTempItemList();
}

Task<> PlayerCurrencies::SaveServerFromBossBoxItemList(Engine::OrderedMap<CurrencyType, int> itemList) {
    if (itemList.Empty()) co_return;
    InventoryItems items;
    for (const auto& [type, amount] : itemList) {
        if (IndexOf(type) < 0) continue;
        const int id = ServerItemId::Of(type);
        if (InventoryItem* entry = FindEntry(items, id))
            entry->Amount += amount;
        else
            items.push_back({std::to_string(id), amount});
    }
    // Runs on the final outcome, not on a missing first answer; queueing the items while the
    // request is still being repeated would count them twice. After a refusal they go out with the
    // next flush.
    const auto keep = [this, items](bool done) {  // shown already, so never lost
        if (done) return;
        for (const InventoryItem& item : items)
            if (const auto id = Engine::ParseInt(item.Name)) Queue(id.value, item.Amount);
        KeepQueueInIdlePlay();
    };
    const bool done = co_await Ledger().IncreaseItemsAsync(items, Engine::NewSecureId(), keep);
    Log::Verbose(CATEGORY, done ? "SaveServerFromBossBoxItemList Send = Ok"
                                : "SaveServerFromBossBoxItemList Send = error");
}
}  // namespace Brisel::ViewModel
