// Runs a game frame by frame until a task has ended, and gives its result.
#pragma once
#include <optional>

#include "tests/Play.h"

template <class T>
T Await(Play& play, Engine::Task<T> task, double longest = 60) {
    std::optional<T> result;
    play.app.Run([&result, &task]() -> Engine::Task<> { result = co_await task; });
    const double end = play.device.Seconds() + longest;
    while (!result && play.device.Seconds() < end) play.app.RunFrame();
    if (!result) throw std::runtime_error("the task does not end");
    return *result;
}
