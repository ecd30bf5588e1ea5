/*
 * Play dims the screen and starts a coroutine that reveals the spinner; Stop undoes both. Both
 * first call EndReveal, so at most one reveal and one set of loops is alive.
 */
#include "packages/navigation/effects/NetworkProgressController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Navigation {
using namespace Engine;
ENGINE_COMPONENT(NetworkProgressController)

namespace {
constexpr double SPINNER_DELAY = 2;  // seconds
constexpr float ROUND = 1;           // seconds; one repetition of the spinner's animations
constexpr int VIBRATIONS = 2;        // in each
}  // namespace

void NetworkProgressController::OnCreate() {
    backgroundObject->SetActive(false);
    iconObject->SetActive(false);
}

void NetworkProgressController::Play(bool lazy) {
    EndReveal();
    backgroundObject->SetActive(true);
    _cts.emplace();
    RevealAsync(lazy, _cts->Token()).Forget();
}

void NetworkProgressController::Stop() {
    EndReveal();
    iconObject->SetActive(false);
    backgroundObject->SetActive(false);
}

void NetworkProgressController::EndReveal() {
    // Ends a reveal that still waits in its delay. Otherwise the spinner would appear after Stop
    // had hidden everything.
    if (_cts) _cts->Cancel();
    _cts.reset();
    // The animations repeat without end, so they must be killed here.
    for (Tweening& loop : std::exchange(_loops, {})) loop.Kill();
}

Task<> NetworkProgressController::RevealAsync(bool lazy, CancellationToken ct) {
    // Real time, so the wait also runs out while game time stands still.
    if (lazy) co_await Delay(SPINNER_DELAY, Clock::Real, ct);
    iconObject->SetActive(true);
    if (enableRotate)
        _loops.push_back(
            Tween(iconObject).Turn(360, ROUND).Relative().Ease(Ease::Linear).Loops(-1).RealTime());
    if (enablePunchScale)
        _loops.push_back(Tween(iconObject).PunchScale({0.3f, 0.3f}, ROUND, VIBRATIONS).Loops(-1).RealTime());
}
}  // namespace VelmorGames::Navigation
