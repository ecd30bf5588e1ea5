/*
 * Converts tick counts to and from calendar dates, patterns, ISO text and file times. CalendarDay
 * and TicksOfDay translate between ticks and the calendar of std::chrono, and the constructor of
 * DateTime keeps ticks in the range that they need. Both ToString methods hand FormatByPattern a
 * function that knows their letters. FromIso reads through Reader, which remembers a failure, so
 * one check at the end is enough. The ticks of a local time show its own clock, and conversions go
 * through ToUtc, which takes the offset off.
 */
#include "engine/base/DateTime.h"

#include <fmt/format.h>
#include <algorithm>
#include <chrono>
#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace Engine {
namespace {
using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr sys_days FIRST_DAY{std::chrono::year{1} / 1 / 1};
// The first tick of the year 10000 less one, hence the last 100 ns of 9999.
constexpr std::int64_t LAST_TICK =
    (sys_days{std::chrono::year{10000} / 1 / 1} - FIRST_DAY).count() * TimeSpan::DAY - 1;
// File times count the same 100 ns units from 1601, so converting them is a mere shift by this
// number.
constexpr std::int64_t FILE_TIME_START =
    (sys_days{std::chrono::year{1601} / 1 / 1} - FIRST_DAY).count() * TimeSpan::DAY;

// The division drops the time of day. It rounds towards zero, so negative ticks would land on the
// wrong day; the constructor of DateTime rules them out.
year_month_day CalendarDay(std::int64_t ticks) { return FIRST_DAY + days(ticks / TimeSpan::DAY); }

std::int64_t TicksOfDay(year_month_day day) {
    // Turns 30 February 2024 into 29 February. Of and AddMonths rely on this for days that the
    // month lacks.
    if (!day.ok()) day = day.year() / day.month() / std::chrono::last;
    return (sys_days{day} - FIRST_DAY).count() * TimeSpan::DAY;
}

// Formats by a pattern such as "HH:mm:ss.ff". Calls writeRun for each run of one letter; it returns an empty
// text for letters that it does not know.
template <class WriteRun>
std::string FormatByPattern(std::string_view format, WriteRun writeRun) {
    std::string text;
    for (std::size_t i = 0; i < format.size();) {
        // The next character is copied as it is. A backslash at the very end has none and is
        // itself copied by the last branch.
        if (format[i] == '\\' && i + 1 < format.size()) {
            text += format[i + 1];
            i += 2;
        } else if (format[i] == '\'') {
            // A quote that is not closed reaches to the end of the format.
            const std::size_t end = std::min(format.find('\'', i + 1), format.size());
            text += format.substr(i + 1, end - i - 1);
            i = end + 1;
        } else {
            // "HH:mm" gives the runs H of 2, ":" of 1 and m of 2. The functions in use do not know
            // ":", so it is copied.
            const std::size_t end = std::min(format.find_first_not_of(format[i], i), format.size());
            const std::string run = writeRun(format[i], static_cast<int>(end - i));
            text += run.empty() ? format.substr(i, end - i) : std::string_view(run);
            i = end;
        }
    }
    return text;
}

// Cuts and does not round: 2,590,000 ticks are "2590000", and two digits of that are "25".
// Rounding could carry into the seconds, which are written separately. Ticks must not be negative,
// or a minus sign would take a place.
std::string PartsOfSecond(std::int64_t ticks, int digits) {
    return fmt::format("{:07}", ticks % TimeSpan::SECOND)
        .substr(0, static_cast<std::size_t>(std::min(digits, 7)));
}

// A point and up to seven digits, or nothing for whole seconds.
std::string ShortFraction(std::int64_t ticks) {
    // Without this test, whole seconds would lose all seven zeros below and leave a lone point.
    if (ticks % TimeSpan::SECOND == 0) return "";
    std::string digits = PartsOfSecond(ticks, 7);
    while (digits.ends_with('0')) digits.pop_back();
    return "." + digits;
}

// Parses a text from left to right. After the first failure, all further reads fail as well.
class Reader {
public:
    explicit Reader(std::string_view text) : _rest(text) {}
    // Takes exactly `digits` characters. A short or non-numeric part counts as -1, which fails
    // because `least` is 0 or more in each call. A failure returns 0, so the caller can go on
    // calculating.
    int Number(std::size_t digits, int least, int most) {
        const std::string_view part = _rest.substr(0, digits);
        const int number = part.size() == digits && IsDigits(part) ? ParseInt(part).value : -1;
        if (number < least || number > most) return Fail();
        _rest.remove_prefix(digits);
        return number;
    }
    // Takes one optional character out of the set. Its absence is no failure, unlike in Need.
    bool Skip(std::string_view anyOf) {
        if (_rest.empty() || anyOf.find(_rest[0]) == std::string_view::npos) return false;
        _rest.remove_prefix(1);
        return true;
    }
    void Need(std::string_view anyOf) {
        if (!Skip(anyOf)) Fail();
    }
    std::int64_t Fraction() {
        std::size_t length = std::min(_rest.find_first_not_of("0123456789"), _rest.size());
        if (length == 0) return Fail();
        std::string digits(_rest.substr(0, length));
        // Fills up or cuts to seven digits, which makes the number a count of ticks: "25" becomes
        // 2,500,000, a quarter of a second.
        digits.resize(7, '0');
        _rest.remove_prefix(length);
        return ParseInt(digits).value;
    }
    char Next() const { return _rest.empty() ? '\0' : _rest[0]; }
    // Fail also empties the rest, so an empty rest alone does not prove success.
    bool Ended() const { return !_failed && _rest.empty(); }

private:
    int Fail() {
        _failed = true;
        // With nothing left to read, later calls of Number, Need and Fraction fail too, and Skip
        // finds nothing.
        _rest = {};
        return 0;
    }
    std::string_view _rest;
    bool _failed = false;
};
}  // namespace

