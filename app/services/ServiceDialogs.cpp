/*
 * Queues the questions of the simulated services and opens a dialog for the first one. Ask covers
 * the application once per question and the answer uncovers it once, so the two stay balanced
 * while several questions wait. The answer also removes the question, passes the result to its
 * callback and opens the next one.
 */
#include "app/services/ServiceDialogs.h"
#include "app/services/SimulatedDialog.h"
#include "engine/core/Application.h"
#include "engine/ui/Text.h"
#include "packages/navigation/SingleNavigation.h"

namespace Brisel {
static void SetText(Engine::SceneObject& view, const std::string& name, const std::string& text) {
    for (Engine::Text* label : view.GetAllBelow<Engine::Text>())
        if (label->Owner().Name() == name) label->SetText(text);
}

void ServiceDialogs::AskToBuy(const std::string& title, const std::string& price, Callback callback) {
    Ask({"View/SimulatedStore", std::move(callback), [title, price](Engine::SceneObject& view) {
             SetText(view, "Product", title);
             SetText(view, "Price", price);
         }});
}

void ServiceDialogs::AskToSignIn(Callback callback) {
    Ask({"View/SimulatedSignIn", std::move(callback), [](Engine::SceneObject&) {}});
}

void ServiceDialogs::ShowAd(Callback watched) {
    Ask({"View/SimulatedAd", std::move(watched), [](Engine::SceneObject&) {}});
}

// The dialog is drawn in the game's own window, so the game is paused behind it.
void ServiceDialogs::Ask(Question question) {
    Engine::App().Cover();
    _questions.push_back(std::move(question));
    // A size of 1 means that no other dialog was open. Otherwise the answer to the open one leads
    // to this question later.
    if (_questions.size() == 1) ShowFirst();
}

void ServiceDialogs::ShowFirst() {
    const Question& question = _questions.front();
    Engine::SceneObject& screen = VelmorGames::Navigation::SingleNavigation::Instance().Owner();
    Engine::SceneObject& view = Engine::App().Spawn(question.view, &screen);
    question.fill(view);
    view.GetBelow<SimulatedDialog>()->answered = [this](bool isYes) {
        // Moved out first, because pop_front destroys the question together with its callback.
        const Callback callback = std::move(_questions.front().callback);
        _questions.pop_front();
        Engine::App().Uncover();
        callback(isYes);
        if (!_questions.empty()) ShowFirst();
    };
}
}  // namespace Brisel
