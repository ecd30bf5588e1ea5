// Named vibrations with a common switch.
// Brisel uses VibrationHelper instead.
#pragma once
#include <cstdint>
#include <vector>

namespace VelmorGames::Utility {
class Vibrator {
public:
    static void Initialize(bool active);
    static void SetActive(bool active);  // vibrates for a second when it is switched on
    static bool HasVibrator();
    static void Vibrate(std::int64_t duration = 1000);  // milliseconds
    // Alternating off and on times in milliseconds, played once or until Cancel().
    static void Vibrate(const std::vector<std::int64_t>& pattern, bool repeat);
    static void Cancel();

    static void Drag() { Play(30, {450, 30}); }
    static void Bite() { Play(100, {500, 100}); }
    static void Struggle() { Play(500); }
    static void Touch() { Play(100); }
    static void Striking() { Play(30, {100, 30}); }
    static void Success() { Play(1000); }
    static void Fail() { Play(500); }

private:
    struct State;
    static void Play(std::int64_t duration, const std::vector<std::int64_t>& pattern = {});
};
}  // namespace VelmorGames::Utility
