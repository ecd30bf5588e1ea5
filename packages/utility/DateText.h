// Dates as people write them: "2024-03-07T09:05:01Z", "3/7/2024", "2024/03/07 9:05 PM", "Thu, 07 Mar 2024
// 09:05:01 GMT". Month and weekday are English, and of two small numbers the first is the month.
#pragma once
#include <optional>
#include <string_view>
#include "engine/base/DateTime.h"

namespace VelmorGames::Utility {
enum class DateTimeStyles {
    None = 0,
    AllowLeadingWhite = 1,
    AllowTrailingWhite = 2,
    AllowInnerWhite = 4,  // more than one blank in a row
    AllowWhiteSpaces = 7,
    NoCurrentDateDefault = 8,  // a time alone is one of the first day of year 1, not of today
    AdjustToUniversal = 16,    // the result is in UTC
    AssumeLocal = 32,          // what a time without zone is meant to be
    AssumeUniversal = 64,
    RoundtripKind = 128,  // in the zone in which it is written, as without any style
};
constexpr DateTimeStyles operator|(DateTimeStyles a, DateTimeStyles b) {
    return DateTimeStyles(int(a) | int(b));
}

// Nothing if it is no date.
std::optional<Engine::DateTime> ReadDate(std::string_view text, DateTimeStyles style);
}  // namespace VelmorGames::Utility
