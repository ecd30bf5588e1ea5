// How the world lies on the picture: through the eye of a camera, or flat, with world points being pixels.
// Pixels count from the lower left corner, as touches do. Needs no graphics, so rules may ask it headless as
// well.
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

    View Moved(Vector3 way) const;  // the eye stands elsewhere and looks the same way

    Vector2 Pixels() const { return _pixels; }
    bool Sees(Vector3 world) const;  // in front of the camera, whether on the picture or beside it
    Vector2 ToPixels(Vector3 world) const;
    Vector2 ToViewport(Vector3 world) const;  // 0 to 1 across the picture
    // The point under a pixel that lies `distance` in front of the camera (flat: at that z).
    Vector3 ToWorld(Vector2 pixel, float distance) const;
    float DistanceTo(Vector3 world) const;  // along the direction in which the camera looks
    // The own coordinates of a flat object that lie under a pixel: hit tests work on turned objects as well.
    Vector2 ToPlane(const Affine& object, Vector2 pixel) const;

    // A flat object seen by this view: ready to turn its own coordinates into pixels, one after the other.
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
    Affine _fromCamera;
    Vector2 _pixels{1, 1};
    bool _perspective = false;
};
}  // namespace Engine
