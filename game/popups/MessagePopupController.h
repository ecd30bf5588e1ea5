// A message with up to three buttons; its result tells which one was clicked. Parameters:
//
//     title, explain (texts)
//     ok, cancel, other1: captions of the buttons; a button without a caption is hidden
//     close (false): shows the close button
//     active_back (true): the back key works
//     active_last_view (true): shows the view below again
#pragma once
#include "engine/ui/Text.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class MessagePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnBackKey() override;  // same as close, cancel or ok: the first one that is visible
    void OnClickOk();
    void OnClickCancel();
    void OnClickOther1();

private:
    void Answer(VelmorGames::Navigation::DialogResult result, bool restoreLast = true);

    Engine::Ref<Engine::SceneObject> titleObj;
    Engine::Ref<Engine::Text> titleLabel, explainLabel;
    Engine::Ref<Engine::Button> cancelButton, okButton, other1Button;
    bool activeLastView = true;

    BOOST_DESCRIBE_CLASS(MessagePopupController, (PopupController), (OnClickOk, OnClickCancel, OnClickOther1),
                         (), (titleObj, titleLabel, explainLabel, cancelButton, okButton, other1Button))
};
}  // namespace Brisel
