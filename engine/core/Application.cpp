/*
 * Drives a game run frame by frame: RunFrame turns the length of a device frame into whole physics
 * steps, then calls components and modules in a fixed order. Components enter the callback lists
 * through SwitchOn and leave them through SwitchOff, after Create has given them the number that
 * sorts those lists. Component and module callbacks run inside Guard, so an exception goes to
 * Report and the frame goes on. Timed calls and routines may be cancelled while a loop runs over
 * them, so cancelling only clears their target, and the loop's method erases them at its end.
 */
#include "engine/core/Application.h"
#include <cstring>
#include "engine/device/Preferences.h"
#include "engine/device/SoundOutput.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Template.h"

namespace Engine {
namespace {
Application* current = nullptr;

// Treats a frame that is nearly as long as a step as exactly one step, to avoid stuttering.
double RoundToStep(double length, double step) { return std::abs(length - step) < step / 5 ? step : length; }
}  // namespace

Application& Application::Current() {
    if (!current) throw std::logic_error("no application");
    return *current;
}

TaskLoop& CurrentTaskLoop() { return App().tasks; }
double GameSeconds() { return App().time.Game(); }
double RealSeconds() { return App().time.real; }
long GameSteps() { return App().time.steps; }
long GameStepsIn(double seconds) {
    constexpr double ROUNDING = 0.001;  // of a step; tolerance for inexact lengths
    // Rounds up, so a wait is not shorter than requested: at 60 steps per second, 0.51 s is 30.6
    // steps and gives 31. The tolerance keeps a quotient such as 30.0000001 at 30. Negative
    // lengths give 0.
    return std::max(0L, static_cast<long>(std::ceil(seconds / App().time.step - ROUNDING)));
}

Module::Module(Order order) : _order(order) {
    auto& modules = App()._modules;
    const auto later = [](Order wanted, const Module* other) { return wanted < other->_order; };
    // upper_bound puts a new module behind those of the same phase, so within a phase they run in
    // the order of creation.
    modules.insert(std::upper_bound(modules.begin(), modules.end(), order, later), this);
}
Module::~Module() { std::erase(App()._modules, this); }

// Applications can nest, and each remembers the one before it. They must be destroyed newest
// first, or current would be set back to the wrong one.
Application::CurrentScope::CurrentScope(Application* self) : before(std::exchange(current, self)) {}
Application::CurrentScope::~CurrentScope() { current = before; }

Application::Application(Device& outside, ApplicationSettings settings)
    : _currentScope(this),
      device(outside),
      random(settings.seed),
      shuffle(settings.seed + 1),
      resources(outside.ResourceFolder()),
      scenes(project) {
    // The members are already constructed here, so during their construction time.step still had
    // its default value.
    time.step = settings.stepLength;
    tasks.onFailure = [this](std::exception_ptr failure) { Report(failure); };
}

Application::~Application() {
    // Scenes go first, while the task loop and the singletons that their objects may use still
    // exist.
    scenes.End();
    tasks.EndTasks();
    while (!_ownedState.empty()) {
        const auto newest = std::move(_ownedState.back());
        _ownedState.pop_back();
        // The slot is cleared before the instance dies at the end of this pass. If a destructor
        // requests the singleton again, Get makes a new one, which this loop then destroys too.
        std::ranges::replace(_state, newest.get(), nullptr);
    }
}

std::size_t Application::NextSlot() {
    // The counter is shared by all applications in the process. Get keeps one slot number per
    // type, so a type has the same slot in each application.
    static std::size_t next = 0;
    return next++;
}

SceneObject& Application::Spawn(const std::string& path, SceneObject* parent) {
    const auto found = resources.Load<Template>(path);
    if (!found) throw std::runtime_error("no template '" + path + "'");
    return Place(found->Copy(), parent);
}

SceneObject& Application::Place(std::unique_ptr<SceneObject> copy, SceneObject* parent) {
    // The parent takes ownership of the copy; the caller gets only a reference.
    return (parent ? *parent : scenes.Current().root).AddChild(std::move(copy));
}

// ---- the frame loop

template <class F>
void Application::ForEachModule(const F& call) {
    for (std::size_t i = 0; i < _modules.size(); ++i) {
        Module* module = _modules[i];
        // Modules created during the call shift this one to a higher index. Without the search
        // below, the next pass would call it again.
        Guard([&] { call(*module); });
        while (_modules[i] != module) ++i;  // the call has created modules that come before this one
    }
}

void Application::RunFrame() {
    constexpr double LONGEST = 0.1;  // seconds; a longer frame slows the game down instead of skipping ahead
    const double length = device.NextFrame(time.step);
    ++time.frame;
    tasks.BeginFrame();
    time.real += length;
    time.realFrameLength = length;
    // Real time has advanced above even while covered; only game time stops. With steps of 1/60 s,
    // a frame of 18 ms counts as 16.7 ms, and one of 250 ms as 100 ms, which is six steps at scale
    // 1.
    if (!IsCovered()) _unsimulatedTime += std::min(RoundToStep(length, time.step), LONGEST) * time.scale;

    for (const auto& reply : device.TakeReplies()) Guard(reply);
    for (const DeviceEvent& event : device.TakeEvents()) HandleEvent(event);
    RunSteps();
    // A short frame may run no step at all. Components that are new by now must still get OnStart
    // before their first OnFrame.
    RunStarts();
    _frames.ForEach([this](Component& component) { Guard([&] { component.OnFrame(); }); });
    RunRoutines();
    tasks.RunWaits();
    RunTimedCalls();
    ForEachModule([](Module& module) { module.OnAnimate(); });
    RemoveDestroyed();
    device.Preferences().EndFrame(time.real);
    if (!device.Draws()) return;
    ForEachModule([](Module& module) { module.OnDraw(); });
    device.Present();
}

void Application::Run() {
    while (!_quit) RunFrame();
}

void Application::RunFor(double seconds) {
    // Half a step of slack absorbs rounding errors in the sum. With frames of 1/60 s, RunFor(1)
    // stops after 60 frames even if they add up to slightly less than 1.
    const double end = time.real + seconds - time.step / 2;
    while (!_quit && time.real < end) RunFrame();
}

void Application::HandleEvent(const DeviceEvent& event) {
    if (event.kind == DeviceEvent::PAUSE) _isInBackground = true;
    if (event.kind == DeviceEvent::RESUME) _isInBackground = false;
    // Components must learn of these even behind a cover, because Uncover sends only RESUME and
    // FOCUS_GAINED.
    const bool isForAll = event.kind == DeviceEvent::QUIT || event.kind == DeviceEvent::RESIZED;
    if (!IsCovered() || isForAll) return Dispatch(event);
    onCoverEvent.Emit(event);
}

void Application::Cover() {
    if (_covers++ > 0) return;
    device.Sound().SetPaused(true);
    // In the background the components have already received PAUSE, and a second one would break
    // the pairing with RESUME.
    if (_isInBackground) return;
    Dispatch({.kind = DeviceEvent::PAUSE});
    Dispatch({.kind = DeviceEvent::FOCUS_LOST});
}

void Application::Uncover() {
    if (--_covers > 0) return;
    device.Sound().SetPaused(false);
    // Still in the background: the components stay paused, and the device's own RESUME will reach
    // them later, as nothing covers the game any more.
    if (_isInBackground) return;
    Dispatch({.kind = DeviceEvent::RESUME});
    Dispatch({.kind = DeviceEvent::FOCUS_GAINED});
}

// Pause, focus loss and quit are sent to the newest components first.
void Application::Dispatch(const DeviceEvent& event) {
    constexpr bool NEWEST_FIRST = true;
    const bool pauses = event.kind == DeviceEvent::PAUSE, losesFocus = event.kind == DeviceEvent::FOCUS_LOST;
    if (pauses || event.kind == DeviceEvent::RESUME)
        _pauses.ForEach([&](Component& c) { Guard([&] { c.OnPause(pauses); }); }, pauses);
    if (losesFocus || event.kind == DeviceEvent::FOCUS_GAINED)
        _focuses.ForEach([&](Component& c) { Guard([&] { c.OnFocus(!losesFocus); }); }, losesFocus);
    if (event.kind == DeviceEvent::QUIT) {
        _quits.ForEach([this](Component& c) { Guard([&] { c.OnQuit(); }); }, NEWEST_FIRST);
        // The current frame still runs to its end. Quit() sets the same flag without calling
        // OnQuit.
        _quit = true;
    }
    ForEachModule([&](Module& module) { module.OnDeviceEvent(event); });
}

void Application::RunSteps() {
    const long before = time.steps;
    while (_unsimulatedTime >= time.step * 0.9999) {  // sums of frame lengths are inexact
        // The tolerance above can start a step with slightly too little time, so the rest is kept
        // from going negative. What remains is carried over: 0.04 s gives two steps of 1/60 s and
        // leaves about 0.0067 s.
        _unsimulatedTime = std::max(0.0, _unsimulatedTime - time.step);
        // Counted before the callbacks, so that GameSeconds() in OnStep includes the running step.
        ++time.steps;
        RunStarts();
        _steps.ForEach([this](Component& component) { Guard([&] { component.OnStep(); }); });
        ForEachModule([](Module& module) { module.OnSimulate(); });
    }
    time.frameLength = static_cast<double>(time.steps - before) * time.step;
}

void Application::RunStarts() {
    if (_starts.IsEmpty()) return;
    _starts.ForEach([this](Component& component) {
        // Both lines must precede OnStart: if it switches the component off, SwitchOff sees
        // _started and leaves the list alone. An OnStart that throws is not repeated.
        component._started = true;
        _starts.Remove(component);
        Guard([&] { component.OnStart(); });
    });
}

void Application::RunRoutines() {
    // Routines started during the loop wait for the next frame. They are held by pointer, so the
    // reference below stays valid when the vector grows.
    const std::size_t count = _routines.size();
    for (std::size_t i = 0; i < count; ++i) {
        Routine& routine = *_routines[i];
        if (!routine.target) continue;
        // Stays false if the routine throws, which ends it.
        bool continues = false;
        Guard([&] { continues = routine.everyFrame(); });
        if (!continues) routine.target = nullptr;
    }
    std::erase_if(_routines, [](const auto& routine) { return !routine->target; });
}

void Application::RunTimedCalls() {
    const std::size_t count = _timedCalls.size();
    for (std::size_t i = 0; i < count; ++i) {
        // A copy, because the method may add calls and so move the vector's elements.
        const TimedCall call = _timedCalls[i];
        // A call never runs in the frame that requested it, so a delay of 0 means the next frame
        // at the earliest.
        if (!call.target || call.dueStep > time.steps || call.begunFrame == time.frame) continue;
        // Cleared first, so the call is used up even if it throws, and the method can schedule
        // itself again with a new entry.
        _timedCalls[i].target = nullptr;
        Guard([&] { (call.target->*call.method)(); });
    }
    std::erase_if(_timedCalls, [](const TimedCall& call) { return !call.target; });
}

void Application::RemoveDestroyed() {
    std::vector<Ref<SceneObject>> held;
    for (std::size_t i = 0; i < _destroyedObjects.size(); ++i) {  // OnDestroy may destroy further objects
        SceneObject* object = _destroyedObjects[i].Get();
        if (!object) continue;
        // Held objects stay in the list and are checked again in the next frame.
        if (object->_holds) {
            held.push_back(object);
            continue;
        }
        object->TearDown();
        if (object->Parent()) object->TakeFromParent();
    }
    _destroyedObjects = std::move(held);
    scenes._leaving.clear();
}

// ---- components

void Application::Create(Component& component) {
    if (component._created || !component.Owner().IsActive()) return;
    component._created = true;
    // Numbers follow the order of first activation, not of construction. They must exist before
    // SwitchOn adds the component to a list, since the lists are sorted by them.
    if (!component._number) component._number = ++_lastComponentNumber;
    Guard([&] { component.OnCreate(); });
}

void Application::SwitchOn(Component& component) {
    Create(component);
    // Checked after Create, because OnCreate may have disabled the component, deactivated its
    // object or already switched it on.
    if (component._on || !component._enabled || !component.Owner().IsActive()) return;
    component._on = true;
    const ComponentType& type = component.Type();
    // Lists hold only components that override the callback, so the others cost nothing per frame.
    // SwitchOff must test the same conditions to undo this.
    if (type.Overrides(ComponentType::START) && !component._started) _starts.Add(component);
    if (type.Overrides(ComponentType::STEP)) _steps.Add(component);
    if (type.Overrides(ComponentType::FRAME)) _frames.Add(component);
    if (type.Overrides(ComponentType::PAUSE)) _pauses.Add(component);
    if (type.Overrides(ComponentType::FOCUS)) _focuses.Add(component);
    if (type.Overrides(ComponentType::QUIT)) _quits.Add(component);
    Guard([&] { component.OnEnable(); });
}

void Application::SwitchOff(Component& component) {
    if (!component._on) return;
    component._on = false;
    const ComponentType& type = component.Type();
    if (type.Overrides(ComponentType::START) && !component._started) _starts.Remove(component);
    if (type.Overrides(ComponentType::STEP)) _steps.Remove(component);
    if (type.Overrides(ComponentType::FRAME)) _frames.Remove(component);
    if (type.Overrides(ComponentType::PAUSE)) _pauses.Remove(component);
    if (type.Overrides(ComponentType::FOCUS)) _focuses.Remove(component);
    if (type.Overrides(ComponentType::QUIT)) _quits.Remove(component);
    // Routines end here for good, while timed calls survive being switched off; DropCalls removes
    // both.
    if (std::exchange(component._hasRoutines, false))
        for (const auto& routine : _routines)
            if (routine->target == &component) routine->target = nullptr;
    Guard([&] { component.OnDisable(); });
}

void Application::DropCalls(Component& component) {
    component._hasCalls = component._hasRoutines = false;
    for (TimedCall& call : _timedCalls)
        if (call.target == &component) call.target = nullptr;
    for (const auto& routine : _routines)
        if (routine->target == &component) routine->target = nullptr;
}

// ---- logging

void Application::Report(std::exception_ptr failure) {
    try {
        // Rethrowing is the way to learn the type of the exception. A cancelled operation is no
        // error and leaves no log line.
        std::rethrow_exception(failure);
    } catch (const OperationCancelled&) {
    } catch (const std::exception& error) {
        WriteLog(LogChannel::Error, error.what());
    } catch (...) {
        WriteLog(LogChannel::Error, "unknown exception");
    }
}

void Application::WriteLog(LogChannel channel, std::string_view line) {
    onLog.Emit(channel, line);
    if (writesLog) device.WriteLog(channel, line);
}

std::uint64_t Application::StateHash() const {
    std::uint64_t hash = 14695981039346656037u;  // FNV-1a
    // Works on raw bytes and depends on their order, so equal hashes need bit-identical values
    // visited in the same sequence.
    const auto add = [&](const void* data, std::size_t size) {
        for (std::size_t i = 0; i < size; ++i)
            hash = (hash ^ static_cast<const unsigned char*>(data)[i]) * 1099511628211u;
    };
    const auto addObject = [&](const SceneObject& object) {
        if (!object.IsActive()) return false;
        const Vector3 position = object.transform.LocalPosition(), scale = object.transform.LocalScale();
        const Quaternion rotation = object.transform.LocalRotation();
        add(object.Name().data(), object.Name().size());
        add(&position, sizeof position);
        add(&rotation, sizeof rotation);
        add(&scale, sizeof scale);
        return false;
    };
    const std::uint64_t numbers[] = {random.State(), static_cast<std::uint64_t>(random.Draws()),
                                     shuffle.State(), static_cast<std::uint64_t>(time.steps)};
    add(numbers, sizeof numbers);
    SceneObject::Walk(scenes._current->root, SceneObject::ACTIVE_ONLY, addObject);
    SceneObject::Walk(scenes._persistent.root, SceneObject::ACTIVE_ONLY, addObject);
    return hash;
}
}  // namespace Engine
