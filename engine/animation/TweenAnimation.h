// A tween written in a template. Several on one object make a set, each with its own delay, duration and
// ease; a widget replays them all with two calls (packages/utility/TweenExt.h).
//
//     <TweenAnimation kind="Opacity" from="0" to="1" duration="0.2" realTime="true"/>
//     <TweenAnimation add="true" kind="Scale" from="0.8 0.8" to="1 1" ease="OutBack" onComplete="Toast.End"/>
//     <TweenAnimation kind="Turn" from="0" to="-360" duration="9" ease="Linear" loops="-1"/>  spins clockwise
//
// It plays by itself when its object is first active, and again in each life of a pooled one, unless autoPlay
// is false or code was faster. Switched off (enabled="false"), it takes no part. Where several of a set move
// the same value, the first one that names it says what it is before the delays.
#pragma once
#include "engine/animation/Tween.h"
#include "engine/templates/Fields.h"

namespace Engine {
class TweenAnimation : public Component {
public:
    TweenKind kind = TweenKind::Scale;
    TweenGoal from;  // the present value if none is given
    TweenGoal to;
    bool relative = false;
    float duration = 1, delay = 0;  // seconds
    Ease ease = Ease::OutQuad;
    int loops = 1;  // -1: endless
    LoopKind loopKind = LoopKind::Restart;
    bool realTime = false, autoPlay = true;
    std::string id;
    EventBinding onComplete;

    void Play();  // goes on where it stands, in the direction that it had
    void PlayForwards();
    void PlayBackwards();
    void Pause();
    void Rewind(bool includeDelay = true);  // to its start, and waits there
    void SmoothRewind();                    // runs back to its start
    Tweening Restart(bool includeDelay = true);
    Tweening Running() const { return _running; }

    void OnEnable() override;
    void OnPark() override;

private:
    struct Run;
    TweenCourse Course() const { return {duration, loops, loopKind, ease}; }
    bool SpeaksFirst() const;  // no other of the set moves the same value earlier
    void Capture();
    void Advance(double passed, Run& run);
    void Show();
    void Launch(int direction);

    Tweening _running;
    TweenNumbers _from{}, _to{};
    double _time = 0;  // delay included
    int _direction = 1;
    bool _captured = false;  // what it starts from is known
    bool _begun = false;     // its delay is over
    bool _touched = false;   // somebody has played or rewound it in this life

    BOOST_DESCRIBE_CLASS(TweenAnimation, (Component),
                         (kind, from, to, relative, duration, delay, ease, loops, loopKind, realTime,
                          autoPlay, id, onComplete),
                         (Play, PlayForwards, PlayBackwards, Pause), ())
};
}  // namespace Engine
