/*
 * Turns a held press into repeated purchases. A press asks the row whether buying is possible, and
 * the row answers through SetEnable or SetDisable; while enabled, OnStep waits out the timer and
 * calls the row's OnGrowth.
 */
#include "game/menus/growth/PlayerGrowthButton.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/growth/PlayerGrowthCellView.h"
#include "game/screens/NavigationHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
ENGINE_COMPONENT(PlayerGrowthButton)

void PlayerGrowthButton::Init(PlayerGrowthCellView& view) { _view = &view; }

void PlayerGrowthButton::OnPointerDown(Engine::PointerEvent&) {
    Log::Verbose("PlayerGrowthButton", "OnPointerDown");
    _view->CheckEnableGrowth();
}

void PlayerGrowthButton::OnPointerUp(Engine::PointerEvent&) {
    Log::Verbose("PlayerGrowthButton", "OnPointerUp");
    SetDisable();
}

void PlayerGrowthButton::SetEnable() {
    _isDown = _isFirstDown = true;
    _flowDownTime.Restart();
}

void PlayerGrowthButton::OnStep() {
    if (!_isDown) return;
    // The back key may have opened a popup during the press.
    if (!Helper::NavigationHelper::IsTopMostView(Helper::Page::GamePage)) return SetDisable();
    if (!_flowDownTime.Step(_isFirstDown ? _firstDownWait : _autoTouchDelay)) return;
    _flowDownTime.Restart();
    // The end of the first wait only clears the flag, so the first repeat comes one short delay
    // later, after 0.5 + 0.05 = 0.55 seconds.
    if (!std::exchange(_isFirstDown, false)) _view->OnGrowth();
}
}  // namespace Brisel
