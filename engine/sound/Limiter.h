// Keeps the sum of all sounds below the ceiling without cutting its waves off. It looks a moment ahead: for
// each pair of samples it knows how far the loudest one of the coming moment must be turned down, and the
// volume glides there in time, as the average of what that moment asks for.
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
    // Gains that may yet be the least, by the time they came.
    std::deque<std::pair<std::size_t, float>> _least;
    std::size_t _time = 0;
    double _sum = LOOK_AHEAD;  // of _gains
    float _released = 1;
};
}  // namespace Engine
