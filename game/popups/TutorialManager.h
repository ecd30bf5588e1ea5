// Starts the tutorials and tracks which ones are completed. Tutorials are played in groups, each once; their
// steps are in TutorialTable.
#pragma once
#include <functional>
#include <map>
#include "engine/core/Forward.h"
#include "engine/resources/Resources.h"
#include "game/player/Forward.h"
#include "packages/utility/KX_Singleton.h"

namespace Brisel {
class TutorialSteps;

// The topic of a tutorial group.
enum class TutorialGroupType { StageRewardPopup, Growth, Shop, Equipment };

class TutorialManager : public KX_ComponentSingleton<TutorialManager> {
public:
    void Init(ViewModel::PlayerViewModel& player);  // call when the game page opens; ends any tutorial

    bool CheckTutorialGroup();        // starts the next group if one is due
    bool CheckTutorialRewardPopup();  // true if the workshop's tutorial is still to be shown
    void StartTutorialRewardPopup();  // starts the workshop's tutorial
    bool IsCompleteAllTutorialGroup();
    void SetActiveTutorial(bool active) { isActiveTutorial = active; }

    // A click on the highlighted button presses it, unless another action is registered for its name.
    void AddTargetAction(const std::string& target, std::function<void()> action);  // keeps an earlier one
    std::function<void()> GetTargetAction(const std::string& target) const;         // null: press the button
    void ClearTargetActions() { dicTargetAction.clear(); }

    bool isActiveTutorial = false;  // a tutorial runs or is about to start
    Engine::Ref<TutorialSteps> tutorialPopup;
    Engine::Asset<Engine::Sprite> tempContentsOpenSprite;  // icon of the menu that was unlocked last

private:
    void Start(TutorialGroupType group);

    ViewModel::PlayerViewModel* playerViewModel = nullptr;
    std::map<std::string, std::function<void()>> dicTargetAction;

    BOOST_DESCRIBE_CLASS(TutorialManager, (ComponentSingleton), (), (), ())
};
}  // namespace Brisel
