// Turns the events of an object's clips into callbacks and waits. The clips name OnAnimationEvent, with a
// key.
// For games to come: in Brisel a clip names the method that it means.
#pragma once
#include <unordered_map>
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class AnimationEventObserver : public Engine::Component {
public:
    using Handler = std::function<void()>;
    void Register(const std::string& key, Handler handler);  // a key that is taken keeps its handler
    void Unregister(const std::string& key);
    void OnAnimationEvent(std::string key);
    // Until the event comes next; goes on inside its frame. Any number may wait for one key, beside its handler.
    Engine::Task<> WaitForEventAsync(std::string key, Engine::CancellationToken ct = {});
    Engine::Task<> WaitForEvent(std::string key) { return WaitForEventAsync(std::move(key)); }

private:
    std::unordered_map<std::string, Handler> _eventHandlerDic;
    std::unordered_map<std::string, Engine::CompletionSource<>> _awaited;

    BOOST_DESCRIBE_CLASS(AnimationEventObserver, (Engine::Component), (OnAnimationEvent), (), ())
};
}  // namespace VelmorGames::Utility
