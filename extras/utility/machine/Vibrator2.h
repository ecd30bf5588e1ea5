// Vibrations with a strength, and with their own switch.
// Brisel uses VibrationHelper instead.
#pragma once
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace VelmorGames::Utility {
class Vibrator2 {
public:
    static constexpr int DefaultAmplitude = -1;  // default of the device; otherwise 1 to 255

    static void Initialize(bool active);
    static void SetActive(bool active);
    static void Vibrate(std::int64_t milliseconds = 1000) { CreateOneShot(milliseconds, DefaultAmplitude); }
    static void CreateOneShot(std::int64_t milliseconds, int amplitude);
    // Alternating off and on times in milliseconds, optionally with a strength for each.
    static void CreateWaveform(const std::vector<std::int64_t>& timings, bool repeat = false);
    static void CreateWaveform(const std::vector<std::int64_t>& timings, const std::vector<int>& amplitudes,
                               bool repeat = false);
    // Plays an effect by the name of its factory function: "createOneShot" (milliseconds, strength) or
    // "createWaveform" (timings, optional strengths, and the index to repeat from, -1 for none).
    using Argument = std::variant<std::int64_t, std::vector<std::int64_t>>;
    static void CreateVibrationEffect(const std::string& function, const std::vector<Argument>& args);
    static void Cancel();

private:
    struct State;
};
}  // namespace VelmorGames::Utility
