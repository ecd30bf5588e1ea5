/*
 * Turns requests for vibrations into timing patterns and hands them to the device. The simple
 * calls narrow down to one another: Vibrate calls CreateOneShot, which calls CreateWaveform, where
 * the switch is checked. The switch lives in a State object held by the application, so it is
 * shared by all callers.
 */
#include "extras/utility/machine/Vibrator2.h"

#include "engine/base/Errors.h"
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
struct Vibrator2::State {
    bool isActive = true;
    static bool& Active() { return Engine::App().Get<State>().isActive; }
};

void Vibrator2::Initialize(bool active) { State::Active() = active; }

void Vibrator2::SetActive(bool active) {
    // The switch must be set first: Vibrate checks it, so the short confirmation would stay silent
    // if the order were reversed.
    State::Active() = active;
    active ? Vibrate() : Cancel();
}

void Vibrator2::CreateOneShot(std::int64_t milliseconds, int amplitude) {
    // The leading 0 is an off time of no length, so 500 ms becomes {0, 500} and starts at once.
    // Without strengths the device uses its own.
    if (amplitude == DefaultAmplitude) return CreateWaveform({0, milliseconds});
    CreateWaveform({0, milliseconds}, {0, amplitude});
}

void Vibrator2::CreateWaveform(const std::vector<std::int64_t>& timings, bool repeat) {
    CreateWaveform(timings, {}, repeat);
}

void Vibrator2::CreateWaveform(const std::vector<std::int64_t>& timings, const std::vector<int>& amplitudes,
                               bool repeat) {
    if (State::Active()) Engine::App().device.Vibrate({timings, amplitudes, repeat ? 0 : -1});
}

void Vibrator2::CreateVibrationEffect(const std::string& function, const std::vector<Argument>& args) {
    using Times = std::vector<std::int64_t>;
    Engine::VibrationPattern effect;
    if (function == "createOneShot" && args.size() == 2) {
        effect.timings = {0, std::get<std::int64_t>(args[0])};
        effect.strengths = {0, static_cast<int>(std::get<std::int64_t>(args[1]))};
    } else if (function == "createWaveform" && (args.size() == 2 || args.size() == 3)) {
        effect.timings = std::get<Times>(args[0]);
        if (args.size() == 3) {
            const Times& strengths = std::get<Times>(args[1]);
            effect.strengths.assign(strengths.begin(), strengths.end());
        }
        // The last argument is the repeat index in both forms, with or without strengths. An
        // argument of the wrong type makes std::get throw std::bad_variant_access.
        effect.repeatFrom = static_cast<int>(std::get<std::int64_t>(args.back()));
    } else {
        throw Engine::ArgumentError("there is no vibration " + function + " with these arguments");
    }
    Engine::App().device.Vibrate(effect);
}

void Vibrator2::Cancel() { Engine::App().device.CancelVibration(); }
}  // namespace VelmorGames::Utility
