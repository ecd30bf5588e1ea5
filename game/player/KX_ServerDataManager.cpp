/*
 * Sends save sections and currency changes to the backend and answers how much of an item the
 * player has. Each save slot, the profile copy and the request queue has its own sending loop; a
 * call that finds the loop running just leaves its data for it. GetItem() adds the changes
 * underway to the last reported totals, so it needs no round trip. The save and request loops
 * compare _account after each wait, because ForgetAccount() may have emptied what they work on.
 */
#include "game/player/KX_ServerDataManager.h"
#include "engine/base/Crypto.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";

// How long an unanswered request waits before it goes out again; ever longer, until there is an answer.
class Retry {
public:
    auto Wait() {
        // Successive calls wait 1, 2, 4, 8, 16 and then 30 seconds: the old value is used now, the
        // doubled and capped one is stored for the next call.
        const double seconds = std::exchange(_seconds, std::min(_seconds * 2, LONGEST));
        return Engine::Delay(seconds, Engine::Clock::Real);
    }
    void Reset() { _seconds = FIRST; }

private:
    static constexpr double FIRST = 1, LONGEST = 30;
    double _seconds = FIRST;
};

std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }
}  // namespace

KX_ServerDataManager& KX_ServerDataManager::Instance() { return Engine::App().Get<KX_ServerDataManager>(); }

void KX_ServerDataManager::SetBackend(SaveBackend* backend) { _backend = backend; }

// ---- save sections

void KX_ServerDataManager::SaveStorage(ServerStorageId slot, std::string data) {
    if (!_backend) return;
    // An entry in _saves means that a SendSaves() loop owns the slot. The call that inserts it
    // starts the loop; later ones replace the waiting text.
    const auto [save, free] = _saves.try_emplace(slot);
    if (free)
        SendSaves(slot, std::move(data)).Forget();
    else
        save->second.next = std::move(data);
}

Task<> KX_ServerDataManager::SendSaves(ServerStorageId slot, std::string data) {
    const int account = _account;
    Retry retry;
    for (std::optional<std::string> text = std::move(data); text;) {
        const SaveBackend::Outcome outcome = co_await _backend->SaveStorage(NameOf(slot), *text);
        // The map may belong to the next account by now. Touching _saves[slot] could create an
        // entry with no loop behind it, and later saves would wait there unsent.
        if (account != _account) co_return;
        if (outcome == SaveBackend::UNANSWERED) {
            // The lost text is put back only if nothing newer came meanwhile, so it cannot
            // overwrite a newer one.
            std::optional<std::string>& next = _saves[slot].next;
            if (!next) next = std::move(text);
            co_await retry.Wait();
            if (account != _account) co_return;
        } else {
            retry.Reset();
        }
        text = std::exchange(_saves[slot].next, {});
    }
    // Frees the slot. There is no wait between finding `next` empty and this line, so no text can
    // arrive in between and be erased.
    _saves.erase(slot);
}

Task<SaveBackend::Slot> KX_ServerDataManager::LoadStorage(ServerStorageId slot) {
    if (!_backend) co_return SaveBackend::Slot{};
    Log::Verbose(CATEGORY, "LoadStorageAsync try  storageName: " + NameOf(slot));
    const SaveBackend::Slot loaded = co_await _backend->LoadStorage(NameOf(slot));
    if (loaded.answered)
        Log::Verbose(CATEGORY, "LoadStorageAsync success storageName: " + NameOf(slot) +
                                   ", result.Data: " + loaded.data.value_or(""));
    else
        Log::Warning(CATEGORY, "LoadStorageAsync Fail storageName: " + NameOf(slot));
    co_return loaded;
}

void KX_ServerDataManager::SaveStageData(std::string value, bool isSaveExtraData) {
    SaveStorage(ServerStorageId::StageData, value);
    if (isSaveExtraData) UpdateExtraAsync(std::move(value)).Forget();
}

Task<> KX_ServerDataManager::UpdateExtraAsync(std::string extra) {
    if (!_backend) co_return;
    _nextExtra = std::move(extra);
    if (std::exchange(_isSendingExtra, true)) co_return;  // the newest goes next
    while (_nextExtra) {
        const std::string text = *std::exchange(_nextExtra, {});
        Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: " + text);
        if (co_await _backend->UpdateExtra(text))
            Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: " + text);
        else
            Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + text);
    }
    _isSendingExtra = false;
}

// ---- the ledger

