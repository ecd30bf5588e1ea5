// One source of chance. The same seed gives the same draws
// on every machine; a test can prescribe the next ones.
#pragma once
#include <cstdint>
#include <deque>
#include "engine/base/Math.h"

namespace Engine {
class Random {
public:
    explicit Random(std::uint64_t seed = 1) { SetSeed(seed); }
    void SetSeed(std::uint64_t seed);

    int Range(int min, int max);        // without max; min itself when both are equal
    float Range(float min, float max);  // with both ends
    float Value() { return Range(0.0f, 1.0f); }
    Vector2 InsideUnitCircle();

    // The next draws answer these, in order, each cut to the range that is asked for.
    void Prescribe(std::initializer_list<double> answers);
    long Draws() const { return _draws; }
    std::uint64_t State() const { return _state; }

private:
    std::uint32_t Next();
    bool TakePrescribed(double& answer);

    std::uint64_t _state = 0;
    long _draws = 0;
    std::deque<double> _prescribed;
};
}  // namespace Engine
