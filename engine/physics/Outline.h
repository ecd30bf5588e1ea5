// The shape of a collider in world coordinates, without z: a circle or any simple polygon.
#pragma once
#include <span>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct Outline {
    Vector2 center;  // of the circle, or of a circle around the polygon
    float radius = 0;
    std::vector<Vector2> corners;  // empty: a circle

    void SetCorners(const Affine& world, std::span<const Vector2> local);
};

// Returns true if the two areas have at least one point in common.
bool Overlap(const Outline& a, const Outline& b);
}  // namespace Engine
