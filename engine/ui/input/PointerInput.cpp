/*
 * Copies its settings into the Pointers and Touches modules when enabled; a later threshold change
 * reaches them by running OnEnable again.
 */
#include "engine/ui/input/PointerInput.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/Touches.h"

namespace Engine {
ENGINE_COMPONENT(PointerInput)

void PointerInput::OnEnable() {
    App().Get<Pointers>().dragThreshold = dragThreshold;
    App().Get<Touches>().takesManyFingers = takesManyFingers;
}

void PointerInput::SetDragThreshold(float pixels) {
    dragThreshold = pixels;
    if (IsOn()) OnEnable();
}
}  // namespace Engine
