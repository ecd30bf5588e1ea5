#include "extras/utility/RxCountDownTimer.h"

#include <cmath>
#include "engine/core/Application.h"

namespace VelmorGames::Utility {
void RxCountDownTimer::Create(int countTime, float period) {
    _leftTime = static_cast<float>(countTime);
    _period = period;
}

void RxCountDownTimer::Start(Engine::CancellationToken cancellationToken) {
    Stop();  // only one run at a time
    _cts = {};
    Run(std::move(cancellationToken)).Forget();
}

void RxCountDownTimer::Stop() {
    Dispose();
    _cts.Cancel();
}

void RxCountDownTimer::Dispose() {
    _run.reset();
    EndTasks();
}

void RxCountDownTimer::AddTime(float seconds) {
    _leftTime += seconds;
    _prevTime += seconds;
    _timeAdded.Emit(seconds);
}

// A subscriber may stop, restart or destroy the timer. So after each event, check whether this run
// is still the current one.
Engine::Task<> RxCountDownTimer::Run(Engine::CancellationToken outer) {
    const Engine::Ref<Engine::Referable> run = &_run.emplace();
    _prevTime = _leftTime;
    _counted.Emit(_leftTime);
    while (run && _leftTime > 0) {
        if (outer.IsCancelled()) _cts.Cancel();
        if (!_isPaused) Advance();
        co_await Engine::NextFrame();
    }
    if (run) _counted.Emit(0);
    if (run) _completed.Emit();
    if (run) _cts.Cancel();
}

void RxCountDownTimer::Advance() {
    const auto passed = static_cast<float>(Engine::App().time.frameLength);
    _leftTime = std::max(0.0f, _leftTime - passed * TimeScale);
    if (_prevTime - _leftTime <= _period) return;
    _prevTime = _leftTime;
    _counted.Emit(std::ceil(_leftTime / _period) * _period);
}
}  // namespace VelmorGames::Utility
