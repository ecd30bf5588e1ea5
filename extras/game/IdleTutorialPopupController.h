// Explains idle play. Its result is always Ok.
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
