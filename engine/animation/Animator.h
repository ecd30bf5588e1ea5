// Plays the states of a Motion, on the Figure of its own object if there is one, otherwise on its
// descendants, which are found by name. Animations also run while they are invisible or headless, because
// game rules depend on their events and ends. The animation of an inactive object stops. When the object is
// active again, the initial state starts, unless code has called Play meanwhile.
//
// A clip event calls the method with its name on the components of the animator's object. The template can
// bind events to methods of other components, and code can subscribe:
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
    Asset<Motion> motion;  // default: the figure's
    std::string start;     // initial state; default: the first one; "none": no state
    bool realTime = false;
    float speed = 1;

    // Starts or restarts the state. An empty name does nothing, an unknown one logs a warning.
    void Play(const std::string& state);
    void SetTrigger(const std::string& name);
    void SetInteger(const std::string& name, int value);
    // The callback is called only while the owner is active. It stays subscribed when the object is pooled.
    void OnEvent(Component& owner, std::function<void(const std::string& name)> call);

    float ClipLength(const std::string& part);  // of the first clip whose name contains it; 0 if none does
    const std::string& StateName() const { return _playing.name; }

    // The present moment of the animation. A figure blends from Before() to Now() at the start of a state.
    const ClipMoment& Now() const { return _now; }
    const ClipMoment& Before() const { return _before; }
    float BlendWeight() const;  // of Now(), 0 to 1

    Animator();
    ~Animator() override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnReturnToPool() override;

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
    const Motion* FindMotion();
    void Begin(const MotionState& state);
    void PlayOrQueue(const MotionState& state);
    void Advance();
    bool Continue();             // loops, or starts the next state; returns false if there is none
    bool FireUntil(float time);  // returns false if a callback has changed the state or disabled the animator
    void Fire(const ClipEvent& event);

    std::vector<AnimatorEvent> events;
    std::vector<std::pair<std::string, int>> _integers;
    std::vector<std::unique_ptr<Listener>> _listeners;
    Playing _playing;
    ClipMoment _now, _before;
    std::size_t _nextEvent = 0;
    unsigned _startCount = 0;                 // number of states started so far
    double _lastUpdate = 0, _stateBegun = 0;  // by ClockNow()
    bool _ended = true, _playedWhileOff = false;
    std::unique_ptr<SceneMover> _mover;

    BOOST_DESCRIBE_CLASS(Animator, (Component), (motion, start, realTime, speed), (), (events))
};
}  // namespace Engine
