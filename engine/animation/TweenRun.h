// Implementation of tweens: the state of a running tween, and the list of all. Game code includes Tween.h.
#pragma once
#include <array>
#include "engine/animation/Ease.h"
#include "engine/core/Application.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(LoopKind,
                        Restart,     // jumps back to the start
                        Yoyo,        // every other loop runs backwards
                        Incremental  // each loop continues from the end of the last one
)

// Maps time to progress.
struct TweenTiming {
    float duration = 0;  // seconds of one loop
    int loops = 1;       // -1: endless
    LoopKind loopKind = LoopKind::Restart;
    Ease ease = Ease::OutQuad;

    double Length() const;  // of all loops; infinite if endless
    bool IsOverAt(double time) const;
    float ProgressAt(double time) const;  // may be outside 0 to 1
};

// A completion callback that is dropped when its owner is destroyed or parked.
class TweenCallback : public Activity {
public:
    virtual void Call() = 0;
    void OnOwnerGone() override { isSilent = true; }
    bool isSilent = false;
};

class TweenRun : public TaskResult<std::monostate>, public Activity {
public:
    TweenTiming timing;
    float delay = 0;  // seconds
    Clock clock = Clock::Game;
    bool isPaused = false, isRelative = false;
    std::unique_ptr<TweenCallback> onComplete;

    bool IsOver() const { return status != PENDING; }
    void SetClock(Clock which);
    virtual void Advance(double passed);  // seconds of its clock
    void Kill();  // the value stays where it is; waiting tasks are cancelled in the next OnAnimate
    void OnOwnerGone() override { Kill(); }

protected:
    virtual void Begin() {}                  // called when its delay is over
    virtual void Apply(float progress) = 0;  // see TweenTiming::ProgressAt
    virtual void OnReplaced() {}             // called before another tween of the same value replaces it

    void Complete();

private:
    friend class Tweens;
    double Now() const;
    double _time = 0, _lastUpdate = 0;
    bool _begun = false;
    const SceneObject* _object = nullptr;
    // Bits of the object's values that it writes. An older tween of one of them ends when this one begins.
    unsigned _values = 0;
};

bool IsInParkedTree(const SceneObject& object);  // it or an ancestor is parked, so no tween may start

// Updates all tweens, oldest first, after the waits of a frame.
class Tweens : public Module {
public:
    Tweens() : Module(TWEENS) {}
    // The tween ends with the object. On a parked object it is cancelled at once.
    void Start(std::shared_ptr<TweenRun> run, SceneObject& object, unsigned values = 0);
    void OnAnimate() override;
    void CancelWaiters(TweenRun& killed) { _killed.push_back(killed.shared_from_this()); }

private:
    void Begin(TweenRun& run);
    std::vector<std::shared_ptr<TweenRun>> _running;
    std::vector<std::shared_ptr<TaskState>> _killed, _notifying;
};
}  // namespace Engine
