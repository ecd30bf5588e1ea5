/*
 * Turns text into integers and floating-point numbers without the locale, reporting faults as
 * values instead of exceptions. The public functions choose the type and pass the text to
 * ParseWhole or ParseFraction, which both strip it with Bare and then require std::from_chars to
 * consume all that is left. Exceptions arise only in ThrowNumberFault, which OrThrow calls.
 */
#include "engine/base/Numbers.h"

#include <fmt/format.h>
#include <algorithm>
#include <charconv>
#include "engine/base/Text.h"

namespace Engine {
namespace {
bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Removes surrounding white space and a leading plus, which std::from_chars rejects.
std::string_view Bare(std::string_view text) {
    text = Trim(text);
    // The plus stays in "+-5", so that it is rejected instead of being read as -5.
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return text;
}

template <class T>
ParsedNumber<T> ParseWhole(std::string_view text) {
    text = Bare(text);
    ParsedNumber<T> number;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number.value);
    // Checked before the range, so digits that are too many but followed by a letter count as
    // FORMAT, not OVERFLOW.
    if (error == std::errc::invalid_argument || end != text.data() + text.size()) {
        return {0, NumberFault::FORMAT};
    }
    return error == std::errc() ? number : ParsedNumber<T>{0, NumberFault::OVERFLOW};
}

template <class T>
ParsedNumber<T> ParseFraction(std::string_view text) {
    text = Bare(text);
    std::string digits(text);
    const auto point = std::find(digits.begin(), digits.end(), '.');
    // Only commas before the point go: "1,234.5" becomes "1234.5", while "1.234,5" keeps its comma
    // and fails below. Without a point all commas go, so "1,5" is read as 15.
    digits.erase(std::remove(digits.begin(), point, ','), point);
    // Reject "inf" and "nan", which std::from_chars accepts.
    const std::size_t first = digits.starts_with('-') ? 1 : 0;
    if (digits.size() <= first || !(IsDigit(digits[first]) || digits[first] == '.')) {
        return {0, NumberFault::FORMAT};
    }
    ParsedNumber<T> number;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number.value);
    if (error == std::errc::invalid_argument || end != digits.data() + digits.size()) {
        return {0, NumberFault::FORMAT};
    }
    if (error == std::errc()) return number;
    // std::from_chars reports the same error for too large and too small, so the text has to
    // decide: "1e-999" becomes 0 without a fault, "1e999" is an OVERFLOW.
    const bool tooSmall = digits.find("e-") != std::string::npos || digits.find("E-") != std::string::npos ||
                          digits.starts_with("0.") || digits.starts_with("-0.");
    return {0, tooSmall ? NumberFault::NONE : NumberFault::OVERFLOW};
}
}  // namespace

ParsedNumber<std::int32_t> ParseInt(std::string_view text) { return ParseWhole<std::int32_t>(text); }
ParsedNumber<std::int64_t> ParseLong(std::string_view text) { return ParseWhole<std::int64_t>(text); }
ParsedNumber<float> ParseFloat(std::string_view text) { return ParseFraction<float>(text); }
ParsedNumber<double> ParseDouble(std::string_view text) { return ParseFraction<double>(text); }
bool IsDigits(std::string_view text) {
    return !text.empty() && std::all_of(text.begin(), text.end(), IsDigit);
}

void ThrowNumberFault(NumberFault fault, std::string_view text) {
    if (fault == NumberFault::OVERFLOW)
        throw OverflowError(fmt::format("\"{}\" is too large a number", text));
    throw FormatError(fmt::format("\"{}\" is not a number", text));
}
}  // namespace Engine
