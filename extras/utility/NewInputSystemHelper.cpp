/*
 * Answers questions about touch input from the engine's current touches, and falls back to the
 * mouse when no finger is down. Fingers supplies the real touches, GetTouches turns them or the
 * mouse into InputTouch values, and Active takes the first of these for the simple queries in the
 * header. Nothing is stored here between calls, so each query reads the engine's state anew.
 */
#include "extras/utility/NewInputSystemHelper.h"
#include "engine/base/Errors.h"
#include "extras/engine/Mouse.h"

namespace VelmorGames::Utility {
using Engine::Mouse;

namespace {
using Phase = NewInputSystemHelper::TouchPhase;
// The engine's phase is used as an index without a check, so the table must keep the order of the
// engine's enum, which differs from that of TouchPhase.
Phase PhaseOf(const Engine::Touch& touch) {
    constexpr Phase PHASES[] = {Phase::Began, Phase::Moved, Phase::Stationary, Phase::Ended, Phase::Canceled};
    return PHASES[static_cast<std::size_t>(touch.phase)];
}

const Mouse& TheMouse() { return Engine::App().Get<Mouse>(); }
NewInputSystemHelper::InputTouch MouseTouch() {
    const Mouse& mouse = TheMouse();
    // The order decides when several hold: a button that went down and up within one frame is
    // reported as Began.
    const Phase phase = mouse.WentDown()      ? Phase::Began
                        : mouse.WasReleased() ? Phase::Ended
                        : mouse.IsPressed()   ? Phase::Stationary
                                              : Phase::None;
    return {Mouse::FINGER, phase, mouse.Position()};
}

// A short touch without movement.
bool IsTap(const Engine::Touch& touch) {
    constexpr double MAX_DURATION = 0.2;  // seconds
    // Only the start and the present position are compared, so a finger that strayed and came back
    // still counts.
    return Engine::App().time.real - touch.began <= MAX_DURATION &&
           Distance(touch.start, touch.position) < Engine::App().Get<Engine::Pointers>().dragThreshold;
}
}  // namespace

void NewInputSystemHelper::EnableEnhancedTouch() {
    Engine::App().Get<Engine::Touches>();
    TheMouse();
}

std::vector<Engine::Touch> NewInputSystemHelper::Fingers() {
    auto touches = Engine::App().Get<Engine::Touches>().Now();
    // The mouse's own entry must go, because callers take an empty list as the sign to use the
    // mouse.
    std::erase_if(touches, [](const Engine::Touch& touch) { return touch.finger == Mouse::FINGER; });
    return touches;
}

int NewInputSystemHelper::GetTouches(std::span<InputTouch> touches) {
    const auto now = Fingers();
    if (now.empty()) {
        if (!TheMouse().IsThere() || touches.empty()) return 0;
        touches[0] = MouseTouch();
        // Returns 0 if no button is involved, yet the entry is already filled. GetPosition relies
        // on this to give the mouse position at such times.
        return touches[0].phase != Phase::None;
    }
    const std::size_t count = std::min(touches.size(), now.size());
    for (std::size_t i = 0; i < count; ++i) touches[i] = {now[i].finger, PhaseOf(now[i]), now[i].position};
    return static_cast<int>(count);
}

NewInputSystemHelper::InputTouch NewInputSystemHelper::Active() {
    InputTouch first;
    GetTouches({&first, 1});
    return first;
}

bool NewInputSystemHelper::IsTouch() {
    const auto touches = Fingers();
    if (touches.empty()) return GetDown();
    const Phase phase = PhaseOf(touches.front());
    return phase == Phase::Began || (phase == Phase::Ended && IsTap(touches.front()));
}

// False in the frame of Began. A held mouse button counts through Stationary, as MouseTouch does
// not report Moved.
bool NewInputSystemHelper::GetPress() {
    const TouchPhase phase = Active().phase;
    return phase == TouchPhase::Moved || phase == TouchPhase::Stationary;
}

int NewInputSystemHelper::GetPositions(std::span<Engine::Vector2> positions) {
    std::vector<Engine::Vector2> places;
    for (const Engine::Touch& touch : Fingers()) places.push_back(touch.position);
    if (places.empty() && TheMouse().IsThere()) places.push_back(TheMouse().Position());
    // What fits is copied before the check below, so the span is filled even when this throws.
    // GetTouches drops the surplus silently instead.
    std::copy_n(places.begin(), std::min(places.size(), positions.size()), positions.begin());
    if (places.size() > positions.size()) throw Engine::IndexOutOfRangeError("more touches than positions");
    return static_cast<int>(places.size());
}

bool NewInputSystemHelper::IsPointerOverSceneObject(Engine::Pointers& pointers) {
    const auto touches = Fingers();
    if (!touches.empty()) return pointers.IsOverObject(touches.front().finger);
    return TheMouse().IsThere() && !pointers.ObjectsAt(TheMouse().Position()).empty();
}
}  // namespace VelmorGames::Utility
