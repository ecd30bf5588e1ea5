// A volume that changes gradually, because a jump is audible as a click.
#pragma once
#include <algorithm>
#include <cstddef>

namespace Engine {
// Moves a value to its target in equal steps, one for each call of Next; Skip takes many steps at
// once.
class VolumeRamp {
public:
    explicit VolumeRamp(float value = 1) : _value(value), _target(value) {}
    void To(float target, std::size_t pairs) {
        _target = target;
        // With at least one step, the change takes effect in Next, not here.
        _left = std::max<std::size_t>(pairs, 1);
    }
    float Next() {
        // From 0 to 1 in 4 pairs, this adds 1/4, 0.75/3, 0.5/2 and 0.25/1. The last step covers
        // all that is left, so a fade to 0 ends at exactly 0, as IsSilent needs.
        if (_left > 0) _value += (_target - _value) / static_cast<float>(_left--);
        return _value;
    }
    void Skip(std::size_t pairs) {
        const std::size_t passed = std::min(pairs, _left);
        if (passed > 0) _value += (_target - _value) * static_cast<float>(passed) / static_cast<float>(_left);
        _left -= passed;
    }
    float Target() const { return _target; }
    bool IsSilent() const { return _left == 0 && _value <= 0; }

private:
    float _value, _target;
    std::size_t _left = 0;
};
}  // namespace Engine
