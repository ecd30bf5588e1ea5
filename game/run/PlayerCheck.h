// Create one before a co_await. Afterwards it tells whether the same player is still signed in, and whether
// the same load of the save is still in use.
#pragma once
#include "game/run/RunState.h"

namespace Brisel::Helper {
class PlayerCheck {
public:
    bool IsSamePlayer() const { return _accountChanges == RunState::Get().accountChanges; }
    bool IsSameLoad() const { return _loadCount == RunState::Get().loadCount; }

private:
    int _accountChanges = RunState::Get().accountChanges, _loadCount = RunState::Get().loadCount;
};
}  // namespace Brisel::Helper
