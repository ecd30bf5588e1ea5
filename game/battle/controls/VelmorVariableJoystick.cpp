/*
 * Decides where the ring appears, when it is visible and who controls the hero in each game mode.
 * Unless the type is Fixed, a press moves the ring under the finger and shows it. In Auto mode a
 * release sets the hero idle and pauses the step loop of the heroes; OnStep hides the joystick and
 * resumes the loop a second later, unless a finger is down again. Until InitGame has supplied the
 * battle, SetShow only records isPress.
 */
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "engine/core/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/input/PointerEvent.h"
#include "engine/ui/input/Pointers.h"
#include "game/battle/controls/DashButtonController.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/run/HeroFlags.h"
#include "packages/utility/screen/RectTransformExtensions.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using MasterData::GameMode;
using VelmorGames::Utility::AnchorPresets;
using VelmorGames::Utility::RectTransformExtensions;
ENGINE_COMPONENT(VelmorVariableJoystick)

void VelmorVariableJoystick::OnCreate() {
    VelmorJoystickBase::OnCreate();
    // Must be read before Init, because ResetPos already uses it there and then overwrites the
    // position of the ring.
    fixedPosition = background->transform.AnchoredPosition();
    RectTransformExtensions::SetAnchor(background->transform, AnchorPresets::BottomLeft);
    SetMode(joystickType);
    Init();
}

void VelmorVariableJoystick::InitGame(InGameManager& gameManager) {
    // Set before the dash button is initialised, since its Init reaches the battle through this
    // joystick to remove an old fever effect.
    inGameManager = &gameManager;
    dashButtonController->Init(*this);
}

void VelmorVariableJoystick::SetMode(JoystickType type) {
    joystickType = type;
    if (type == JoystickType::Fixed) background->transform.SetAnchoredPosition(fixedPosition);
    SetShow(type == JoystickType::Fixed);
}

// ---- control and visibility

void VelmorVariableJoystick::SetShow(bool isShow, bool isFromPointUp) {
    // Recorded even without a battle; OnStep does not hand over control while it is set.
    isPress = isShow;
    if (!inGameManager) return;
    const GameMode mode = inGameManager->Page().GetGameMode();
    Transform& dash = dashButtonController->Owner().transform;
    dash.SetAnchoredPosition({dash.AnchoredPosition().x, dashHeights.at(mode == GameMode::Auto ? 1 : 0)});
    // In Manual mode the joystick stays visible whatever isShow says.
    if (mode == GameMode::Manual) return SetActive(true);
    if (mode != GameMode::Auto) return;
    if (isShow) {
        // Ends the pause made by the last release, as a new press may come before OnStep has done
        // so.
        inGameManager->heroManager->SetActiveStepLoop(true);
        inGameManager->Page().SetActiveAutoModeNotify(false);
    }
    // After a release the joystick stays on screen until OnStep hides it at the end of the
    // hand-over.
    if (!isFromPointUp) SetActive(isShow);
}

void VelmorVariableJoystick::SetActive(bool active) {
    VelmorJoystickBase::SetActive(active);
    SetShowMeshRenderer(active);
}

void VelmorVariableJoystick::SetShowMeshRenderer(bool isShow) {
    // The button is hidden during a fever.
    const bool isFever = dashButtonController->GetStatus() == DashButtonController::eAniStatus::FeverOff;
    SetRenderersEnabled(dashButtonController->Owner(), isShow && !isFever);
    auto* group = dashButtonController->Owner().Get<CanvasGroup>();
    if (!group) return;
    group->opacity = isShow ? 1 : 0;
    group->takesTouches = isShow;  // a hidden button leaves touches to the joystick
}

