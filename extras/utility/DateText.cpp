// The text is split into numbers, words and signs. A number before a colon starts the time of day. The other
// numbers are year, month and day, distinguished by order, number of digits and the month's name.
#include "extras/utility/DateText.h"
#include <array>
#include <charconv>
#include <vector>
#include "engine/base/Text.h"
#include "engine/core/Application.h"
#include "engine/device/WallClock.h"

namespace VelmorGames::Utility {
using Engine::DateTime;
using Engine::DateTimeKind;
using Engine::TimeSpan;

namespace {
constexpr std::string_view BLANKS = " \t\n\v\f\r";
constexpr std::array<std::string_view, 12> MONTHS{"january",   "february", "march",    "april",
                                                  "may",       "june",     "july",     "august",
                                                  "september", "october",  "november", "december"};
constexpr std::array<std::string_view, 7> DAYS{"sunday",   "monday", "tuesday", "wednesday",
                                               "thursday", "friday", "saturday"};

// True if the two share at least one bit.
bool Has(DateTimeStyles style, DateTimeStyles flag) { return int(style) & int(flag); }

// Returns the position of a name or of its first three letters, from 1. Returns 0 if there is none.
template <std::size_t N>
int PositionOf(std::string_view word, const std::array<std::string_view, N>& names) {
    // The word must be in lower case, as NextWord returns it. "mar" and "march" give 3, "marc"
    // gives 0.
    for (std::size_t i = 0; i < N; ++i)
        if (word == names[i] || word == names[i].substr(0, 3)) return int(i) + 1;
    return 0;
}

// Reads one text once. The Take methods remove parts from the front of _rest and record them in
// the fields; the first invalid part ends the loop. Only then are the parts combined, because the
// meaning of a number depends on the others. The reader keeps a view, so the text must outlive it.
class DateReader {
public:
    DateReader(std::string_view text, DateTimeStyles style) : _rest(text), _style(style) {}

    std::optional<DateTime> Read() {
        while (_isValid && !_rest.empty()) Take();
        // A text that ends in a separator, such as "3/7/", is incomplete. A comma at the end does
        // not count.
        if (!_isValid || _isAfterSign) return {};
        const auto date = Date();
        // _weekday counts from 1 for Sunday, DayOfWeek() from 0. March 7, 2024 is a Thursday, 4 +
        // 1 = 5, so "Fri, 07 Mar 2024" is rejected.
        if (!date || (_weekday && date->DayOfWeek() + 1 != _weekday)) return {};
        return InZone(*date + TimeSpan{_time});
    }

private:
    struct Number {
        int value = 0;
        std::size_t digits = 0;
    };

    // ---- reading the parts

    void Take() {
        const char c = _rest[0];
        if (BLANKS.find(c) != BLANKS.npos) return TakeBlanks();
        if (c >= '0' && c <= '9') return TakeNumber();
        // Setting bit 0x20 turns an ASCII capital into its small letter, so one range covers both.
        if ((c | 0x20) >= 'a' && (c | 0x20) <= 'z') return TakeWord();
        // Must come before the separators: after a time of day, a minus starts an offset, while in
        // "2024-03-07" it separates numbers.
        if ((c == '+' || c == '-') && _hasTime) return TakeOffset();
        _isValid = (c == '/' || c == '-' || c == '.' || c == ',') && !_isAfterSign && (_count || _weekday);
        _isAfterSign = c != ',';
        _rest.remove_prefix(1);
    }

    void TakeBlanks() {
        // If only blanks are left, the search returns npos, the largest value, and min() turns it
        // into the remaining length.
        const std::size_t length = std::min(_rest.find_first_not_of(BLANKS), _rest.size());
        _isValid = length == 1 || Has(_style, DateTimeStyles::AllowInnerWhite);
        _rest.remove_prefix(length);
    }

    Number ReadNumber() {
        Number number;
        number.digits = std::min(_rest.find_first_not_of("0123456789"), _rest.size());
        const char* end = _rest.data() + number.digits;
        // The limit of four digits rejects dates without separators, such as "20240307". The
        // number of digits is kept because Date() recognizes the year by it.
        _isValid = number.digits > 0 && number.digits <= 4 &&
                   std::from_chars(_rest.data(), end, number.value).ec == std::errc();
        _rest.remove_prefix(number.digits);
        return number;
    }

