// What the simulated services share. They stand in for the real ones where there are none, and behave like
// them: no answer comes inside the call, each takes its time, and none comes without a network. A test sets
// how they answer.
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <set>
#include "engine/core/Random.h"
#include "engine/device/Deed.h"
#include "engine/device/Device.h"
#include "simulation/SimulatedPerson.h"

namespace Engine {
struct Simulation {
    Device& device;  // also the way back to the main thread, and the folder for what the services remember
    std::function<void(Deed::Kind, const std::string&)> note;
    // Proves to the local backend that a receipt or an account is of this simulation: the text with a
    // signature.
    std::function<std::string(const std::string& text)> sign = [](const std::string& text) { return text; };
    SimulatedPerson* person = nullptr;  // whom the services ask; with nobody there the answer is yes
    bool takesUsualTime = false;        // as long as real services do; otherwise as long as a test says
    Random random = Random(7);          // never the game's: its chance must not depend on them

    bool IsOnline() const { return device.Reachability() != Reachability::None; }
};

class SimulatedService {
public:
    explicit SimulatedService(Simulation& simulation) : _simulation(simulation) {}
    double delay = 0;  // real seconds until an answer
    // How often the service calls back, and whether on a thread of its own.
    enum Manner { ONCE, TWICE, NEVER } answers = ONCE;
    bool answersFromThread = false;
    // One answer alone, by its name, can come in a manner of its own, or so many real seconds later: then those behind
    // it wait.
    struct Whim {
        Manner manner = ONCE;
        double late = 0;
    };
    std::map<std::string, Whim> whims;
    std::set<std::string> answered;  // by name, in this run

protected:
    ~SimulatedService() = default;
    struct Usual {
        double shortest, longest;  // seconds that the real service takes
    };
    // Work of the service itself, on the main thread.
    void Later(std::function<void()> work, Usual usual);
    void Later(std::function<void()> work, double seconds);
    // Calls the game back, in the manner that is set.
    void Answer(const std::string& name, std::function<void()> answer);
    void AnswerLater(const char* name, Usual usual, std::function<void()> answer) {
        Later([this, name, answer = std::move(answer)] { Answer(name, answer); }, usual);
    }
    void Note(Deed::Kind kind, const std::string& text) { _simulation.note(kind, text); }
    void Ask(const std::function<void(SimulatedPerson&, SimulatedPerson::Answer)>& question,
             SimulatedPerson::Answer answer);

    Simulation& _simulation;

private:
    struct Due {
        double when;  // in real seconds
        std::function<void()> tell;
    };
    void TellWhatIsDue();
    std::deque<Due> _late;  // in the order in which they are told
};
}  // namespace Engine
