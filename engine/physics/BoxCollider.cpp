/*
 * Turns a size and an offset into the four corners of an outline.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(BoxCollider)

void BoxCollider::SetSize(Vector2 value) {
    size = value;
    Reshape();
}

void BoxCollider::ComputeOutline(const Affine& world, Outline& outline) const {
    // With size (1, 1) and no offset, the corners run from (-0.5, -0.5) over (0.5, -0.5) and (0.5,
    // 0.5) to (-0.5, 0.5).
    const Vector2 min = offset - size / 2, max = offset + size / 2;
    const Vector2 corners[] = {min, {max.x, min.y}, max, {min.x, max.y}};
    outline.SetCorners(world, corners);
}
}  // namespace Engine
