// The game waits for services that may never answer.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames {
// Whether the task has ended within so many real seconds; if not, it goes on by itself. Its failure is passed
// on.
template <class T>
Engine::Task<bool> EndsWithin(double seconds, Engine::Task<T> task) {
    const double end = Engine::RealSeconds() + seconds;
    co_await Engine::WaitUntil([&] { return task.IsDone() || Engine::RealSeconds() >= end; });
    if (!task.IsDone()) co_return false;
    (void)co_await task;
    co_return true;
}

// So many real seconds of silence. A device that stands still behind an ad or a till cannot hear anything before it has
// woken up, so no frame counts for more than a second. While one stands in the game's own window, it waits for him.
inline Engine::Task<> Silence(double seconds) {
    constexpr double LONGEST_FRAME = 1;
    while (seconds > 0) {
        co_await Engine::NextFrame();
        if (!Engine::App().onCoverEvent.HasListeners())
            seconds -= std::min(Engine::App().time.realFrameLength, LONGEST_FRAME);
    }
}
}  // namespace VelmorGames
