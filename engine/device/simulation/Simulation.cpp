/*
 * Queues the answers of all simulated services, each due after the service's delay plus its own.
 */
#include "engine/device/simulation/Simulation.h"

#include <thread>

namespace Engine {
void SimulatedService::Answer(std::function<void()> answer, double later) {
    if (answersFromThread) {
        // Joined at once: the answer runs on another thread, but the queue waits until it has
        // finished.
        answer = [inner = std::move(answer)] { std::thread(inner).join(); };
    }
    _simulation.answers.Add(std::move(answer), delay + later);
}
}  // namespace Engine
