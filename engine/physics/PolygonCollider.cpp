/*
 * Passes the polygon's local corners to the outline, which converts them to world coordinates.
 */
#include "engine/physics/PolygonCollider.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(PolygonCollider)

void PolygonCollider::ComputeOutline(const Affine& world, Outline& outline) const {
    outline.SetCorners(world, corners);
}
}  // namespace Engine