void VelmorVariableJoystick::OnStep() {
    // A finger that is already down when the joystick appears controls it at once.
    if (std::exchange(_isJustEnabled, false)) App().Get<Pointers>().RepeatUnhandledPresses();
    constexpr float HAND_OVER_TIME = 1;  // seconds
    // The order of the tests matters: the timer is stepped only while a hand-over is pending and
    // no finger is down.
    if (!_isHandingOver || isPress || !_sinceRelease.Step(HAND_OVER_TIME)) return;
    _isHandingOver = false;
    // The mode may have changed during the wait.
    if (inGameManager->Page().GetGameMode() != GameMode::Auto) return;
    SetActive(false);
    inGameManager->Page().SetActiveAutoModeNotify(true);
    inGameManager->heroManager->SetActiveStepLoop(true);
}

void VelmorVariableJoystick::CheckPointUpForIdleMode() {
    if (!inGameManager || inGameManager->Page().GetGameMode() != GameMode::Auto) return;
    _isHandingOver = true;
    _sinceRelease.Restart();
    HeroManager& heroes = *inGameManager->heroManager;
    // While isHeroDash is set, the status is left alone so that Idle does not replace that of the
    // dash.
    if (!Helper::HeroFlags::Get().isHeroDash) heroes.heroController->SetStatus(CharacterStatus::Idle);
    heroes.SetActiveStepLoop(false);
}

void VelmorVariableJoystick::CheckPointDownForManualMode() {
    if (!inGameManager || inGameManager->Page().GetGameMode() != GameMode::Manual) return;
    // The notice goes away with the first press in Manual mode; the stored flag makes later
    // presses stop here.
    if (DataHelper::IsShowedManualModeJoystickMoveNotify()) return;
    DataHelper::SetIsShowedManualModeJoystickMoveNotify(true);
    inGameManager->Page().SetActiveJoystickMoveNotifyObj(false);
}

// ---- touches

void VelmorVariableJoystick::OnPointerClick(PointerEvent&) {
    // Does not call the base method, which would register the same click again and turn a single
    // click into a pair. Clicks on a hidden joystick are not counted.
    if (canvasGroup->opacity > 0 && RegisterClick()) dashButtonController->CheckDoubleClick();
}

void VelmorVariableJoystick::OnPointerDown(PointerEvent& event) {
    if (IsHeldByOtherFinger(event)) return;
    // A reset still pending from the last release would pull the ring away from the finger: after
    // a press 1.5 seconds later, it would come in another 0.5.
    CancelCalls(&VelmorVariableJoystick::ResetPos);
    // ResetPos has left another anchor, and ScreenPointToAnchoredPosition computes its result from
    // the current one, so the anchor comes first.
    RectTransformExtensions::SetAnchor(background->transform, AnchorPresets::BottomLeft);
    if (joystickType == JoystickType::Fixed) {
        background->transform.SetAnchoredPosition(fixedPosition);
    } else {
        background->transform.SetAnchoredPosition(ScreenPointToAnchoredPosition(event.position));
        SetShow(true);
        CheckPointDownForManualMode();
    }
    // Comes last because the base method measures the finger from the centre of the ring, which
    // must be in place by then.
    VelmorJoystickBase::OnPointerDown(event);
}

void VelmorVariableJoystick::OnPointerUp(PointerEvent& event) {
    if (IsHeldByOtherFinger(event)) return;
    constexpr double RETURN_TIME = 2;  // seconds until the ring returns to its default position
    if (joystickType != JoystickType::Fixed) SetShow(false, /*isFromPointUp=*/true);
    CheckPointUpForIdleMode();
    CallAfter(RETURN_TIME, &VelmorVariableJoystick::ResetPos);
    VelmorJoystickBase::OnPointerUp(event);
}

void VelmorVariableJoystick::HandleInput(float magnitude, Vector2 normalised, Vector2 radius) {
    if (joystickType == JoystickType::Dynamic && magnitude > moveThreshold) {
        // Moves the ring just far enough to bring the finger back to the threshold: with a radius
        // of 100, a threshold of 1 and a finger 150 away, the magnitude is 1.5 and the ring moves
        // by 50.
        const Vector2 offset = normalised * radius * (magnitude - moveThreshold);
        background->transform.SetAnchoredPosition(background->transform.AnchoredPosition() + offset);
    }
    VelmorJoystickBase::HandleInput(magnitude, normalised, radius);
}
}  // namespace Brisel
