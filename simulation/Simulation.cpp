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

void SimulatedService::Answer(const std::function<void()>& answer) const {
    for (int times = answers == NEVER ? 0 : answers == TWICE ? 2 : 1; times > 0; --times) {
        if (answersFromThread)
            std::thread(answer).join();
        else
            answer();
    }
}

void SimulatedService::Ask(const std::function<void(SimulatedPerson&, SimulatedPerson::Answer)>& question,
                           SimulatedPerson::Answer answer) {
    App().Cover();
    const auto goOn = [answer = std::move(answer)](bool isYes) {
        App().Uncover();
        answer(isYes);
    };
    if (_simulation.person) return question(*_simulation.person, goOn);
    Later([goOn] { goOn(true); }, 0);
}
}  // namespace Engine
