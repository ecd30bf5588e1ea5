/*
 * Converts linear progress into eased progress. StartSlowly has one In curve for each family, and
 * Eased mirrors it to get the Out curve and joins two halves for InOut.
 */
#include "engine/animation/Ease.h"
#include "engine/base/Math.h"

namespace Engine {
namespace {
// The order must match the families in Ease, since Eased computes this number from the enum.
enum Family { SINE, QUAD, CUBIC, QUART, QUINT, EXPO, CIRC, ELASTIC, BACK, BOUNCE };

float Bounce(float t) {  // the In curve: the bounces run backwards in time
    const float u = 1 - t;
    const auto arc = [u](float middle, float low) {
        return 1 - (7.5625f * (u - middle) * (u - middle) + low);
    };
    if (u < 1 / 2.75f) return arc(0, 0);
    if (u < 2 / 2.75f) return arc(1.5f / 2.75f, 0.75f);
    if (u < 2.5f / 2.75f) return arc(2.25f / 2.75f, 0.9375f);
    return arc(2.625f / 2.75f, 0.984375f);
}

float StartSlowly(int family, float t) {
    switch (family) {
        case SINE:
            return 1 - std::cos(t * PI / 2);
        case QUAD:
            return t * t;
        case CUBIC:
            return t * t * t;
        case QUART:
            return t * t * t * t;
        case QUINT:
            return t * t * t * t * t;
        case EXPO:
            return std::exp2(10 * (t - 1));
        case CIRC:
            return 1 - std::sqrt(1 - t * t);
        case ELASTIC:
            return -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * PI / 0.3f);
        case BACK:
            return t * t * (2.70158f * t - 1.70158f);
        default:
            return Bounce(t);
    }
}
}  // namespace

float Eased(Ease ease, float t) {
    // Makes both ends exact and cuts off values outside: EXPO alone would start at 2^-10 instead
    // of 0.
    if (t <= 0) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear) return t;
    // Stays at the old value until t reaches 1, then jumps.
    if (ease == Ease::Hold) return 0;
    // After Linear, the enum lists In, Out and InOut of each family.
    const int index = static_cast<int>(ease) - 1, family = index / 3;
    // Index 4 is family 1, QUAD, with remainder 1, Out: t = 0.5 gives 1 - 0.25 = 0.75.
    switch (index % 3) {
        case 0:
            return StartSlowly(family, t);
        case 1:
            return 1 - StartSlowly(family, 1 - t);
        default:
            return t < 0.5f ? StartSlowly(family, 2 * t) / 2 : 1 - StartSlowly(family, 2 - 2 * t) / 2;
    }
}
}  // namespace Engine
