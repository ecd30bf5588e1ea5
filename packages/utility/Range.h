// Two bounds. The caller decides whether max is included. min may be above max.
#pragma once
#include <bit>
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/NumberSeparators.h"

namespace VelmorGames::Utility {
template <class T>
struct BasicRange {
    T min = 0, max = 0;

    T& operator[](int index) {
        if (index != 0 && index != 1) throw Engine::IndexOutOfRangeError("Invalid Range index!");
        return index == 0 ? min : max;
    }
    T operator[](int index) const { return const_cast<BasicRange&>(*this)[index]; }
    void Set(T newMin, T newMax) { *this = {newMin, newMax}; }

    std::string ToString() const { return Write(std::is_floating_point_v<T> ? "F1" : ""); }
    std::string ToString(std::string_view form) const {  // format of each number; locale-independent
        const Engine::InvariantNumbers numbers;
        return Write(form);
    }

    friend bool operator==(BasicRange, BasicRange) = default;
    std::size_t GetHashCode() const { return Hash(min) ^ Hash(max) << 2; }

private:
    std::string Write(std::string_view form) const {
        return "(" + Engine::ToText(min, form) + ", " + Engine::ToText(max, form) + ")";
    }
    static unsigned Hash(T value) {
        if (value == 0) return 0;               // 0 and -0 are equal
        if (value != value) return 0x7FC00000;  // all NaN values have the same hash
        return std::bit_cast<unsigned>(value);
    }
};
using Range = BasicRange<int>;
using RangeF = BasicRange<float>;
}  // namespace VelmorGames::Utility

template <class T>
struct std::hash<VelmorGames::Utility::BasicRange<T>> {
    std::size_t operator()(VelmorGames::Utility::BasicRange<T> range) const { return range.GetHashCode(); }
};
