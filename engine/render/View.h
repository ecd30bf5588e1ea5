// Projects the world onto the picture: with a camera, or flat, where world coordinates are pixels. Pixels
// count from the lower left corner, as for touches. It also works headless, for game rules.
#pragma once
#include "engine/base/Math.h"

namespace Engine {
class View {
public:
    View() = default;
    static View Flat(Vector2 pixels);
    // The camera looks along its z axis. fieldOfView: degrees from the lower to the upper edge.
    static View Perspective(const Affine& camera, float fieldOfView, Vector2 pixels);
    // halfHeight: world units from the centre to the upper edge.
    static View Orthographic(const Affine& camera, float halfHeight, Vector2 pixels);

    View Moved(Vector3 offset) const;  // with a moved camera

    Vector2 Pixels() const { return _pixels; }
    Vector2 ToPixels(Vector3 world) const;
    // The local coordinates of a flat object under a pixel, also if the object is rotated.
    Vector2 ToPlane(const Affine& object, Vector2 pixel) const;

    // Precomputed projection of a flat object, to convert many of its local points to pixels.
    struct Plane {
        Vector3 x, y, at;  // in front of the camera, scaled so that ToPixel only has to divide
        Vector2 center;
        bool perspective = false;
        bool Sees(Vector2 p) const { return !perspective || x.z * p.x + y.z * p.y + at.z > NEAREST; }
        Vector2 ToPixel(Vector2 p) const {
            const Vector2 flat{x.x * p.x + y.x * p.y + at.x, x.y * p.x + y.y * p.y + at.y};
            return perspective ? center + flat / (x.z * p.x + y.z * p.y + at.z) : center + flat;
        }
    };
    Plane PlaneOf(const Affine& object) const;

private:
    static constexpr float NEAREST = 0.01f;
    Affine _toCamera;  // world -> camera, x and y in pixels (perspective: at distance 1)
    Vector2 _pixels{1, 1};
    bool _perspective = false;
};
}  // namespace Engine