TimeSpan TimeSpan::Of(double count, std::int64_t unit) {
    return {Truncate<std::int64_t>(std::round(count * static_cast<double>(unit)))};
}

std::string TimeSpan::ToString(std::string_view format) const {
    // The parts are taken from the absolute length, so none of them is negative. The sign appears
    // in the default format alone; with a pattern the caller must write it, as ToIso does for the
    // offset.
    const std::int64_t length = std::abs(ticks);
    const TimeSpan part{length};
    if (format.empty()) {
        return fmt::format("{}{}{:02}:{:02}:{:02}{}", ticks < 0 ? "-" : "",
                           part.Days() ? fmt::format("{}.", part.Days()) : "", part.Hours(), part.Minutes(),
                           part.Seconds(), ShortFraction(length));
    }
    return FormatByPattern(format, [&](char letter, int run) -> std::string {
        switch (letter) {
            case 'd':
                // The run length is the least width: 5 days give "05" for "dd", while 123 days
                // stay "123".
                return fmt::format("{:0{}}", part.Days(), run);
            case 'h':
                return fmt::format("{:0{}}", part.Hours(), run);
            case 'm':
                return fmt::format("{:0{}}", part.Minutes(), run);
            case 's':
                return fmt::format("{:0{}}", part.Seconds(), run);
            case 'f':
                return PartsOfSecond(length, run);
            default:
                return "";
        }
    });
}

// Each DateTime made from ticks passes through this clamp, so _ticks stays between 0 and
// LAST_TICK.
DateTime::DateTime(std::int64_t ticks, DateTimeKind kind, TimeSpan offset)
    : _ticks(std::clamp<std::int64_t>(ticks, 0, LAST_TICK)), _kind(kind), _offset(offset) {}

DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second, int millisecond,
                      DateTimeKind kind) {
    // Day 31 passes for every month, and TicksOfDay shortens it where needed. The parts of the
    // time are not checked but added up: hour 24 is midnight of the next day.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31) {
        throw ArgumentOutOfRangeError(fmt::format("{}-{}-{} is not a date", year, month, day));
    }
    const year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                              std::chrono::day(static_cast<unsigned>(day))};
    return DateTime(TicksOfDay(date) + hour * TimeSpan::HOUR + minute * TimeSpan::MINUTE +
                        second * TimeSpan::SECOND + millisecond * TimeSpan::MILLISECOND,
                    kind);
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(_ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(_ticks).day())); }
int DateTime::DayOfYear() const { return (Date() - Of(Year(), 1, 1)).Days() + 1; }
// Day 0, the first of January of year 1, is a Monday in this calendar, hence the 1.
int DateTime::DayOfWeek() const { return static_cast<int>((_ticks / TimeSpan::DAY + 1) % 7); }

// 31 January 2024 plus one month is 29 February, at the same time of day. Going back a month then
// gives 29 January, so the steps do not always cancel out.
DateTime DateTime::AddMonths(int months) const {
    const year_month_day today = CalendarDay(_ticks);
    const auto month = today.year() / today.month() + std::chrono::months(months);
    if (month.year() < std::chrono::year(1)) return WithTicks(0);
    if (month.year() > std::chrono::year(9999)) return WithTicks(LAST_TICK);
    return WithTicks(TicksOfDay(month / today.day()) + TimeOfDay().ticks);
}

