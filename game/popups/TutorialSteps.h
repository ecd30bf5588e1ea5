// Interface of a running tutorial for the screens that take part in it.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class TutorialSteps : public VelmorGames::Navigation::PopupController {
public:
    virtual Engine::Task<> OnNextStep(bool addStep) = 0;  // false: shows the current step again

    BOOST_DESCRIBE_CLASS(TutorialSteps, (PopupController), (), (), ())
};
}  // namespace Brisel
