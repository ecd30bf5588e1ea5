// The general notice and question: a title, a text, an OK that may run an action, and a way out. It is told
// what to be by its parameters:
//
//     title, info (texts)      enableOk, enableCancel (true)    didOk: an action for OK
//     isPause: game time stands still while it is open; whoever opens it sees to it that time goes on again
//     isCheckNetwork: OK answers Ok, and lets time go on, only if there is a network
//     picture: of the trouble that it tells of, by name: Network, Disk or Account
//     orderInLayer: above 0, it lies over other popups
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
    Engine::Ref<Engine::Text> textTitle, textInfo;
    Engine::Ref<Engine::SceneObject> speakerObj;                // in the place of a title
    Engine::Ref<Engine::SceneObject> contentObj;                // the window in which a picture is seen
    std::vector<Engine::Ref<Engine::SceneObject>> pictureObjs;  // in it
    std::function<void()> didOk;
    bool isPause = false, isCheckNetwork = false;

    BOOST_DESCRIBE_CLASS(CommonPopupController, (PopupController), (OnClick_Ok, OnClick_Cancel), (),
                         (btnBlind, btnClose, btnOk, textTitle, textInfo, speakerObj, contentObj,
                          pictureObjs))
};
}  // namespace Brisel
