// A message above everything else, which even a change of scene leaves standing. Parameters: title and
// explain (texts); ok and cancel, each the caption of a button that is there only if it is given.
#pragma once
#include "engine/ui/Text.h"
#include "packages/navigation/views/SystemDialogController.h"

namespace Brisel {
class AlertController : public VelmorGames::Navigation::SystemDialogController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void Answer(VelmorGames::Navigation::DialogResult result);

private:
    Engine::Ref<Engine::Text> titleLabel, explainLabel;
    Engine::Ref<Engine::Button> okButton, cancelButton;

    BOOST_DESCRIBE_CLASS(AlertController, (SystemDialogController), (Answer), (),
                         (titleLabel, explainLabel, okButton, cancelButton))
};
}  // namespace Brisel
