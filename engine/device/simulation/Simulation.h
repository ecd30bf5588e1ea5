// What the simulated services share: the road back to the main thread, the list of deeds, and a folder for
// what they remember. They stand in for the real ones on a desktop, and a test sets how they answer.
#pragma once
#include <filesystem>
#include <functional>
#include "engine/device/AnswerQueue.h"
#include "engine/device/Deed.h"

namespace Engine {
struct Simulation {
    AnswerQueue& answers;
    std::function<void(Deed::Kind, const std::string&)> note;
    std::filesystem::path folder;  // private to the player
    // Proves to the local backend that a receipt or an account is of this simulation: the text with a
    // signature.
    std::function<std::string(const std::string& text)> sign = [](const std::string& text) { return text; };
};

class SimulatedService {
public:
    explicit SimulatedService(Simulation& simulation) : _simulation(simulation) {}
    double delay = 0;                // real seconds until an answer
    bool answersFromThread = false;  // on a thread of its own, as real services may

protected:
    ~SimulatedService() = default;
    void Answer(std::function<void()> answer, double later = 0);
    void Note(Deed::Kind kind, const std::string& text) { _simulation.note(kind, text); }
    Simulation& _simulation;
};
}  // namespace Engine
