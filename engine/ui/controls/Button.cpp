/*
 * Turns a pointer click or the enter key into the same Click(), provided that the button is
 * interactable; the sound starts before the listeners run.
 */
#include "engine/ui/controls/Button.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Button)

void Button::Click() {
    const auto& play = App().Get<Sounds>().play;
    if (play && onClick.HasListeners() && sound != "None") play(sound);
    onClick.Emit();
}

void Button::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) Click();
}

void Button::OnSubmit() {
    if (IsInteractable()) Click();
}
}  // namespace Engine
