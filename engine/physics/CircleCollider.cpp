#include "engine/physics/CircleCollider.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(CircleCollider)

void CircleCollider::SetRadius(float value) {
    radius = value;
    Reshape();
}

// It remains a circle if the scale is not uniform: the larger factor is used.
void CircleCollider::ComputeOutline(const Affine& place, Outline& outline) const {
    outline.center = place.Apply(offset).XY();
    outline.radius = radius * std::sqrt(std::max(place.x.LengthSquared(), place.y.LengthSquared()));
}
}  // namespace Engine
