/*
 * Defines the second-order filter that is applied to samples in place.
 */
#pragma once
#include "Samples.h"

namespace Synth {
constexpr double LOW_CUT = 75, HIGH_CUT = 7500;  // Hz; the band that all sounds keep

struct Biquad {
    double b0, b1, b2, a1, a2;

    // The history starts at zero in every call, so pass a sound whole and not in pieces.
    void Run(Samples& samples) const {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (double& sample : samples) {
            const double y = b0 * sample + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = x1, x1 = sample, y2 = y1, y1 = y;
            sample = y;
        }
    }
};

Biquad PassFilter(double hertz, double focus, bool isHighPass);
}  // namespace Synth
