// Dates, times of day and the time between them, counted in ticks of 100 ns since the first day of year 1.
// A local time stores its offset from UTC, so it can be written, read and converted without the device's time
// zone. Comparisons use only the ticks: compare only times of the same kind.
#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {
struct TimeSpan {
    static constexpr std::int64_t MILLISECOND = 10'000, SECOND = 1000 * MILLISECOND, MINUTE = 60 * SECOND,
                                  HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    std::int64_t ticks = 0;

    static TimeSpan FromDays(double days) { return Of(days, DAY); }
    static TimeSpan FromHours(double hours) { return Of(hours, HOUR); }
    static TimeSpan FromMinutes(double minutes) { return Of(minutes, MINUTE); }
    static TimeSpan FromSeconds(double seconds) { return Of(seconds, SECOND); }

    int Days() const { return static_cast<int>(ticks / DAY); }
    int Hours() const { return static_cast<int>(ticks / HOUR % 24); }
    int Minutes() const { return static_cast<int>(ticks / MINUTE % 60); }
    int Seconds() const { return static_cast<int>(ticks / SECOND % 60); }
    int Milliseconds() const { return static_cast<int>(ticks / MILLISECOND % 1000); }
    double TotalDays() const { return static_cast<double>(ticks) / DAY; }
    double TotalMinutes() const { return static_cast<double>(ticks) / MINUTE; }
    double TotalSeconds() const { return static_cast<double>(ticks) / SECOND; }

    // d, hh, mm, ss and f to fffffff (parts of a second); "\" before anything else. Empty: 1.02:03:04.5
    std::string ToString(std::string_view format = {}) const;

    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.ticks + b.ticks}; }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.ticks - b.ticks}; }
    friend constexpr TimeSpan operator-(TimeSpan a) { return {-a.ticks}; }
    friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;

private:
    static TimeSpan Of(double count, std::int64_t unit);
};

constexpr std::int64_t UNIX_EPOCH_TICKS = 621'355'968'000'000'000;  // ticks at the Unix epoch

enum class DateTimeKind { None, Utc, Local };

class DateTime {
public:
    // The first moment of year 1, which stands for "never" in saved records.
    constexpr DateTime() = default;
    // Ticks outside the years 1 to 9999 become the nearest moment inside.
    explicit DateTime(std::int64_t ticks, DateTimeKind kind = DateTimeKind::None, TimeSpan offset = {});
    // A day past the end of its month becomes the last one.
    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                       int millisecond = 0, DateTimeKind kind = DateTimeKind::None);

    std::int64_t Ticks() const { return _ticks; }
    DateTimeKind Kind() const { return _kind; }
    TimeSpan Offset() const { return _offset; }  // of a local time: how far it is ahead of UTC
    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    int DayOfWeek() const;  // Sunday is 0
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    DateTime Date() const { return WithTicks(_ticks - TimeOfDay().ticks); }
    TimeSpan TimeOfDay() const { return {_ticks % TimeSpan::DAY}; }

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddMonths(int months) const;
    DateTime AddYears(int years) const { return AddMonths(years * 12); }

    DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }  // without conversion
    DateTime ToUtc() const { return DateTime(_ticks - _offset.ticks, DateTimeKind::Utc); }
    DateTime ToLocal(TimeSpan offset) const;  // the same moment; a time without kind counts as UTC

    // 2024-03-07T09:05:01.25, followed by Z for UTC and by +09:00 or the like for local time.
    std::string ToIso() const;
    // Reads what ToIso writes, also a date alone, and a blank for the T.
    static std::optional<DateTime> FromIso(std::string_view text);
    // Ticks since the year 1601, in UTC.
    std::int64_t ToFileTime() const;
    static DateTime FromFileTime(std::int64_t fileTime);

    // yyyy, MM, dd, HH, mm, ss, f to fffffff, and M, d, H, m, s without leading zeros; "\" or quotes around
    // anything else. Empty: 2024-03-07 09:05:01
    std::string ToString(std::string_view format = {}) const;

    friend DateTime operator+(DateTime time, TimeSpan span) { return time.Moved(span.ticks); }
    friend DateTime operator-(DateTime time, TimeSpan span) { return time.Moved(-span.ticks); }
    friend TimeSpan operator-(DateTime a, DateTime b) { return {a._ticks - b._ticks}; }
    friend auto operator<=>(DateTime a, DateTime b) { return a._ticks <=> b._ticks; }
    friend bool operator==(DateTime a, DateTime b) { return a._ticks == b._ticks; }

private:
    DateTime WithTicks(std::int64_t ticks) const { return DateTime(ticks, _kind, _offset); }
    DateTime Moved(std::int64_t ticks) const;

    std::int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::None;
    TimeSpan _offset;
};
}  // namespace Engine
