// A permuted congruential generator (PCG): the state is a linear congruential sequence of 64 bits, and each
// result mixes its upper bits.
#include "engine/core/Random.h"

namespace Engine {
void Random::SetSeed(std::uint64_t seed) {
    _state = seed * 2 + 1;
    Next();
    // Resets only the count: prescribed values that are still queued stay in force after a new
    // seed.
    _draws = 0;
}

std::uint32_t Random::Next() {
    const std::uint64_t old = _state;
    _state = old * 6364136223846793005u + 1442695040888963407u;
    const auto mixed = static_cast<std::uint32_t>(((old >> 18) ^ old) >> 27);
    const auto turn = static_cast<std::uint32_t>(old >> 59);
    // Rotates right by 0 to 31 bits. The mask turns a left shift by 32, which would be undefined,
    // into one by 0.
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

bool Random::TakePrescribed(double& value) {
    if (_prescribed.empty()) return false;
    value = _prescribed.front();
    _prescribed.pop_front();
    return true;
}

int Random::Range(int min, int max) {
    ++_draws;
    if (max < min) std::swap(min, max);
    // Taken in 64 bits because the difference of two ints can overflow an int.
    const std::int64_t count = std::int64_t(max) - min;
    double value;
    // With Range(0, 5), a prescribed 7.9 becomes 7 and then 4. The generator does not advance.
    if (TakePrescribed(value)) return std::clamp(static_cast<int>(value), min, count ? max - 1 : min);
    // Scales instead of taking a remainder: a draw of 2^31 with a count of 10 gives 5.
    return count ? static_cast<int>(min + std::int64_t((std::uint64_t(Next()) * std::uint64_t(count)) >> 32))
                 : min;
}

float Random::Range(float min, float max) {
    ++_draws;
    double value;
    if (TakePrescribed(value)) return std::clamp(static_cast<float>(value), min, max);
    return min + (max - min) * (static_cast<float>(Next() >> 8) / 0xFFFFFF);
}

Vector2 Random::InsideUnitCircle() {
    // The square root spreads points evenly over the area. Prescribed values are used for the
    // angle first.
    const float angle = Range(0.0f, 2 * PI), radius = std::sqrt(Value());
    return {std::cos(angle) * radius, std::sin(angle) * radius};
}

void Random::Prescribe(std::initializer_list<double> values) {
    _prescribed.insert(_prescribed.end(), values.begin(), values.end());
}
}  // namespace Engine
