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

void SimulatedService::CallBack(const std::string& name, std::function<void()> answer) {
    answered.insert(name);
    const auto found = replyFaults.find(name);
    const ReplyFault fault = found == replyFaults.end() ? ReplyFault{answers} : found->second;
    const auto callback = [this, fault, answer = std::move(answer)] {
        for (int times = fault.manner == NEVER ? 0 : fault.manner == TWICE ? 2 : 1; times > 0; --times) {
            if (answersFromThread)
                std::thread(answer).join();
            else
                answer();
        }
    };
    if (fault.late == 0 && _delayed.empty()) return callback();
    const double time = RealSeconds() + fault.late;
    _delayed.push_back({_delayed.empty() ? time : std::max(time, _delayed.back().time), callback});
    Later([this] { CallDueCallbacks(); }, _delayed.back().time - RealSeconds());
}

void SimulatedService::CallDueCallbacks() {
    constexpr double TOLERANCE = 1e-6;  // seconds, for rounded frame times
    while (!_delayed.empty() && _delayed.front().time <= RealSeconds() + TOLERANCE) {
        const auto callback = std::move(_delayed.front().callback);
        _delayed.pop_front();
        callback();
    }
}

void SimulatedService::Ask(const std::function<void(ServiceUser&, ServiceUser::Answer)>& question,
                           ServiceUser::Answer answer) {
    if (_simulation.person) return question(*_simulation.person, std::move(answer));
    Later([answer = std::move(answer)] { answer(true); }, 0);
}
}  // namespace Engine
