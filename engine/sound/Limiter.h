// A look-ahead limiter: keeps the sum of all sounds below the ceiling without clipping. For each pair of
// samples it finds the gain that the loudest sample within the look-ahead needs, and smooths these gains with
// a moving average.
#pragma once
#include <array>
#include <cstddef>
#include <deque>
#include <span>
#include <utility>

namespace Engine {
class Limiter {
public:
    Limiter();
    // Works in place; the sound comes out LOOK_AHEAD pairs later.
    void Apply(std::span<float> samples);
    static constexpr std::size_t LOOK_AHEAD = 96;  // pairs, 2 ms
    static constexpr float CEILING = 0.95f;

private:
    float LeastGainAhead(float gain);

    std::array<std::pair<float, float>, LOOK_AHEAD> _delayed{};
    std::array<float, LOOK_AHEAD> _gains;
    // Sliding-window minimum: times and gains that can still become the least.
    std::deque<std::pair<std::size_t, float>> _least;
    std::size_t _time = 0;
    double _sum = LOOK_AHEAD;  // of _gains
    float _released = 1;       // gain before smoothing; recovers slowly
};
}  // namespace Engine
