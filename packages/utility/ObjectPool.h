// Reuses objects, the latest released first. The pool owns all its objects and never shrinks. An object must
// not be used after its release.
#pragma once
#include <functional>
#include <memory>
#include <vector>
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
template <class T>
class ObjectPool {
public:
    using Action = std::function<void(T&)>;
    explicit ObjectPool(Action actionOnGet = nullptr, Action actionOnRelease = nullptr)
        : _onGet(std::move(actionOnGet)), _onRelease(std::move(actionOnRelease)) {}

    T& Get() {
        if (_stack.empty()) _stack.push_back(_all.emplace_back(std::make_unique<T>()).get());
        T& element = *_stack.back();
        _stack.pop_back();
        if (_onGet) _onGet(element);
        return element;
    }

    // Detects a duplicate release only if it directly follows the first one.
    void Release(T& element) {
        if (!_stack.empty() && _stack.back() == &element) {
            Engine::App().WriteLog(
                Engine::LogChannel::Error,
                "Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        if (_onRelease) _onRelease(element);
        _stack.push_back(&element);
    }

    // ---- unused in Brisel
    int CountAll() const { return static_cast<int>(_all.size()); }
    int CountInActive() const { return static_cast<int>(_stack.size()); }
    int CountActive() const { return CountAll() - CountInActive(); }

private:
    std::vector<std::unique_ptr<T>> _all;
    std::vector<T*> _stack;
    Action _onGet, _onRelease;
};
}  // namespace VelmorGames::Utility
