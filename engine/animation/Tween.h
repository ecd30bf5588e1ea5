// Tweens change a value of an object gradually:
//
//     Tween(*bar).Scale({scale, 1}, 0.2f).OnComplete(*this, [this] { _character->CheckDie(); });
//     co_await Tween(*_blade).LocalPosition({}, 0.1f);
//
// A tween starts after the waits of the same frame, from the value at that time, and uses game time by
// default. A new tween of the same value replaces the old one. Tweens continue while their object is
// inactive, and end when it is destroyed or returns to its pool. Without an object they do nothing.
#pragma once
#include "engine/animation/TweenRun.h"
#include "engine/animation/TweenValue.h"

namespace Engine {
// A handle to a running tween. Awaiting a killed tween throws OperationCancelled.
class Tweening : public Task<> {
public:
    Tweening();  // a completed tween: all calls do nothing, and awaiting it does not wait
    explicit Tweening(std::shared_ptr<TweenRun> run) : Task<>(run), _run(std::move(run)) {}

    Tweening& Delay(float seconds);
    Tweening& Loops(int count, LoopKind kind = LoopKind::Restart);  // -1: endless
    Tweening& Ease(Engine::Ease ease);                              // default: OutQuad
    Tweening& RealTime();
    Tweening& Relative();  // adds the given value to the one at the start
    // The callback is not called after its owner is destroyed or parked.
    template <class F>
    Tweening& OnComplete(Component& owner, F call) {
        struct Callback final : TweenCallback {
            explicit Callback(F f) : callback(std::move(f)) {}
            void Call() override { callback(); }
            F callback;
        };
        SetCallback(owner.Owner(), std::make_unique<Callback>(std::move(call)));
        return *this;
    }

    void Pause();
    void Resume();
    void Kill();  // the value stays where it is
    bool IsRunning() const { return _run && !_run->IsOver(); }

private:
    void SetCallback(SceneObject& owner, std::unique_ptr<TweenCallback> onComplete);
    std::shared_ptr<TweenRun> _run;
};

// Starts tweens of the values that every object has. Position is in the world, LocalPosition relative to the
// parent; for a rectangle it is the anchored position.
class ObjectTween {
public:
    explicit ObjectTween(SceneObject* object) : _object(object) {}
    Tweening Position(Vector3 to, float seconds) const {
        return Start(TweenKind::Position, Numbers(to), seconds);
    }
    Tweening LocalPosition(Vector3 to, float seconds) const {
        return Start(TweenKind::LocalPosition, Numbers(to), seconds);
    }
    Tweening LocalX(float to, float seconds) const { return Start(TweenKind::LocalX, {to}, seconds); }
    Tweening LocalY(float to, float seconds) const { return Start(TweenKind::LocalY, {to}, seconds); }
    // Local, in degrees. Goes the short way round, unless it is relative or an angle is 360 or more. Turn is
    // about z only.
    Tweening Rotation(Vector3 to, float seconds) const {
        return Start(TweenKind::Rotation, Numbers(to), seconds);
    }
    Tweening Turn(float to, float seconds) const { return Start(TweenKind::Turn, {to}, seconds); }
    Tweening Scale(Vector2 to, float seconds) const { return Start(TweenKind::Scale, {to.x, to.y}, seconds); }
    Tweening Scale(float to, float seconds) const { return Start(TweenKind::Scale, {to, to}, seconds); }
    Tweening ScaleX(float to, float seconds) const { return Start(TweenKind::ScaleX, {to}, seconds); }
    Tweening ScaleY(float to, float seconds) const { return Start(TweenKind::ScaleY, {to}, seconds); }
    Tweening Color(Engine::Color to, float seconds) const {
        return Start(TweenKind::Color, {to.r, to.g, to.b, to.a}, seconds);
    }
    Tweening Opacity(float to, float seconds) const { return Start(TweenKind::Opacity, {to}, seconds); }
    // Oscillates around the present scale and ends there. With elasticity 0 the object only grows; with 1 it
    // shrinks as much as it grows.
    Tweening PunchScale(Vector2 amount, float seconds, int vibrations = 10, float elasticity = 1) const;
    // Moves to a position in the world in several hops.
    Tweening Jump(Vector3 to, float height, int hops, float seconds) const;

private:
    static TweenNumbers Numbers(Vector3 v) { return {v.x, v.y, v.z}; }
    Tweening Start(TweenKind kind, TweenNumbers to, float seconds) const;
    SceneObject* _object;
};

inline ObjectTween Tween(SceneObject& object) { return ObjectTween(&object); }
inline ObjectTween Tween(Component& component) { return ObjectTween(&component.Owner()); }
inline ObjectTween Tween(const Ref<SceneObject>& object) { return ObjectTween(object.Get()); }
template <std::derived_from<Component> T>
ObjectTween Tween(const Ref<T>& component) {
    return ObjectTween(component ? &component->Owner() : nullptr);
}

// Calls set with numbers between from and to. Integers are rounded to the nearest. It never replaces another
// tween.
template <class V, class F>
Tweening TweenNumber(Component& owner, V from, V to, float seconds, F set) {
    struct Run final : TweenRun {
        Run(V f, V t, F s) : first(f), last(t), callback(std::move(s)) {}
        void Apply(float progress) override {
            const double distance = static_cast<double>(last) - static_cast<double>(first);
            if (progress == 1)
                callback(last);
            else if constexpr (std::is_integral_v<V>)
                callback(static_cast<V>(first + std::llrint(distance * static_cast<double>(progress))));
            else
                callback(static_cast<V>(first + distance * static_cast<double>(progress)));
        }
        V first, last;
        F callback;
    };
    auto run = std::make_shared<Run>(from, to, std::move(set));
    run->timing.duration = seconds;
    App().Get<Tweens>().Start(run, owner.Owner());
    return Tweening(std::move(run));
}
}  // namespace Engine
