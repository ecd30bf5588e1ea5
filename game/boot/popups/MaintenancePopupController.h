// Shows a maintenance notice. It has an OK button only if playing is allowed. For developers, an invisible
// button shows it after 20 clicks.
#pragma once
#include "engine/ui/Text.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class MaintenancePopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void SetActiveBottomArea(bool active) { buttonArea->SetActive(active); }
    void OnClick_Ok();
    void OnClick_CheatOk();

private:
    Engine::Ref<Engine::Text> textInfo;
    Engine::Ref<Engine::SceneObject> buttonArea;
    int _cheatTouchCount = 0;

    BOOST_DESCRIBE_CLASS(MaintenancePopupController, (PopupController), (OnClick_Ok, OnClick_CheatOk), (),
                         (textInfo, buttonArea))
};
}  // namespace Brisel
