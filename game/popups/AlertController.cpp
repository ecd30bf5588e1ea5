/*
 * Fills the alert from its navigation parameters, and closes it with the result that Answer
 * receives.
 */
#include "game/popups/AlertController.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/CaptionedButton.h"

namespace Brisel {
using VelmorGames::Navigation::DialogResult;
ENGINE_COMPONENT(AlertController)

void AlertController::Answer(DialogResult result) {
    // The result is in place before closing starts.
    SetResult(result);
    OnClickClose();
}

void AlertController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SystemDialogController::OnPush(parameters);
    // The title may be missing and is then empty; explain has no default, so pass it.
    titleLabel->SetText(parameters.GetValueOrDefault("title", "", parameters.NO_WARNING));
    explainLabel->SetText(parameters.GetValue<std::string>("explain"));
    ShowCaptionedButton(*okButton, parameters, "ok");
    ShowCaptionedButton(*cancelButton, parameters, "cancel");
}
}  // namespace Brisel
