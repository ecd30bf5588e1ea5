// Runs one tutorial group step by step: shows a text, highlights one button and ignores clicks elsewhere.
// Parameter: tutorialGroupIndex (0).
#pragma once
#include "engine/core/Container.h"
#include "game/popups/TutorialSteps.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BottomMenuController;
class InGameManager;
class TutorialContentsIcon;
class TutorialContentsOpen;
class TutorialDialog;
class TutorialHandGuide;
class TutorialTempPrefab;
enum class TutorialGroupType;

class TutorialPopupController : public TutorialSteps {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;
    void OnPop() override;
    void OnBackKey() override;
    void OnFrame() override;

    // With addStep false it shows the current step, as OnPush does for step 0; with true it moves
    // on first. Everything is hidden and touches are blocked before the ShowDelay wait, so the
    // previous step cannot be clicked during it.
    Engine::Task<> OnNextStep(bool addStep) override;
    void OnNextForAction() { OnNextStep(true).Forget(); }
    void OnClick_ScreenNext();
    void OnClick_Target();
    void AllHide();

private:
    TutorialGroupType Group() const;
    // Throws std::out_of_range once step equals the size of the list, so callers check step first
    // or run only while a step is shown.
    const MasterData::TutorialTable& Row() const {
        return *tutorialTableList.at(static_cast<std::size_t>(step));
    }
    void Show(const MasterData::TutorialTable& row);
    bool Highlight(const MasterData::TutorialTable& row);  // false if the target does not exist
    // The log line reads Row(), so step must still be valid on entry. Afterwards step is the size
    // of the list, which makes OnClick_ScreenNext ignore late clicks.
    void CancelTutorial(const std::string& reason);
    void FlyContentsIcon();
    std::function<void()> TargetAction() const;  // null if the button does not exist
    BottomMenuController& Menus() const;

    Engine::Inject<InGameManager> inGameManager;
    Engine::Ref<Engine::SceneObject> touchBlockObj, btnScreenNext, btnTarget;
    Engine::Ref<TutorialTempPrefab> tutorialTempPrefab;
    Engine::Ref<TutorialDialog> dialog;
    Engine::Ref<TutorialHandGuide> handGuide;
    Engine::Ref<TutorialContentsOpen> contentsOpen;
    Engine::Ref<TutorialContentsIcon> contentsIcon;
    std::vector<const MasterData::TutorialTable*> tutorialTableList;  // the steps
    // Index into tutorialTableList. With 3 rows, steps 0 to 2 are shown, and reaching 3 closes the
    // popup.
    int step = 0;

    BOOST_DESCRIBE_CLASS(TutorialPopupController, (TutorialSteps), (OnClick_ScreenNext, OnClick_Target), (),
                         (touchBlockObj, btnScreenNext, btnTarget, tutorialTempPrefab, dialog, handGuide,
                          contentsOpen, contentsIcon))
};
}  // namespace Brisel
