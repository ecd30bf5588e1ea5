// A random number generator. A seed gives the same numbers on every machine. A test can prescribe the next
// ones.
#pragma once
#include <cstdint>
#include <deque>
#include "engine/base/Math.h"

namespace Engine {
class Random {
public:
    explicit Random(std::uint64_t seed = 1) { SetSeed(seed); }
    void SetSeed(std::uint64_t seed);

    int Range(int min, int max);        // excludes max; returns min if both are equal
    float Range(float min, float max);  // includes max
    float Value() { return Range(0.0f, 1.0f); }
    Vector2 InsideUnitCircle();

    // The next draws return these values in order, each clamped to the requested range.
    void Prescribe(std::initializer_list<double> values);
    long Draws() const { return _draws; }
    std::uint64_t State() const { return _state; }

private:
    std::uint32_t Next();
    bool TakePrescribed(double& value);

    std::uint64_t _state = 0;
    long _draws = 0;
    std::deque<double> _prescribed;
};
}  // namespace Engine
