// What the player has been taught, and what comes next. Lessons are played in groups, each once; their steps stand
// in TutorialTable.
#pragma once
#include <functional>
#include <map>
#include "engine/core/Forward.h"
#include "engine/resources/Resources.h"
#include "game/player/Forward.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel {
class TutorialSteps;

// What a group of lessons is about.
enum class TutorialGroupType { StageRewardPopup, Growth, Shop, Equipment };

class TutorialManager : public KX_ComponentSingleton<TutorialManager> {
public:
    void Init(ViewModel::PlayerViewModel& player);  // a page has come, and no lesson runs on it yet

    bool CheckTutorialGroup();        // begins the next group if one is due
    bool CheckTutorialRewardPopup();  // whether the workshop is still to be explained
    void StartTutorialRewardPopup();  // explains it
    bool IsCompleteAllTutorialGroup();
    void SetActiveTutorial(bool active) { isActiveTutorial = active; }

    // A tap on the highlighted button presses it, unless something else has been entered for the button of that name.
    void AddTargetAction(const std::string& target, std::function<void()> action);  // the first one stays
    std::function<void()> GetTargetAction(const std::string& target) const;         // none: it is pressed
    void ClearTargetActions() { dicTargetAction.clear(); }

    bool isActiveTutorial = false;  // a lesson runs, or is about to
    Engine::Ref<TutorialSteps> tutorialPopup;
    Engine::Asset<Engine::Sprite> tempContentsOpenSprite;  // of what has been opened last

private:
    void Start(TutorialGroupType group);

    ViewModel::PlayerViewModel* playerViewModel = nullptr;
    std::map<std::string, std::function<void()>> dicTargetAction;

    BOOST_DESCRIBE_CLASS(TutorialManager, (ComponentSingleton), (), (), ())
};
}  // namespace Brisel
