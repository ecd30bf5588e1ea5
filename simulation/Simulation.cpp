/*
 * Carries the timing and the configured faults of all simulated services. Work goes through Later
 * into the device's reply queue, and its result comes back through CallBack, which applies the
 * faults. Late callbacks wait in _delayed, so that they keep their order.
 */
#include "simulation/Simulation.h"
#include <thread>
#include "engine/core/Application.h"

namespace Engine {
void SimulatedService::Later(std::function<void()> work, DelayRange range) {
    const auto shortest = static_cast<float>(range.shortest), longest = static_cast<float>(range.longest);
    Later(std::move(work),
          _simulation.hasRealisticDelays ? _simulation.random.Range(shortest, longest) : delay);
}

void SimulatedService::Later(std::function<void()> work, double seconds) {
    _simulation.device.AddReply(std::move(work), seconds);
}

void SimulatedService::CallBack(const std::string& name, std::function<void()> callback) {
    called.insert(name);
    const auto found = callbackFaults.find(name);
    // An entry replaces the general setting completely: with callbacks set to NEVER, an entry that
    // sets only late still calls once.
    const CallbackFault fault = found == callbackFaults.end() ? CallbackFault{callbacks} : found->second;
    const auto run = [this, fault, callback = std::move(callback)] {
        const int times = fault.callbacks == NEVER ? 0 : fault.callbacks == TWICE ? 2 : 1;
        for (int i = 0; i < times; ++i) {
            if (callsBackFromThread)
                std::thread(callback).join();
            else
                callback();
        }
    };
    // Even a callback without a delay must queue while others wait, or it would overtake them.
    if (fault.late == 0 && _delayed.empty()) return run();
    const double time = RealSeconds() + fault.late;
    // Times never decrease: if one is due at 15, a callback made at 11 without a delay also
    // becomes due at 15.
    _delayed.push_back({_delayed.empty() ? time : std::max(time, _delayed.back().time), run});
    Later([this] { CallDueCallbacks(); }, _delayed.back().time - RealSeconds());
}

void SimulatedService::CallDueCallbacks() {
    constexpr double TOLERANCE = 1e-6;  // seconds, for rounded frame times
    while (!_delayed.empty() && _delayed.front().time <= RealSeconds() + TOLERANCE) {
        // Taken out of the queue first, because the callback may add another one.
        const auto callback = std::move(_delayed.front().callback);
        _delayed.pop_front();
        callback();
    }
}

void SimulatedService::Ask(const std::function<void(ServiceUser&, ServiceUser::Callback)>& question,
                           ServiceUser::Callback callback) {
    if (_simulation.user) return question(*_simulation.user, std::move(callback));
    // Without a user the answer is yes, but still queued, so that it does not come inside Ask.
    Later([callback = std::move(callback)] { callback(true); }, 0);
}
}  // namespace Engine
