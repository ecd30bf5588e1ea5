/*
 * Carries each change of money from next through sent into totals. Change adds to next, and
 * BeginRequest moves a part of it to sent under a new id. SendChanges repeats that request until
 * there is a reply, then takes over the reported totals and clears sent. The record is saved at
 * each of these steps, and Amounts adds up all three lists, so a change counts from the moment it
 * is made.
 */
#include "game/player/saves/MoneyLedger.h"
#include "engine/base/Crypto.h"
#include "game/player/saves/SavedRecord.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";

void LogTotals(const InventoryItems& items) {
    Log::Verbose(CATEGORY, "itemsReply.Items.Count : {0}", items.size());
    for (std::size_t i = 0; i < items.size(); ++i)
        Log::Verbose(CATEGORY, "itemsReply.Items[{0}] : {1}, amount : {2}", i, items[i].Name,
                     items[i].Amount);
}
}  // namespace

void MoneyLedger::Load() {
    // Reset first, so that no amount of the previous player remains if the new one has no record.
    _money = {};
    ViewModel::LoadRecord(_queue.Disk().GetString(_queue.Key(MONEY)), _money);
}

void MoneyLedger::Save() const {
    if (_queue.backend) _queue.Disk().SetString(_queue.Key(MONEY), Engine::ToJson(_money));
}

void MoneyLedger::DropPending() {
    _money.sent.clear();
    _money.next.clear();
}

InventoryItems MoneyLedger::Amounts() const {
    // With totals of 100, a loss of 30 in flight and an unsent gain of 5, the result is 75.
    InventoryItems all = _money.totals;
    for (const InventoryItem& item : _money.sent) AddTo(all, item);
    for (const InventoryItem& item : _money.next) AddTo(all, item);
    return all;
}

void MoneyLedger::Change(const InventoryItems& items) {
    for (const InventoryItem& item : items)  // the backend refuses the whole request if one name is invalid
        if (Engine::IsDigits(item.Name)) AddTo(_money.next, item);
    // A gain of 5 and a loss of 5 that meet in next cancel out and are not sent. BeginRequest also
    // relies on this, as it takes whatever is not a gain for a loss.
    std::erase_if(_money.next, [](const InventoryItem& item) { return item.Amount == 0; });
    // Looks at the items passed in, not at the sums in next, so a loss marks progress even if a
    // waiting gain outweighs it.
    if (std::any_of(items.begin(), items.end(), [](const InventoryItem& item) { return item.Amount < 0; }))
        _queue.MarkProgress();
    Save();
    Upload();
}

Task<bool> MoneyLedger::ChangeNow(InventoryItems items) {
    if (items.empty()) co_return true;
    Change(items);
    co_return co_await Sync();
}

Task<bool> MoneyLedger::Retrieve() {
    _needsTotals = true;
    Upload();  // retries in the background
    return Sync();
}

// ---- uploading

void MoneyLedger::Upload() {
    // Sync may have begun before the last change.
    _queue.Start(MONEY, [this]() -> Task<bool> { co_return co_await Sync() && !_money.HasPending(); });
}

// Concurrent callers share one synchronisation.
Task<bool> MoneyLedger::Sync() {
    if (!_syncing || _syncing->IsDone()) _syncing = SyncUntilDone();
    return *_syncing;
}

// Fetches the totals last: after a request without a reply, it is unknown whether they include it.
Task<bool> MoneyLedger::SyncUntilDone() {
    // Checked anew after each step, so changes made during a wait are included. A gain and a loss
    // in next take four steps: prepare the gain, send it, prepare the loss, send it.
    while (_queue.backend && (_money.HasPending() || _needsTotals)) {
        const Task<bool> step = _money.HasPending() ? SendChanges() : FetchTotals();
        if (!co_await step) co_return false;
    }
    co_return _queue.backend;
}

Task<bool> MoneyLedger::SendChanges() {
    if (!co_await _queue.PrepareRequest()) co_return false;
    if (_money.sent.empty()) co_return BeginRequest(), true;  // the next call sends it, once it is on disk
    const SaveBackend::Inventory reply = co_await _queue.backend->ChangeItems(_money.id, _money.sent);
    if (reply.outcome == SaveBackend::NO_REPLY) co_return false;
    // Nothing is awaited between storing the totals and clearing sent, so Amounts cannot be called
    // in between and count the change twice.
    if (reply.outcome == SaveBackend::DONE) StoreTotals(reply.totals);
    if (reply.outcome == SaveBackend::REFUSED)
        ViewModel::KeepDamagedCopy(Engine::ToJson(_money.sent),
                                   "the backend refuses a change of money, which is dropped");
    _money.sent.clear();
    Save();
    co_return true;
}

// The backend has separate calls for gains and losses, so a request contains only one kind.
void MoneyLedger::BeginRequest() {
    const auto isGain = [](const InventoryItem& item) { return item.Amount > 0; };
    const bool areGains = std::any_of(_money.next.begin(), _money.next.end(), isGain);
    const auto isIncluded = [=](const InventoryItem& item) { return isGain(item) == areGains; };
    std::copy_if(_money.next.begin(), _money.next.end(), std::back_inserter(_money.sent), isIncluded);
    std::erase_if(_money.next, isIncluded);
    _money.id = Engine::NewSecureId();
    // The id is saved together with sent, so that after a restart the same request goes out under
    // the same id.
    Save();
}

Task<bool> MoneyLedger::FetchTotals() {
    // Cleared before the wait, so that a Retrieve during the request sets it again and causes
    // another fetch.
    _needsTotals = false;
    const SaveBackend::Inventory reply = co_await _queue.backend->RetrieveItems();
    if (reply.outcome != SaveBackend::DONE) {
        _needsTotals = true;
        Log::Warning(CATEGORY, "itemsReply = null");
        co_return false;
    }
    LogTotals(reply.totals);
    // This reply replaces the whole list, so an item it omits falls to zero; SendChanges replaces
    // only the items reported.
    _money.totals.clear();
    StoreTotals(reply.totals);
    Save();
    onTotals.Emit();
    co_return true;
}

void MoneyLedger::StoreTotals(const InventoryItems& reported) {
    for (const InventoryItem& item : reported) {
        if (!Engine::ParseInt(item.Name))
            return Log::Error(CATEGORY, "the backend reports an item with the invalid name \"" + item.Name +
                                            "\"; the remaining totals are ignored");
        // Replaces instead of adding: if one name is reported twice, with 10 and then 4, the total
        // is 4.
        std::erase_if(_money.totals, [&](const InventoryItem& old) { return old.Name == item.Name; });
        _money.totals.push_back(item);
    }
}
}  // namespace Brisel
