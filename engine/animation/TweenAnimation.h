// A tween defined in a template. Several on one object form a set, each with its own delay, duration and
// ease; packages/utility/TweenExt.h replays the whole set.
//
//     <TweenAnimation kind="Opacity" from="0" to="1" duration="0.2" realTime="true"/>
//     <TweenAnimation add="true" kind="Scale" from="0.8 0.8" to="1 1" ease="OutBack" onComplete="Toast.End"/>
//     <TweenAnimation kind="Turn" from="0" to="-360" duration="9" ease="Linear" loops="-1"/>  spins clockwise
//
// It plays automatically when its object first becomes active, and again at each use of a pooled object,
// unless autoPlay is false or code has already played or rewound it. If it is disabled (enabled="false"), it
// is ignored. If several of a set change the same value, the first one determines it during the delays.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/templates/Fields.h"

namespace Engine {
class TweenAnimation : public Component {
public:
    TweenKind kind = TweenKind::Scale;
    TweenGoal from;  // default: the present value
    TweenGoal to;
    bool relative = false;
    float duration = 1, delay = 0;  // seconds
    Ease ease = Ease::OutQuad;
    int loops = 1;  // -1: endless
    LoopKind loopKind = LoopKind::Restart;
    bool realTime = false, autoPlay = true;
    std::string id;
    EventBinding onComplete;

    void Play();  // continues in its present direction
    void PlayForwards();
    void PlayBackwards();
    void Pause();
    void Rewind(bool includeDelay = true);  // jumps to the start and stops
    void SmoothRewind();                    // plays backwards to the start; skips loops that repeat
    Tweening Restart(bool includeDelay = true);
    Tweening Running() const { return _running; }

    void OnEnable() override;
    void OnReturnToPool() override;

private:
    struct Run;
    TweenTiming Timing() const { return {duration, loops, loopKind, ease}; }
    bool IsFirstOfValue() const;  // no other tween of the set changes the same value earlier
    void Capture();
    void Advance(double passed, Run& run);
    void Show();
    void Launch(int direction);

    Tweening _running;
    TweenNumbers _from{}, _to{};
    double _time = 0;  // delay included
    int _direction = 1;
    bool _captured = false;  // _from and _to are set
    bool _begun = false;     // its delay is over
    bool _touched = false;   // played or rewound since the object was created or returned to its pool

    BOOST_DESCRIBE_CLASS(TweenAnimation, (Component),
                         (kind, from, to, relative, duration, delay, ease, loops, loopKind, realTime,
                          autoPlay, id, onComplete),
                         (Play, PlayForwards, PlayBackwards, Pause), ())
};
}  // namespace Engine
