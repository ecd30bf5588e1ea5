/*
 * Runs the cooldown of a button: a click starts it, OnStep counts it and updates the bar and the
 * text, and its end makes the button usable again. SetActiveCoolTimeObj switches the flag, timer,
 * display and button together, so they should not be set singly.
 */
#include "extras/game/FeverButtonController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/controls/VelmorVariableJoystick.h"

namespace Brisel {
ENGINE_COMPONENT(FeverButtonController)

void FeverButtonController::Init(VelmorVariableJoystick& joystick) {
    _joystick = &joystick;
    SetActive(true);
    SetActiveCoolTimeObj(false);
}

void FeverButtonController::OnClick_Dash() {
    // A click during the cooldown must not restart the timer.
    if (_isFlowCoolTime) return;
    SetActiveCoolTimeObj(true);
}

void FeverButtonController::SetActiveCoolTimeObj(bool active) {
    feverTimeObj->SetActive(active);
    _isFlowCoolTime = active;
    _flowCoolTime.Restart();
    btnFever->SetInteractable(!active);
}

void FeverButtonController::OnStep() {
    if (!_isFlowCoolTime) return;
    if (_flowCoolTime.Step(dashCoolDownTime)) SetActiveCoolTimeObj(false);
    SetCoolTimeInfo();
}

void FeverButtonController::SetCoolTimeInfo() {
    const float remaining = dashCoolDownTime - _flowCoolTime.Seconds();
    // The bar empties as time passes: 2 of 8 seconds gone leaves 6 / 8 = 0.75. The condition
    // avoids dividing by a cooldown of 0.
    coolDownTimeBar->fillAmount = dashCoolDownTime > 0 ? remaining / dashCoolDownTime : 0;
    textCoolDownTime->SetText(Engine::Format("{0:F1}", remaining));
}
}  // namespace Brisel
