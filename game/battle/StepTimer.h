// Counts physics steps towards a time. A second is 60 of them and not 61, which a sum of 60 small numbers
// cannot promise.
#pragma once
#include "engine/core/Application.h"

namespace Brisel {
class StepTimer {
public:
    // As if so many seconds had gone.
    void Restart(float passed = 0) { _steps = Engine::GameStepsIn(passed); }
    // One more step. Tells whether that many seconds have passed by now.
    bool Step(float seconds) { return ++_steps >= Engine::GameStepsIn(seconds); }
    // The same, again and again.
    bool Every(float seconds) {
        const bool hasPassed = Step(seconds);
        if (hasPassed) _steps = 0;
        return hasPassed;
    }
    bool HasPassed(float seconds) const { return _steps >= Engine::GameStepsIn(seconds); }
    float Seconds() const {
        return static_cast<float>(static_cast<double>(_steps) * Engine::App().time.step);
    }

private:
    long _steps = 0;
};
}  // namespace Brisel
