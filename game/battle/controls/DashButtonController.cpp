/*
 * Switches one control between a dash with a cooldown and the start of a fever. _status picks the
 * animation and also decides what a double click does: DashOn dashes, FeverOn starts the fever,
 * and the other two ignore it. A dash leads to DashOff, and OnStep brings DashOn back when the
 * cooldown is over; SetReadyFever, StartFever and SetEndFeverTime lead through a fever and back to
 * the dash. Init must come first, because the hero and the battle are reached through _joystick.
 */
#include "game/battle/controls/DashButtonController.h"
#include "engine/base/Format.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/controls/ButtonForJoystick.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/run/HeroFlags.h"
#include "game/services/AudioHelper.h"
#include "game/tables/Constants.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::HeroFlags;
namespace Constants = MasterData::Constants;
ENGINE_COMPONENT(DashButtonController)

void DashButtonController::Init(VelmorVariableJoystick& joystick) {
    _joystick = &joystick;
    for (ButtonForJoystick* button : {btnDash.Get(), btnFever.Get()}) {
        button->Owner().SetActive(true);
        button->SetJoystick(joystick);
    }
    _isReadyFever = false;
    ShowReadyToDash();
}

HeroController& DashButtonController::Hero() const {
    return *_joystick->inGameManager->heroManager->heroController;
}

// ---- appearance

void DashButtonController::ShowReadyToDash() {
    SetShowSkeletonMeshRenderer(true);
    SetShowButtonType(eButtonType::Dash);
    SetActiveDashCoolTimeObj(false);
    SetStatus(eAniStatus::DashOn);
    SetActiveEffectFever(false);
    SetFeverJoystickImage(false);
}

void DashButtonController::SetShowSkeletonMeshRenderer(bool isShow) {
    SetRenderersEnabled(*skeletonTransform, isShow);
}

void DashButtonController::SetShowButtonType(eButtonType buttonType) {
    const auto show = [](ButtonForJoystick& button, bool isShown) {
        button.SetInteractable(isShown);
        // Touches are switched off as well, so that the inactive button does not catch those meant
        // for the other button or the joystick.
        button.Owner().Need<Image>().takesTouches = isShown;
    };
    show(*btnDash, buttonType == eButtonType::Dash);
    show(*btnFever, buttonType == eButtonType::Fever);
}

void DashButtonController::SetStatus(eAniStatus status) {
    _status = status;
    switch (status) {
        case eAniStatus::DashOn:
            return SetDirectTrigger("DashOn");
        case eAniStatus::DashOff:
            return SetDirectTrigger("DashOff");
        case eAniStatus::FeverOn:
            SetDirectTrigger("FeverOn");
            return SetFeverJoystickImage(true);
        case eAniStatus::FeverOff:
            // No trigger here: the mesh is hidden instead. The fever images of the joystick stay
            // on until ShowReadyToDash removes them.
            return SetShowSkeletonMeshRenderer(false);
    }
}

void DashButtonController::SetFeverJoystickImage(bool isFever) {
    _joystick->backgroundFeverObj->SetActive(isFever);
    _joystick->handleFeverObj->SetActive(isFever);
}

void DashButtonController::CheckDoubleClick() {
    if (_status == eAniStatus::DashOn)
        OnClick_Dash();
    else if (_status == eAniStatus::FeverOn)
        OnClick_Fever();
}

// ---- dash

void DashButtonController::OnClick_Dash() {
    // CheckDoubleClick has already tested the status, but a click on the button itself comes
    // straight here and needs this test.
    if (_isFlowCoolTime) return;
    AudioHelper::PlayUiButtonSound();
    SetActiveDashCoolTimeObj(true);
    SetStatus(eAniStatus::DashOff);
}

// The cooldown starts together with the dash. Ending it also ends a dash that is still running.
void DashButtonController::SetActiveDashCoolTimeObj(bool isActive) {
    dashCoolDownObj->SetActive(isActive);
    _isFlowCoolTime = isActive;
    _flowCoolTime.Restart();
    HeroFlags::Get().isHeroDash = isActive;
    if (!isActive) return;
    Hero().StartDash(_joystick->GetDashPivotNormalized());
    // The dash ends through its own delayed call while OnStep counts the cooldown, so the two
    // lengths are independent.
    CallAfter(Constants::HERO_DASH_DURATION, &DashButtonController::EndHeroDash);
}

void DashButtonController::EndHeroDash() { Hero().EndDash(); }

void DashButtonController::OnStep() {
    if (!_isFlowCoolTime) return;
    if (_flowCoolTime.Step(dashCoolDownTime)) {
        SetActiveDashCoolTimeObj(false);
        SetStatus(eAniStatus::DashOn);
    }
    // If the cooldown has just ended, the timer is back at zero, and this writes the full time
    // again.
    SetCoolTimeInfo();
}

void DashButtonController::SetCoolTimeInfo() {
    const float remaining = dashCoolDownTime - _flowCoolTime.Seconds();
    // With a cooldown of 3 and 1.2 seconds gone, 1.8 remain: the bar is filled to 0.6 and the text
    // shows 1.8. The test avoids a division by zero.
    dashCoolDownTimeBar->fillAmount = dashCoolDownTime > 0 ? remaining / dashCoolDownTime : 0;
    textDashCoolDownTime->SetText(Format("{0:F1}", remaining));
}

// ---- fever

void DashButtonController::SetReadyFever() {
    _isReadyFever = true;
    // Cancels a running cooldown; otherwise OnStep would set DashOn at its end and replace
    // FeverOn.
    SetActiveDashCoolTimeObj(false);
    SetShowButtonType(eButtonType::Fever);
    SetStatus(eAniStatus::FeverOn);
}

void DashButtonController::OnClick_Fever() {
    AudioHelper::PlayUiButtonSound();
    StartFever();
}

void DashButtonController::StartFever(bool isFromRevive) {
    // A fever can start without SetReadyFever, so a cooldown may still be running here. Its end
    // would bring back DashOn in the middle of the fever.
    _isFlowCoolTime = false;
    SetShowButtonType(eButtonType::None);
    SetStatus(eAniStatus::FeverOff);
    SetActiveEffectFever(true);
    Hero().StartFever(isFromRevive);
}

void DashButtonController::SetEndFeverTime() {
    // The flag stays set during the fever and is cleared only here, not when the fever starts.
    _isReadyFever = false;
    ShowReadyToDash();
}

void DashButtonController::SetActiveEffectFever(bool active) {
    InGameManager& battle = *_joystick->inGameManager;
    // Emptying the member in the same step means that a repeated call neither leaves a second
    // effect behind nor despawns the same one twice.
    battle.Despawn(std::exchange(_effectFeverTransform, nullptr));
    if (!active) return;
    SceneObject& effect = battle.LoadEffect("Ui_Btn_Fever", _joystick->Owner());
    effect.transform.SetPosition(btnFever->GetTransform().Position());
    effect.transform.SetLocalScale(Vector3(1, 1, 1));
    _effectFeverTransform = &effect;
}
}  // namespace Brisel
