#include "engine/sound/Limiter.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {
constexpr float RELEASE = 1.0f / 4000;  // recovery towards full volume per pair of samples: about 0.1 s
}

Limiter::Limiter() { _gains.fill(1); }

// Returns the least gain that any pair of samples within the look-ahead needs.
float Limiter::LeastGainAhead(float gain) {
    while (!_least.empty() && _least.back().second >= gain) _least.pop_back();
    _least.emplace_back(_time, gain);
    if (_least.front().first + LOOK_AHEAD < _time) _least.pop_front();
    return _least.front().second;
}

void Limiter::Apply(std::span<float> samples) {
    for (std::size_t i = 0; i + 1 < samples.size(); i += 2, ++_time) {
        const float peak = std::max(std::abs(samples[i]), std::abs(samples[i + 1]));
        const float needed = LeastGainAhead(peak > CEILING ? CEILING / peak : 1);
        _released = std::min(needed, _released + (1 - _released) * RELEASE);

        const std::size_t index = _time % LOOK_AHEAD;
        _sum += _released - _gains[index];
        _gains[index] = _released;
        const auto gain = static_cast<float>(_sum / LOOK_AHEAD);
        const auto [left, right] = std::exchange(_delayed[index], {samples[i], samples[i + 1]});
        samples[i] = std::clamp(left * gain, -1.0f, 1.0f);
        samples[i + 1] = std::clamp(right * gain, -1.0f, 1.0f);
    }
}
}  // namespace Engine
