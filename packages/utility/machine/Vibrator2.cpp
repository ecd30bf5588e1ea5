/*
 * Sends vibrations to the device as long as a switch is on. Vibrate, CreateOneShot and the shorter
 * CreateWaveform all end in the CreateWaveform with strengths, which checks the switch. Cancel
 * reaches the device whatever the switch says.
 */
#include "packages/utility/machine/Vibrator2.h"

#include "engine/core/Application.h"

namespace VelmorGames::Utility {
struct Vibrator2::State {
    bool isActive = true;
    static bool& Active() { return Engine::App().Get<State>().isActive; }
};

void Vibrator2::Initialize(bool active) { State::Active() = active; }

void Vibrator2::SetActive(bool active) {
    // The switch is set first, because Vibrate checks it and would otherwise stay silent when
    // switching on.
    State::Active() = active;
    active ? Vibrate() : Cancel();
}

void Vibrator2::CreateOneShot(std::int64_t milliseconds, int amplitude) {
    // The list begins with an off time: {0, 300} waits for nothing and then vibrates for 300
    // milliseconds.
    if (amplitude == DefaultAmplitude) return CreateWaveform({0, milliseconds});
    CreateWaveform({0, milliseconds}, {0, amplitude});
}

void Vibrator2::CreateWaveform(const std::vector<std::int64_t>& timings, bool repeat) {
    CreateWaveform(timings, {}, repeat);
}

void Vibrator2::CreateWaveform(const std::vector<std::int64_t>& timings, const std::vector<int>& amplitudes,
                               bool repeat) {
    // The last value is the index to repeat from: 0 starts over with the whole pattern, -1 plays
    // it once.
    if (State::Active()) Engine::App().device.Vibrate({timings, amplitudes, repeat ? 0 : -1});
}

void Vibrator2::Cancel() { Engine::App().device.CancelVibration(); }
}  // namespace VelmorGames::Utility
