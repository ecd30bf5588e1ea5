// The inside of tweens (game code includes Tween.h): what one of them keeps while it runs, and the list of
// all.
#pragma once
#include <array>
#include "engine/animation/Ease.h"
#include "engine/core/Application.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(LoopKind,
                        Restart,     // jumps back to the start
                        Yoyo,        // every other loop runs backwards
                        Incremental  // goes on from where the last one ended
)

// How the part of the way that is done follows from the time.
struct TweenCourse {
    float duration = 0;  // seconds of one loop
    int loops = 1;       // -1: endless
    LoopKind loopKind = LoopKind::Restart;
    Ease ease = Ease::OutQuad;

    double Length() const;  // of all loops; infinite if endless
    bool IsOverAt(double time) const;
    float PartAt(double time) const;  // can leave 0 to 1
};

// A callback that falls silent with its owner, also when that goes back to a pool.
class TweenEnding : public Activity {
public:
    virtual void Call() = 0;
    void OnOwnerGone() override { isSilent = true; }
    bool isSilent = false;
    static void* operator new(std::size_t size) { return TakeMemory(size); }
    static void operator delete(void* block, std::size_t size) { GiveMemory(block, size); }
};

class TweenRun : public TaskResult<std::monostate>, public Activity {
public:
    TweenCourse course;
    float delay = 0;  // seconds
    Clock clock = Clock::Game;
    bool isPaused = false, isRelative = false;
    std::unique_ptr<TweenEnding> ending;

    bool IsOver() const { return status != PENDING; }
    void SetClock(Clock which);
    virtual void Advance(double passed);  // seconds of its clock
    void Kill();  // its value stays where it stands; whoever awaits it is cancelled soon after
    void OnOwnerGone() override { Kill(); }

protected:
    virtual void Begin() {}              // its delay is over
    virtual void Apply(float part) = 0;  // of its way
    virtual void GiveWay() {}            // another one of the same value begins

    void Complete();

private:
    friend class Tweens;
    double Now() const;
    double _time = 0, _last = 0;
    bool _begun = false;
    const void* _subject = nullptr;
    unsigned _values =
        0;  // of the subject that it writes; an older tween of one of them ends when this begins
};

bool IsAtRest(const SceneObject& object);  // it, or one above it, lies in a pool: nothing may start there

// Runs all tweens, the oldest first, after the waits of a frame.
class Tweens : public Module {
public:
    Tweens() : Module(TWEENS) {}
    // It ends with the object; one that is parked starts nothing.
    void Start(std::shared_ptr<TweenRun> run, SceneObject& object, const void* subject = nullptr,
               unsigned values = 0);
    void OnAnimate() override;
    void TellWaiters(TweenRun& killed) { _killed.push_back(killed.shared_from_this()); }

private:
    void Begin(TweenRun& run);
    std::vector<std::shared_ptr<TweenRun>> _running;
    std::vector<std::shared_ptr<TaskState>> _killed, _telling;
};

template <class Run, class... Arguments>
std::shared_ptr<Run> MakeTweenRun(Arguments&&... arguments) {
    return std::allocate_shared<Run>(Recycled<Run>(), std::forward<Arguments>(arguments)...);
}
}  // namespace Engine
