// Synchronises the player's save with the backend; see docs/progress.md. SaveSections and MoneyLedger store
// and upload changes. This class decides to which account pending changes belong, and whether they are
// uploaded or dropped after a sign-in.
#pragma once
#include "game/player/saves/MoneyLedger.h"
#include "game/player/saves/SaveSections.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel {
class KX_ServerDataManager : public SaveSections,
                             public MoneyLedger,
                             public KX_Singleton<KX_ServerDataManager> {
public:
    KX_ServerDataManager() { Load(Disk().GetString(PLAYER_KEY)); }

    // With null, changes are neither stored nor sent, and nothing can be loaded.
    void SetBackend(SaveBackend* backend);
    // Call after each sign-in. Returns false if another player was signed in before; that player's pending
    // changes stay on the device.
    bool BeginSession(const std::string& playerId);
    // Uploads pending changes, or drops all of them if the player has made progress on another device: a part
    // could be a price without its item. Returns false if the backend did not reply and the call should be
    // repeated.
    Engine::Task<bool> Resume();
    std::function<void()> onPendingDropped;  // pending changes have been dropped
    // For a logout: pending changes stay on the device until the player signs in again. Disconnects the
    // backend, because the models still hold this player's data.
    void Disconnect() { SetBackend(nullptr); }
    // Discards all pending changes.
    void DropPending();

private:
    static constexpr auto PLAYER_KEY = "PlayerHere";  // id of the last signed-in player
    void Load(const std::string& playerId);
    std::vector<std::string> StoredNames() const;
    bool HasPending() const { return _money.HasPending() || !PendingSections().empty(); }
};
}  // namespace Brisel
