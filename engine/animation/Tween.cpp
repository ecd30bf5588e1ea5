/*
 * Starts tweens of an object's values and adjusts them through a handle. ObjectTween creates a
 * run, Launch sets its timing and hands it to Tweens, and the returned Tweening shares it. Options
 * set on the handle afterwards still count, because Begin waits for Tweens::OnAnimate. Without an
 * object the handle has no run, and its setters change nothing.
 */
#include "engine/animation/Tween.h"

namespace Engine {
static Task<> FinishedTask() {
    CompletionSource<> source;
    source.SetResult();
    return source.GetTask();
}

Tweening::Tweening() : Task<>(FinishedTask()) {}

Tweening& Tweening::Delay(float seconds) {
    if (_run) _run->delay = seconds;
    return *this;
}

Tweening& Tweening::Loops(int count, LoopKind kind) {
    if (_run) {
        _run->timing.loops = count;
        _run->timing.loopKind = kind;
    }
    return *this;
}

Tweening& Tweening::Ease(Engine::Ease ease) {
    if (_run) _run->timing.ease = ease;
    return *this;
}

Tweening& Tweening::RealTime() {
    if (_run) _run->SetClock(Clock::Real);
    return *this;
}

Tweening& Tweening::Relative() {
    if (_run) _run->isRelative = true;
    return *this;
}

void Tweening::Pause() {
    if (_run) _run->isPaused = true;
}

void Tweening::Resume() {
    if (_run) _run->isPaused = false;
}

void Tweening::Kill() {
    if (_run) _run->Kill();
}

void Tweening::SetCallback(SceneObject& owner, std::unique_ptr<TweenCallback> onComplete) {
    // Returning here destroys the new callback uncalled; a running tween goes on without it.
    if (!IsRunning() || IsInParkedTree(owner)) return;
    owner.Attach(*onComplete);
    _run->onComplete = std::move(onComplete);
}

// ---- tweens of objects

namespace {
struct ValueTween final : TweenRun {
    ValueTween(SceneObject& o, TweenKind k, TweenNumbers goal) : object(o), kind(k), to(goal) {}
    // Until now `to` holds the numbers given by the caller. Here it becomes the actual goal,
    // computed from the value that the object has after the delay.
    void Begin() override {
        from = ReadValue(kind, object);
        to = GoalOf(kind, from, to, isRelative);
    }
    void Apply(float progress) override { WriteValue(kind, object, Between(from, to, progress)); }
    SceneObject& object;
    TweenKind kind;
    TweenNumbers from{}, to;
};

// Swings of equal duration and decreasing size.
struct Punch final : TweenRun {
    Punch(SceneObject& o, Vector2 a, int count, float e)
        : object(o), amount(a), vibrations(count), elasticity(e) {}
    void Begin() override { rest = object.transform.LocalScale().XY(); }
    // Each vibration is half a sine wave, so the swings alternate in sign. With 10 vibrations,
    // progress 0.05 gives sin(PI / 2) * 0.95 * 0.95 = 0.9025 of the amount.
    void Apply(float progress) override {
        const float swing =
            std::sin(PI * static_cast<float>(vibrations) * progress) * (1 - progress) * (1 - progress);
        object.transform.SetLocalScale(
            progress == 1 ? rest : rest + amount * (swing < 0 ? swing * elasticity : swing));
    }
    // Returns to the resting scale, so that the tween that takes over does not start from the
    // middle of a swing.
    void OnReplaced() override { Apply(1); }
    SceneObject& object;
    Vector2 amount, rest;
    int vibrations;
    float elasticity;
};

struct Hops final : TweenRun {
    Hops(SceneObject& o, Vector3 target, float h, int n) : object(o), to(target), height(h), count(n) {}
    void Begin() override { from = object.transform.Position(); }
    void Apply(float progress) override {
        // `done` is the finished part of the present hop. With 2 hops, progress 0.25 gives done =
        // 0.5 and 4 * 0.5 * 0.5 = 1, the full height. At progress 1 it is 0, so nothing is added
        // to the target.
        const float hop = progress * static_cast<float>(count), done = hop - std::floor(hop);
        Vector3 at = progress == 1 ? to : Lerp(from, to, progress);
        at.y += height * 4 * done * (1 - done);
        object.transform.SetPosition(at);
    }
    SceneObject& object;
    Vector3 from, to;
    float height;
    int count;
};

template <class Run>
Tweening Launch(std::shared_ptr<Run> run, float seconds, Ease ease, SceneObject& object, unsigned values) {
    run->timing.duration = seconds;
    run->timing.ease = ease;
    App().Get<Tweens>().Start(run, object, values);
    return Tweening(std::move(run));
}
}  // namespace

Tweening ObjectTween::Start(TweenKind kind, TweenNumbers to, float seconds) const {
    if (!_object) return {};
    return Launch(std::make_shared<ValueTween>(*_object, kind, to), seconds, Ease::OutQuad, *_object,
                  ValuesOf(kind));
}

// Registers under the bits of Scale, so a punch and a scale tween replace each other.
Tweening ObjectTween::PunchScale(Vector2 amount, float seconds, int vibrations, float elasticity) const {
    if (!_object) return {};
    return Launch(std::make_shared<Punch>(*_object, amount, vibrations, elasticity), seconds, Ease::Linear,
                  *_object, ValuesOf(TweenKind::Scale));
}

Tweening ObjectTween::Jump(Vector3 to, float height, int hops, float seconds) const {
    if (!_object) return {};
    return Launch(std::make_shared<Hops>(*_object, to, height, hops), seconds, Ease::Linear, *_object,
                  ValuesOf(TweenKind::Position));
}
}  // namespace Engine
