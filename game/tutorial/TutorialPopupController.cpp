#include "game/tutorial/TutorialPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/InGameManager.h"
#include "game/popups/TutorialManager.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/AudioHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/BottomMenuController.h"
#include "game/tables/shop/TutorialTable.h"
#include "game/tables/TableExtension.h"
#include "game/tutorial/TutorialContentsIcon.h"
#include "game/tutorial/TutorialContentsOpen.h"
#include "game/tutorial/TutorialDialog.h"
#include "game/tutorial/TutorialHandGuide.h"
#include "game/tutorial/TutorialTempPrefab.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::NavigationHelper;
using MasterData::TutorialTable;
using MasterData::TutorialType;
ENGINE_COMPONENT(TutorialPopupController)

namespace {
constexpr const char* NO_TARGET = "none";  // value in the table if a step has no target

Vector3 CenterOf(const SceneObject& object) {
    return object.transform.ToWorld(object.transform.LocalRect().Center());
}
}  // namespace

// ---- opening and closing

// Locks the back key, which would close the screens that the tutorial explains.
void TutorialPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    TutorialSteps::OnPush(parameters);
    NavigationHelper::LockBackKeyProcess(true);
    TutorialManager::Instance().tutorialPopup = this;
    AllHide();
    tutorialTableList = MasterData::Extension::TableExtension::GetTutorialTableList(
        parameters.GetValueOrDefault("tutorialGroupIndex", 0));
    // All tutorials except the workshop's start at the home menu.
    if (Group() != TutorialGroupType::StageRewardPopup) Menus().SetSelectHome();
    OnNextStep(false).Forget();
}

void TutorialPopupController::OnPop() {
    TutorialSteps::OnPop();
    TutorialManager& manager = TutorialManager::Instance();
    manager.ClearTargetActions();
    manager.SetActiveTutorial(false);
    NavigationHelper::LockBackKeyProcess(false);
}

// The back key is unlocked only while a new menu is announced; then it works like OK.
void TutorialPopupController::OnBackKey() {
    if (!contentsOpen->Owner().IsActive()) return;
    AudioHelper::PlayUiButtonSound();
    OnClick_ScreenNext();
}

// Keeps the highlight on its button when the window is resized.
void TutorialPopupController::OnFrame() {
    if (btnTarget->IsActive()) Highlight(Row());
}

void TutorialPopupController::AllHide() {
    touchBlockObj->SetActive(true);
    btnScreenNext->SetActive(false);
    btnTarget->SetActive(false);
    dialog->SetActive(false);
    handGuide->SetActive(false);
    contentsOpen->SetActive(false);
    contentsIcon->SetActive(false);
    tutorialTempPrefab->SetActive(false);
}

// ---- steps

TutorialGroupType TutorialPopupController::Group() const {
    return static_cast<TutorialGroupType>(Row().TutorialGroup);
}

BottomMenuController& TutorialPopupController::Menus() const {
    return *inGameManager->Page().Owner().Need<GamePageController>().autoModeController->bottomMenuController;
}

Task<> TutorialPopupController::OnNextStep(bool addStep) {
    AllHide();
    if (addStep) ++step;
    if (step >= std::ssize(tutorialTableList)) {
        OnClickClose();
        co_return;
    }
    const TutorialTable& row = Row();
    if (row.ShowDelay > 0) co_await Delay(row.ShowDelay);
    Show(row);
}

void TutorialPopupController::Show(const TutorialTable& row) {
    if (row.TutorialType == TutorialType::ContentsOpen) NavigationHelper::LockBackKeyProcess(false);
    btnScreenNext->SetActive(row.ScreenNextButton);
    touchBlockObj->SetActive(row.BackTouchBlock);
    contentsOpen->SetData(row, [this] { OnClick_ScreenNext(); });
    dialog->SetData(row);
    if (!Highlight(row)) return CancelTutorial("there is no object " + row.GuideTargetPrefabName);
    if (Group() != TutorialGroupType::StageRewardPopup) Menus().SetActionForTutorial(Group());
    AnalyticsHelper::Tutorial(row.EventId, row.EventName);
}

