// Keeps the first exception of several steps and logs the others, so that a view closes completely before the
// operation fails.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Navigation {
// Returns the exception with which the steps ended, or null.
inline Engine::Task<std::exception_ptr> ExceptionOf(Engine::Task<> steps) {
    std::exception_ptr failure;
    try {
        co_await steps;
    } catch (...) {
        failure = std::current_exception();
    }
    co_return failure;
}

class FirstFailure {
public:
    template <class F>
    void Try(const F& step) {
        try {
            step();
        } catch (...) {
            Keep(std::current_exception());
        }
    }
    // Takes the result of ExceptionOf; null changes nothing. This is not a coroutine that awaits the steps
    // itself, because that could outlive the object.
    void Keep(std::exception_ptr failure) {
        if (!failure) return;
        if (_first) return Engine::App().Report(failure);
        _first = failure;
    }
    explicit operator bool() const { return _first != nullptr; }
    void Throw() const {
        if (_first) std::rethrow_exception(_first);
    }

private:
    std::exception_ptr _first;
};
}  // namespace VelmorGames::Navigation
