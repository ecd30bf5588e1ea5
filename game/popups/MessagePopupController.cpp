/*
 * Builds a message from the push parameters and turns each button into a dialog result. OnPush
 * sets the texts and decides which buttons are visible; the click handlers pass their result to
 * Answer, which stores it and pops the view. The back key relies on the visibility that OnPush has
 * set, so it acts for a button that is on screen.
 */
#include "game/popups/MessagePopupController.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/CaptionedButton.h"

namespace Brisel {
using VelmorGames::Navigation::DialogResult;
using VelmorGames::Navigation::Parameters;
ENGINE_COMPONENT(MessagePopupController)

namespace {
// Also false for a reference that is not set, so the back key can ask about a button that the
// popup lacks.
bool IsShown(const Engine::Ref<Engine::Button>& button) { return button && button->Owner().IsActiveSelf(); }
}  // namespace

void MessagePopupController::OnPush(Parameters& parameters) {
    PopupController::OnPush(parameters);
    SetActiveBackKey(parameters.GetValueOrDefault("active_back", true, parameters.NO_WARNING));
    activeLastView = parameters.GetValueOrDefault("active_last_view", true, parameters.NO_WARNING);
    const std::string title = parameters.GetValueOrDefault("title", "", parameters.NO_WARNING);
    titleObj->SetActive(!title.empty());
    titleLabel->SetText(title);
    // The one text that is read without a default, so callers have to pass it.
    explainLabel->SetText(parameters.GetValue<std::string>("explain"));
    CloseButton()->SetActive(parameters.GetValueOrDefault("close", false, parameters.NO_WARNING));
    ShowCaptionedButton(*okButton, parameters, "ok");
    ShowCaptionedButton(*cancelButton, parameters, "cancel");
    ShowCaptionedButton(*other1Button, parameters, "other1");
}

void MessagePopupController::OnClickOk() { Answer(DialogResult::Ok, activeLastView); }
// Leaves restoreLast at its default, true: active_last_view has no effect on this answer.
void MessagePopupController::OnClickCancel() { Answer(DialogResult::Cancel); }
void MessagePopupController::OnClickOther1() { Answer(DialogResult::Other1, activeLastView); }

void MessagePopupController::Answer(DialogResult result, bool restoreLast) {
    // Stored before the pop starts, so the result is in place by the time the popup closes.
    SetResult(result);
    Navigation->PopViewAsync(this, restoreLast).Forget();
}

// With ok and cancel visible and no close button, the key answers Cancel. With only other1 visible
// it does nothing.
void MessagePopupController::OnBackKey() {
    if (IsShown(CloseButton())) return OnClickClose();
    if (IsShown(cancelButton)) return OnClickCancel();
    if (IsShown(okButton)) OnClickOk();
}
}  // namespace Brisel