bool TutorialPopupController::Highlight(const TutorialTable& row) {
    if (row.GuideTargetPrefabName != NO_TARGET) {
        const SceneObject* target = App().scenes.Find(row.GuideTargetPrefabName);
        if (!target) return false;
        btnTarget->SetActive(true);
        btnTarget->transform.SetPosition(CenterOf(*target));
        btnTarget->transform.SetSize(target->transform.Size());
        dialog->AvoidCovering(*btnTarget);
        handGuide->SetData(row, btnTarget->transform.AnchoredPosition());
    } else if (row.ShowTempPrefabIndex >= 0) {
        tutorialTempPrefab->SetData(row.ShowTempPrefabIndex, [this] { OnClick_ScreenNext(); });
        handGuide->SetData(
            row, tutorialTempPrefab->GetTempObjectPosition(row.ShowTempPrefabIndex).AnchoredPosition());
    }
    return true;
}

// Ends the tutorial instead of leaving a screen that ignores all clicks.
void TutorialPopupController::CancelTutorial(const std::string& reason) {
    Log::Warning("TutorialPopupController",
                 Format("tutorial group {0}, step {1}: {2}; the tutorial is cancelled", Row().TutorialGroup,
                        step, reason));
    AllHide();
    touchBlockObj->SetActive(false);
    step = static_cast<int>(tutorialTableList.size());
    if (NavigationHelper::IsTopMostView(Helper::Popup::TutorialPopup)) return OnClickClose();
    // Close the popups that the tutorial has opened above itself, and then the tutorial, even if one of them
    // fails.
    NavigationHelper::PopTo(Helper::Popup::TutorialPopup).Forget();
    NavigationHelper::Close(Helper::Popup::TutorialPopup);
}

// ---- clicks

void TutorialPopupController::OnClick_ScreenNext() {
    if (step >= std::ssize(tutorialTableList)) return;
    if (Row().TutorialType == TutorialType::ContentsOpen)
        FlyContentsIcon();
    else
        OnNextForAction();
}

void TutorialPopupController::FlyContentsIcon() {
    AllHide();
    NavigationHelper::LockBackKeyProcess(true);
    // The button of the new menu is the next one in the navigation bar that the tutorial points at.
    const auto button = std::find_if(
        tutorialTableList.begin() + step, tutorialTableList.end(),
        [](const auto* row) { return row->GuideTargetPrefabName.starts_with("bottomMenuButton_"); });
    const SceneObject* target =
        button == tutorialTableList.end() ? nullptr : App().scenes.Find((*button)->GuideTargetPrefabName);
    if (!target) return CancelTutorial("there is no button for the new menu");
    contentsIcon->SetData(TutorialManager::Instance().tempContentsOpenSprite, CenterOf(*target),
                          [this] { OnNextForAction(); });
}

std::function<void()> TutorialPopupController::TargetAction() const {
    const std::string& name = Row().GuideTargetPrefabName;
    if (auto registered = TutorialManager::Instance().GetTargetAction(name)) return registered;
    const SceneObject* target = App().scenes.Find(name);
    Button* button = target ? target->GetBelow<Button>() : nullptr;
    if (!button) return nullptr;
    return [pressed = Ref(button)] {
        if (pressed) pressed->onClick.Emit();
    };
}

// The last action of the workshop's and the shop's tutorial starts the next tutorial or closes the screen
// below, so close this popup first.
void TutorialPopupController::OnClick_Target() {
    const auto action = TargetAction();
    if (!action) return CancelTutorial(Row().GuideTargetPrefabName + " has no button");
    const bool isLast = step + 1 == std::ssize(tutorialTableList);
    if (isLast && (Group() == TutorialGroupType::StageRewardPopup || Group() == TutorialGroupType::Shop)) {
        OnNextForAction();
        action();
    } else {
        action();
        OnNextForAction();
    }
}
}  // namespace Brisel
