#pragma once
#include <boost/describe.hpp>

namespace Brisel::ViewModel {
// Progress in the guided tutorial. Saved.
struct TutorialData {
    bool isNeedTutorial = false;  // set for a new player
    bool tutorialComplete_RewardPopup = false;
    int tutorialComplete_Group = 0;  // the last group started
    BOOST_DESCRIBE_CLASS(TutorialData, (),
                         (isNeedTutorial, tutorialComplete_RewardPopup, tutorialComplete_Group), (), ())
};
}  // namespace Brisel::ViewModel
