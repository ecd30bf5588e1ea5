// Wraps callbacks for device services. A service may call back on any thread, late or more than once. The
// wrapped callback runs on the frame loop, in a later frame, and never after the game has ended; one from Once
// runs a single time.
#pragma once
#include <memory>
#include <set>
#include "engine/core/Application.h"

namespace VelmorGames {
class ServiceCallbacks {
public:
    template <class... Args>
    static std::function<void(Args...)> Once(std::type_identity_t<std::function<void(Args...)>> callback) {
        return Wrap<Args...>(std::move(callback), true);
    }
    template <class... Args>
    static std::function<void(Args...)> Always(std::type_identity_t<std::function<void(Args...)>> callback) {
        return Wrap<Args...>(std::move(callback), false);
    }

private:
    // Services hold only a weak reference, so that captured objects never leave the main thread.
    template <class... Args>
    static std::function<void(Args...)> Wrap(std::function<void(Args...)> callback, bool isOnce) {
        auto& callbacks = Engine::App().Get<ServiceCallbacks>()._callbacks;
        const auto added = std::make_shared<std::function<void(Args...)>>(std::move(callback));
        callbacks.insert(added);
        return [&device = Engine::App().device, &callbacks, isOnce,
                reference = std::weak_ptr(added)](Args... args) {
            device.AddReply([&callbacks, isOnce, reference, ... kept = std::decay_t<Args>(args)] {
                const auto call = reference.lock();
                if (!call) return;
                if (isOnce) callbacks.erase(call);
                (*call)(kept...);
            });
        };
    }

    std::set<std::shared_ptr<void>> _callbacks;
};
}  // namespace VelmorGames
