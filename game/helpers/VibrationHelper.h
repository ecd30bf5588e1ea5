// The short vibration that tells the player he was hit. His setting switches it off.
#pragma once
#include "engine/core/Application.h"

namespace Brisel::Helper {
class VibrationHelper {
public:
    void SetActive(bool active) { _active = active; }
    void HitHero() const {
        if (_active) Engine::App().device.Vibrate(HIT_MILLISECONDS);
    }

private:
    static constexpr int HIT_MILLISECONDS = 10;
    bool _active = true;
};
}  // namespace Brisel::Helper
