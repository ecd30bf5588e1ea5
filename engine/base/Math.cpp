/*
 * Builds and converts rotations, composes and inverts affine maps, and finds bounding rectangles.
 * Rotations are unit quaternions: AngleAxis, LookRotation and FromTo create them, the quaternion
 * product joins them, and the product with a vector applies them, which is how Affine::Of turns
 * its columns. Normalized returns an exact zero for vectors too short to have a direction, and
 * LookRotation and FromTo compare with that zero to catch unusable input.
 */
#include "engine/base/Math.h"

namespace Engine {
Vector2 Vector2::Normalized() const {
    const float length = Length();
    return length > NEARLY_ZERO ? *this / length : Vector2();
}

Vector3 Vector3::Normalized() const {
    const float length = Length();
    return length > NEARLY_ZERO ? *this / length : Vector3();
}

float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// The quaternion holds the sine and cosine of half the angle: 90 degrees about z gives (0, 0,
// 0.707, 0.707). The axis may have any length except zero, which would leave only w and a
// quaternion that is not of unit length.
Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    const float half = degrees * RADIANS / 2;
    const Vector3 vector = axis.Normalized() * std::sin(half);
    return {vector.x, vector.y, vector.z, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    // EulerAngles undoes exactly this order of turns, so the two must change together.
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) *
           AngleAxis(degrees.z, {0, 0, 1});
}

static Quaternion FromAxes(Vector3 right, Vector3 up, Vector3 forward) {
    const float trace = right.x + up.y + forward.z;
    // For perpendicular unit axes, trace + 1 is 4w², so s is 4w. The branches pick a component
    // that is large enough to divide by: here s is above 2, and below, the largest diagonal entry
    // keeps it from nearing zero.
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(up.z - forward.y) / s, (forward.x - right.z) / s, (right.y - up.x) / s, s / 4};
    }
    if (right.x > up.y && right.x > forward.z) {
        const float s = std::sqrt(1 + right.x - up.y - forward.z) * 2;
        return {s / 4, (right.y + up.x) / s, (forward.x + right.z) / s, (up.z - forward.y) / s};
    }
    if (up.y > forward.z) {
        const float s = std::sqrt(1 + up.y - right.x - forward.z) * 2;
        return {(right.y + up.x) / s, s / 4, (up.z + forward.y) / s, (forward.x - right.z) / s};
    }
    const float s = std::sqrt(1 + forward.z - right.x - up.y) * 2;
    return {(forward.x + right.z) / s, (up.z + forward.y) / s, s / 4, (right.y - up.x) / s};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = forward.Normalized();
    if (z == Vector3()) return {};
    Vector3 x = Cross(up, z).Normalized();
    // A direction straight up or down is treated as slightly to the right, so that a flat sprite never turns
    // its edge to the camera.
    if (x == Vector3()) x = Cross(z, {z.y > 0 ? 1.0f : -1.0f, 0, 0}).Normalized();
    // z and x are perpendicular unit vectors, so their cross product needs no normalising.
    return FromAxes(x, Cross(z, x), z);
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to) {
    const Vector3 a = from.Normalized(), b = to.Normalized();
    if (a == Vector3() || b == Vector3()) return {};
    const float cosine = Dot(a, b);
    // For opposite directions the cross product vanishes and s below tends to zero, so the axis
    // has to be chosen here.
    if (cosine < -1 + NEARLY_ZERO) return AngleAxis(180, {0, 0, 1});
    const Vector3 axis = Cross(a, b);
    // s is twice the cosine of half the angle, which avoids trigonometric calls. From x to y:
    // cosine 0, axis (0, 0, 1), s 1.414, result (0, 0, 0.707, 0.707).
    const float s = std::sqrt((1 + cosine) * 2);
    return {axis.x / s, axis.y / s, axis.z / s, s / 2};
}

