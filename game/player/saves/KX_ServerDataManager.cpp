#include "game/player/saves/KX_ServerDataManager.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Task;

namespace {
constexpr auto SESSIONS_KEY = "Sessions";
}  // namespace

void KX_ServerDataManager::Load(const std::string& playerId) {
    _player = playerId;
    LoadMoney();
    LoadDigests();
}

void KX_ServerDataManager::SetBackend(SaveBackend* backend) {
    if (!backend) StopUploads();
    _backend = backend;
}

bool KX_ServerDataManager::BeginSession(const std::string& playerId) {
    StopUploads();
    const bool hasNoOwner = _player.empty(), isSame = hasNoOwner || _player == playerId;
    Load(_player);  // discards changes made in memory since the last account was left
    if (!HasPending() && !AreLoaded()) DropPending();  // also the digests: everything is about to be loaded
    for (const std::string& name : hasNoOwner ? StoredNames() : std::vector<std::string>()) {
        Disk().SetString(KeyOf(name, playerId), Disk().GetString(Key(name)));
        Disk().DeleteKey(Key(name));
    }
    Load(playerId);
    Disk().SetString(PLAYER_KEY, playerId);
    // Write something in each session, so that a full disk is detected before the player starts.
    Disk().SetInt(SESSIONS_KEY, Disk().GetInt(SESSIONS_KEY) + 1);
    return isSame;
}

Task<bool> KX_ServerDataManager::Resume() {
    const std::optional<bool> isOutdated = HasPending() ? co_await HasProgressElsewhere() : false;
    if (!isOutdated) co_return false;
    if (*isOutdated) {
        Log::Warning("KX_ServerDataManager",
                     "the player has made progress on another device; pending changes are dropped");
        DropPending();
        if (onPendingDropped) onPendingDropped();
    }
    UploadMoney();
    UploadSections();
    co_return true;
}

// Also deletes the digests: without them, Resume uploads every later change.
void KX_ServerDataManager::DropPending() {
    if (!_backend) return;  // after a logout, pending changes must stay
    StopUploads();
    _money.sent.clear();
    _money.next.clear();
    for (const std::string& name : StoredNames()) Disk().DeleteKey(Key(name));
    LoadDigests();
}

std::vector<std::string> KX_ServerDataManager::StoredNames() const {
    std::vector<std::string> names = PendingSections();
    names.insert(names.end(), {MONEY, DIGESTS});
    return names;
}
}  // namespace Brisel
