/*
 * Calculates a second-order low-pass or high-pass filter with the bilinear transform, normalized
 * for Biquad::Run; hertz must lie below RATE / 2.
 */
#include "Filter.h"

namespace Synth {
Biquad PassFilter(double hertz, double focus, bool isHighPass) {
    const double k = std::tan(PI * hertz / RATE), scale = 1 / (1 + k / focus + k * k);
    const double a1 = 2 * (k * k - 1) * scale, a2 = (1 - k / focus + k * k) * scale;
    if (isHighPass) return {scale, -2 * scale, scale, a1, a2};
    return {k * k * scale, 2 * k * k * scale, k * k * scale, a1, a2};
}
}  // namespace Synth
