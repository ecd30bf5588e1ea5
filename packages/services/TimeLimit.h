// The start of the game waits for services that may never answer.
#pragma once
#include "engine/core/Task.h"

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
}  // namespace VelmorGames