DateTime DateTime::Moved(std::int64_t ticks) const {
    std::int64_t moved = 0;
    // The sum may not fit into 64 bits. The direction of the move then decides which end of the
    // range is taken; smaller excesses are left to the clamp in the constructor.
    const bool tooFar = __builtin_add_overflow(_ticks, ticks, &moved);
    return WithTicks(tooFar ? (ticks > 0 ? LAST_TICK : 0) : moved);
}

// Going through UTC removes an earlier offset first: 12:00 at +02:00 is 10:00 UTC and becomes
// 19:00 at +09:00.
DateTime DateTime::ToLocal(TimeSpan offset) const {
    return DateTime(ToUtc()._ticks + offset.ticks, DateTimeKind::Local, offset);
}

std::string DateTime::ToIso() const {
    // The T is no pattern letter and is copied. A time without kind gets no suffix, and FromIso
    // reads it back without kind.
    std::string text = ToString("yyyy-MM-ddTHH:mm:ss") + ShortFraction(_ticks);
    if (_kind == DateTimeKind::Utc) text += 'Z';
    if (_kind == DateTimeKind::Local) text += (_offset.ticks < 0 ? "-" : "+") + _offset.ToString("hh:mm");
    return text;
}

std::optional<DateTime> DateTime::FromIso(std::string_view text) {
    Reader reader(text);
    const int year = reader.Number(4, 1, 9999);
    reader.Need("-");
    const int month = reader.Number(2, 1, 12);
    reader.Need("-");
    const int day = reader.Number(2, 1, 31);
    std::int64_t time = 0;
    // The time may be missing, and so may its seconds and fraction: "2024-03-07 09:05" is
    // complete.
    if (reader.Skip("T ")) {
        time += reader.Number(2, 0, 23) * TimeSpan::HOUR;
        reader.Need(":");
        time += reader.Number(2, 0, 59) * TimeSpan::MINUTE;
        if (reader.Skip(":")) time += reader.Number(2, 0, 59) * TimeSpan::SECOND;
        if (reader.Skip(".")) time += reader.Fraction();
    }
    DateTimeKind kind = DateTimeKind::None;
    TimeSpan offset;
    if (reader.Skip("Z")) {
        kind = DateTimeKind::Utc;
    } else if (const char sign = reader.Next(); reader.Skip("+-")) {
        kind = DateTimeKind::Local;
        offset.ticks = reader.Number(2, 0, 14) * TimeSpan::HOUR;
        // The colon is optional, so "+0900" is read as well.
        reader.Skip(":");
        offset.ticks += reader.Number(2, 0, 59) * TimeSpan::MINUTE;
        // Hours and minutes are negated together: "-05:30" is minus five and a half hours, not -5
        // hours plus 30 minutes.
        if (sign == '-') offset = -offset;
    }
    // Must come before Of, which throws for the zeros that failed reads return. It also refuses
    // text after the end.
    if (!reader.Ended()) return {};
    const DateTime date = Of(year, month, day);
    // Of has moved a day that does not exist: "2023-02-29" became the 28th, so it is refused here.
    if (date.Day() != day) return {};
    return DateTime(date._ticks + time, kind, offset);
}

std::int64_t DateTime::ToFileTime() const {
    const std::int64_t fileTime = ToUtc()._ticks - FILE_TIME_START;
    if (fileTime < 0) throw ArgumentOutOfRangeError("A file time cannot be before 1601: " + ToIso());
    return fileTime;
}

DateTime DateTime::FromFileTime(std::int64_t fileTime) {
    // Two moves instead of one sum, because each stops at the end of the range where a plain
    // addition could overflow.
    return DateTime(0, DateTimeKind::Utc).Moved(FILE_TIME_START).Moved(fileTime);
}

std::string DateTime::ToString(std::string_view format) const {
    if (format.empty()) format = "yyyy-MM-dd HH:mm:ss";
    return FormatByPattern(format, [this](char letter, int run) -> std::string {
        switch (letter) {
            case 'y':
                // Again a least width: the year 5 gives "0005" for "yyyy", but "yy" does not
                // shorten 2024.
                return fmt::format("{:0{}}", Year(), run);
            case 'M':
                return fmt::format("{:0{}}", Month(), run);
            case 'd':
                return fmt::format("{:0{}}", Day(), run);
            case 'H':
                return fmt::format("{:0{}}", Hour(), run);
            case 'm':
                return fmt::format("{:0{}}", Minute(), run);
            case 's':
                return fmt::format("{:0{}}", Second(), run);
            case 'f':
                return PartsOfSecond(_ticks, run);
            default:
                return "";
        }
    });
}
}  // namespace Engine
