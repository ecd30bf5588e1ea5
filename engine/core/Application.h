// One run of the game. It owns the scenes, clocks, random sources, task loop, resources and all singletons,
// so a test can create an application, play, and destroy it. Runs are deterministic: the same seed and the
// same input give bit-identical results.
//
// A frame, always in this order:
//   1. device events                    4. waits that are due, then timed calls
//   2. physics steps, with contacts     5. tweens, animators, figures, with their events
//   3. frame callbacks and routines     6. deletion of destroyed objects, saving of preferences, drawing
#pragma once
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
    double real = 0;         // seconds since the start, independent of the system clock
    double frameLength = 0;  // game time that passed in this frame
    double realFrameLength = 0;
    double Game() const { return static_cast<double>(steps) * step; }
};

// A part of the engine that works in every frame. Created on first use by Application::Get.
class Module {
public:
    // Modules of one phase run in this order.
    enum Order { INPUT, PHYSICS, TWEENS, ANIMATORS, FIGURES, LAYOUT, DRAWING };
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
};

class Application {
public:
    explicit Application(Device& device, ApplicationSettings settings = {});
    Application(const Application&) = delete;
    ~Application();
    static Application& Current();  // the newest application that exists

    void RunFrame();
    void Run();                   // until quit
    void RunFor(double seconds);  // of real time, frame by frame
    void Quit() { _quit = true; }
    bool IsQuitting() const { return _quit; }

private:
    struct CurrentScope {
        explicit CurrentScope(Application* self);
        ~CurrentScope();
        Application* before;
    } _currentScope;  // first member: App() must work while the others are constructed and destroyed

public:
    Device& device;
    Time time;
    Random random;
    // unused in Brisel: for shuffling lists without a change to the game's other random numbers
    Random shuffle;
    Resources resources;
    TaskLoop tasks;
    Container project;  // services of the whole run; parent of each scene's container

    // The application's only instance of T, created on first request. Instances are destroyed in reverse
    // order.
    template <class T>
    T& Get() {
        static const std::size_t slot = NextSlot();
        if (slot >= _state.size()) _state.resize(slot + 1);
        if (!_state[slot]) {
            auto made = std::make_shared<T>();
            _state[slot] = made.get();
            _ownedState.push_back(std::move(made));
        }
        return *static_cast<T*>(_state[slot]);
    }

    // Adds a copy of the template below the parent, or to the current scene. Its Inject fields are filled
    // from Injector().
    SceneObject& Spawn(const std::string& templatePath, SceneObject* parent = nullptr);
    SceneObject& Place(std::unique_ptr<SceneObject> copy, SceneObject* parent = nullptr);
    void SetInjector(Container& container) { _injector = &container; }
    Container& Injector() { return *_injector; }

    // Pauses the game while something else is shown in front of it, such as an ad. Until Uncover, game time
    // stands still, and input reaches only onCoverEvent. Calls nest.
    void Cover();
    void Uncover();
    bool IsCovered() const { return _covers > 0; }
    Event<const DeviceEvent&> onCoverEvent;

    template <class F>
    void Run(F work) {
        tasks.Run(std::move(work));
    }
    void Report(std::exception_ptr failure);  // logs an exception from a callback; the frame continues
    template <class F>
    void Guard(const F& call) {  // logs exceptions instead of throwing them
        try {
            call();
        } catch (...) {
            Report(std::current_exception());
        }
    }
    void WriteLog(LogChannel channel, std::string_view line);
    bool writesLog = true;
    Event<LogChannel, std::string_view> onLog;  // for every line, even if writesLog is false

    // Hash of the state that game rules depend on: object names and placement, game time, random numbers.
    std::uint64_t StateHash() const;

private:
    friend Module;
    friend Component;
    friend SceneObject;
    struct TimedCall {
        Component* target;
        void (Component::*method)();
        long dueStep, begunFrame;
    };
    struct Routine {
        Component* target;
        std::function<bool()> everyFrame;
    };
    static std::size_t NextSlot();
    template <class F>
    void ForEachModule(const F& call);
    void HandleEvent(const DeviceEvent& event);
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
    std::vector<void*> _state;                       // by slot
    std::vector<std::shared_ptr<void>> _ownedState;  // in the order of creation
    std::vector<Module*> _modules;
    CallbackList _steps, _frames, _starts, _pauses, _focuses, _quits;
    std::vector<TimedCall> _timedCalls;
    std::vector<std::unique_ptr<Routine>> _routines;
    std::vector<Ref<SceneObject>> _destroyedObjects;
    double _unsimulatedTime = 0;
    bool _quit = false;
    int _covers = 0;
    bool _isInBackground = false;
    unsigned _lastComponentNumber = 0;

public:
    Scenes scenes;  // last member: its objects use all others
};

inline Application& App() { return Application::Current(); }
}  // namespace Engine
