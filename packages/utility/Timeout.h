// Timeouts for services that may never reply.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames {
// Completes after the given real seconds. A frame counts for one second at most, because a device that is
// suspended behind an ad or a store dialog receives no events until it resumes. The time stands still while a
// simulated dialog in the game's own window waits for the player.
inline Engine::Task<> Timeout(double seconds) {
    constexpr double MAX_FRAME = 1;
    while (seconds > 0) {
        co_await Engine::NextFrame();
        if (!Engine::App().onCoverEvent.HasListeners())
            seconds -= std::min(Engine::App().time.realFrameLength, MAX_FRAME);
    }
}

// Returns true if the task completes before the timeout, and rethrows its exception. Otherwise the task
// continues in the background.
template <class T>
Engine::Task<bool> CompletesWithin(double seconds, Engine::Task<T> task) {
    const Engine::Task<> timeout = Timeout(seconds);
    co_await Engine::WaitUntil([&] { return task.IsDone() || timeout.IsDone(); });
    if (!task.IsDone()) co_return false;
    (void)co_await task;
    co_return true;
}
}  // namespace VelmorGames
