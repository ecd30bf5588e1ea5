// Parses numbers independently of the system's locale, and converts floats to integers, saturating at the
// limits of the range.
#pragma once
#include <cmath>
#include <cstdint>
#include <limits>
#include <string_view>
#include "engine/base/Errors.h"

namespace Engine {
enum class NumberFault { NONE, FORMAT, OVERFLOW };

template <class T>
struct ParsedNumber {
    T value = 0;
    NumberFault fault = NumberFault::NONE;
    explicit operator bool() const { return fault == NumberFault::NONE; }
    T ValueOr(T other) const { return *this ? value : other; }
    // The value, or a FormatError or OverflowError that shows the text.
    T OrThrow(std::string_view text) const;
};

// Blanks around the number and a sign are allowed.
ParsedNumber<std::int32_t> ParseInt(std::string_view text);
ParsedNumber<std::int64_t> ParseLong(std::string_view text);
// Also allows an exponent and "," between the digits before the point.
ParsedNumber<float> ParseFloat(std::string_view text);
ParsedNumber<double> ParseDouble(std::string_view text);
bool IsDigits(std::string_view text);  // nothing but 0 to 9, and at least one

// Rounds towards zero and saturates at the limits of the range. NaN becomes 0.
template <class Whole = std::int32_t>
Whole Truncate(double value) {
    if (std::isnan(value)) return 0;
    // ">=", because max() may be rounded up when it is converted to double.
    if (value >= static_cast<double>(std::numeric_limits<Whole>::max()))
        return std::numeric_limits<Whole>::max();
    if (value <= static_cast<double>(std::numeric_limits<Whole>::min()))
        return std::numeric_limits<Whole>::min();
    return static_cast<Whole>(value);
}
template <class Whole = std::int32_t>
Whole Floor(double value) {
    return Truncate<Whole>(std::floor(value));
}
// To the nearest; halves are rounded to even.
template <class Whole = std::int32_t>
Whole Round(double value) {
    return Truncate<Whole>(std::nearbyint(value));
}

// Adds two numbers. A sum outside the range of the type becomes its smallest or largest value.
inline std::int64_t AddSaturated(std::int64_t a, std::int64_t b) {
    std::int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return b > 0 ? std::numeric_limits<std::int64_t>::max() : std::numeric_limits<std::int64_t>::min();
}

[[noreturn]] void ThrowNumberFault(NumberFault fault, std::string_view text);

template <class T>
T ParsedNumber<T>::OrThrow(std::string_view text) const {
    if (fault != NumberFault::NONE) ThrowNumberFault(fault, text);
    return value;
}
}  // namespace Engine
