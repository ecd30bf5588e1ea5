// Shows the questions of the simulated services as dialogs above all screens, one at a time.
#pragma once
#include <deque>
#include "engine/core/SceneObject.h"
#include "simulation/ServiceUser.h"

namespace Brisel {
class ServiceDialogs : public Engine::ServiceUser {
public:
    void AskToBuy(const std::string& title, const std::string& price, Callback callback) override;
    void AskToSignIn(Callback callback) override;
    void ShowAd(Callback watched) override;

private:
    struct Question {
        std::string view;
        Callback callback;
        std::function<void(Engine::SceneObject&)> fill;
    };
    void Ask(Question question);
    void ShowFirst();

    std::deque<Question> _questions;  // the first one is open
};
}  // namespace Brisel
