// Two polygons overlap if a side of one crosses a side of the other, or if one is inside the other. This
// works for concave polygons, for both orientations, and for mirrored or flattened ones.
#include "engine/physics/Outline.h"
#include <utility>

namespace Engine {
namespace {
using Corners = std::vector<Vector2>;

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }

// Begins with the side from the last corner to the first and stops at the first side that passes
// the test. The corners must not be empty.
template <class F>
bool AnySide(const Corners& corners, const F& test) {
    Vector2 from = corners.back();
    for (const Vector2 to : corners)
        if (test(std::exchange(from, to), to)) return true;
    return false;
}

// Counts the sides to the right of the point; an odd number means inside. In a square from (0, 0)
// to (2, 2), the point (1, 1) has only the side at x = 2 on its right. Comparing with > at both
// ends counts a shared corner once and skips level sides, which would divide by zero.
bool Contains(const Corners& corners, Vector2 point) {
    bool inside = false;
    AnySide(corners, [&](Vector2 from, Vector2 to) {
        if ((from.y > point.y) != (to.y > point.y) &&
            point.x < from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y))
            inside = !inside;
        return false;
    });
    return inside;
}

bool LiesOn(Vector2 point, Vector2 from, Vector2 to) {
    // Zero Cross: on the same line. Dot is not positive between the ends: for 1 on a side from 0
    // to 4 it is -1 * 3.
    return Cross(to - from, point - from) == 0 && Dot(from - point, to - point) <= 0;
}

bool SegmentsCross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
    const bool crossing = (Cross(b - a, c - a) > 0) != (Cross(b - a, d - a) > 0) &&
                          (Cross(d - c, a - c) > 0) != (Cross(d - c, b - c) > 0);
    // The tests with LiesOn add sides that merely touch or that overlap along one line.
    return crossing || LiesOn(a, c, d) || LiesOn(b, c, d) || LiesOn(c, a, b) || LiesOn(d, a, b);
}

bool CircleMeets(const Outline& circle, const Corners& corners) {
    return Contains(corners, circle.center) || AnySide(corners, [&](Vector2 from, Vector2 to) {
               const Vector2 nearest = NearestOnSegment(circle.center, from, to - from);
               return (nearest - circle.center).LengthSquared() <= circle.radius * circle.radius;
           });
}

// If no sides meet, a polygon is entirely inside or entirely outside the other, so testing one
// corner of each is enough.
bool PolygonsMeet(const Corners& a, const Corners& b) {
    return Contains(a, b.front()) || Contains(b, a.front()) || AnySide(a, [&](Vector2 from, Vector2 to) {
               return AnySide(
                   b, [&](Vector2 start, Vector2 end) { return SegmentsCross(from, to, start, end); });
           });
}
}  // namespace

void Outline::SetCorners(const Affine& world, std::span<const Vector2> local) {
    corners.clear();
    for (const Vector2 corner : local) corners.push_back(world.Apply(corner).XY());
    // The middle of the bounding rectangle, not the mean of the corners. A rectangle of 4 by 2
    // gets the radius √5.
    center = RectAround(corners).Center();
    radius = 0;
    for (const Vector2 corner : corners) radius = std::max(radius, Distance(center, corner));
}

bool Overlap(const Outline& a, const Outline& b) {
    const float reach = a.radius + b.radius;
    const bool near =
        (a.center - b.center).LengthSquared() <= reach * reach;  // also false if a polygon has no corners
    if (!near) return false;
    // For two circles, the test above is already exact.
    if (a.corners.empty()) return b.corners.empty() || CircleMeets(a, b.corners);
    return b.corners.empty() ? CircleMeets(b, a.corners) : PolygonsMeet(a.corners, b.corners);
}
}  // namespace Engine
