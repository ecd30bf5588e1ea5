// Tweens move one value of an object to another within a time:
//
//     Tween(*bar).Scale({scale, 1}, 0.2f).Ease(Ease::Linear).OnComplete(*this, [this] { _character->CheckDie(); });
//     co_await Tween(*_blade).LocalPosition({}, 0.1f);
//
// They begin after the waits of the same frame, from the value that they find then, and follow game time unless told
// otherwise. A new one of the same value replaces the old one. They run on while their object is inactive and end
// with it, also when it goes back to its pool. On a missing or destroyed object they do nothing.
#pragma once
#include "engine/animation/TweenRun.h"

namespace Engine {
// Stands for a running tween and can be kept. Awaiting one that was killed raises OperationCancelled.
class Tweening : public Task<> {
public:
    Tweening();  // none: everything does nothing, and awaiting it goes straight on
    explicit Tweening(std::shared_ptr<TweenRun> run) : Task<>(run), _run(std::move(run)) {}

    Tweening& Delay(float seconds);
    Tweening& Loops(int count, LoopKind kind = LoopKind::Restart);  // -1: endless
    Tweening& Ease(Engine::Ease ease);                              // OutQuad unless told otherwise
    Tweening& RealTime();
    Tweening& Relative();  // the value given is added to the one found
    // The callback falls silent with its owner.
    template <class F> Tweening& OnComplete(Component& owner, F call) {
        struct Ending final : TweenEnding {
            explicit Ending(F f) : callback(std::move(f)) {}
            void Call() override { callback(); }
            F callback;
        };
        SetEnding(owner.Owner(), std::make_unique<Ending>(std::move(call)));
        return *this;
    }

    void Pause();
    void Resume();
    void Kill();  // where it stands
    bool IsRunning() const { return _run && !_run->IsOver(); }

private:
    void SetEnding(SceneObject& owner, std::unique_ptr<TweenEnding> ending);
    std::shared_ptr<TweenRun> _run;
};

// What every object has.
class ObjectTween {
public:
    explicit ObjectTween(SceneObject* object) : _object(object) {}
    Tweening Position(Vector3 to, float seconds) const;  // in the world
    Tweening LocalPosition(Vector3 to, float seconds) const;
    Tweening LocalX(float to, float seconds) const;
    Tweening LocalY(float to, float seconds) const;
    Tweening AnchoredPosition(Vector2 to, float seconds) const;
    Tweening Rotation(Vector3 degrees, float seconds) const;  // local; the short way round, unless relative
    Tweening Turn(float degrees, float seconds) const;        // the same about z alone
    Tweening Scale(Vector2 to, float seconds) const;
    Tweening Scale(float to, float seconds) const { return Scale(Vector2{to, to}, seconds); }
    Tweening ScaleX(float to, float seconds) const;
    Tweening ScaleY(float to, float seconds) const;
    // Swings about its size and comes to rest there. Elasticity 0 never goes below it, 1 as far as above.
    Tweening PunchScale(Vector2 amount, float seconds, int vibrations = 10, float elasticity = 1) const;
    // To a place in the world, in hops.
    Tweening Jump(Vector3 to, float height, int hops, float seconds) const;

protected:
    Tweening Start(const TweenProperty& property, void* subject, int detail, TweenValues to, float seconds) const;
    SceneObject* _object;
};

inline ObjectTween Tween(SceneObject& object) { return ObjectTween(&object); }
inline ObjectTween Tween(const Ref<SceneObject>& object) { return ObjectTween(object.Get()); }
inline ObjectTween Tween(Transform& transform) { return ObjectTween(&transform.Owner()); }

// Calls set with the part of the way, 0 to 1, that is done. Several may run side by side.
template <class F> Tweening TweenPart(Component& owner, float seconds, F set) {
    struct Run final : TweenRun {
        explicit Run(F f) : callback(std::move(f)) {}
        void Apply(float part) override { callback(part); }
        F callback;
    };
    auto run = MakeTweenRun<Run>(std::move(set));
    run->duration = seconds;
    App().Get<Tweens>().Start(run, owner.Owner());
    return Tweening(std::move(run));
}

// Counts from one number to another; whole ones are rounded to the nearest.
template <class V, class F> Tweening TweenNumber(Component& owner, V from, V to, float seconds, F set) {
    return TweenPart(owner, seconds, [from, to, set = std::move(set)](float part) {
        const double way = static_cast<double>(to) - static_cast<double>(from);
        if (part == 1)
            set(to);
        else if constexpr (std::is_integral_v<V>)
            set(static_cast<V>(from + std::llrint(way * static_cast<double>(part))));
        else
            set(static_cast<V>(from + way * static_cast<double>(part)));
    });
}
}  // namespace Engine
