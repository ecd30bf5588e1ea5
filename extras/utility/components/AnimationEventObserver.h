// Forwards events of animation clips to callbacks and waiting tasks. The clips call
// OnAnimationEvent with a key.
// In Brisel, clips call the methods directly.
#pragma once
#include <unordered_map>
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class AnimationEventObserver : public Engine::Component {
public:
    using Handler = std::function<void()>;
    void Register(const std::string& key, Handler handler);  // keeps the existing handler of the key
    void Unregister(const std::string& key);
    void OnAnimationEvent(std::string key);
    // Completes at the next event, in the same frame. Several tasks may wait for one key,
    // in addition to its handler.
    Engine::Task<> WaitForEventAsync(std::string key, Engine::CancellationToken ct = {});
    Engine::Task<> WaitForEvent(std::string key) { return WaitForEventAsync(std::move(key)); }

private:
    std::unordered_map<std::string, Handler> _eventHandlerDic;
    std::unordered_map<std::string, Engine::CompletionSource<>> _awaited;

    BOOST_DESCRIBE_CLASS(AnimationEventObserver, (Engine::Component), (OnAnimationEvent), (), ())
};
}  // namespace VelmorGames::Utility
