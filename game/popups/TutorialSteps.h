// A running lesson, as the screens see it that take part in it.
#pragma once
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class TutorialSteps : public VelmorGames::Navigation::PopupController {
public:
    virtual Engine::Task<> OnNextStep(bool addStep) = 0;  // false: shows the present one again

    BOOST_DESCRIBE_CLASS(TutorialSteps, (PopupController), (), (), ())
};
}  // namespace Brisel