    void TakeNumber() {
        const Number number = ReadNumber();
        _isAfterSign = false;
        if (_rest.starts_with(':')) return TakeTime(number.value);
        // NextWord only looks ahead. The word stays in _rest, and TakeWord later turns 9 hours
        // into 21 for "pm", or rejects an hour such as 15.
        if (const auto word = NextWord(); !_hasTime && (word == "am" || word == "pm")) {  // 9 PM
            _time = number.value * TimeSpan::HOUR;
            _hasTime = true;
        } else if (_count < _numbers.size()) {
            _numbers[_count++] = number;
        } else {
            _isValid = false;
        }
    }

    void TakeTime(int hour) {
        _isValid = _isValid && !_hasTime && hour < 24;
        _hasTime = true;
        _time = hour * TimeSpan::HOUR;
        for (const std::int64_t unit : {TimeSpan::MINUTE, TimeSpan::SECOND}) {
            // Seconds are optional. Without them the method ends here, so a fraction is read only
            // after seconds.
            if (!_isValid || !_rest.starts_with(':')) return;
            _rest.remove_prefix(1);
            const Number part = ReadNumber();
            _isValid = _isValid && part.value < 60 && part.digits <= 2;
            _time += part.value * unit;
        }
        if (!_rest.starts_with('.')) return;
        _rest.remove_prefix(1);
        std::int64_t unit = TimeSpan::SECOND;
        _isValid = !_rest.empty() && _rest[0] >= '0' && _rest[0] <= '9';
        // Each digit is worth a tenth of the one before: ".25" adds two tenths and five hundredths
        // of a second. Once the integer division reaches 0, further digits add nothing.
        for (; !_rest.empty() && _rest[0] >= '0' && _rest[0] <= '9'; _rest.remove_prefix(1))
            _time += (_rest[0] - '0') * (unit /= 10);
    }

    std::string NextWord() const {
        std::string_view word = _rest.substr(std::min(_rest.find_first_not_of(BLANKS), _rest.size()));
        std::size_t length = 0;
        while (length < word.size() && (word[length] | 0x20) >= 'a' && (word[length] | 0x20) <= 'z') ++length;
        return Engine::ToLower(std::string(word.substr(0, length)));
    }

    void TakeWord() {
        const std::string word = NextWord();
        // Take() calls this only at a letter, so NextWord has skipped no blanks and the size of
        // the word is all there is to remove.
        _rest.remove_prefix(word.size());
        _isAfterSign = false;
        if (const int month = PositionOf(word, MONTHS); month && !_month) {
            _month = month;
        } else if (const int day = PositionOf(word, DAYS); day && !_weekday) {
            _weekday = day;
        } else if ((word == "am" || word == "pm") && _hasTime && _time < 13 * TimeSpan::HOUR) {
            // Hour 12 counts as 0 before the half of the day is added: 12:30 AM becomes 0:30,
            // 12:30 PM stays 12:30 and 9:05 PM becomes 21:05.
            if (_time >= 12 * TimeSpan::HOUR) _time -= 12 * TimeSpan::HOUR;
            if (word == "pm") _time += 12 * TimeSpan::HOUR;
        } else if ((word == "z" || word == "gmt" || word == "utc") && _hasTime && !_zone) {
            _zone = 0;
            _isUtc = true;
        } else {
            _isValid = word == "t" && _count == 3 && !_hasTime;  // between date and time
        }
    }

    void TakeOffset() {
        const bool isBehind = _rest[0] == '-';
        _rest.remove_prefix(1);
        Number hours = ReadNumber(), minutes;
        // Hours and minutes without a colon: "+0530" is read as 530, which gives 5 hours and 30
        // minutes.
        if (hours.digits > 2) {
            minutes.value = hours.value % 100;
            hours.value /= 100;
        } else if (_isValid && _rest.starts_with(':')) {
            _rest.remove_prefix(1);
            minutes = ReadNumber();
        }
        // A second zone is refused, so an offset cannot follow "Z".
        _isValid = _isValid && !_zone && hours.value <= 14 && minutes.value < 60;
        _zone = (hours.value * TimeSpan::HOUR + minutes.value * TimeSpan::MINUTE) * (isBehind ? -1 : 1);
    }

    // ---- combining the parts

    static DateTime Today() {
        // Without a kind, the date leaves the choice of the zone to InZone.
        return Engine::LocalNow(Engine::App().device).Date().WithKind(DateTimeKind::None);
    }

