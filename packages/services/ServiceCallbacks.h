// Runs the callbacks of device services on the main thread. A service may call back on any thread, late, more
// than once, or after the game has ended. The functions that Once and Always return only queue the call. The
// callback runs with the next frame, in the order of the calls, and never after the game has ended; one from
// Once runs a single time. An exception in one callback does not affect the others. A frame without calls
// costs one atomic read.
#pragma once
#include <atomic>
#include <mutex>
#include <unordered_map>
#include "engine/core/Application.h"

namespace VelmorGames {
class ServiceCallbacks : public Engine::Module {
public:
    ServiceCallbacks() : Module(INPUT) {}
    ~ServiceCallbacks() override;

    template <class... Args>
    static std::function<void(Args...)> Once(std::type_identity_t<std::function<void(Args...)>> callback) {
        return Engine::App().Get<ServiceCallbacks>().Wrap<Args...>(std::move(callback), true);
    }
    template <class... Args>
    static std::function<void(Args...)> Always(std::type_identity_t<std::function<void(Args...)>> callback) {
        return Engine::App().Get<ServiceCallbacks>().Wrap<Args...>(std::move(callback), false);
    }

    void OnAnimate() override;

private:
    // Shared with the services, which may keep it longer than the game lives.
    struct Inbox {
        std::atomic<bool> isEmpty = true;
        std::mutex lock;
        bool isClosed = false;
        std::vector<std::function<void(ServiceCallbacks&)>> calls;
        void Add(std::function<void(ServiceCallbacks&)> call);
    };

    // Services hold only the number of a callback, so that its captured objects never leave the main thread.
    template <class... Args>
    std::function<void(Args...)> Wrap(std::function<void(Args...)> callback, bool isOnce) {
        const long id = ++_lastId;
        _callbacks[id] = std::make_shared<std::function<void(Args...)>>(std::move(callback));
        return [inbox = _inbox, id, isOnce](Args... args) {
            inbox->Add([id, isOnce, ... kept = std::decay_t<Args>(args)](ServiceCallbacks& self) {
                const auto found = self._callbacks.find(id);
                if (found == self._callbacks.end()) return;
                const auto call = std::static_pointer_cast<std::function<void(Args...)>>(found->second);
                if (isOnce) self._callbacks.erase(found);
                (*call)(kept...);
            });
        };
    }

    std::shared_ptr<Inbox> _inbox = std::make_shared<Inbox>();
    std::unordered_map<long, std::shared_ptr<void>> _callbacks;
    long _lastId = 0;
};
}  // namespace VelmorGames
