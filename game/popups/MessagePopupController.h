// A message with up to three captioned buttons, which answers which of them was pressed. Its parameters:
// title and explain (texts); ok, cancel and other1, each the caption of a button that is there only if it is
// given; close: shows the close button; active_back (true): the back key works; active_last_view (true): the
// view below comes back.
#pragma once
#include "engine/ui/Text.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class MessagePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;  // as the mildest button that is there
    void OnClickOk();
    void OnClickCancel();
    void OnClickOther1();

private:
    void Answer(VelmorGames::Navigation::DialogResult result, bool restoreLast);

    Engine::Ref<Engine::SceneObject> titleObj;
    Engine::Ref<Engine::Text> titleLabel, explainLabel;
    Engine::Ref<Engine::Button> cancelButton, okButton, other1Button;
    bool activeLastView = true;

    BOOST_DESCRIBE_CLASS(MessagePopupController, (PopupController), (OnClickOk, OnClickCancel, OnClickOther1),
                         (), (titleObj, titleLabel, explainLabel, cancelButton, okButton, other1Button))
};
}  // namespace Brisel
