/*
 * Both toggles have their own handler, which recolours the label and emits that side's event, at
 * creation and on later changes. The handlers work independently; SetState is where one side
 * excludes the other.
 */
#include "extras/widgets/toggles/ToggleTwoButtonType.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ToggleTwoButtonType)

void ToggleTwoButtonType::OnCreate() {
    ChangeLeftToggleValue(_leftToggle->IsToggledOn());
    ChangeRightToggleValue(_rightToggle->IsToggledOn());
    _leftToggle->onValueChanged.Subscribe(*this, [this](bool isOn) { ChangeLeftToggleValue(isOn); });
    _rightToggle->onValueChanged.Subscribe(*this, [this](bool isOn) { ChangeRightToggleValue(isOn); });
}

void ToggleTwoButtonType::ChangeLeftToggleValue(bool isOn) {
    _leftToggleLabel->color = isOn ? _selectTextColor : _deselectTextColor;
    _leftState.Emit(isOn);
}

void ToggleTwoButtonType::ChangeRightToggleValue(bool isOn) {
    _rightToggleLabel->color = isOn ? _selectTextColor : _deselectTextColor;
    _rightState.Emit(isOn);
}

// Turns one side off before the other one on.
void ToggleTwoButtonType::SetState(ToggleSide toggleSide) {
    // Any other value, which a cast could produce, leaves both sides as they are.
    if (toggleSide != ToggleSide::left && toggleSide != ToggleSide::right) return;
    // The labels are painted here directly, before SetOn, so their colour does not depend on a
    // change event.
    const bool right = toggleSide == ToggleSide::right;
    (right ? _leftToggleLabel : _rightToggleLabel)->color = _deselectTextColor;
    (right ? _leftToggle : _rightToggle)->SetOn(false);
    (right ? _rightToggleLabel : _leftToggleLabel)->color = _selectTextColor;
    (right ? _rightToggle : _leftToggle)->SetOn(true);
}
}  // namespace VelmorGames::Widgets
