#include "simulation/Simulation.h"
#include <thread>
#include "engine/core/Application.h"

namespace Engine {
void SimulatedService::Later(std::function<void()> work, Usual usual) {
    const auto shortest = static_cast<float>(usual.shortest), longest = static_cast<float>(usual.longest);
    Later(std::move(work), _simulation.takesUsualTime ? _simulation.random.Range(shortest, longest) : delay);
}

void SimulatedService::Later(std::function<void()> work, double seconds) {
    _simulation.device.AddAnswer(std::move(work), seconds);
}

void SimulatedService::Answer(const std::string& name, std::function<void()> answer) {
    answered.insert(name);
    const auto found = whims.find(name);
    const Whim whim = found == whims.end() ? Whim{answers} : found->second;
    const auto tell = [this, whim, answer = std::move(answer)] {
        for (int times = whim.manner == NEVER ? 0 : whim.manner == TWICE ? 2 : 1; times > 0; --times) {
            if (answersFromThread)
                std::thread(answer).join();
            else
                answer();
        }
    };
    if (whim.late == 0 && _late.empty()) return tell();
    const double when = RealSeconds() + whim.late;
    _late.push_back({_late.empty() ? when : std::max(when, _late.back().when), tell});
    Later([this] { TellWhatIsDue(); }, _late.back().when - RealSeconds());
}

void SimulatedService::TellWhatIsDue() {
    constexpr double HAIR = 1e-6;  // seconds; tolerance for rounded frame times
    while (!_late.empty() && _late.front().when <= RealSeconds() + HAIR) {
        const auto tell = std::move(_late.front().tell);
        _late.pop_front();
        tell();
    }
}

void SimulatedService::Ask(const std::function<void(SimulatedPerson&, SimulatedPerson::Answer)>& question,
                           SimulatedPerson::Answer answer) {
    if (_simulation.person) return question(*_simulation.person, std::move(answer));
    Later([answer = std::move(answer)] { answer(true); }, 0);
}
}  // namespace Engine
