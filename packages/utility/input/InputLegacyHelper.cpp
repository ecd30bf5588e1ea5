/*
 * Answers questions about touches from a list that Now fetches afresh for each call, so nothing is
 * remembered between calls. The questions about a phase go through FirstIs, which looks at the
 * front touch alone. GetTouches and GetPositions copy the list into memory of the caller and
 * differ in what they do when it is too small.
 */
#include "packages/utility/input/InputLegacyHelper.h"
#include "engine/base/Errors.h"

namespace VelmorGames::Utility {
using Engine::Touch;
using Engine::TouchPhase;

namespace {
std::vector<Touch> Now() { return Engine::App().Get<Engine::Touches>().Now(); }
// False without touches. If a second finger comes down while the first one rests, GetDown stays
// false and GetPress is true.
bool FirstIs(std::initializer_list<TouchPhase> phases) {
    const auto touches = Now();
    return !touches.empty() && std::find(phases.begin(), phases.end(), touches.front().phase) != phases.end();
}
}  // namespace

int InputLegacyHelper::GetTouches(std::span<InputTouch> touches) {
    const auto now = Now();
    // Touches beyond the size of the span are dropped: with room for one and three touches, one is
    // written and 1 returned.
    const std::size_t count = std::min(touches.size(), now.size());
    for (std::size_t i = 0; i < count; ++i) touches[i] = {now[i].finger, now[i].phase, now[i].position};
    return static_cast<int>(count);
}

bool InputLegacyHelper::GetDown() { return FirstIs({TouchPhase::Began}); }
bool InputLegacyHelper::GetUp() { return FirstIs({TouchPhase::Ended}); }
bool InputLegacyHelper::GetPress() { return FirstIs({TouchPhase::Moved, TouchPhase::Stationary}); }
bool InputLegacyHelper::IsInput() { return !Now().empty(); }
bool InputLegacyHelper::IsCancel() { return FirstIs({TouchPhase::Canceled}); }

Engine::Vector2 InputLegacyHelper::GetPosition() {
    const auto touches = Now();
    // Zero may also be a real position; IsInput tells the two apart.
    return touches.empty() ? Engine::Vector2() : touches.front().position;
}

int InputLegacyHelper::GetPositions(std::span<Engine::Vector2> positions) {
    const auto touches = Now();
    for (std::size_t i = 0; i < touches.size(); ++i) {
        // The check stands inside the loop, so with three touches and room for two, both elements
        // are written before it throws.
        if (i >= positions.size()) throw Engine::IndexOutOfRangeError("more touches than positions");
        positions[i] = touches[i].position;
    }
    return static_cast<int>(touches.size());
}
}  // namespace VelmorGames::Utility
