// The same for idle play. Whoever opened it is told Ok, however it is closed.
#pragma once
#include "game/tutorial/ModeTutorialPopupController.h"

namespace Brisel {
class IdleTutorialPopupController : public ModeTutorialPopupController {
public:
    void OnPop() override;

private:
    BOOST_DESCRIBE_CLASS(IdleTutorialPopupController, (ModeTutorialPopupController), (), (), ())
};
}  // namespace Brisel
