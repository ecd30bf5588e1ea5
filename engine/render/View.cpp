#include "engine/render/View.h"

namespace Engine {
static Affine Scaled(float k) { return {{k, 0, 0}, {0, k, 0}, {0, 0, 1}, {}}; }

View View::Flat(Vector2 pixels) {
    View view;
    view._pixels = pixels;
    view._toCamera.at = -pixels / 2;
    return view;
}

View View::Perspective(const Affine& camera, float fieldOfView, Vector2 pixels) {
    View view;
    view._pixels = pixels;
    view._perspective = true;
    const float halfAngle = std::clamp(fieldOfView, 0.1f, 179.0f) / 2 * RADIANS;
    const float scale = pixels.y / 2 / std::tan(halfAngle);
    view._toCamera = Scaled(scale) * camera.Inverse();
    return view;
}

View View::Orthographic(const Affine& camera, float halfHeight, Vector2 pixels) {
    View view;
    view._pixels = pixels;
    const float scale = pixels.y / 2 / std::max(halfHeight, NEARLY_ZERO);
    view._toCamera = Scaled(scale) * camera.Inverse();
    return view;
}

View View::Moved(Vector3 offset) const {
    View view = *this;
    view._toCamera.at = _toCamera.Apply(-offset);
    return view;
}

Vector2 View::ToPixels(Vector3 world) const {
    const Vector3 seen = _toCamera.Apply(world);
    return _pixels / 2 + (_perspective ? seen.XY() / std::max(seen.z, NEAREST) : seen.XY());
}

View::Plane View::PlaneOf(const Affine& object) const {
    Plane plane{_toCamera.ApplyToDirection(object.x), _toCamera.ApplyToDirection(object.y),
                _toCamera.Apply(object.at), _pixels / 2, _perspective};
    const float distance = plane.at.z;
    if (!_perspective || plane.x.z != 0 || plane.y.z != 0 || distance <= NEAREST) return plane;
    // The plane faces the camera, as nearly everything in the battle: divide once instead of for each point.
    return {plane.x / distance, plane.y / distance, {plane.at.XY() / distance}, plane.center, false};
}

// The inverse of ToPixel: with (u, v) the pixel from the centre, x·px + y·py + at = (u·w, v·w, w). This
// leaves two linear equations for px and py.
Vector2 View::ToPlane(const Affine& object, Vector2 pixel) const {
    const Plane plane = PlaneOf(object);
    const Vector2 seen = pixel - plane.center;
    const float u = plane.perspective ? seen.x : 0, v = plane.perspective ? seen.y : 0;
    const float a = plane.x.x - u * plane.x.z, b = plane.y.x - u * plane.y.z;
    const float c = plane.x.y - v * plane.x.z, d = plane.y.y - v * plane.y.z;
    const float e = (plane.perspective ? u * plane.at.z : seen.x) - plane.at.x;
    const float f = (plane.perspective ? v * plane.at.z : seen.y) - plane.at.y;
    const float determinant = a * d - b * c;
    if (determinant == 0) return {};  // seen edge-on
    return {(e * d - b * f) / determinant, (a * f - e * c) / determinant};
}
}  // namespace Engine
