// The person in front of the window, whom the simulated services ask. Their questions lie above everything
// else on the screen, one at a time.
#pragma once
#include <deque>
#include "engine/core/SceneObject.h"
#include "simulation/SimulatedPerson.h"

namespace Brisel {
class SimulatedPersonAtWindow : public Engine::SimulatedPerson {
public:
    void AskToBuy(const std::string& title, const std::string& price, Answer answer) override;
    void AskToSignIn(Answer answer) override;
    void ShowAd(Answer watched) override;

private:
    struct Question {
        std::string view;
        Answer answer;
        std::function<void(Engine::SceneObject&)> fill;
    };
    void Ask(Question question);
    void ShowFirst();

    std::deque<Question> _questions;  // the first one is on the screen
};
}  // namespace Brisel
