// The border of a collider as it lies in the world, flat: a circle, or a polygon of any simple form.
#pragma once
#include <span>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct Outline {
    Vector2 center;  // of the circle; for a polygon, of one that holds it
    float radius = 0;
    std::vector<Vector2> corners;  // none: a circle

    void SetCorners(const Affine& place, std::span<const Vector2> local);
};

// Whether they have at least one point in common. All of it counts, not only the border.
bool Overlap(const Outline& a, const Outline& b);
}  // namespace Engine
