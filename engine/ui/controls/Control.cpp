/*
 * Derives the state of a control from its settings, the pointer and the selection, and shows it on
 * the target graphic. Event handlers change a flag and then call UpdateLook(), which passes the
 * result of State() to OnStateChange(). The selection is shared through one Selection object, so a
 * control only checks whether it is the current one.
 */
#include "engine/ui/controls/Control.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Selection.h"

namespace Engine {
Color ControlColors::Of(ControlState state) const {
    // The order must match ControlState, whose value is the index.
    const Color all[] = {normal, highlighted, pressed, selected, disabled};
    const Color color = all[static_cast<int>(state)];
    return {color.r * multiplier, color.g * multiplier, color.b * multiplier, color.a * multiplier};
}

void Control::OnCreate() {
    if (!targetGraphic) targetGraphic = Owner().Get<Graphic>();
}

void Control::OnEnable() { UpdateLook(true); }  // instantly

void Control::OnDisable() {
    // Cleared here so that a control disabled during a press does not come back pressed.
    _isPressed = _isUnderFinger = false;
    Deselect();
}

void Control::SetInteractable(bool isInteractable) {
    if (interactable == isInteractable) return;
    interactable = isInteractable;
    UpdateLook();
}

void Control::SetLooksDisabled(bool looksDisabled) {
    if (std::exchange(_looksDisabled, looksDisabled) != looksDisabled) UpdateLook();
}

bool Control::IsInteractable() const { return interactable && CanvasGroup::AllowsUse(Owner()); }

// The order of the checks is the priority. A finger that slides off while pressing ends the
// pressed look, and sliding back restores it.
ControlState Control::State() const {
    if (!IsInteractable()) return ControlState::Disabled;
    if (_isPressed && _isUnderFinger) return ControlState::Pressed;
    if (IsSelected()) return ControlState::Selected;
    return _isUnderFinger ? ControlState::Highlighted : ControlState::Normal;
}

void Control::UpdateLook(bool instant) {
    // Changes made while the control is off are not shown yet; OnEnable() catches up.
    if (IsOn()) OnStateChange(State(), instant);
}

void Control::OnStateChange(ControlState state, bool instant) {
    if (!targetGraphic) return;
    // Comes before the transition check, so the picture changes even with ControlTransition::None.
    if (disabledSprite) SwapSprite(_looksDisabled || state == ControlState::Disabled);
    if (transition != ControlTransition::ColorTint) return;
    targetGraphic->FadeTint(colors.Of(state), instant ? 0 : colors.fadeDuration);
}

void Control::SwapSprite(bool isDisabled) {
    auto* image = dynamic_cast<Image*>(targetGraphic.Get());
    if (!image || isDisabled == (_enabledSprite != nullptr)) return;
    if (isDisabled)
        _enabledSprite = std::exchange(image->sprite, disabledSprite);
    else
        image->sprite = std::exchange(_enabledSprite, nullptr);
}

void Control::Select() { App().Get<Selection>().Set(this); }
void Control::Deselect() {
    // Only the selected control may clear the selection, or disabling one would deselect another.
    if (IsSelected()) App().Get<Selection>().Set(nullptr);
}
bool Control::IsSelected() const { return App().Get<Selection>().Get() == this; }

void Control::OnPointerDown(PointerEvent&) {
    _isPressed = true;
    // Selects before the update, so that the new look already takes the selection into account.
    if (IsInteractable()) Select();
    UpdateLook();
}

void Control::OnPointerUp(PointerEvent&) {
    _isPressed = false;
    UpdateLook();
}

void Control::OnPointerEnter(PointerEvent&) {
    _isUnderFinger = true;
    UpdateLook();
}

void Control::OnPointerExit(PointerEvent&) {
    _isUnderFinger = false;
    UpdateLook();
}
}  // namespace Engine
