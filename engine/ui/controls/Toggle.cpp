/*
 * Switches between on and off by click or submit; both end in SetOn, which updates the mark before
 * it emits, and ignores an unchanged value.
 */
#include "engine/ui/controls/Toggle.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Toggle)

void Toggle::SetOn(bool value) {
    if (isOn == value) return;
    isOn = value;
    ShowMark();
    onValueChanged.Emit(value);
}

void Toggle::ShowMark() {
    if (mark) mark->SetEnabled(isOn);
}

void Toggle::OnEnable() {
    Control::OnEnable();
    ShowMark();
}

void Toggle::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) Flip();
}

void Toggle::OnSubmit() {
    if (IsInteractable()) Flip();
}
}  // namespace Engine
