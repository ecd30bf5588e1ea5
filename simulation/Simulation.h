// Common part of the simulated services. They replace the real ones where those are missing, and behave like
// them: a callback never comes inside the call, takes some time, and reports a failure if there is no
// network. Tests configure this behaviour.
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <set>
#include "engine/core/Random.h"
#include "engine/device/Device.h"
#include "engine/device/RecordedCall.h"
#include "simulation/ServiceUser.h"

namespace Engine {
struct Simulation {
    Device& device;  // runs the callbacks on the main thread, and has the folder for saved data
    std::function<void(RecordedCall::Kind, const std::string&)> note;
    ServiceUser* user = nullptr;      // confirms purchases and sign-ins; null: always yes
    bool hasRealisticDelays = false;  // true: delays like real services; false: as set by a test
    Random random = Random(7);        // any seed; the services must not affect the game's generator

    bool IsOnline() const { return device.Reachability() != Reachability::None; }
};

class SimulatedService {
public:
    explicit SimulatedService(Simulation& simulation) : _simulation(simulation) {}
    double delay = 0;  // real seconds until a callback
    // How often the services call back, and whether on another thread.
    enum Callbacks { ONCE, TWICE, NEVER } callbacks = ONCE;
    bool callsBackFromThread = false;
    // Behaviour of a single callback, by its name. late is an additional delay in real seconds; later
    // callbacks wait for it.
    struct CallbackFault {
        Callbacks callbacks = ONCE;
        double late = 0;
    };
    std::map<std::string, CallbackFault> callbackFaults;
    std::set<std::string> called;  // names of all callbacks in this run, even if suppressed by NEVER

protected:
    ~SimulatedService() = default;
    struct DelayRange {
        double shortest, longest;  // seconds that the real service takes
    };
    // Runs the service's own work after a delay, on the main thread.
    void Later(std::function<void()> work, DelayRange range);
    void Later(std::function<void()> work, double seconds);
    // Calls the game back once, twice, late or never, as configured.
    void CallBack(const std::string& name, std::function<void()> callback);
    void CallBackLater(const char* name, DelayRange range, std::function<void()> callback) {
        Later([this, name, callback = std::move(callback)] { CallBack(name, callback); }, range);
    }
    void Note(RecordedCall::Kind kind, const std::string& text) { _simulation.note(kind, text); }
    void Ask(const std::function<void(ServiceUser&, ServiceUser::Callback)>& question,
             ServiceUser::Callback callback);

    Simulation& _simulation;

private:
    struct Due {
        double time;  // in real seconds
        std::function<void()> callback;
    };
    void CallDueCallbacks();
    std::deque<Due> _delayed;  // in calling order
};
}  // namespace Engine
