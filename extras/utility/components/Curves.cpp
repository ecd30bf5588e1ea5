/*
 * Computes points on two kinds of curve. BezierCurve blends four stored positions, while
 * CatmullRomSpline reads its points' positions at each call and picks the four around t.
 */
#include "extras/utility/components/Curves.h"
#include "engine/base/Errors.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
using namespace Engine;
ENGINE_COMPONENT(BezierCurve)
ENGINE_COMPONENT(CatmullRomSpline)

void BezierCurve::OnCreate() {
    const auto read = [](Vector3& place, const Ref<SceneObject>& point) {
        // An unset point leaves the stored position as it is.
        if (point) place = point->transform.Position();
    };
    read(A, startPoint);
    read(B, controlPointStart);
    read(C, controlPointEnd);
    read(D, endPoint);
}

Vector3 BezierCurve::GetPath(float t) const {
    // Repeated blending reduces four points to three, two and one. At t = 0.5, A and D each weigh
    // 1/8, B and C 3/8.
    const Vector3 ab = Lerp(A, B, t), bc = Lerp(B, C, t), cd = Lerp(C, D, t);
    return Lerp(Lerp(ab, bc, t), Lerp(bc, cd, t), t);
}

Vector3 CatmullRomSpline::GetPath(float t) const {
    // With 5 points there are 3 segments: t = 0.5 gives way 1.5, so i is 1 and s 0.5, halfway
    // between the points at index 2 and 3.
    const float way = static_cast<float>(std::ssize(controlPointsList) - 2) * t;
    const int i = static_cast<int>(std::floor(way));
    const Vector3 p0 = Point(Wrap(i)), p1 = Point(i + 1), p2 = Point(Wrap(i + 2)), p3 = Point(Wrap(i + 3));
    const float s = way - static_cast<float>(i);
    return (p1 * 2 + (p2 - p0) * s + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (s * s) +
            (p1 * 3 - p0 - p2 * 3 + p3) * (s * s * s)) *
           0.5f;
}

Vector3 CatmullRomSpline::Point(int index) const {
    if (index < 0 || index >= std::ssize(controlPointsList))
        throw IndexOutOfRangeError("the spline has no such point");
    return controlPointsList[static_cast<std::size_t>(index)]->transform.Position();
}

int CatmullRomSpline::Wrap(int index) const {
    const int count = static_cast<int>(controlPointsList.size());
    if (index < 0) return count - 1;
    // At t = 1 with 5 points, indices 5 and 6 become 0 and 1. They have no effect there, because s
    // is 0 and only p1, the last point, counts.
    return index > count ? 1 : index == count ? 0 : index;
}
}  // namespace VelmorGames::Utility
