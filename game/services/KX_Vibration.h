// Controls the device's vibration. VibrationHelper checks the player's setting first.
#pragma once
#include "engine/core/Application.h"

namespace Brisel::Helper {
class KX_Vibration {
public:
    static void Vibrate(std::int64_t milliseconds) {
        Engine::App().device.Vibrate(static_cast<int>(milliseconds));
    }
    static void HitHero() { Vibrate(10); }

    // ---- unused in Brisel
    static void Init() {}  // the device needs no preparation
    static bool LoadOnOff() { return true; }
    static bool isActive() { return true; }
    // Alternating off and on times in ms. repeat: index from which the pattern repeats, or -1.
    static void Vibrate(std::vector<std::int64_t> pattern, int repeat) {
        Engine::App().device.Vibrate({.timings = std::move(pattern), .repeatFrom = repeat});
    }
    static void SetVibration(bool isSetActive) { isSetActive ? VibrateOn() : Cancel(); }
    static void VibrateOn() {
        Vibrate(40);
        SaveOnOff(true);
    }
    static void Cancel() {
        Engine::App().device.CancelVibration();
        SaveOnOff(false);
    }
    static void SaveOnOff(bool isActive) { Engine::App().Get<State>().isActiveVibration = isActive; }
    static bool isActiveVibration() { return Engine::App().Get<State>().isActiveVibration; }

    static std::string CountryCode() {  // "null" without a network
        const bool offline = Engine::App().device.Reachability() == Engine::Reachability::None;
        return offline ? "null" : Engine::App().device.Country();
    }

private:
    struct State {
        bool isActiveVibration = true;
    };
};
}  // namespace Brisel::Helper
