// Vibrations by name, behind one switch.
// For games to come: Brisel vibrates with VibrationHelper.
#pragma once
#include <cstdint>
#include <vector>

namespace VelmorGames::Utility {
class Vibrator {
public:
    static void Initialize(bool active);
    static void SetActive(bool active);  // switched on, it says so with a second of vibration
    static bool HasVibrator();
    static void Vibrate(std::int64_t duration = 1000);  // milliseconds
    // Off and on times in turn, once or until it is cancelled.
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
