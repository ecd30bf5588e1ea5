// The tower is closed for a while, and why. Only who may play on finds a button. The developers have another
// one, which nobody sees: after 20 presses it lets them in.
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
