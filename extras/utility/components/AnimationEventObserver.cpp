/*
 * Passes each event to the one handler of its key and then to the tasks waiting for that key.
 * Handlers stay until they are unregistered, while a wait is used up by one event.
 */
#include "extras/utility/components/AnimationEventObserver.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(AnimationEventObserver)

namespace {
constexpr const char* LOG = "AnimationEventObserver";
}

void AnimationEventObserver::Register(const std::string& key, Handler handler) {
    if (!_eventHandlerDic.try_emplace(key, std::move(handler)).second)
        Log::Verbose(LOG, "{0}는 이미 등록되어 있는 키 이다", key);
}

void AnimationEventObserver::Unregister(const std::string& key) {
    if (!_eventHandlerDic.erase(key)) Log::Verbose(LOG, "{0}는 등록되지 않은 키이다.", key);
}

void AnimationEventObserver::OnAnimationEvent(std::string key) {
    Log::Verbose(LOG, "Call Event : {0}", key);
    auto awaited = _awaited.extract(key);  // tasks that start to wait now wait for the next event
    // A key may be registered with an empty function, which must not be called.
    if (const auto found = _eventHandlerDic.find(key); found != _eventHandlerDic.end() && found->second) {
        const Handler handler = found->second;  // it may unregister itself
        handler();
    }
    if (awaited) awaited.mapped().SetResult();
}

Task<> AnimationEventObserver::WaitForEventAsync(std::string key, CancellationToken ct) {
    // The first wait for a key creates its source, and later ones share it until an event extracts
    // it.
    co_await _awaited[key].GetTask().WithCancellation(ct);
}
}  // namespace VelmorGames::Utility
