// Plays the states of a Motion: on the figure of its own object if there is one, otherwise on the scene
// objects below, found by their names. It follows the clock whether anybody sees it or not, hidden and
// headless, since rules hang on its events and ends; only an inactive object stands still, and begins anew
// when it is active again.
//
// An event of a clip calls the method of its name on the components of the animator's object. Other
// components of the template can be named in an element of the animator, and code can listen:
//
//     <Animator motion="Ui/StageIntro"><events name="End" call="GamePage.OnIntroEnd"/></Animator>
//     animator.OnEvent(*this, [this](const std::string& name) { … });
#pragma once
#include "engine/animation/Motion.h"
#include "engine/core/Component.h"
#include "engine/templates/Fields.h"

namespace Engine {
class SceneMover;

struct AnimatorEvent {
    std::string name;
    EventBinding call;
    BOOST_DESCRIBE_CLASS(AnimatorEvent, (), (name, call), (), ())
};

class Animator : public Component {
public:
    Asset<Motion> motion;  // of the figure if none is named
    std::string start;     // state that plays from the beginning; the first if none is named, "none" for none
    bool realTime = false;
    float speed = 1;

    // From its start, also when it plays already. An empty name does nothing, an unknown one writes a
    // warning.
    void Play(const std::string& state);
    void SetTrigger(const std::string& name);
    void SetInteger(const std::string& name, int value);
    // Called while the owner is active, in all lives of a pooled object.
    void OnEvent(Component& owner, std::function<void(const std::string& name)> call);

    float ClipLength(const std::string& part);  // of the first clip whose name contains it; 0 if none does
    const std::string& StateName() const { return _playing.name; }
    bool HasEnded() const { return _ended; }

    // What is to be seen now. On a figure a new state is mixed in from the old one within a moment.
    const ClipMoment& Now() const { return _now; }
    const ClipMoment& Before() const { return _before; }
    float Mixed() const;  // part of Now(), 0 to 1

    Animator();
    ~Animator() override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnPark() override;

private:
    friend class Animators;
    struct Playing {
        std::string name, next;
        const Clip* clip = nullptr;
        float speed = 1;
        bool loops = false, finishes = false;
    };
    struct Listener {
        Ref<Component> owner;
        std::function<void(const std::string&)> call;
    };
    double ClockNow() const;
    const Motion* Known();
    void Begin(const MotionState& state);
    void Choose(const MotionState& state);
    void Advance();
    bool GoOn();                 // after the end of a clip; false if nothing follows
    bool FireUntil(float time);  // false if an event has changed what plays
    void Fire(const ClipEvent& event);

    std::vector<AnimatorEvent> events;
    std::vector<std::pair<std::string, int>> _integers;
    std::vector<std::unique_ptr<Listener>> _listeners;
    Playing _playing;
    ClipMoment _now, _before;
    std::size_t _nextEvent = 0;
    unsigned _begun = 0;  // counts what has been begun
    double _last = 0, _since = 0;
    bool _ended = true, _playedWhileOff = false;
    std::unique_ptr<SceneMover> _mover;

    BOOST_DESCRIBE_CLASS(Animator, (Component), (motion, start, realTime, speed), (), (events))
};
}  // namespace Engine
