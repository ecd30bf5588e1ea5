// Parses dates in common formats: "2024-03-07T09:05:01Z", "3/7/2024", "2024/03/07 9:05 PM", "Thu, 07 Mar 2024
// 09:05:01 GMT". Names of months and weekdays are English. In "3/7", the month is first.
#pragma once
#include <optional>
#include <string_view>
#include "engine/base/DateTime.h"

namespace VelmorGames::Utility {
enum class DateTimeStyles {
    None = 0,
    AllowLeadingWhite = 1,
    AllowTrailingWhite = 2,
    AllowInnerWhite = 4,  // several spaces in a row
    AllowWhiteSpaces = 7,
    NoCurrentDateDefault = 8,  // a time without a date is on the first day of year 1, not today
    AdjustToUniversal = 16,    // the result is in UTC
    AssumeLocal = 32,          // how to read a time without a zone
    AssumeUniversal = 64,
    RoundtripKind = 128,  // keeps the zone of the text, which is also the default
};
constexpr DateTimeStyles operator|(DateTimeStyles a, DateTimeStyles b) {
    return DateTimeStyles(int(a) | int(b));
}

// Returns nullopt if the text is not a date.
std::optional<Engine::DateTime> ReadDate(std::string_view text, DateTimeStyles style);
}  // namespace VelmorGames::Utility
