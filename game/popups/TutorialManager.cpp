/*
 * Decides which tutorial group is due and opens its popup. Progress lives in the player's view
 * model; kept here are the flag that blocks a second start and the actions registered for click
 * targets. Init must come first, since the checks read the player through the pointer it sets.
 * Both ways to begin a group lead through Start.
 */
#include "game/popups/TutorialManager.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/TutorialSteps.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using Helper::NavigationHelper;
using Helper::Popup;
ENGINE_COMPONENT(TutorialManager)

void TutorialManager::Init(ViewModel::PlayerViewModel& player) {
    // Only the address is kept, so the player's view model must outlive its use here.
    playerViewModel = &player;
    isActiveTutorial = false;
    ClearTargetActions();
}

// A group is marked as completed when it starts, so an interrupted tutorial is not repeated.
void TutorialManager::Start(TutorialGroupType group) {
    const int index = static_cast<int>(group);
    // Set before the popup is pushed, so that CheckTutorialGroup already returns false while it
    // opens.
    isActiveTutorial = true;
    playerViewModel->SetCompleteTutorial(index);
    NavigationHelper::PushPopup(Popup::TutorialPopup,
                                NavigationHelper::SpawnParam().Set("tutorialGroupIndex", index));
}

bool TutorialManager::CheckTutorialGroup() {
    if (isActiveTutorial || IsCompleteAllTutorialGroup()) return false;
    // Groups run in the order of the enum: after group 0, StageRewardPopup, comes 1, Growth. The
    // check above keeps the number from passing the last group in the table.
    Start(static_cast<TutorialGroupType>(playerViewModel->tutorialData.tutorialComplete_Group + 1));
    return true;
}

bool TutorialManager::CheckTutorialRewardPopup() {
    const ViewModel::TutorialData& progress = playerViewModel->tutorialData;
    return progress.isNeedTutorial && !progress.tutorialComplete_RewardPopup;
}

void TutorialManager::StartTutorialRewardPopup() { Start(TutorialGroupType::StageRewardPopup); }

bool TutorialManager::IsCompleteAllTutorialGroup() {
    const ViewModel::TutorialData& progress = playerViewModel->tutorialData;
    // A player who needs no tutorial counts as finished, whatever group is stored. Otherwise, if
    // the table's last index is 3, a stored 3 means that all are done.
    return !progress.isNeedTutorial ||
           progress.tutorialComplete_Group >=
               MasterData::Extension::TableExtension::GetTutorialTableLastGroupIndex();
}

void TutorialManager::AddTargetAction(const std::string& target, std::function<void()> action) {
    // try_emplace leaves a name that is already taken untouched; to replace its action,
    // ClearTargetActions has to run first, which drops the other names too.
    dicTargetAction.try_emplace(target, std::move(action));
}

std::function<void()> TutorialManager::GetTargetAction(const std::string& target) const {
    const auto action = dicTargetAction.find(target);
    // Returns a copy, so the caller can still run the action after the map has been cleared.
    return action == dicTargetAction.end() ? nullptr : action->second;
}
}  // namespace Brisel
