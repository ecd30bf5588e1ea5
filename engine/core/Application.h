// One run of the game. It owns the scenes, the clocks, the random sources, the task loop, the resources and
// all state that facades and singletons keep: a test makes an application, plays, and throws it away. Two
// runs with the same seed and the same input are equal to the last bit.
//
// A frame, always in this order:
//   1. device events                    4. waits that are due, then timed calls
//   2. physics steps, with contacts     5. tweens, animators, figures, with their events
//   3. frame callbacks and routines     6. destroyed objects go; preferences to the disk; drawing
#pragma once
#include <deque>
#include <mutex>
#include "engine/core/CallbackList.h"
#include "engine/core/Container.h"
#include "engine/core/Random.h"
#include "engine/core/Reactive.h"
#include "engine/core/Scenes.h"
#include "engine/core/Task.h"
#include "engine/device/Device.h"
#include "engine/resources/Resources.h"

namespace Engine {
// Game time is a whole number of steps. Real time goes on while the game is paused.
struct Time {
    double step = 1 / 60.0;  // seconds of game time that one physics step lasts
    double scale = 1;        // of game time; a pause sets it very low, never to 0
    long steps = 0;          // since the start, the running one included
    long frame = 0;
    double real = 0;         // seconds since the start, untouched by the wall clock
    double frameLength = 0;  // game time that passed in this frame
    double realFrameLength = 0;
    double Game() const { return static_cast<double>(steps) * step; }
};

// A part of the engine that has work in every frame. Made on first use by Application::Get.
class Module {
public:
    // Modules of one phase run in this order.
    enum Order { INPUT, PHYSICS, TWEENS, ANIMATORS, FIGURES, EFFECTS, LAYOUT, SOUND, DRAWING };
    explicit Module(Order order);
    Module(const Module&) = delete;
    virtual ~Module();
    virtual void OnDeviceEvent(const DeviceEvent&) {}
    virtual void OnSimulate() {}  // after the step callbacks
    virtual void OnAnimate() {}   // after the waits
    virtual void OnDraw() {}      // only if the device draws

private:
    friend class Application;
    Order _order;
};

struct ApplicationSettings {
    std::uint64_t seed = 1;
    double stepLength = 1 / 60.0;
    double longestFrame = 0.1;  // a longer one slows the game down instead of leaping
};

class Application {
public:
    explicit Application(Device& device, ApplicationSettings settings = {});
    Application(const Application&) = delete;
    ~Application();
    static Application& Current();  // the one made last, of those that live

    void RunFrame();
    void Run();                   // until quit
    void RunFor(double seconds);  // of real time, frame by frame
    void Quit() { _quit = true; }
    bool IsQuitting() const { return _quit; }

private:
    struct Turn {
        explicit Turn(Application* self);
        ~Turn();
        Application* before;
    } _turn;  // first: what ends after it could not be asked any more

public:
    Device& device;
    Time time;
    Random random;
    Random shuffle;  // for shuffling lists, so that it never moves the draws of the game
    Resources resources;
    TaskLoop tasks;
    Container project;  // services of the whole run; each scene's container lies below it

    // The one object of that type in this application, made
    // on first request; all go in reverse order at the end.
    template <class T>
    T& Get() {
        static const std::size_t slot = NextSlot();
        if (slot >= _state.size()) _state.resize(slot + 1);
        if (!_state[slot]) Make<T>(slot);
        return *static_cast<T*>(_state[slot]);
    }

    // A copy in the current scene. Fresh copies are filled from the container set last.
    SceneObject& Spawn(const std::string& templatePath, SceneObject* parent = nullptr);
    SceneObject& Place(std::unique_ptr<SceneObject> copy, SceneObject* parent = nullptr);
    void SetInjector(Container& container) { _injector = &container; }
    Container& Injector() { return *_injector; }

    // Something else stands in front of the game, such as an ad. The game is told to pause, its time stands,
    // and what the player does meanwhile reaches only onCoverEvent. Calls nest.
    void Cover();
    void Uncover();
    bool IsCovered() const { return _covers > 0; }
    bool IsAway() const { return _isAway; }  // the device has paused us; a frame may still be drawn
    Event<const DeviceEvent&> onCoverEvent;

    template <class F>
    void Run(F work) {
        tasks.Run(std::move(work));
    }
    void Post(std::function<void()> work);    // from any thread; runs in order at the start of the next frame
    void Report(std::exception_ptr failure);  // a callback has thrown: one error line, and the frame goes on
    template <class F>
    void Guard(const F& call) {  // reports what it throws
        try {
            call();
        } catch (...) {
            Report(std::current_exception());
        }
    }
    void WriteLog(LogChannel channel, std::string_view line);
    bool writesLog = true;
    Event<LogChannel, std::string_view> onLog;  // of every line, written or not

    // Of everything that rules can see: places, names, clocks, chance. Equal runs have equal hashes.
    std::uint64_t StateHash() const;

private:
    friend Module;
    friend Component;
    friend SceneObject;
    struct TimedCall {
        Component* target;
        void (Component::*method)();
        long due, begun;  // step, frame
    };
    struct Routine {
        Component* target;
        std::function<bool()> everyFrame;
    };
    static std::size_t NextSlot();
    template <class T>
    void Make(std::size_t slot) {
        auto made = std::make_unique<T>();
        _state[slot] = made.get();
        _order.push_back({slot, [](void* state) { delete static_cast<T*>(state); }});
        made.release();
    }
    void RunPosted();
    void Take(const DeviceEvent& event);
    void Dispatch(const DeviceEvent& event);
    void RunSteps();
    void RunStarts();
    void RunRoutines();
    void RunTimedCalls();
    void RemoveDestroyed();
    void Create(Component& component);
    void DropCalls(Component& component);
    void SwitchOn(Component& component);
    void SwitchOff(Component& component);

    Container* _injector = &project;
    std::vector<void*> _state;
    struct Made {
        std::size_t slot;
        void (*destroy)(void*);
    };
    std::vector<Made> _order;
    std::vector<Module*> _modules;
    CallbackList _steps, _frames, _starts, _pauses, _focuses, _quits;
    std::vector<TimedCall> _timedCalls;
    std::vector<std::unique_ptr<Routine>> _routines;
    std::vector<Ref<SceneObject>> _doomed;
    std::deque<std::vector<Component*>> _scratch;  // one for each activation within another
    std::size_t _scratchDepth = 0;
    std::mutex _postLock;
    std::vector<std::function<void()>> _posted;
    double _longestFrame, _unspent = 0;
    bool _quit = false;
    int _covers = 0;
    bool _isAway = false;
    unsigned _madeComponents = 0;

public:
    Scenes scenes;  // last: its objects use all of the above
};

inline Application& App() { return Application::Current(); }
}  // namespace Engine
