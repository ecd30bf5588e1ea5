// A message above everything else, which stays open during a scene change; unused in Brisel. Parameters:
// title, explain (texts); ok, cancel: captions of the buttons; a button without a caption is hidden.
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
