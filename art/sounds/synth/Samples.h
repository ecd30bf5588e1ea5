// Samples of a sound, and the conversions that all steps of the synthesis use.
#pragma once
#include <algorithm>
#include <cmath>
#include <cstddef>
#include <numbers>
#include <vector>

namespace Synth {
using Samples = std::vector<double>;

constexpr double RATE = 44100;
constexpr double PI = std::numbers::pi;

inline double Gain(double decibels) { return std::pow(10, decibels / 20); }

inline double Decibels(double gain) { return 20 * std::log10(std::max(gain, 1e-9)); }

inline size_t ToSamples(double seconds) {
    return static_cast<size_t>(std::lround(std::max(seconds, 0.0) * RATE));
}

// A smooth step from 0 to 1.
inline double Rise(double position) { return 0.5 - 0.5 * std::cos(PI * std::clamp(position, 0.0, 1.0)); }
}  // namespace Synth
