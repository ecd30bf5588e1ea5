// Vibrations with a strength, behind a switch of their own.
// For games to come: Brisel vibrates with VibrationHelper.
#pragma once
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace VelmorGames::Utility {
class Vibrator2 {
public:
    static constexpr int DefaultAmplitude = -1;  // as strong as the device likes; otherwise 1 to 255

    static void Initialize(bool active);
    static void SetActive(bool active);
    static void Vibrate(std::int64_t milliseconds = 1000) { CreateOneShot(milliseconds, DefaultAmplitude); }
    static void CreateOneShot(std::int64_t milliseconds, int amplitude);
    // Off and on times in turn, each with its own strength if there are any.
    static void CreateWaveform(const std::vector<std::int64_t>& timings, bool repeat = false);
    static void CreateWaveform(const std::vector<std::int64_t>& timings, const std::vector<int>& amplitudes,
                               bool repeat = false);
    // An effect by the name of its factory: "createOneShot" (milliseconds, strength), or "createWaveform"
    // (timings, perhaps strengths, and the index to repeat from, -1 for none).
    using Argument = std::variant<std::int64_t, std::vector<std::int64_t>>;
    static void CreateVibrationEffect(const std::string& function, const std::vector<Argument>& args);
    static void Cancel();

private:
    struct State;
};
}  // namespace VelmorGames::Utility
