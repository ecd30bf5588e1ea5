/*
 * Places mono sounds in a stereo buffer, then filters the buffer and adds reverberation in place.
 * Add sums whatever overlaps. CutEnds and AddRoom work on the whole mix, so they belong after the
 * last Add.
 */
#include "Mix.h"
#include <array>
#include "Filter.h"

namespace Synth {
void Mix::Add(const Samples& sound, double seconds, double side) {
    const size_t start = ToSamples(seconds);
    // What would ring past the end of the buffer is dropped; left and right must have the same
    // length.
    const size_t end = std::min(sound.size() + start, left.size());
    // Keeps the power constant: side 0 gives 0.71 on both sides, side 1 gives 0 and 1.
    const double angle = (side + 1) * PI / 4;
    for (size_t i = start; i < end; ++i) {
        left[i] += sound[i - start] * std::cos(angle);
        right[i] += sound[i - start] * std::sin(angle);
    }
}

void CutEnds(Mix& mix) {
    for (Samples* side : {&mix.left, &mix.right}) {
        PassFilter(LOW_CUT, 0.71, true).Run(*side);
        PassFilter(HIGH_CUT, 0.54, false).Run(*side);
        PassFilter(HIGH_CUT, 1.31, false).Run(*side);
    }
}

// A feedback delay network of sixteen delay lines, which loses high frequencies in each round.
void AddRoom(Mix& mix, double wet, double seconds) {
    constexpr size_t PATHS = 16;
    constexpr std::array<size_t, PATHS> LENGTHS = {787,  953,  1103, 1259, 1409, 1543, 1693, 1831,
                                                   1997, 2129, 2273, 2411, 2557, 2699, 2833, 2969};
    std::array<Samples, PATHS> paths;
    std::array<double, PATHS> keep{}, dull{}, ends{};
    for (size_t p = 0; p < PATHS; ++p) {
        paths[p].resize(LENGTHS[p]);
        // Makes the echo fall by 60 dB in `seconds`. The division by 4 undoes the gain of the
        // unscaled matrix, the square root of 16; without it the loop would grow.
        keep[p] = std::exp(-std::log(1000) * LENGTHS[p] / (seconds * RATE)) / 4;
    }
    for (size_t i = 0; i < mix.left.size(); ++i) {
        double left = 0, right = 0;
        for (size_t p = 0; p < PATHS; ++p) {
            dull[p] += 0.55 * (paths[p][i % LENGTHS[p]] - dull[p]);
            ends[p] = dull[p];
            (p % 2 ? right : left) += p % 4 < 2 ? ends[p] : -ends[p];
        }
        // Hadamard matrix: mixes all delay lines without adding energy.
        for (size_t half = 1; half < PATHS; half *= 2) {
            for (size_t p = 0; p < PATHS; ++p) {
                if (p & half) continue;
                const double a = ends[p], b = ends[p | half];
                ends[p] = a + b;
                ends[p | half] = a - b;
            }
        }
        for (size_t p = 0; p < PATHS; ++p) {
            paths[p][i % LENGTHS[p]] = ends[p] * keep[p] + (p % 2 ? mix.right[i] : mix.left[i]) * 0.35;
        }
        // Added only after the paths have taken in the dry sample, so that the echo is not fed in
        // twice.
        mix.left[i] += wet * left;
        mix.right[i] += wet * right;
    }
}
}  // namespace Synth
