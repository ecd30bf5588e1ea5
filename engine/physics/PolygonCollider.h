#pragma once
#include "engine/physics/Collider.h"

namespace Engine {
// Any simple polygon as a trigger. A solid one pushes with its convex hull, of at most 8 corners.
class PolygonCollider : public Collider {
private:
    void ComputeOutline(const Affine& world, Outline& outline) const override;
    std::vector<Vector2> corners{{0, 0}, {1, 0}, {0, 1}};  // clockwise or counterclockwise

    BOOST_DESCRIBE_CLASS(PolygonCollider, (Collider), (), (), (corners))
};
}  // namespace Engine
