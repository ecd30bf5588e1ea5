// Runs all steps even if some of them throw, and rethrows the first exception at the end.
//
//     failure.Keep(co_await ExceptionOf(view->HideAsync()));
//     failure.Try([&] { view->Pop(); });
//     failure.Throw();
#pragma once
#include "engine/core/Task.h"

namespace VelmorGames::Navigation {
class FirstFailure {
public:
    void Keep(std::exception_ptr failure) {
        if (!_first) _first = failure;
    }
    template <class F>
    void Try(F step) {
        try {
            step();
        } catch (...) {
            Keep(std::current_exception());
        }
    }
    explicit operator bool() const { return _first != nullptr; }
    void Throw() const {
        if (_first) std::rethrow_exception(_first);
    }

private:
    std::exception_ptr _first;
};

inline Engine::Task<std::exception_ptr> ExceptionOf(Engine::Task<> steps) {
    std::exception_ptr failure;
    try {
        co_await steps;
    } catch (...) {
        failure = std::current_exception();
    }
    co_return failure;
}
}  // namespace VelmorGames::Navigation
