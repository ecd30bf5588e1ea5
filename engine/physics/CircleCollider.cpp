#include "engine/physics/CircleCollider.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(CircleCollider)

void CircleCollider::SetRadius(float value) {
    radius = value;
    Reshape();
}

// It remains a circle if the scale is not uniform: the larger factor is used.
void CircleCollider::ComputeOutline(const Affine& world, Outline& outline) const {
    outline.center = world.Apply(offset).XY();
    outline.radius = radius * std::sqrt(std::max(world.x.LengthSquared(), world.y.LengthSquared()));
}
}  // namespace Engine
