// Runs the game until a task completes; returns its result or rethrows its exception.
#pragma once
#include <exception>
#include <memory>
#include <optional>

#include "tests/Play.h"

// Starts a task in the game and runs frames until it has a result, has thrown or has used up its
// time. A small coroutine stores the outcome, which the frame loop checks before each frame. The
// overload for tasks without a result wraps them and uses the same loop.
template <class T>
T Await(Play& play, Engine::Task<T> task, double timeout = 60) {
    struct Outcome {
        std::optional<T> result;
        std::exception_ptr failure;
    };
    // Shared, because the coroutine may still be waiting when a timeout ends this function.
    const auto outcome = std::make_shared<Outcome>();
    play.app.Run([outcome, task]() -> Engine::Task<> {
        try {
            outcome->result = co_await task;
        } catch (...) {
            outcome->failure = std::current_exception();
        }
    });
    // Measured in the device's seconds, not in real time. The loop tests whether a result exists,
    // so a result of false also ends it.
    const double end = play.device.Seconds() + timeout;
    while (!outcome->result && !outcome->failure && play.device.Seconds() < end) play.app.RunFrame();
    if (outcome->failure) std::rethrow_exception(outcome->failure);
    if (!outcome->result) throw std::runtime_error("the task has timed out");
    return *outcome->result;
}

inline void Await(Play& play, Engine::Task<> task, double timeout = 60) {
    // An optional cannot hold void, so the wrapper returns true as a sign of completion. The task
    // is a parameter, not a capture, so that the coroutine keeps it itself.
    const auto withResult = [](Engine::Task<> awaited) -> Engine::Task<bool> {
        co_await awaited;
        co_return true;
    };
    Await(play, withResult(std::move(task)), timeout);
}
