// Explains the controls before the very first floor, which starts when this closes. Parameter:
// modeController: the ManualModeController of the floor.
#pragma once
#include "game/tutorial/ModeTutorialPopupController.h"

namespace Brisel {
class ManualModeController;

class ManualTutorialPopupController : public ModeTutorialPopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;

private:
    void SetStep() override;

    Engine::Ref<ManualModeController> manualModeController;

    BOOST_DESCRIBE_CLASS(ManualTutorialPopupController, (ModeTutorialPopupController), (), (), ())
};
}  // namespace Brisel
