// Three pictures of a thumb, before the very first floor, which begins when it closes. Parameter: modeController, the
// floor's.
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
