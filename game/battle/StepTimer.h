// Counts physics steps towards a time. A second is 60 of them and not 61, which a sum of 60 small numbers
// cannot promise.
#pragma once
#include "engine/core/Application.h"

namespace Brisel {
class StepTimer {
public:
    void Restart(float passed = 0) {
        _steps = Engine::GameStepsIn(passed);
    }  // as if so many seconds had gone
    // One more step. Tells whether that many seconds have passed by now.
    bool Step(float seconds) { return ++_steps >= Engine::GameStepsIn(seconds); }
    bool HasPassed(float seconds) const { return _steps >= Engine::GameStepsIn(seconds); }
    float Seconds() const {
        return static_cast<float>(static_cast<double>(_steps) * Engine::App().time.step);
    }

private:
    long _steps = 0;
};
}  // namespace Brisel
