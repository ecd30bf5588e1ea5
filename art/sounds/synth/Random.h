#pragma once
#include <cstdint>
#include <string>

namespace Synth {
// The standard library's distributions differ between compilers; this one always gives the same sound.
class Random {
public:
    explicit Random(const std::string& name) {
        for (unsigned char letter : name) _state = (_state ^ letter) * 1099511628211u;
    }

    // Between -1 and 1.
    double Next() {
        _state += 0x9e3779b97f4a7c15u;
        uint64_t mixed = (_state ^ (_state >> 30)) * 0xbf58476d1ce4e5b9u;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111ebu;
        return static_cast<double>((mixed ^ (mixed >> 31)) >> 11) / 4503599627370496.0 - 1;
    }

private:
    uint64_t _state = 14695981039346656037u;
};
}  // namespace Synth
