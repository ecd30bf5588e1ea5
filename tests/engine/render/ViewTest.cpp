/*
 * Checks how perspective, orthographic and flat views convert points between the world, pixels and
 * the plane of an object.
 */
#include <gmock/gmock.h>
#include "engine/render/View.h"

using namespace Engine;

static void ExpectNear(Vector2 a, Vector2 b, float tolerance = 0.05f) {
    EXPECT_NEAR(a.x, b.x, tolerance);
    EXPECT_NEAR(a.y, b.y, tolerance);
}

// A camera 10 in front of the field that sees 20 units from the lower edge to the upper one.
static View Battle(Vector2 pixels = {1080, 1920}) {
    // Half the angle is atan(1), 45 degrees, so at distance 10 the view reaches 10 up and 10 down.
    // Dividing by RADIANS gives degrees.
    const float angle = 2 * std::atan(1.0f) / RADIANS;
    return View::Perspective(Affine::Of({3, 4, -10}, {}, {1, 1, 1}), angle, pixels);
}

TEST(View, ConvertsBetweenWorldAndPixels) {
    const View battle = Battle();
    ExpectNear(battle.ToPixels({3, 4, 0}), {540, 960});
    // Pixel y grows upwards: 10 above the axis of the camera is the upper edge.
    ExpectNear(battle.ToPixels({3, 14, 0}), {540, 1920});
    ExpectNear(battle.ToPixels({3, 14, 10}), {540, 1440});  // twice as far, half as high

    const View flat = View::Flat({1080, 1920});
    ExpectNear(flat.ToPixels({100, 200, 5}), {100, 200});

    const View paper = View::Orthographic(Affine::Of({1, 0, -10}, {}, {1, 1, 1}), 5, {1000, 1000});
    // The 5 is half the visible height, and depth has no influence here.
    ExpectNear(paper.ToPixels({1, 5, 70}), {500, 1000});
}

TEST(View, FindsLocalPointOfRotatedObjectUnderPixel) {
    const Affine object = Affine::Of({2, 5, 3}, Quaternion::Euler({20, 40, 30}), {2, 0.5f, 1});
    for (const View& view :
         {Battle(), View::Orthographic(Affine::Of({0, 0, -10}, {}, {1, 1, 1}), 10, {1080, 1920})}) {
        const Vector2 point{0.7f, -1.3f};
        const Vector2 pixel = view.ToPixels(object.Apply(point));
        // The object is turned about three axes and scaled unevenly. Its plane has to give the
        // same pixel as the way through world space, and ToPlane has to lead back to the point.
        ExpectNear(view.PlaneOf(object).ToPixel(point), pixel);
        ExpectNear(view.ToPlane(object, pixel), point, 0.01f);
    }
}
