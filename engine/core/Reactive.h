// Events, and values that notify subscribers of changes. A subscription ends when its owner is destroyed.
// Callbacks may add and end subscriptions.
#pragma once
#include <boost/container/small_vector.hpp>
#include <functional>
#include <memory>
#include <vector>
#include "engine/core/Reference.h"

namespace Engine {
// Ends a subscription early. Copies refer to the same subscription; destroying them does not end it.
class Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::weak_ptr<bool> active) : _active(std::move(active)) {}
    void Dispose() const {
        if (const auto active = _active.lock()) *active = false;
    }

private:
    std::weak_ptr<bool> _active;
};

template <class... Arguments>
class Event {
public:
    using Callback = std::function<void(Arguments...)>;

    Subscription Subscribe(Referable& owner, Callback callback) { return Add(&owner, std::move(callback)); }
    // For services that live as long as the application.
    Subscription SubscribeForever(Callback callback) { return Add(nullptr, std::move(callback)); }

    // A callback may destroy the event itself, so the loop uses only a local copy of the listeners.
    void Emit(Arguments... arguments) const {
        std::erase_if(_listeners, [](const auto& listener) { return !listener->IsActive(); });
        // Subscribers that a callback adds are called from the next Emit on.
        const boost::container::small_vector<std::shared_ptr<Listener>, 8> listeners(_listeners.begin(),
                                                                                     _listeners.end());
        for (const auto& listener : listeners)
            if (listener->IsActive()) listener->callback(arguments...);
    }
    bool HasListeners() const {
        for (const auto& listener : _listeners)
            if (listener->IsActive()) return true;
        return false;
    }

private:
    struct Listener {
        Listener(Referable* who, Callback what) : owner(who), callback(std::move(what)) {}
        Ref<Referable> owner;
        Callback callback;
        std::shared_ptr<bool> active = std::make_shared<bool>(true);
        bool IsActive() const { return *active && (owner || !owner.WasSet()); }
    };
    Subscription Add(Referable* owner, Callback callback) {
        _listeners.push_back(std::make_shared<Listener>(owner, std::move(callback)));
        return Subscription(_listeners.back()->active);
    }
    mutable std::vector<std::shared_ptr<Listener>> _listeners;
};

// A value that calls each subscriber immediately and after every change. Setting an equal value does nothing.
template <class T>
class ReactiveValue {
public:
    explicit ReactiveValue(T value = {}) : _value(std::move(value)) {}
    const T& Get() const { return _value; }
    operator const T&() const { return _value; }
    void Set(T value) {
        if (_value == value) return;
        _value = std::move(value);
        _changed.Emit(_value);
    }
    Subscription Subscribe(Referable& owner, std::function<void(const T&)> callback) const {
        callback(_value);
        return _changed.Subscribe(owner, std::move(callback));
    }

private:
    T _value;
    mutable Event<const T&> _changed;
};
}  // namespace Engine
