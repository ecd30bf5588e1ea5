// The bridge between the player's state and the backend: save sections go into their slots, money into the
// inventory. Whatever is changed here is a preference of the device until the backend has confirmed it. So
// the end of the frame keeps it, together with all else that the frame has changed, and only then is it
// sent: what the disk does not take, the backend does not get, or a player who is killed would find the
// older state of his device beside the newer one of the backend, and be paid twice. What the end of the
// program, a soft restart or a bad line has left goes out again after the next sign-in.
//
// Its parts know how sections and money travel. Here is decided whose they are, and whether they still count.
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

    // Without one nothing is kept or sent, and nothing can be loaded.
    void SetBackend(SaveBackend* backend);
    // The player has signed in. False if another one was here before: what still waits for that one is not touched.
    bool BeginSession(const std::string& playerId);
    // Sends what still waits. If he has gone on with another device since, all of it is dropped: a part could be a
    // price without its thing. False if the backend does not answer; ask again.
    Engine::Task<bool> Resume();
    std::function<void()> onOutdated;  // called when that has happened
    // The player leaves his account, and may come back: what still waits goes on waiting until he does. Until the next
    // sign-in there is no backend, since what the models still hold must not get into another account.
    void SetAside() { SetBackend(nullptr); }
    // Gives up all that waits. Whoever has left an account for good does so at once, and takes the backend away.
    void Drop();
    // The backend has lost the player. All that he has waits again, for the account that signs in next. False while
    // not everything has been loaded: then nobody here knows what he has.
    bool PackUp();

private:
    static constexpr auto PLAYER_KEY = "PlayerHere";  // the last one
    void Load(const std::string& playerId);
    std::vector<std::string> KeptNames() const;
    bool IsAnythingWaiting() const { return _money.IsWaiting() || !WaitingSections().empty(); }
};
}  // namespace Brisel
