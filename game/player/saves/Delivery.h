// Brings to the backend what waits for it on the device. Each thing goes by itself, so what has no answer holds up
// nothing else. It goes out again after 1, 2, 4 … 30 s, a pause that all of it shares, and then one after another: so a
// broken line is not tried by everybody at once.
#pragma once
#include <functional>
#include <map>
#include <optional>
#include "engine/device/Preferences.h"
#include "game/player/saves/SaveBackend.h"

namespace Brisel {
class Delivery : public Engine::TaskOwner {
public:
    virtual ~Delivery() = default;
    bool IsSaving() const { return !_errands.empty(); }
    // Over when the disk has all that was changed up to now; false if it does not take it. Await it before you do
    // outside the game what cannot be undone there.
    Engine::Task<bool> Kept();
    // The disk has no room in mid-game. Called once, until there has been room again.
    std::function<void()> onFullDisk;

protected:
    // Over when nothing of its kind waits any more; false if there was no answer.
    using Errand = std::function<Engine::Task<bool>()>;
    void Start(const std::string& name, Errand errand);  // nothing new if it is under way
    void Stop();
    // He has bought, won, learned or spent something here. The same deed on another device leaves the same texts, and
    // money leaves none: so each is signed with a text of its own. One that has arrived already says nothing of the next
    // deed, which may wait here while he plays elsewhere.
    virtual void Sign() = 0;

    static Engine::Preferences& Disk();
    // Where something waits. It bears the player's id, so what he leaves behind waits until he is back.
    static std::string KeyOf(const std::string& name, const std::string& playerId) {
        return "Unsent" + name + playerId;
    }
    std::string Key(const std::string& name) const { return KeyOf(name, _player); }

    SaveBackend* _backend = nullptr;
    std::string _player;  // whose all this is; empty: his who signs in next

private:
    Engine::Task<> Begin(std::string name);
    Engine::Task<> Try(std::string name);
    Engine::Task<> Repeat();

    std::map<std::string, Errand> _errands;  // on their way, or waiting for their turn
    std::vector<std::string> _unanswered;    // of those, what goes out again after the pause
    std::optional<Engine::Task<>> _repeating;
    bool _isDiskFull = false;
};
}  // namespace Brisel
