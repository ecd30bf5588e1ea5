/*
 * Checks dates against fixed texts and numbers: ISO text in both directions, calendar arithmetic,
 * file times and format patterns. Times are counted in ticks of 100 nanoseconds from the start of
 * year 1.
 */
#include "engine/base/DateTime.h"

#include <gmock/gmock.h>
#include "engine/base/Errors.h"

using namespace Engine;

TEST(DateTime, ConvertsToIsoTextAndBack) {
    const DateTime plain = DateTime::Of(2024, 3, 7, 9, 5, 1, 250);
    // A time without a kind is taken as UTC by ToLocal: 09:05 becomes 18:05 at +09:00, and -210
    // minutes is -03:30. Too many ticks are limited to the last moment of 9999.
    const std::pair<DateTime, const char*> CASES[] = {
        {plain, "2024-03-07T09:05:01.25"},
        {plain.WithKind(DateTimeKind::Utc), "2024-03-07T09:05:01.25Z"},
        {plain.ToLocal(TimeSpan::FromHours(9)), "2024-03-07T18:05:01.25+09:00"},
        {plain.ToLocal(TimeSpan::FromMinutes(-210)), "2024-03-07T05:35:01.25-03:30"},
        {DateTime(1), "0001-01-01T00:00:00.0000001"},
        {DateTime(), "0001-01-01T00:00:00"},
        {DateTime(INT64_MAX), "9999-12-31T23:59:59.9999999"},
    };
    for (const auto& [time, text] : CASES) {
        EXPECT_EQ(time.ToIso(), text);
        const auto read = DateTime::FromIso(text);
        ASSERT_TRUE(read) << text;
        EXPECT_EQ(read->Ticks(), time.Ticks()) << text;
        EXPECT_EQ(read->Kind(), time.Kind()) << text;
        // Also compares the offset, which the ticks of a local time do not show.
        EXPECT_EQ(read->ToUtc(), time.ToUtc()) << text;
    }
    EXPECT_EQ(DateTime::FromIso("2024-03-07"), DateTime::Of(2024, 3, 7));
    for (const char* bad :
         {"", "2024-3-7", "2024-02-30", "2024-13-01", "2024-03-07T25:00:00", "2024-03-07T09:05:01.",
          "2024-03-07T09:05:01Zx", "0000-01-01", "2024-03-07T09:05:01+9"}) {
        EXPECT_FALSE(DateTime::FromIso(bad)) << bad;
    }
}

// Days that a month lacks become its last day, so a year after 29 February is 28 February.
// Arithmetic stops at the first and last date, whereas Of throws for an invalid month.
TEST(DateTime, HandlesLeapYearsMonthEndsAndLimits) {
    const DateTime leapDay = DateTime::Of(2024, 2, 29, 23, 30);
    EXPECT_EQ(leapDay.DayOfYear(), 60);
    EXPECT_EQ(leapDay.DayOfWeek(), 4);  // a Thursday
    EXPECT_EQ(leapDay.AddYears(1), DateTime::Of(2025, 2, 28, 23, 30));
    EXPECT_EQ(leapDay.AddMonths(-14), DateTime::Of(2022, 12, 29, 23, 30));
    EXPECT_EQ(leapDay.AddMinutes(45), DateTime::Of(2024, 3, 1, 0, 15));
    EXPECT_EQ(leapDay.Date(), DateTime::Of(2024, 2, 29));
    EXPECT_EQ((DateTime::Of(2025, 1, 1) - DateTime::Of(2024, 1, 1)).Days(), 366);
    EXPECT_EQ(DateTime().AddDays(-1), DateTime());
    EXPECT_EQ(DateTime::Of(9999, 12, 31).AddMonths(1).Year(), 9999);
    EXPECT_THROW(DateTime::Of(2024, 0, 1), ArgumentOutOfRangeError);
}

// File times count the same ticks from 1601, so earlier dates throw. The offset of a local time
// does not change the result.
TEST(DateTime, ConvertsToFileTimeAndBack) {
    const DateTime epoch = DateTime::Of(1970, 1, 1, 0, 0, 0, 0, DateTimeKind::Utc);
    EXPECT_EQ(epoch.ToFileTime(), 116'444'736'000'000'000);
    EXPECT_EQ(epoch.ToLocal(TimeSpan::FromHours(9)).ToFileTime(), epoch.ToFileTime());
    EXPECT_EQ(DateTime::FromFileTime(116'444'736'000'000'000), epoch);
    EXPECT_EQ(DateTime::FromFileTime(INT64_MAX).Year(), 9999);
    EXPECT_THROW(DateTime::Of(1600, 12, 31).ToFileTime(), ArgumentOutOfRangeError);
}

TEST(DateTime, FormatsByPattern) {
    const DateTime time = DateTime::Of(2024, 3, 7, 9, 5, 1, 250);
    EXPECT_EQ(time.ToString(), "2024-03-07 09:05:01");
    EXPECT_EQ(time.ToString("yyyy/M/d 'at' H\\hmm.fff"), "2024/3/7 at 9h05.250");
    // 93784.5 s is 1 day, 2 h, 3 min and 4.5 s.
    EXPECT_EQ(TimeSpan::FromSeconds(93784.5).ToString(), "1.02:03:04.5");
    EXPECT_EQ(TimeSpan::FromSeconds(-1).ToString(), "-00:00:01");
    // ss is only the seconds within the minute, 75 - 60 = 15, and ff cuts .257 to 25 without
    // rounding.
    EXPECT_EQ(TimeSpan::FromSeconds(75.257).ToString("ss\\.ff"), "15.25");
}
