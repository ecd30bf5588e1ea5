#include "engine/physics/PolygonCollider.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(PolygonCollider)

void PolygonCollider::ComputeOutline(const Affine& place, Outline& outline) const {
    outline.SetCorners(place, corners);
}
}  // namespace Engine
