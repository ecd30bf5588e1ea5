/*
 * Moves each section's text between the models, the device and the backend. A save writes the text
 * to disk under the queue's key and starts Upload, which deletes the key once the backend has
 * accepted or refused that text. Loading prefers a text that is still on disk. After a sign-in,
 * BeginSession switches the player and Resume decides whether the pending texts are sent or
 * dropped. Sections in _unloaded are not saved until LoadStorageAsync has succeeded for them.
 */
#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto CATEGORY = "KX_ServerDataManager";
constexpr auto PLAYER_KEY = "PlayerHere";  // id of the last signed-in player
constexpr auto SESSIONS_KEY = "Sessions";
// Must differ from all section names, because Upload chooses the backend call by comparing the
// name with this one.
constexpr auto EXTRA = "Extra";

Engine::Preferences& Disk() { return UploadQueue::Disk(); }
// The enumerator's name is both the backend's slot name and the name used for the disk key, so
// after renaming one, its existing saves are no longer found.
std::string NameOf(ServerStorageId slot) { return boost::describe::enum_to_string(slot, ""); }

std::set<std::string> AllSections() {
    std::set<std::string> names;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<ServerStorageId>>(
        [&](auto slot) { names.emplace(slot.name); });
    return names;
}

// Names of everything that can be pending.
std::set<std::string> AllChanges() {
    std::set<std::string> names = AllSections();
    names.insert({EXTRA, MoneyLedger::MONEY, UploadQueue::REVISION});
    return names;
}
}  // namespace

// ---- accounts

KX_ServerDataManager::KX_ServerDataManager() {
    _queue.player = Disk().GetString(PLAYER_KEY);
    _money.Load();
}

void KX_ServerDataManager::SetBackend(SaveBackend* backend) {
    // Uploads use the backend pointer after each wait, so they have to end before it becomes null.
    if (!backend) StopUploads();
    _queue.backend = backend;
}

bool KX_ServerDataManager::BeginSession(const std::string& playerId) {
    StopUploads();
    const std::string former = std::exchange(_queue.player, playerId);
    // Needs the new player in the queue, since the ledger reads its record under the queue's key.
    _money.Load();
    Disk().SetString(PLAYER_KEY, playerId);
    // Write something in each session, so that a full disk is detected before the player starts.
    Disk().SetInt(SESSIONS_KEY, Disk().GetInt(SESSIONS_KEY) + 1);
    return former.empty() || former == playerId;
}

Task<bool> KX_ServerDataManager::Resume() {
    if (!_queue.backend) co_return true;  // the player has left
    _queue.Pause();
    const std::optional<bool> isOutdated = co_await _queue.IsOutdated();
    // No value means no reply: nothing is dropped or sent, and Continue is not reached until a
    // repeated call gets an answer.
    if (!isOutdated) co_return false;
    if (*isOutdated) {
        Log::Warning(CATEGORY, "the player has made progress on another device; pending changes are dropped");
        DropPending();
        // The callback runs before AreLoaded is checked, so it can call RequireReload. If the
        // sections still count as loaded afterwards, the backend is removed and later saves do
        // nothing.
        if (onPendingDropped) onPendingDropped();
        if (AreLoaded()) co_return SetBackend(nullptr), true;  // do not save the models: they are outdated
    }
    _queue.Continue();
    _money.Upload();
    // Sections without a pending text cost no request: Upload finds no key and ends at once.
    for (const std::string& name : AllSections()) StartUpload(name);
    StartUpload(EXTRA);
    co_return true;
}

void KX_ServerDataManager::DropPending() {
    if (!_queue.backend) return;  // after a logout, pending changes must stay
    StopUploads();
    _money.DropPending();
    // The money key holds the last totals as well as the changes, so both leave the disk; in
    // memory the ledger keeps its totals.
    for (const std::string& name : AllChanges()) Disk().DeleteKey(_queue.Key(name));
}

void KX_ServerDataManager::StopUploads() {
    EndTasks();
    _money.EndTasks();
    _queue.Stop();
}

// ---- sections

void KX_ServerDataManager::RequireReload() {
    StopUploads();  // the next sign-in first checks whether pending changes still apply
    _unloaded = AllSections();
}

