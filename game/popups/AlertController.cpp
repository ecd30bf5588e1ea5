#include "game/popups/AlertController.h"
#include "engine/templates/ComponentType.h"
#include "game/popups/CaptionedButton.h"

namespace Brisel {
using VelmorGames::Navigation::DialogResult;
ENGINE_COMPONENT(AlertController)

void AlertController::OnCreate() {
    SystemDialogController::OnCreate();
    const auto answer = [this](DialogResult result) {
        return [this, result] {
            SetResult(result);
            OnClickClose();
        };
    };
    okButton->onClick.Subscribe(*this, answer(DialogResult::Ok));
    cancelButton->onClick.Subscribe(*this, answer(DialogResult::Cancel));
}

void AlertController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SystemDialogController::OnPush(parameters);
    titleLabel->SetText(parameters.GetValueOrDefault("title", "", false));
    explainLabel->SetText(parameters.GetValue<std::string>("explain"));
    ShowCaptionedButton(*okButton, parameters, "ok");
    ShowCaptionedButton(*cancelButton, parameters, "cancel");
}
}  // namespace Brisel
