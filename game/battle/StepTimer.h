// Measures time in physics steps: 60 of them are exactly one second. Adding up 60 step lengths as
// floating-point numbers could take 61.
#pragma once
#include "engine/core/Application.h"

namespace Brisel {
class StepTimer {
public:
    // Starts with the given seconds already elapsed.
    void Restart(float elapsed = 0) { _steps = Engine::GameStepsIn(elapsed); }
    // Counts one step. Returns true once the given seconds have elapsed.
    bool Step(float seconds) { return ++_steps >= Engine::GameStepsIn(seconds); }
    // Like Step, but restarts itself whenever the given seconds have elapsed.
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
