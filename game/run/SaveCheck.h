// Create one before a co_await. Afterwards it tells whether the same load of the save is still in use. If not,
// the game has restarted, or another player is signed in.
#pragma once
#include "game/run/RunState.h"

namespace Brisel::Helper {
class SaveCheck {
public:
    bool IsSameLoad() const { return _loadCount == RunState::Get().loadCount; }
    // Call when the models no longer match the loaded save: all earlier checks then fail.
    static void Invalidate() {
        ++RunState::Get().loadCount;
        RunState::Get().loadedPlayer.clear();
    }

private:
    int _loadCount = RunState::Get().loadCount;
};
}  // namespace Brisel::Helper
