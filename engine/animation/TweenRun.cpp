#include "engine/animation/TweenRun.h"

namespace Engine {
constexpr double ROUNDING = 1e-6;  // sums of step lengths miss the full duration by less

double TweenRun::Now() const { return clock == Clock::Game ? App().time.Game() : App().time.real; }

void TweenRun::SetClock(Clock which) {
    clock = which;
    _last = Now();
}

void TweenRun::Kill() {
    if (IsOver()) return;
    status = CANCELLED;
    unlink();
    ending.reset();
    if (!waiters.empty()) App().Get<Tweens>().TellWaiters(*this);
}

void TweenRun::Complete() {
    unlink();
    const auto call = std::move(ending);
    if (call && !call->isSilent) {
        call->unlink();
        call->Call();
    }
    if (!IsOver()) Finish(nullptr);
}

void TweenRun::Advance(double passed) {
    _time += passed;
    const double time = std::max(0.0, _time - delay), length = duration;
    const bool arrives = loops >= 0 || length <= 0;
    const int count = loops < 0 ? 1 : loops;
    if (arrives && time >= length * count - ROUNDING) {
        Apply(loopKind == LoopKind::Incremental ? static_cast<float>(count)
              : loopKind == LoopKind::Yoyo      ? static_cast<float>(count % 2)
                                                : 1.0f);
        if (!IsOver()) Complete();
        return;
    }
    const double done = std::floor(time / length + ROUNDING);
    const float part = static_cast<float>(std::max(0.0, time / length - done));
    const bool backwards = loopKind == LoopKind::Yoyo && std::fmod(done, 2) != 0;
    Apply(Eased(ease, backwards ? 1 - part : part) +
          (loopKind == LoopKind::Incremental ? static_cast<float>(done) : 0));
}

void PropertyTween::Begin() {
    if (!_hasFrom) _from = _property.read(_subject, _detail);
    for (std::size_t i = 0; i < _to.size(); ++i) {
        if (isRelative)
            _to[i] += _from[i];
        else if (_property.isAngle)
            _to[i] = _from[i] + std::remainder(_to[i] - _from[i], 360.0f);
    }
}

void PropertyTween::Apply(float part) {
    TweenValues now;
    for (std::size_t i = 0; i < now.size(); ++i) now[i] = part == 1 ? _to[i] : Lerp(_from[i], _to[i], part);
    _property.write(_subject, _detail, now);
}

// ---- all of them

bool IsAtRest(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (above->IsParked()) return true;
    return false;
}

void Tweens::Start(std::shared_ptr<TweenRun> run, SceneObject& object, const void* subject, unsigned values) {
    run->_subject = subject;
    run->_values = values;
    run->_last = run->Now();
    if (IsAtRest(object)) {
        run->status = TaskState::CANCELLED;
        return;
    }
    object.Attach(*run);
    _running.push_back(std::move(run));
}

void Tweens::Begin(TweenRun& run) {
    for (std::size_t i = 0; run._values && i < _running.size(); ++i) {
        TweenRun& other = *_running[i];
        if (&other == &run || !other._begun || other.IsOver() || other._subject != run._subject ||
            !(other._values & run._values))
            continue;
        other.GiveWay();
        other.Kill();
    }
    run._begun = true;
    run.Begin();
}

void Tweens::OnAnimate() {
    _telling.swap(_killed);
    for (const auto& killed : _telling) killed->ReleaseWaiters();
    _telling.clear();

    const std::size_t count = _running.size();  // those that callbacks start now begin in the next frame
    const auto guarded = [](const auto& call) {
        try {
            call();
        } catch (...) {
            App().Report(std::current_exception());
        }
    };
    // First all that begin: what they replace must not arrive in the same frame.
    for (std::size_t i = 0; i < count; ++i) {
        TweenRun& run = *_running[i];
        if (!run._begun && !run.isPaused && !run.IsOver() && run.delay <= 0) guarded([&] { Begin(run); });
    }
    for (std::size_t i = 0; i < count; ++i) {
        TweenRun& run = *_running[i];
        const double now = run.Now();
        const double passed = now - std::exchange(run._last, now);
        if (run.isPaused || run.IsOver()) continue;
        guarded([&] {
            if (!run._begun) {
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
