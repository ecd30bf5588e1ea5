/*
 * Answers questions about touches in phases of its own, where None stands for the absence of a
 * touch. GetTouches translates the engine's phases with PhaseOf, and Active takes the first
 * result, on which GetPress and the short questions in the header rest. IsTouch reads the engine's
 * touch directly, because IsTap needs its start and time of beginning, which InputTouch does not
 * carry.
 */
#include "packages/utility/input/NewInputSystemHelper.h"
#include "packages/utility/input/InputLegacyHelper.h"

namespace VelmorGames::Utility {
namespace {
using Phase = NewInputSystemHelper::TouchPhase;
Phase PhaseOf(const Engine::Touch& touch) {
    // Indexed by the number of the engine's phase, so the table must follow the order of that
    // enumeration. A cast would not do, since here None takes the number 0.
    constexpr Phase PHASES[] = {Phase::Began, Phase::Moved, Phase::Stationary, Phase::Ended, Phase::Canceled};
    return PHASES[static_cast<std::size_t>(touch.phase)];
}

// Short, and without leaving its place.
bool IsTap(const Engine::Touch& touch) {
    constexpr double LONGEST = 0.2;  // seconds
    // With a threshold of 10, a touch that has moved by 4 is a tap after 0.15 seconds but not
    // after 0.25. A move of exactly 10 is too far.
    return Engine::App().time.real - touch.began <= LONGEST &&
           Distance(touch.start, touch.position) < Engine::App().Get<Engine::Pointers>().dragThreshold;
}
}  // namespace

void NewInputSystemHelper::EnableEnhancedTouch() { Engine::App().Get<Engine::Touches>(); }

int NewInputSystemHelper::GetTouches(std::span<InputTouch> touches) {
    const auto now = Engine::App().Get<Engine::Touches>().Now();
    const std::size_t count = std::min(touches.size(), now.size());
    for (std::size_t i = 0; i < count; ++i) touches[i] = {now[i].finger, PhaseOf(now[i]), now[i].position};
    return static_cast<int>(count);
}

NewInputSystemHelper::InputTouch NewInputSystemHelper::Active() {
    InputTouch first;
    // Without touches nothing is written, and the phase stays None.
    GetTouches({&first, 1});
    return first;
}

bool NewInputSystemHelper::IsTouch() {
    const auto touches = Engine::App().Get<Engine::Touches>().Now();
    if (touches.empty()) return false;
    const Phase phase = PhaseOf(touches.front());
    // A quick tap gives true at its beginning and again at its end, a long press or a drag only at
    // its beginning.
    return phase == Phase::Began || (phase == Phase::Ended && IsTap(touches.front()));
}

bool NewInputSystemHelper::GetPress() {
    const TouchPhase phase = Active().phase;
    return phase == TouchPhase::Moved || phase == TouchPhase::Stationary;
}

int NewInputSystemHelper::GetPositions(std::span<Engine::Vector2> positions) {
    return InputLegacyHelper::GetPositions(positions);
}
}  // namespace VelmorGames::Utility
