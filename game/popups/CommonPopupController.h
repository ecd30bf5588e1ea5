// General popup for notices and questions, with a title, a text, an OK button that can run an action, and a
// way to cancel. Parameters:
//
//     title, info (texts)      enableOk, enableCancel (true)    didOk: action of the OK button
//     isPause: pauses game time; the caller must resume it
//     isCheckNetwork: OK checks the network; only if there is one, the result is Ok and game time resumes
//     picture: illustrates a problem: Network, Disk or Account
//     canStay: a second button, "Stay", is the primary one; the title is the text of the first
//     orderInLayer: if above 0, the popup is shown above others
#pragma once
#include "engine/ui/Text.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class CommonPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnClick_Ok();
    void OnClick_Cancel();

private:
    void ShowPicture(const std::string& name);
    void CheckNetwork();
    void ClosePopup();

    Engine::Ref<Engine::Button> btnBlind, btnClose, btnOk;
    Engine::Ref<Engine::Text> textTitle, textInfo, textLeave;
    Engine::Ref<Engine::SceneObject> speakerObj;                // shown if there is no title
    Engine::Ref<Engine::SceneObject> leaveOrStayObj;            // the buttons for canStay
    Engine::Ref<Engine::SceneObject> contentObj;                // frame of the picture
    std::vector<Engine::Ref<Engine::SceneObject>> pictureObjs;  // inside the frame, by name
    std::function<void()> didOk;
    bool isPause = false, isCheckNetwork = false;

    BOOST_DESCRIBE_CLASS(CommonPopupController, (PopupController), (OnClick_Ok, OnClick_Cancel), (),
                         (btnBlind, btnClose, btnOk, textTitle, textInfo, textLeave, speakerObj,
                          leaveOrStayObj, contentObj, pictureObjs))
};
}  // namespace Brisel
