/*
 * Calls the handler registered for a key when a clip reports that key, and lets coroutines wait
 * for it. Both depend on OnAnimationEvent, which counts the event before it calls the handler; a
 * wait watches that count.
 */
#include "packages/utility/components/AnimationEventObserver.h"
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
        Log::Verbose(LOG, key + "는 이미 등록되어 있는 키 이다");
}

void AnimationEventObserver::Unregister(const std::string& key) {
    if (!_eventHandlerDic.erase(key)) Log::Verbose(LOG, key + "는 등록되지 않은 키이다.");
}

void AnimationEventObserver::OnAnimationEvent(std::string key) {
    Log::Verbose(LOG, "Call Event : " + key);
    ++_happened[key];
    const auto found = _eventHandlerDic.find(key);
    // Calling an empty std::function would throw, so a key registered without a function is only
    // counted.
    if (found == _eventHandlerDic.end() || !found->second) return;
    const Handler handler = found->second;  // it may unregister itself
    handler();
}

Task<> AnimationEventObserver::WaitForEventAsync(std::string key, CancellationToken ct) {
    // A count needs no reset, so several waits can share a key: each ends once the number differs
    // from its own start, such as 3 after 2.
    const int before = _happened[key];
    co_await WaitUntil([&] { return _happened[key] != before; }, ct);
}
}  // namespace VelmorGames::Utility
