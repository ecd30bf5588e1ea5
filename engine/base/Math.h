// Vectors, rotations and colours. x points right, y up, z into the screen. Angles are in degrees.
#pragma once
#include <algorithm>
#include <boost/describe.hpp>
#include <cmath>
#include <cstdint>
#include <span>

namespace Engine {
constexpr float PI = 3.14159265f;
constexpr float RADIANS = PI / 180;
constexpr float NEARLY_ZERO = 1e-5f;  // a vector of this length or less has no direction

inline float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }
inline float Lerp(float from, float to, float t) { return from + (to - from) * t; }

struct Vector2 {
    float x = 0, y = 0;
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float k) { return {a.x * k, a.y * k}; }
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator/(Vector2 a, float k) { return {a.x / k, a.y / k}; }
    friend constexpr Vector2 operator/(Vector2 a, Vector2 b) { return {a.x / b.x, a.y / b.y}; }
    friend constexpr bool operator==(Vector2, Vector2) = default;
    Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    float LengthSquared() const { return x * x + y * y; }
    float Length() const { return std::sqrt(LengthSquared()); }
    Vector2 Normalized() const;  // zero stays zero
};

struct Vector3 {
    float x = 0, y = 0, z = 0;
    constexpr Vector3() = default;
    constexpr Vector3(float x_, float y_, float z_ = 0) : x(x_), y(y_), z(z_) {}
    constexpr Vector3(Vector2 flat, float z_ = 0) : x(flat.x), y(flat.y), z(z_) {}
    constexpr Vector2 XY() const { return {x, y}; }
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vector3 operator/(Vector3 a, float k) { return {a.x / k, a.y / k, a.z / k}; }
    friend constexpr bool operator==(Vector3, Vector3) = default;
    Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    float LengthSquared() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(LengthSquared()); }
    Vector3 Normalized() const;  // zero stays zero
};

float Dot(Vector3 a, Vector3 b);
Vector3 Cross(Vector3 a, Vector3 b);
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }
inline Vector2 Lerp(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
// The point of the segment from `start` to `start + side` that is nearest to `point`.
inline Vector2 NearestOnSegment(Vector2 point, Vector2 start, Vector2 side) {
    const Vector2 offset = point - start;
    const float length = side.LengthSquared();
    return start + side * (length > 0 ? Clamp01((offset.x * side.x + offset.y * side.y) / length) : 0);
}
inline Vector3 Lerp(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion Euler(Vector3 degrees);                                 // turns about z, then x, then y
    static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});  // identity if forward is zero
    static Quaternion FromTo(Vector3 from, Vector3 to);  // the shortest turn; straight back is 180 about z
    static Quaternion Slerp(Quaternion a, Quaternion b, float t);
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Vector3 EulerAngles() const;                              // each 0 to 360
    friend Quaternion operator*(Quaternion a, Quaternion b);  // b first, then a
    friend Vector3 operator*(Quaternion turn, Vector3 point);
    friend constexpr bool operator==(Quaternion, Quaternion) = default;
};

// Maps local coordinates to world coordinates: the columns x, y, z of a 3 x 3 matrix, and the position.
struct Affine {
    Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;
    Vector3 Apply(Vector3 p) const { return x * p.x + y * p.y + z * p.z + at; }
    Vector3 ApplyToDirection(Vector3 p) const { return x * p.x + y * p.y + z * p.z; }
    static Affine Of(Vector3 position, Quaternion rotation, Vector3 scale);
    Affine Inverse() const;  // zeros instead of infinities if there is no inverse
    friend Affine operator*(const Affine& a, const Affine& b);  // b first, then a
};

struct Rect {
    Vector2 min, max;
    Vector2 Size() const { return max - min; }
    Vector2 Center() const { return (min + max) / 2; }
    bool Contains(Vector2 p) const { return p.x >= min.x && p.x < max.x && p.y >= min.y && p.y < max.y; }
    Vector2 Clamp(Vector2 p) const { return {std::clamp(p.x, min.x, max.x), std::clamp(p.y, min.y, max.y)}; }
    friend constexpr bool operator==(Rect, Rect) = default;
};

Rect RectAround(std::span<const Vector2> points);  // the smallest that contains them all

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend constexpr Color operator*(Color p, Color q) {
        return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a};
    }
    friend constexpr bool operator==(Color, Color) = default;
};

constexpr Color INK{0.114f, 0.071f, 0.2f, 1};  // #1D1233, the outlines of all drawings
inline Color Lerp(Color p, Color q, float t) {
    return {Lerp(p.r, q.r, t), Lerp(p.g, q.g, t), Lerp(p.b, q.b, t), Lerp(p.a, q.a, t)};
}

BOOST_DESCRIBE_STRUCT(Vector2, (), (x, y))
BOOST_DESCRIBE_STRUCT(Vector3, (), (x, y, z))
BOOST_DESCRIBE_STRUCT(Color, (), (r, g, b, a))
}  // namespace Engine
