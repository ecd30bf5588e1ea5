/*
 * Moves each enabled animator forward once per update by the time its clock has gained, fires the
 * clip events passed on the way, and loops, ends or goes on to the next state. Play and SetTrigger
 * look up a state, PlayOrQueue decides whether it has to wait, and Begin starts it. Event
 * callbacks may start a state or disable the animator in the middle of an update, so Advance gives
 * up its step when FireUntil reports that. Without a Figure on the object, a SceneMover shows the
 * result.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/animation/SceneMover.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Animator)

constexpr float ROUNDING = 1e-4f;    // seconds; tolerance for sums of step lengths
constexpr double BLEND_TIME = 0.07;  // seconds; a figure's transition from one state to the next

// Updates the enabled animators, oldest first.
class Animators : public Module {
public:
    Animators() : Module(ANIMATORS) {}
    void OnAnimate() override {
        animators.ForEach(
            [](Component& component) { App().Guard([&] { static_cast<Animator&>(component).Advance(); }); });
    }
    CallbackList animators;
};

Animator::Animator() = default;
Animator::~Animator() = default;

double Animator::ClockNow() const { return realTime ? App().time.real : App().time.Game(); }

// Stores the motion of the figure's plan in the field at first use. The result is null while there
// is neither, so callers check it before they use `motion`.
const Motion* Animator::FindMotion() {
    if (!motion)
        if (const Figure* figure = Owner().Get<Figure>(); figure && figure->plan)
            motion = figure->plan->motion;
    return motion.get();
}

void Animator::OnCreate() {
    if (!Owner().Get<Figure>()) _mover = std::make_unique<SceneMover>(Owner());
}

void Animator::OnEnable() {
    // The mark is cleared in any case, so a Play made while the object was off suppresses the
    // initial state for one activation only.
    if (!std::exchange(_playedWhileOff, false) && FindMotion() && start != "none") {
        _playing = {};  // otherwise Play would wait for a state of the object's former use to finish
        if (!start.empty())
            Play(start);
        else if (const MotionState* first = motion->FirstState())
            Begin(*first);
        // Begin has just copied the old moment here. Without it BlendWeight returns 1, and the
        // first state appears without a transition.
        _before = {};
    }
    // Otherwise the next Advance would count the time spent disabled as passed.
    _lastUpdate = ClockNow();
    App().Get<Animators>().animators.Add(*this);
}

void Animator::OnDisable() { App().Get<Animators>().animators.Remove(*this); }

void Animator::OnReturnToPool() {
    _now = _before = {};
    _playing = {};
    _ended = true;
    _playedWhileOff = false;
    if (_mover) _mover->Restore();
}

// ---- choice of the state

void Animator::Play(const std::string& name) {
    if (name.empty() || !FindMotion()) return;
    if (const MotionState* state = motion->FindState(name)) return PlayOrQueue(*state);
    App().WriteLog(LogChannel::Warning, "'" + Owner().Name() + "' has no animation '" + name + "'");
}

// Takes the first state, in the motion's order, that matches and whose condition holds. A trigger
// is not remembered if none does.
void Animator::SetTrigger(const std::string& name) {
    if (!FindMotion()) return;
    const auto holds = [this](const MotionState& state) {
        if (state.condition.empty()) return true;
        for (const auto& [integer, value] : _integers)
            if (integer == state.condition) return value == state.value;
        // An integer that was never set counts as 0.
        return state.value == 0;
    };
    for (const MotionState& state : motion->States())
        if ((state.trigger.empty() ? state.name : state.trigger) == name && holds(state))
            return PlayOrQueue(state);
}

void Animator::SetInteger(const std::string& name, int value) {
    for (auto& [integer, present] : _integers)
        if (integer == name) {
            present = value;
            return;
        }
    _integers.emplace_back(name, value);
}

// A state that finishes is not interrupted by a different one: the request becomes its next state,
// and a later request replaces it. Requesting the same state restarts it at once.
void Animator::PlayOrQueue(const MotionState& state) {
    if (_playing.finishes && !_ended && state.name != _playing.name)
        _playing.next = state.name;
    else
        Begin(state);
}

void Animator::Begin(const MotionState& state) {
    if (!IsOn()) _playedWhileOff = true;
    _before = _now;
    _stateBegun = _lastUpdate = ClockNow();
    // A looping clip does not loop if the state names a next one, because Continue would then
    // never reach that state.
    _playing = {state.name,    state.next, state.clip, state.speed, state.clip->loops && state.next.empty(),
                state.finishes};
    _now = {_playing.clip, 0, _playing.loops};
    _nextEvent = 0;
    _ended = false;
    // Shows FireUntil that a callback has started a state, even if it is the same one again.
    ++_startCount;
}

float Animator::ClipLength(const std::string& part) {
    const Clip* clip = FindMotion() ? motion->FindClipWith(part) : nullptr;
    return clip ? clip->length : 0;
}

float Animator::BlendWeight() const {
    return _before.clip ? static_cast<float>(std::clamp((ClockNow() - _stateBegun) / BLEND_TIME, 0.0, 1.0))
                        : 1;
}

// ---- playback

void Animator::Advance() {
    const double now = ClockNow(), passed = now - std::exchange(_lastUpdate, now);
    if (!_now.clip || _ended) return;
    float time = _now.time + static_cast<float>(passed) * speed * _playing.speed;
    // One long step can pass several ends, and the excess carries over. In a looping clip of 0.5
    // s, at 0.4 with 0.3 passed, the events up to 0.5 fire, then those up to 0.2.
    while (time >= _now.clip->length - ROUNDING) {
        const float length = _now.clip->length;
        if (!FireUntil(length)) return;
        time = std::max(0.0f, time - length);
        if (!Continue()) {
            _now.time = length;
            _ended = true;
            break;
        }
        if (_now.clip->length <= ROUNDING) time = 0;
    }
    if (!_ended) {
        if (!FireUntil(time)) return;
        _now.time = time;
    }
    if (_mover) _mover->Show(_now);
}

bool Animator::Continue() {
    // A clip without length must not loop, or Advance would never leave its while loop.
    if (_playing.loops && _now.clip->length > ROUNDING) {
        _nextEvent = 0;
        return true;
    }
    if (_playing.next.empty()) return false;
    Begin(*motion->FindState(_playing.next));
    return true;
}

bool Animator::FireUntil(float time) {
    const auto& due = _now.clip->events;
    const unsigned begun = _startCount;
    while (_nextEvent < due.size() && due[_nextEvent].time <= time + ROUNDING) {
        // The index moves on before the callbacks run: Begin resets it to 0, and a later increment
        // would skip the new state's first event.
        Fire(due[_nextEvent++]);
        if (begun != _startCount || !IsOn()) return false;
    }
    return true;
}

void Animator::OnEvent(Component& owner, std::function<void(const std::string&)> call) {
    _listeners.push_back(std::make_unique<Listener>(Listener{&owner, std::move(call)}));
}

void Animator::Fire(const ClipEvent& event) {
    for (std::size_t i = 0; i < _listeners.size(); ++i) {  // by index: a callback may add listeners
        // Each Listener is allocated separately, so this reference stays valid when a callback
        // makes the vector grow.
        const Listener& listener = *_listeners[i];
        if (listener.owner && listener.owner->Owner().IsActive()) listener.call(event.name);
    }
    for (std::size_t i = 0; i < events.size(); ++i)
        if (events[i].name == event.name) events[i].call();
    const auto& components = Owner().Components();
    for (std::size_t i = 0; i < components.size(); ++i) event.CallOn(*components[i]);
}
}  // namespace Engine
