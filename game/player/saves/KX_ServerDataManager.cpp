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
    if (!backend) Stop();
    _backend = backend;
}

bool KX_ServerDataManager::BeginSession(const std::string& playerId) {
    Stop();
    const bool isNobodys = _player.empty(), isSame = isNobodys || _player == playerId;
    Load(_player);  // discards changes made in memory since the last account was left
    if (!IsAnythingWaiting() && !AreLoaded()) Drop();  // also the digests: everything is about to be loaded
    for (const std::string& name : isNobodys ? KeptNames() : std::vector<std::string>()) {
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
    const std::optional<bool> isOutdated = IsAnythingWaiting() ? co_await HasGoneOnElsewhere() : false;
    if (!isOutdated) co_return false;
    if (*isOutdated) {
        Log::Warning("KX_ServerDataManager", "he has played on with another device");
        Drop();
        if (onOutdated) onOutdated();
    }
    SendMoney();
    SendSections();
    co_return true;
}

// Also deletes the digests: without them, Resume uploads every later change.
void KX_ServerDataManager::Drop() {
    if (!_backend) return;  // after a logout, pending changes must stay
    Stop();
    _money.sent.clear();
    _money.next.clear();
    for (const std::string& name : KeptNames()) Disk().DeleteKey(Key(name));
    LoadDigests();
}

std::vector<std::string> KX_ServerDataManager::KeptNames() const {
    std::vector<std::string> names = WaitingSections();
    names.insert(names.end(), {MONEY, DIGESTS});
    return names;
}

bool KX_ServerDataManager::PackUp() {
    if (!_backend || !AreLoaded()) return false;
    InventoryItems money = AllMoney();
    std::erase_if(money, [](const InventoryItem& item) { return item.Amount <= 0; });
    Drop();
    _player.clear();
    Disk().DeleteKey(PLAYER_KEY);
    _money = {.next = std::move(money)};
    KeepMoney();
    PackSections();
    return true;
}
}  // namespace Brisel
