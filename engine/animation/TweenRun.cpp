/*
 * Keeps the list of tweens and advances them. Start adds a run; OnAnimate begins it when its delay
 * is over, then passes the elapsed time to Advance, which applies the progress and completes the
 * run at its end. Ended runs stay in the list until OnAnimate has walked it, so callbacks can
 * start or kill tweens meanwhile. Tasks that wait for a killed tween are released at the start of
 * a later OnAnimate.
 */
#include "engine/animation/TweenRun.h"

namespace Engine {
constexpr double ROUNDING = 1e-6;  // seconds; tolerance for sums of step lengths

double TweenTiming::Length() const {
    // Endless loops without a duration have length 0, so they are over at once.
    return loops < 0 && duration > 0 ? INFINITY : static_cast<double>(duration) * std::max(loops, 1);
}

bool TweenTiming::IsOverAt(double time) const { return time >= Length() - ROUNDING; }

float TweenTiming::ProgressAt(double time) const {
    const bool over = IsOverAt(time);
    // A tween that is over is not divided by its duration, which may be 0. With duration 2, time 5
    // and 4 loops, 2 loops are done and progress is 0.5.
    const double done = over ? std::max(loops, 1) : std::floor(time / duration + ROUNDING);
    const float progress = over ? 0 : static_cast<float>(std::max(0.0, time / duration - done));
    if (loopKind == LoopKind::Incremental) return static_cast<float>(done) + Eased(ease, progress);
    if (loopKind == LoopKind::Yoyo && std::fmod(done, 2) != 0) return Eased(ease, 1 - progress);
    return over && loopKind == LoopKind::Restart ? 1 : Eased(ease, progress);
}

double TweenRun::Now() const { return clock == Clock::Game ? App().time.Game() : App().time.real; }

void TweenRun::SetClock(Clock which) {
    clock = which;
    // The last update was measured on the old clock, so a difference from it would be meaningless.
    _lastUpdate = Now();
}

void TweenRun::Kill() {
    if (IsOver()) return;
    status = CANCELLED;
    unlink();
    onComplete.reset();
    if (!waiters.empty()) App().Get<Tweens>().CancelWaiters(*this);
}

void TweenRun::Complete() {
    unlink();
    // Held locally so that it survives a Kill from inside its own call. The run is then over, and
    // Finish is skipped.
    const auto call = std::move(onComplete);
    if (call && !call->isSilent) {
        call->unlink();
        call->Call();
    }
    if (!IsOver()) Finish(nullptr);
}

void TweenRun::Advance(double passed) {
    _time += passed;
    const double time = std::max(0.0, _time - delay);
    Apply(timing.ProgressAt(time));
    if (!IsOver() && timing.IsOverAt(time)) Complete();
}

// ---- the list of all tweens

bool IsInParkedTree(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (above->IsParked()) return true;
    return false;
}

void Tweens::Start(std::shared_ptr<TweenRun> run, SceneObject& object, unsigned values) {
    run->_object = &object;
    run->_values = values;
    run->_lastUpdate = run->Now();
    if (IsInParkedTree(object)) {
        run->status = TaskState::CANCELLED;
        return;
    }
    object.Attach(*run);
    _running.push_back(std::move(run));
}

void Tweens::Begin(TweenRun& run) {
    for (std::size_t i = 0; run._values && i < _running.size(); ++i) {
        TweenRun& other = *_running[i];
        // A tween still in its delay is left alone, and replaces this one when it begins.
        if (&other == &run || !other._begun || other.IsOver() || other._object != run._object ||
            !(other._values & run._values))
            continue;
        other.OnReplaced();
        other.Kill();
    }
    run._begun = true;
    run.Begin();
}

void Tweens::OnAnimate() {
    _notifying.swap(_killed);
    for (const auto& killed : _notifying) killed->ReleaseWaiters();
    _notifying.clear();

    const std::size_t count = _running.size();  // tweens that callbacks add start in the next frame
    // Start new tweens first: the tweens that they replace must not complete in the same frame.
    for (std::size_t i = 0; i < count; ++i) {
        TweenRun& run = *_running[i];
        if (!run._begun && !run.isPaused && !run.IsOver() && run.delay <= 0) App().Guard([&] { Begin(run); });
    }
    for (std::size_t i = 0; i < count; ++i) {
        TweenRun& run = *_running[i];
        const double now = run.Now();
        // Updated even while paused, so that the pause does not count as elapsed time after
        // resuming.
        const double passed = now - std::exchange(run._lastUpdate, now);
        if (run.isPaused || run.IsOver()) continue;
        App().Guard([&] {
            if (!run._begun) {
                // With delay 0.5, _time 0.45 and a step of 0.1, the tween begins now and Advance
                // applies the 0.05 beyond the delay.
                if (run._time + passed < run.delay - ROUNDING) {
                    run._time += passed;
                    return;
                }
                Begin(run);
            }
            run.Advance(passed);
        });
    }
    std::erase_if(_running, [](const auto& run) { return run->IsOver(); });
}
}  // namespace Engine
