/*
 * Shifts another object by the pointer's movement during a drag, converted from pixels to canvas
 * units.
 */
#include "packages/utility/components/DragHandle.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/input/PointerEvent.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(DragHandle)

void DragHandle::OnDrag(PointerEvent& event) {
    // At a scale factor of 2, a drag of 10 pixels moves the object by 5 units.
    const float pixelsPerUnit = Canvas::OutermostAbove(Owner())->ScaleFactor();
    moved->transform.SetAnchoredPosition(moved->transform.AnchoredPosition() + event.delta / pixelsPerUnit);
}
}  // namespace VelmorGames::Utility