std::int64_t KX_ServerDataManager::GetItem(int itemId) const {
    const auto total = _totals.find(itemId), underway = _underway.find(itemId);
    return (total == _totals.end() ? 0 : total->second) +
           (underway == _underway.end() ? 0 : underway->second);
}

// Counts at once in GetItem() and is taken out of _underway when the request settles. With a total
// of 100 and a change of 20, GetItem() gives 120; the reply stores 120, the callback lowers
// _underway to 0, and it still gives 120. After a refusal it gives 100 again.
void KX_ServerDataManager::ChangeItem(int itemId, std::int64_t change) {
    if (change == 0) return;
    _underway[itemId] += change;
    const int account = _account;
    Enqueue(Engine::NewSecureId(), {{std::to_string(itemId), change}}, [this, itemId, change, account](bool) {
        if (account == _account) _underway[itemId] -= change;  // now it is in the totals, or refused
    }).Forget();
}

Task<bool> KX_ServerDataManager::IncreaseItemsAsync(InventoryItems items, std::string requestId,
                                                    Settled settled) {
    std::erase_if(items, [](const InventoryItem& item) { return item.Amount == 0; });
    // An empty list in the queue would mean a request for all totals, so it ends here as done.
    if (items.empty()) {
        if (settled) settled(true);
        co_return true;
    }
    co_return co_await Enqueue(std::move(requestId), std::move(items), std::move(settled));
}

Task<bool> KX_ServerDataManager::RetrieveAsync() { co_return co_await Enqueue("", {}, {}); }

Task<bool> KX_ServerDataManager::Enqueue(std::string id, InventoryItems changes, Settled settled) {
    auto request = std::make_shared<Request>(std::move(id), std::move(changes), std::move(settled));
    const Task<bool> answer = request->firstAnswer.GetTask();
    _requests.push_back(std::move(request));
    if (!std::exchange(_isSending, true)) SendRequests().Forget();
    co_return co_await answer;
}

Task<> KX_ServerDataManager::SendRequests() {
    const int account = _account;
    Retry retry;
    while (account == _account && !_requests.empty()) {
        const std::shared_ptr<Request> request = _requests.front();
        const bool asks = request->changes.empty();
        SaveBackend::Inventory reply;
        if (_backend && asks)
            reply = co_await _backend->RetrieveItems();
        else if (_backend)
            reply = co_await _backend->ChangeItems(request->id, request->changes);
        if (account != _account) co_return;

        if (reply.outcome == SaveBackend::UNANSWERED && !asks) {
            // Releases the caller, while the request stays at the front: it goes out again under
            // the same id and nothing overtakes it.
            request->firstAnswer.SetResult(false);
            co_await retry.Wait();
            if (account != _account) co_return;
            continue;
        }
        retry.Reset();
        const bool done = reply.outcome == SaveBackend::DONE;
        if (asks && !done) Log::Warning(CATEGORY, "itemsReply = null");
        // The totals must be stored before `settled` runs, which takes the change out of
        // _underway; otherwise GetItem() would read too low in the callback.
        if (done || asks) StoreTotals(reply, asks);
        // Popped before the callbacks, which may queue more. _isSending is still true, so this
        // loop sends those too.
        _requests.pop_front();
        if (request->settled) request->settled(done);
        request->firstAnswer.SetResult(done);  // whoever waited may ask for more inside this call
    }
    // After a change of account the flag belongs to the new account's loop.
    if (account == _account) _isSending = false;
}

void KX_ServerDataManager::StoreTotals(const SaveBackend::Inventory& reply, bool all) {
    // A full list replaces the totals, so an item it leaves out then counts as 0. The reply to a
    // change overwrites just the items it names.
    if (all) _totals.clear();
    for (const InventoryItem& item : reply.totals) {
        const auto id = Engine::ParseInt(item.Name);
        if (Engine::IsDigits(item.Name) && id)
            _totals[id.value] = item.Amount;
        else
            Log::Error(CATEGORY, "no item is called " + item.Name);
    }
}

void KX_ServerDataManager::ForgetAccount() {
    // Raised before the callbacks below run: for a change of 20, ChangeItem()'s callback would
    // otherwise write -20 into the emptied _underway.
    ++_account;
    _isSending = false;
    _saves.clear();
    _nextExtra.reset();
    _totals.clear();
    _underway.clear();
    for (const auto& request : std::exchange(_requests, {})) {
        if (request->settled) request->settled(false);
        request->firstAnswer.SetResult(false);
    }
}
}  // namespace Brisel
