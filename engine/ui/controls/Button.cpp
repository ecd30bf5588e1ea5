#include "engine/ui/controls/Button.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(Button)

void Button::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) onClick.Emit();
}

void Button::OnSubmit() {
    if (IsInteractable()) onClick.Emit();
}
}  // namespace Engine