void KX_ServerDataManager::SaveStorageAsync(ServerStorageId slot, std::string data, bool isProgress) {
    const std::string name = NameOf(slot);
    if (!_queue.backend || _unloaded.contains(name)) return;
    if (isProgress) _queue.MarkProgress();
    Disk().SetString(_queue.Key(name), std::move(data));
    StartUpload(name);
}

bool KX_ServerDataManager::IsSaved(ServerStorageId slot) const {
    // The key stays while an upload is in flight, so a text counts as saved only after the
    // backend's reply, even if that reply was a refusal.
    return !Disk().HasKey(_queue.Key(NameOf(slot)));
}

Task<SaveBackend::Slot> KX_ServerDataManager::LoadStorageAsync(ServerStorageId slot) {
    if (!_queue.backend) co_return SaveBackend::Slot{};
    const std::string name = NameOf(slot);
    Log::Verbose(CATEGORY, "LoadStorageAsync try  storageName: {0}", name);
    // HasKey decides, not the text, so an empty pending text also takes precedence over the
    // backend's. If loading fails, the section stays in _unloaded and cannot be saved.
    SaveBackend::Slot loaded{true, Disk().GetString(_queue.Key(name))};
    if (!Disk().HasKey(_queue.Key(name))) loaded = co_await _queue.backend->LoadStorage(name);
    if (!loaded.isLoaded) {
        Log::Warning(CATEGORY, "LoadStorageAsync Fail storageName: " + name);
        co_return loaded;
    }
    _unloaded.erase(name);
    Log::Verbose(CATEGORY, "LoadStorageAsync success storageName: {0}, result.Data: {1}", name,
                 loaded.data.value_or(""));
    co_return loaded;
}

void KX_ServerDataManager::SaveStageData(const std::string& value, bool isSaveExtraData) {
    SaveStorageAsync(ServerStorageId::StageData, value, isSaveExtraData);
    if (isSaveExtraData) UpdateExtraAsync(value);
}

void KX_ServerDataManager::UpdateExtraAsync(std::string extra) {
    // The extra text is made from the stage data, so it waits for that section to be loaded too.
    if (!_queue.backend || _unloaded.contains(NameOf(ServerStorageId::StageData))) return;
    Disk().SetString(_queue.Key(EXTRA), std::move(extra));
    StartUpload(EXTRA);
}

Task<bool> KX_ServerDataManager::DecreaseItemsAsync(InventoryItems items) {
    for (InventoryItem& item : items) item.Amount = -item.Amount;
    return _money.ChangeNow(std::move(items));
}

// ---- uploading

void KX_ServerDataManager::StartUpload(const std::string& name) {
    _queue.Start(name, [this, name] { return Upload(name); });
}

Task<bool> KX_ServerDataManager::Upload(std::string name) {
    const std::string key = _queue.Key(name);
    // Repeats until no text is left, because the section may be saved again during a request. If
    // "A" is being sent when "B" is stored, the key survives the reply and the next round sends
    // "B". Without a reply the key also stays, for a later attempt.
    while (Disk().HasKey(key)) {
        const std::string text = Disk().GetString(key);
        if (!co_await _queue.PrepareRequest()) co_return false;
        const SaveBackend::Outcome outcome =
            co_await (name == EXTRA ? UploadExtra(text) : _queue.backend->SaveStorage(name, text));
        if (outcome == SaveBackend::NO_REPLY) co_return false;
        if (outcome == SaveBackend::REFUSED)
            Log::Error(CATEGORY, "the backend refuses section " + name + "; this change is dropped");
        // Otherwise a newer text is pending.
        if (Disk().GetString(key) == text) Disk().DeleteKey(key);
    }
    co_return true;
}

Task<SaveBackend::Outcome> KX_ServerDataManager::UploadExtra(std::string extra) {
    Log::Verbose(CATEGORY, "UpdateExtraAsync try extra: {0}", extra);
    const SaveBackend::Outcome outcome = co_await _queue.backend->UpdateExtra(extra);
    if (outcome == SaveBackend::DONE)
        Log::Verbose(CATEGORY, "UpdateExtraAsync Success extra: {0}", extra);
    else
        Log::Error(CATEGORY, "UpdateExtraAsync Fail extra: " + extra);
    co_return outcome;
}
}  // namespace Brisel
