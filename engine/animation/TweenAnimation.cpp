/*
 * Plays a tween that is set up by fields, forwards or backwards along its own timeline. Launch
 * starts a Run, whose Advance leads back to the component: it moves _time in the present
 * direction, and Show writes the value for that time. _time includes the delay and outlives a run,
 * so playback can turn round or continue later. Tweens of one object that change the same value
 * coordinate through IsFirstOfValue.
 */
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(TweenAnimation)
constexpr double ROUNDING = 1e-6;  // loops; tolerance at the end of a loop

// Started without value bits, so in Tweens it neither replaces other tweens nor is replaced. The
// inherited delay and timing stay unused because Advance is overridden.
struct TweenAnimation::Run final : TweenRun {
    explicit Run(TweenAnimation& a) : animation(a) {}
    void Advance(double passed) override { animation.Advance(passed, *this); }
    void Apply(float) override {}
    using TweenRun::Complete;
    TweenAnimation& animation;
};

bool TweenAnimation::IsFirstOfValue() const {
    bool before = true;  // `other` comes before this one
    for (const auto& component : Owner().Components()) {
        const auto* other = component->As<TweenAnimation>();
        if (other == this) before = false;
        if (!other || other == this || !other->IsEnabled() || !(ValuesOf(kind) & ValuesOf(other->kind)))
            continue;
        // The shortest delay wins, then the earlier component: of the delays 0.5, 0.2 and 0.2 it
        // is the second.
        if (other->delay < delay || (before && other->delay == delay)) return false;
    }
    return true;
}

void TweenAnimation::Capture() {
    _captured = true;
    _from = from.isSet ? from.numbers : ReadValue(kind, Owner());
    // With both angles given, do not shorten the way: 0 to 360 is a full turn.
    _to = from.isSet && !relative ? to.numbers : GoalOf(kind, _from, to.numbers, relative);
}

void TweenAnimation::OnEnable() {
    if (autoPlay && !_touched) PlayForwards();
}

void TweenAnimation::OnReturnToPool() {
    if (_captured && IsFirstOfValue()) WriteValue(kind, Owner(), _from);
    _time = 0;
    _touched = _begun = false;
}

// ---- playback

void TweenAnimation::Launch(int direction) {
    if (!IsEnabled()) return;
    _touched = true;
    _direction = direction;
    if (_running.IsRunning()) return _running.Resume();
    // Nothing is left to play in this direction. A run still in progress was resumed above and
    // follows the new direction from its next Advance.
    if (direction > 0 ? Timing().IsOverAt(_time - delay) : _time <= 0) return;
    auto run = std::make_shared<Run>(*this);
    run->SetClock(realTime ? Clock::Real : Clock::Game);
    App().Get<Tweens>().Start(run, Owner());
    _running = Tweening(std::move(run));
}

void TweenAnimation::Play() { Launch(_direction); }
void TweenAnimation::PlayForwards() { Launch(1); }
void TweenAnimation::PlayBackwards() { Launch(-1); }
void TweenAnimation::Pause() { _running.Pause(); }

void TweenAnimation::Rewind(bool includeDelay) {
    if (!IsEnabled()) return;
    _touched = true;
    _running.Kill();
    _direction = 1;
    _time = includeDelay ? 0 : delay;
    _begun = false;
    if (!_captured) Capture();
    if (IsFirstOfValue()) WriteValue(kind, Owner(), _from);
}

void TweenAnimation::SmoothRewind() {
    // Index of the loop that contains the present time; an exact end belongs to the loop before
    // it. With duration 2 and no delay, _time 3.5 is in loop 1 with 1.5 played: Restart continues
    // from 1.5, Yoyo from 0.5, where its value is the same.
    const double loop = duration > 0 ? std::ceil((_time - delay) / duration - ROUNDING) - 1 : 0;
    if (loop > 0 && loopKind != LoopKind::Incremental) {
        const double played = _time - delay - loop * duration;
        const bool isBackwards = loopKind == LoopKind::Yoyo && std::fmod(loop, 2) != 0;
        _time = delay + (isBackwards ? duration - played : played);
    }
    PlayBackwards();
}

Tweening TweenAnimation::Restart(bool includeDelay) {
    Rewind(includeDelay);
    PlayForwards();
    return _running;
}

void TweenAnimation::Advance(double passed, Run& run) {
    _time += passed * _direction;
    const bool isBack = _direction < 0 && _time <= delay;
    const bool isOver = _direction > 0 && Timing().IsOverAt(_time - delay);
    if (isBack) _time = delay;
    if (isOver) _time = delay + Timing().Length();
    Show();
    // Playing forwards again then includes the delay, and Launch finds nothing left to play
    // backwards.
    if (isBack) _time = 0;
    if (isOver) onComplete();
    // The callback may have ended this run already, through Rewind or Restart.
    if ((isBack || isOver) && !run.IsOver()) run.Complete();
}

void TweenAnimation::Show() {
    const double time = _time - delay;
    if (!_captured) Capture();
    if (time < 0) {
        if (IsFirstOfValue()) WriteValue(kind, Owner(), _from);
        return;
    }
    if (!std::exchange(_begun, true) && !IsFirstOfValue())
        Capture();  // start from the earlier tween's result
    WriteValue(kind, Owner(), Between(_from, _to, Timing().ProgressAt(time)));
}
}  // namespace Engine
