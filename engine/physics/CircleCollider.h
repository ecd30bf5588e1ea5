/*
 * A circle around an offset in the object's own space, by default as wide as a box of size 1;
 * SetRadius also calls Reshape.
 */
#pragma once
#include "engine/physics/Collider.h"

namespace Engine {
class CircleCollider : public Collider {
public:
    float Radius() const { return radius; }  // before scaling; 0 is a point
    void SetRadius(float value);

private:
    void ComputeOutline(const Affine& world, Outline& outline) const override;
    float radius = 0.5f;
    Vector2 offset;

    BOOST_DESCRIBE_CLASS(CircleCollider, (Collider), (), (), (radius, offset))
};
}  // namespace Engine
