// Three pictures of a thumb, before the very first floor. The game stands still meanwhile; however it is closed,
// the lesson counts as learnt and the floor begins. Parameter: modeController, the floor's.
#pragma once
#include "engine/core/Container.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel::ViewModel {
class PlayerViewModel;
}

namespace Brisel {
class ManualModeController;

class ManualTutorialPopupController : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnClick_Next();
    void OnClick_Cancel() { OnClickClose(); }

private:
    void SetStep();

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    std::vector<Engine::Ref<Engine::SceneObject>> stepObjs;  // the pages
    Engine::Ref<ManualModeController> manualModeController;
    int nowStep = 0;

    BOOST_DESCRIBE_CLASS(ManualTutorialPopupController, (PopupController), (OnClick_Next, OnClick_Cancel), (),
                         (stepObjs))
};
}  // namespace Brisel