Quaternion Quaternion::Slerp(Quaternion a, Quaternion b, float t) {
    t = Clamp01(t);
    float cosine = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A quaternion and its negative are the same rotation; flipping b takes the shorter way round.
    if (cosine < 0) {
        b = {-b.x, -b.y, -b.z, -b.w};
        cosine = -cosine;
    }
    float p = 1 - t, q = t;
    // Almost equal rotations keep the linear weights, because the sine would be close to zero and
    // a cosine rounded above 1 would make acos return NaN.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine), sine = std::sin(angle);
        p = std::sin(p * angle) / sine;
        q = std::sin(q * angle) / sine;
    }
    const Quaternion mix{a.x * p + b.x * q, a.y * p + b.y * q, a.z * p + b.z * q, a.w * p + b.w * q};
    const float length = std::sqrt(mix.x * mix.x + mix.y * mix.y + mix.z * mix.z + mix.w * mix.w);
    return {mix.x / length, mix.y / length, mix.z / length, mix.w / length};
}

Vector3 Quaternion::EulerAngles() const {
    const auto turn = [](float radians) {
        const float degrees = radians / RADIANS;
        // Without this, a rounding error just below zero would become almost 360.
        if (std::abs(degrees) < 1e-4f) return 0.0f;
        return degrees < 0 ? degrees + 360 : degrees;
    };
    // Rounding can push the value past 1, where asin gives NaN. As asin stays within 90 degrees of
    // zero, Euler({120, 0, 0}) is read back as (60, 180, 180), the same rotation.
    const float sine = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    // Gimbal lock: straight up or down, the turns about y and z are the same, so all of it is assigned to y.
    if (std::abs(sine) > 0.99999f) return {turn(std::asin(sine)), turn(2 * std::atan2(y, w)), 0};
    return {turn(std::asin(sine)), turn(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            turn(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quaternion operator*(Quaternion a, Quaternion b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(Quaternion turn, Vector3 point) {
    const Vector3 axis{turn.x, turn.y, turn.z};
    // Gives the same result as turn * point * inverse with fewer operations, but only for a unit
    // quaternion.
    const Vector3 twice = Cross(axis, point) * 2;
    return point + twice * turn.w + Cross(axis, twice);
}

Affine Affine::Of(Vector3 position, Quaternion rotation, Vector3 scale) {
    if (rotation == Quaternion()) return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
    // Each column is a scaled axis that is then rotated, so scale acts first, then rotation, then
    // position.
    return {rotation * Vector3(scale.x, 0, 0), rotation * Vector3(0, scale.y, 0),
            rotation * Vector3(0, 0, scale.z), position};
}

Affine Affine::Inverse() const {
    const float determinant = Dot(x, Cross(y, z));
    const float k = determinant == 0 ? 0 : 1 / determinant;
    const Vector3 a = Cross(y, z) * k, b = Cross(z, x) * k, c = Cross(x, y) * k;  // rows of the inverse
    // a, b and c are rows, while Affine stores columns, hence the transposition. The last column
    // undoes the translation: with scale 2 and position (6, 0, 0), it is (-3, 0, 0).
    return {{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {-Dot(a, at), -Dot(b, at), -Dot(c, at)}};
}

Rect RectAround(std::span<const Vector2> points) {
    // The first point replaces both corners. Without points the rectangle stays inside out, and
    // Contains is false for every point.
    Rect around{{INFINITY, INFINITY}, {-INFINITY, -INFINITY}};
    for (const Vector2 p : points) {
        around.min = {std::min(around.min.x, p.x), std::min(around.min.y, p.y)};
        around.max = {std::max(around.max.x, p.x), std::max(around.max.y, p.y)};
    }
    return around;
}

Affine operator*(const Affine& a, const Affine& b) {
    // Only the position takes a's translation; the columns are directions.
    return {a.ApplyToDirection(b.x), a.ApplyToDirection(b.y), a.ApplyToDirection(b.z), a.Apply(b.at)};
}
}  // namespace Engine
