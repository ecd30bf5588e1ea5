// Rotations, as used for figures, weapons and bullets.
#include <gmock/gmock.h>
#include "engine/base/Math.h"
using namespace Engine;

namespace {
// Accepts a distance below 0.001, because sines and square roots round. Angles are compared as
// plain numbers without wrapping, so 359.9999 would not match an expected 0.
void ExpectNear(Vector3 value, Vector3 expected, const char* what) {
    EXPECT_LT(Distance(value, expected), 1e-3f)
        << what << ": " << value.x << " " << value.y << " " << value.z;
}
}  // namespace

TEST(Quaternion, RotatesAboutZThenXThenYFromEulerAngles) {
    ExpectNear(Quaternion::Euler({0, 0, 90}) * Vector3(1, 0, 0), {0, 1, 0}, "counterclockwise");
    // The turn about z takes x to y, then the turn about x takes y to z. In the opposite order the
    // result would be (0, 1, 0).
    ExpectNear(Quaternion::Euler({90, 0, 90}) * Vector3(1, 0, 0), {0, 0, 1}, "z first");
    ExpectNear(Quaternion::Euler({0, 180, 30}) * Vector3(1, 0, 0), {-std::cos(PI / 6), 0.5f, 0}, "mirrored");
    ExpectNear(Quaternion::Euler({0, -180, -90}).EulerAngles(), {0, 180, 270}, "read from 0 to 360");
    // A default quaternion means no rotation, so a quarter of the way to 100 degrees is 25.
    ExpectNear(Quaternion::Slerp({}, Quaternion::Euler({0, 0, 100}), 0.25f).EulerAngles(), {0, 0, 25},
               "a quarter");
}

TEST(Quaternion, LooksAlongDirection) {
    // A positive angle about x tips forward downwards, so looking up by 45 degrees reads as 315.
    // Directions of zero or almost zero length give no rotation.
    const struct {
        Vector3 way, angles;
    } cases[] = {{{1, 0, 0}, {0, 90, 0}},    {{-1, 0, 0}, {0, 270, 0}}, {{0, 0, 1}, {0, 0, 0}},
                 {{1, 1, 0}, {315, 90, 0}},  {{0, 0, 0}, {0, 0, 0}},    {{1e-6f, 0, 0}, {0, 0, 0}},
                 {{-1, -1, 0}, {45, 270, 0}}};
    for (const auto& [way, angles] : cases) {
        const Quaternion turn = Quaternion::LookRotation(way);
        ExpectNear(turn.EulerAngles(), angles, "angles");
        // A direction of almost no length has no meaningful normalized form to compare with.
        if (way.Length() > NEARLY_ZERO) ExpectNear(turn * Vector3(0, 0, 1), way.Normalized(), "forward");
    }
    // A bullet flies in the plane of the field: its picture lies on a child turned by -90 about y and must
    // not show its edge, not even when it flies straight up or down.
    for (const Vector3 way : {Vector3(0, 1, 0), Vector3(0, -1, 0)}) {
        Vector3 angles = Quaternion::LookRotation(way).EulerAngles();
        angles.z = 0;
        const Quaternion picture = Quaternion::Euler(angles) * Quaternion::Euler({0, -90, 0});
        ExpectNear(picture * Vector3(1, 0, 0), way, "points along its way");
        EXPECT_NEAR(std::abs((picture * Vector3(0, 0, 1)).z), 1, 1e-3f) << "shows its edge";
    }
}

TEST(Quaternion, RotatesFromOneDirectionToAnother) {
    const Vector3 up(0, 1, 0);
    ExpectNear(Quaternion::FromTo(up, {1, 0, 0}).EulerAngles(), {0, 0, 270}, "right");
    // Opposite directions leave the axis open; the half turn must be about z.
    ExpectNear(Quaternion::FromTo(up, {0, -1, 0}).EulerAngles(), {0, 0, 180}, "straight down");
    ExpectNear(Quaternion::FromTo(up, up).EulerAngles(), {0, 0, 0}, "none");
}