    std::optional<DateTime> Date() const {
        if (!_count && !_month) {
            // A time alone is enough, but a weekday needs a date to be compared with.
            if (!_hasTime || _weekday) return {};
            return Has(_style, DateTimeStyles::NoCurrentDateDefault) ? DateTime() : Today();
        }
        std::vector<Number> rest(_numbers.begin(), _numbers.begin() + int(_count));
        std::optional<Number> year;
        // The year is the one with more than two digits, or else the last.
        const auto isYear = [](const Number& n) { return n.digits > 2; };
        auto found = std::find_if(rest.begin(), rest.end(), isYear);
        // With three parts and no long number, the last is the year: "3/7/24" is March 7, 2024. In
        // "3/7" there are only two parts, so no year is found and today's is used below.
        if (found == rest.end() && rest.size() + (_month > 0) == 3) found = rest.end() - 1;
        if (found != rest.end()) {
            year = *found;
            rest.erase(found);
        }
        int month = _month;
        if (!month && !rest.empty()) {
            month = rest.front().value;
            rest.erase(rest.begin());
        }
        // One number may remain as the day. A month without a day needs a year: "March 2024" is
        // its first day, "March" alone is rejected.
        if (rest.size() > 1 || !month || (!year && rest.empty())) return {};
        const int day = rest.empty() ? 1 : rest.front().value;
        return On(year ? FullYear(*year) : Today().Year(), month, day);
    }

    static int FullYear(Number year) {
        constexpr int LAST_OF_THIS_CENTURY = 49;
        if (year.digits > 2) return year.value;
        // 49 becomes 2049 and 50 becomes 1950.
        return year.value + (year.value > LAST_OF_THIS_CENTURY ? 1900 : 2000);
    }

    static std::optional<DateTime> On(int year, int month, int day) {
        if (year < 1 || month < 1 || month > 12 || day < 1 || day > 31) return {};
        const DateTime date = DateTime::Of(year, month, day);
        // February 30 passes the range check above, so the day of the result is compared with the
        // requested one.
        if (date.Day() != day) return {};
        return date;
    }

    DateTime InZone(DateTime digits) const {
        DateTime time = digits;
        // A zone in the text takes precedence over the Assume flags, and AssumeUniversal over
        // AssumeLocal. "Z" gives the kind Utc, while "+00:00" gives Local with an offset of zero.
        if (_isUtc || (!_zone && Has(_style, DateTimeStyles::AssumeUniversal)))
            time = digits.WithKind(DateTimeKind::Utc);
        else if (_zone)
            time = DateTime(digits.Ticks(), DateTimeKind::Local, {*_zone});
        else if (Has(_style, DateTimeStyles::AssumeLocal))
            time = Engine::AsLocal(Engine::App().device, digits);
        const bool isKnown = time.Kind() != DateTimeKind::None;
        // Without a known zone there is nothing to convert from, so AdjustToUniversal is then
        // ignored.
        return isKnown && Has(_style, DateTimeStyles::AdjustToUniversal) ? time.ToUtc() : time;
    }

    std::string_view _rest;
    DateTimeStyles _style;
    bool _isValid = true, _hasTime = false, _isUtc = false, _isAfterSign = false;
    std::array<Number, 3> _numbers;
    std::size_t _count = 0;
    // Both count from 1; 0 means that the text has not named one.
    int _month = 0, _weekday = 0;
    // The time since midnight, in the units of TimeSpan.
    std::int64_t _time = 0;
    // The offset from UTC in the same units, negative for "-"; empty if the text gives no zone.
    std::optional<std::int64_t> _zone;
};
}  // namespace

std::optional<DateTime> ReadDate(std::string_view text, DateTimeStyles style) {
    if (Has(style, DateTimeStyles::AllowLeadingWhite))
        text.remove_prefix(std::min(text.find_first_not_of(BLANKS), text.size()));
    if (Has(style, DateTimeStyles::AllowTrailingWhite))
        text = text.substr(0, text.find_last_not_of(BLANKS) + 1);
    if (text.empty() || BLANKS.find(text.front()) != BLANKS.npos || BLANKS.find(text.back()) != BLANKS.npos)
        return {};
    return DateReader(text, style).Read();
}
}  // namespace VelmorGames::Utility
