// A timer that its owner updates with the time passed. When it ends, it raises an event: again at each later
// update, or after a new run if it repeats.
// Brisel uses Engine::Delay instead.
#pragma once
#include "engine/core/Reactive.h"

namespace VelmorGames::Utility {
class ElapsedTimeHelper {
public:
    Engine::Event<> onTimeOver;

    ElapsedTimeHelper() = default;
    ElapsedTimeHelper(float duration, bool repeat) { Setup(duration, repeat); }
    void Setup(float duration, bool repeat) {
        _duration = duration;
        _isRepeat = repeat;
        _elapsedTime = 0;
    }
    void Reset() { _duration = _elapsedTime = 0; }
    void ForceEnd() { _elapsedTime = _duration; }
    void SetShortDelay() { _elapsedTime = _duration - 0.2f; }

    bool Update(float delta) {
        _elapsedTime += delta;
        if (_elapsedTime < _duration) return false;
        onTimeOver.Emit();
        if (_isRepeat) _elapsedTime = 0;
        return true;
    }

private:
    float _duration = 0, _elapsedTime = 0;  // seconds
    bool _isRepeat = false;
};
}  // namespace VelmorGames::Utility
