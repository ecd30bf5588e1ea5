/*
 * Passes single vibrations and patterns to the device while a common switch is on. The switch
 * lives in a State object that is fetched from the application, so all callers share it. Both
 * Vibrate overloads test it, but Cancel does not, and Play combines the three for the named
 * vibrations.
 */
#include "extras/utility/machine/Vibrator.h"
#include <fmt/format.h>
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
namespace {
Engine::Device& Device() { return Engine::App().device; }
void Write(std::string_view line) { Engine::App().WriteLog(Engine::LogChannel::Plain, line); }
}  // namespace

struct Vibrator::State {
    bool isActive = true;
    static bool& Active() { return Engine::App().Get<State>().isActive; }
};

// Sets the switch silently, whereas SetActive also vibrates or cancels.
void Vibrator::Initialize(bool active) { State::Active() = active; }

void Vibrator::SetActive(bool active) {
    // Must come before Vibrate, which would otherwise still see the old value and return.
    State::Active() = active;
    active ? Vibrate() : Cancel();
}

bool Vibrator::HasVibrator() { return Device().HasVibrator(); }

void Vibrator::Vibrate(std::int64_t duration) {
    if (!State::Active()) return;
    // format_to does not check the size: the text takes 19 characters and a 64-bit number at most
    // 20, so 48 are enough.
    char line[48];
    Write({line, fmt::format_to(+line, "Vibrate Duration : {}", duration)});
    Device().Vibrate(static_cast<int>(duration));
}

void Vibrator::Vibrate(const std::vector<std::int64_t>& pattern, bool repeat) {
    if (!State::Active()) return;
    Write(repeat ? "Vibrate Duration Repeat : True" : "Vibrate Duration Repeat : False");
    // A repeat starts again at index 0, the first pause; -1 plays the pattern once.
    Device().Vibrate({.timings = pattern, .repeatFrom = repeat ? 0 : -1});
}

void Vibrator::Cancel() { Device().CancelVibration(); }

void Vibrator::Play(std::int64_t duration, const std::vector<std::int64_t>& pattern) {
    // Ends a pattern that may still be repeating, even when the switch is off.
    Cancel();
    Vibrate(duration);
    if (!pattern.empty()) Vibrate(pattern, false);
}
}  // namespace VelmorGames::Utility
