/*
 * A rectangle centred on its offset in the object's own space; SetSize also calls Reshape, so that
 * the change is noticed.
 */
#pragma once
#include "engine/physics/Collider.h"

namespace Engine {
class BoxCollider : public Collider {
public:
    Vector2 Size() const { return size; }  // before scaling
    void SetSize(Vector2 value);

private:
    void ComputeOutline(const Affine& world, Outline& outline) const override;
    Vector2 size{1, 1}, offset;

    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (size, offset))
};
}  // namespace Engine
