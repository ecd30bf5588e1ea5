// Keeps the first exception of several steps and logs the others, so that a view closes completely before the
// operation fails.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Navigation {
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
    Engine::Task<> TryAsync(Engine::Task<> steps) {
        try {
            co_await steps;
        } catch (...) {
            Keep(std::current_exception());
        }
    }
    explicit operator bool() const { return _first != nullptr; }
    void Throw() const {
        if (_first) std::rethrow_exception(_first);
    }

private:
    void Keep(std::exception_ptr failure) { _first ? Engine::App().Report(failure) : void(_first = failure); }

    std::exception_ptr _first;
};
}  // namespace VelmorGames::Navigation
