// A number is parsed in two steps. First, the symbols, spaces and separators that its style allows are
// removed. Then a standard conversion reads the digits, the point and the exponent.
#include "extras/utility/ParsingHelper.h"
#include <charconv>
#include <cmath>
#include <limits>
#include <string>
#include "engine/base/Text.h"

namespace VelmorGames::Utility {
namespace {
// TooLarge also covers a fraction where an integer is wanted, and a negative number for an
// unsigned type. ParseOrThrow turns it into OverflowError and BadFormat into FormatError.
enum class Outcome { Good, BadFormat, TooLarge };

constexpr std::string_view BLANKS = " \t\n\v\f\r";

bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsHexDigit(char c) { return IsDigit(c) || (c >= 'a' && c <= 'f') || (c >= 'A' && c <= 'F'); }

// Text of blanks alone becomes empty: the first search gives npos, which min cuts to the size, and
// in the second npos + 1 wraps to 0.
std::string_view Trim(std::string_view text, bool leading, bool trailing) {
    if (leading) text.remove_prefix(std::min(text.find_first_not_of(BLANKS), text.size()));
    if (trailing) text = text.substr(0, text.find_last_not_of(BLANKS) + 1);
    return text;
}

// Reduces a number to digits, point, exponent and a leading "-". Removes spaces, brackets and separators.
class PlainNumber {
public:
    // Works from the outside in: blanks, symbol, sign, then digits. With Currency, "(¤1,234.50)"
    // loses its brackets, then the symbol, and ends as "-1234.50".
    PlainNumber(std::string_view text, NumberStyles style) : _style(style) {
        text = TakeBlanks(text);
        bool hasSymbol = TakeSymbol(text);
        const std::size_t before = text.size();
        // TakeSign returns false for "+" as well as for no sign, so only the shorter text shows
        // that a sign was removed.
        const bool negative = TakeSign(text);
        // The symbol may be outside or inside the sign, but only once.
        if (!hasSymbol && text.size() < before) hasSymbol = TakeSymbol(text);
        if (negative) _text += '-';
        ReadDigits(text);
    }
    bool IsValid() const { return _valid; }
    const std::string& Text() const { return _text; }

private:
    bool Allows(NumberStyles flag) const { return int(_style) & int(flag); }

    // Runs again after a symbol is removed, so "5 ¤" leaves "5" if trailing blanks are allowed.
    std::string_view TakeBlanks(std::string_view text) const {
        return Trim(text, Allows(NumberStyles::AllowLeadingWhite), Allows(NumberStyles::AllowTrailingWhite));
    }

    bool TakeSymbol(std::string_view& text) const {
        constexpr std::string_view SYMBOL = "¤";
        if (!Allows(NumberStyles::AllowCurrencySymbol)) return false;
        if (text.starts_with(SYMBOL))
            text.remove_prefix(SYMBOL.size());
        else if (text.ends_with(SYMBOL))
            text.remove_suffix(SYMBOL.size());
        else
            return false;
        text = TakeBlanks(text);
        return true;
    }

    // Removes at most one kind of sign and returns true for a negative number. A second sign, as
    // in "(-5)", stays in the text and makes ReadDigits fail. A sign that the style forbids fails
    // in the same way.
    bool TakeSign(std::string_view& text) const {
        if (Allows(NumberStyles::AllowParentheses) && text.starts_with('(') && text.ends_with(')')) {
            // Two different characters were matched, so the text has at least two and the
            // subtraction cannot wrap.
            text = text.substr(1, text.size() - 2);
            return true;
        }
        if (Allows(NumberStyles::AllowLeadingSign) && !text.empty() && (text[0] == '-' || text[0] == '+')) {
            const bool negative = text[0] == '-';
            text.remove_prefix(1);
            return negative;
        }
        if (Allows(NumberStyles::AllowTrailingSign) && !text.empty() &&
            (text.back() == '-' || text.back() == '+')) {
            const bool negative = text.back() == '-';
            text.remove_suffix(1);
            return negative;
        }
        return false;
    }

    // An early return leaves _valid false, which is how a character that is not allowed rejects
    // the whole text. ".5" and "5." pass, since one digit on either side of the point is enough.
    void ReadDigits(std::string_view text) {
        const bool hex = Allows(NumberStyles::AllowHexSpecifier);
        bool digits = false, point = false;
        for (std::size_t i = 0; i < text.size(); ++i) {
            const char c = text[i];
            // Tested first, so that in hexadecimal text "e" is a digit and does not start an
            // exponent.
            if (hex ? IsHexDigit(c) : IsDigit(c)) {
                digits = true;
                _text += c;
            } else if (c == '.' && !point && Allows(NumberStyles::AllowDecimalPoint)) {
                point = true;
                _text += c;
            } else if ((c == 'e' || c == 'E') && digits && Allows(NumberStyles::AllowExponent)) {
                return ReadExponent(text.substr(i + 1));
            } else if (c != ',' || !digits || point || !Allows(NumberStyles::AllowThousands)) {
                return;
            }
        }
        _valid = digits;
    }

    // Writes a lower-case "e" and drops a "+", because std::from_chars does not accept a plus
    // sign: "1E+5" becomes "1e5". At least one digit must follow, so "1e-" is invalid.
    void ReadExponent(std::string_view text) {
        _text += text.starts_with('-') ? "e-" : "e";
        if (text.starts_with('-') || text.starts_with('+')) text.remove_prefix(1);
        for (const char c : text) {
            if (!IsDigit(c)) return;
            _text += c;
        }
        _valid = !text.empty();
    }

    NumberStyles _style;
    bool _valid = false;
    std::string _text;
};

// Returns the exponent, or 0 if there is none.
int PowerOf(std::string_view number) {
    constexpr int MAX_POWER = 1'000'000'000;  // out of range for every type, however many digits follow
    const std::size_t exponent = number.find('e');
    if (exponent == number.npos) return 0;
    int power = 0;
    const auto read = std::from_chars(number.data() + exponent + 1, number.data() + number.size(), power);
    // ReadExponent made sure that digits follow, so the only error left is an exponent beyond int.
    // "1e-3000000000" gives -MAX_POWER. The limit leaves room in an int for callers to add or
    // subtract digit counts.
    if (read.ec != std::errc()) return number[exponent + 1] == '-' ? -MAX_POWER : MAX_POWER;
    return std::clamp(power, -MAX_POWER, MAX_POWER);
}

// Returns true if the number is between -1 and 1.
bool IsSmall(std::string_view number) {
    const std::size_t point = number.find_first_of(".e"), first = number.find_first_of("123456789");
    // Counts the places from the first digit that is not 0 up to the point; it is negative if
    // zeros follow the point. For "12e-400" it is 2, and 2 - 400 is below 0, so the number is
    // small. The text must contain such a digit, which holds for a number that was out of range.
    const auto whole = static_cast<std::ptrdiff_t>(std::min(point, number.size()) - first);
    return whole + PowerOf(number) <= 0;
}

// digits * 10^power, without leading zeros.
struct Digits {
    explicit Digits(std::string_view number) : power(PowerOf(number)) {
        bool isBehindPoint = false;
        for (const char c : number.substr(0, number.find('e'))) {
            if (c == '.') isBehindPoint = true;
            if (!IsDigit(c)) continue;
            // Leading zeros are left out, but those behind the point still lower the power: "0.05"
            // gives "5" and -2, "12.50e3" gives "1250" and 1. Zero gives no digits at all, which
            // callers must handle first.
            if (c != '0' || !digits.empty()) digits += c;
            power -= isBehindPoint;
        }
    }
    std::string digits;
    int power;
};

// Converts integers such as "1.0" and "1e3" to plain digits. Returns nullopt if there is a fraction or
// the number is too large for every type.
std::optional<std::string> WithoutFraction(std::string_view number) {
    constexpr int MAX_INTEGER_DIGITS = 20;
    auto [digits, power] = Digits(number);
    // Must come before the loop, which reads the last digit, and before the zeros are added, so
    // that "0e999999999" stays short.
    if (digits.empty()) return "0";
    // Each 0 removed from the end raises the power by one: "10" and -1 become "1" and 0. For "1.5"
    // the 5 stops it. The first digit is never 0, so the string cannot run empty.
    for (; power < 0; ++power) {
        if (digits.back() != '0') return {};
        digits.pop_back();
    }
    // The largest 64-bit unsigned value has 20 digits. Checking before the zeros are appended
    // keeps "1e1000000000" from building a huge string.
    if (power + std::ssize(digits) > MAX_INTEGER_DIGITS) return {};
    return (number[0] == '-' ? "-" : "") + digits + std::string(std::size_t(power), '0');
}

// Used for the integer and floating-point types; Decimal, bool and the others have overloads of
// their own, which are preferred. The result is cleared first, so that a failure in the format
// leaves zero.
template <class T>
Outcome Convert(std::string_view text, T& result, NumberStyles style) {
    result = {};
    const PlainNumber plain(text, style);
    if (!plain.IsValid()) return Outcome::BadFormat;
    std::string_view number = plain.Text();
    // Declared out here because number may become a view into it and is read until the end of the
    // function.
    std::optional<std::string> whole;
    const bool isHex = int(style) & int(NumberStyles::AllowHexSpecifier);
    // std::from_chars for integers stops at a point or an exponent, so these are resolved first.
    // Hexadecimal text is left alone, as its "e" is a digit.
    if (!std::is_floating_point_v<T> && !isHex && number.find_first_of(".e") != number.npos) {
        whole = WithoutFraction(number);
        if (!whole) return Outcome::TooLarge;
        number = *whole;
    }
    const char* const end = number.data() + number.size();
    std::from_chars_result read;
    if constexpr (std::is_floating_point_v<T>) {
        read = std::from_chars(number.data(), end, result);
    } else {
        // For an unsigned type, "-5" is out of range, not a format error.
        std::int64_t small = 0;
        if (std::is_unsigned_v<T> && number.starts_with('-')) {
            read = std::from_chars(number.data(), end, small);
            // "-0" is still good, and result keeps the zero set above.
            return read.ec == std::errc() && small == 0 ? Outcome::Good : Outcome::TooLarge;
        }
        read = std::from_chars(number.data(), end, result, isHex ? 16 : 10);
    }
    if (read.ec == std::errc::result_out_of_range) {
        result = {};
        // For floating point, the same error means too large or too close to zero. "1e-400" as a
        // double becomes 0 and is good, while "1e400" is TooLarge.
        return std::is_floating_point_v<T> && IsSmall(number) ? Outcome::Good : Outcome::TooLarge;
    }
    return read.ptr == end ? Outcome::Good : Outcome::BadFormat;
}

// Rounds the digits that do not fit.
Outcome Convert(std::string_view text, Decimal& result, NumberStyles style) {
    constexpr int MAX_DIGITS = 28;
    result = {};
    const PlainNumber plain(text, style);
    if (!plain.IsValid()) return Outcome::BadFormat;
    const std::string_view number = plain.Text();
    const auto [digits, power] = Digits(number);
    // Digits behind the point; negative if zeros must be added. "1.25" gives 125 with 2 decimals,
    // "1e3" gives 1 with -3.
    int decimals = -power;
    if (digits.empty()) return Outcome::Good;
    const int length = static_cast<int>(digits.size());
    // The difference is the number of digits before the point, which cannot be rounded away.
    if (length - decimals > MAX_DIGITS) return Outcome::TooLarge;

    // Limits both the digits in all and the decimals to 28. For "6e-29" the last term is 28 + 1 -
    // 29 = 0, so no digit is kept, but the 6 rounds the value up to 1 with 28 decimals.
    const int kept = std::min(length, std::min(MAX_DIGITS, MAX_DIGITS + length - decimals));
    if (kept < 0) return Outcome::Good;  // all digits are beyond the last decimal
    __int128 value = 0;
    for (int i = 0; i < kept; ++i) value = value * 10 + (digits[std::size_t(i)] - '0');
    if (kept < length && digits[std::size_t(kept)] >= '5') ++value;
    // Each dropped digit was a decimal, so the scale shrinks by as many.
    decimals -= length - kept;
    for (; decimals < 0; ++decimals) value *= 10;
    // Zero gets scale 0 so that it equals Decimal(), because the comparison includes the scale.
    // For the same reason "1.50", stored as 150 and 2, differs from "1.5".
    result = {number[0] == '-' ? -value : value, value == 0 ? 0 : decimals};
    return Outcome::Good;
}

// Ignores case and surrounding blanks. Setting bit 0x20 turns an upper-case ASCII letter into its
// lower-case form, so the words compared with must be in lower case.
Outcome Convert(std::string_view text, bool& result) {
    result = false;
    text = Trim(text, true, true);
    const auto is = [text](std::string_view word) {
        return std::equal(text.begin(), text.end(), word.begin(), word.end(),
                          [](char a, char b) { return (a | 0x20) == b; });
    };
    result = is("true");
    return result || is("false") ? Outcome::Good : Outcome::BadFormat;
}

// A single UTF-8 character that fits into 16 bits.
Outcome Convert(std::string_view text, char16_t& result) {
    result = 0;
    // The size is tested before follows reads further bytes. "é" is C3 A9: 3 << 6 | 0x29 gives
    // 0xE9. Characters of four bytes need more than 16 bits and are a format error. Blanks are not
    // trimmed, since a space is a character too.
    const auto byte = [text](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    const auto follows = [&](std::size_t i) { return (byte(i) & 0xC0) == 0x80; };
    if (text.size() == 1 && byte(0) < 0x80) {
        result = byte(0);
    } else if (text.size() == 2 && (byte(0) & 0xE0) == 0xC0 && follows(1)) {
        result = char16_t((byte(0) & 0x1F) << 6 | (byte(1) & 0x3F));
    } else if (text.size() == 3 && (byte(0) & 0xF0) == 0xE0 && follows(1) && follows(2)) {
        result = char16_t((byte(0) & 0x0F) << 12 | (byte(1) & 0x3F) << 6 | (byte(2) & 0x3F));
    } else {
        return Outcome::BadFormat;
    }
    return Outcome::Good;
}

// [-]d or [-][d.]hh:mm[:ss[.fffffff]]
Outcome Convert(std::string_view text, TimeSpan& result) {
    result = {};
    text = Trim(text, true, true);
    const bool negative = text.starts_with('-');
    if (negative) text.remove_prefix(1);

    // A point before the first colon separates the days, one after it the fraction of a second.
    std::int64_t days = 0;
    // "1.02:30" has its point first, so 1 is the days and "02:30" remains. In "02:30:15.5" the
    // colon comes first and the days stay 0. Without a colon the whole text is days, and a point
    // is an error.
    const std::size_t colon = text.find(':'), point = text.find('.');
    if (colon == text.npos || point < colon) {
        if (Convert(text.substr(0, std::min(point, text.size())), days, NumberStyles::None) != Outcome::Good)
            return Outcome::BadFormat;
        if (colon == text.npos && point != text.npos) return Outcome::BadFormat;
        text.remove_prefix(colon == text.npos ? text.size() : point + 1);
    }
    double clock[3] = {};  // hours, minutes, seconds
    if (colon != text.npos) {
        const auto parts = Engine::Split(text, ':');
        if (parts.size() < 2 || parts.size() > 3) return Outcome::BadFormat;
        for (std::size_t i = 0; i < parts.size(); ++i) {
            // Only the seconds may have a point. Style None also rejects signs, blanks and empty
            // parts, so a second "-" fails.
            const auto style = i == 2 ? NumberStyles::AllowDecimalPoint : NumberStyles::None;
            if (Convert(parts[i], clock[i], style) != Outcome::Good) return Outcome::BadFormat;
        }
    }
    // A full day must be written as days: "24:00" is TooLarge, "1.00:00" is good.
    if (clock[0] >= 24 || clock[1] >= 60 || clock[2] >= 60 || days > 10'675'198) return Outcome::TooLarge;
    result = TimeSpan{days * TimeSpan::DAY + std::int64_t(clock[0]) * TimeSpan::HOUR +
                      std::int64_t(clock[1]) * TimeSpan::MINUTE + std::llround(clock[2] * TimeSpan::SECOND)};
    // Applied last, so the sign covers days and clock together: "-1.12:00" is minus 36 hours.
    if (negative) result = -result;
    return Outcome::Good;
}

// Text that ReadDate cannot read is reported as BadFormat, never as TooLarge.
Outcome Convert(std::string_view text, DateTime& result, DateTimeStyles style) {
    const auto read = ReadDate(text, style);
    result = read.value_or(DateTime());
    return read ? Outcome::Good : Outcome::BadFormat;
}

// The type of the result selects the Convert overload. Style is empty for types that take none,
// such as bool and TimeSpan. The words in kind must fit both messages, "is out of range for …" and
// "is not …".
template <class T, class... Style>
T ParseOrThrow(const char* kind, std::string_view value, Style... style) {
    T result{};
    const Outcome outcome = Convert(value, result, style...);
    if (outcome == Outcome::Good) return result;
    const std::string text = "\"" + std::string(value) + "\"";
    if (outcome == Outcome::TooLarge) throw OverflowError(text + " is out of range for " + kind);
    throw FormatError(text + " is not " + kind);
}
// Shares Convert with ParseOrThrow, so both accept the same texts; the reason for a failure is
// lost here.
template <class T, class... Style>
bool TryParse(std::string_view value, T& result, Style... style) {
    return Convert(value, result, style...) == Outcome::Good;
}
}  // namespace

namespace ParsingHelper {
using std::string_view;
using Style = NumberStyles;

bool ParseBool(string_view v) { return ParseOrThrow<bool>("true or false", v); }
std::uint8_t ParseByte(string_view v, Style s) { return ParseOrThrow<std::uint8_t>("an integer", v, s); }
std::int8_t ParseSByte(string_view v, Style s) { return ParseOrThrow<std::int8_t>("an integer", v, s); }
char16_t ParseChar(string_view v) { return ParseOrThrow<char16_t>("one character", v); }
Decimal ParseDecimal(string_view v, Style s) { return ParseOrThrow<Decimal>("a number", v, s); }
double ParseDouble(string_view v, Style s) { return ParseOrThrow<double>("a number", v, s); }
float ParseFloat(string_view v, Style s) { return ParseOrThrow<float>("a number", v, s); }
int ParseInt(string_view v, Style s) { return ParseOrThrow<int>("an integer", v, s); }
unsigned ParseUInt(string_view v, Style s) { return ParseOrThrow<unsigned>("an integer", v, s); }
std::int64_t ParseLong(string_view v, Style s) { return ParseOrThrow<std::int64_t>("an integer", v, s); }
std::uint64_t ParseULong(string_view v, Style s) { return ParseOrThrow<std::uint64_t>("an integer", v, s); }
std::int16_t ParseShort(string_view v, Style s) { return ParseOrThrow<std::int16_t>("an integer", v, s); }
std::uint16_t ParseUShort(string_view v, Style s) { return ParseOrThrow<std::uint16_t>("an integer", v, s); }
DateTime ParseDateTime(string_view v, DateTimeStyles s) { return ParseOrThrow<DateTime>("a date", v, s); }
TimeSpan ParseTimeSpan(string_view v) { return ParseOrThrow<TimeSpan>("a time span", v); }

bool TryParseBool(string_view v, bool& result) { return TryParse(v, result); }
bool TryParseByte(string_view v, std::uint8_t& result, Style s) { return TryParse(v, result, s); }
bool TryParseSByte(string_view v, std::int8_t& result, Style s) { return TryParse(v, result, s); }
bool TryParseChar(string_view v, char16_t& result) { return TryParse(v, result); }
bool TryParseDecimal(string_view v, Decimal& result, Style s) { return TryParse(v, result, s); }
bool TryParseDouble(string_view v, double& result, Style s) { return TryParse(v, result, s); }
bool TryParseFloat(string_view v, float& result, Style s) { return TryParse(v, result, s); }
bool TryParseInt(string_view v, int& result, Style s) { return TryParse(v, result, s); }
bool TryParseUInt(string_view v, unsigned& result, Style s) { return TryParse(v, result, s); }
bool TryParseLong(string_view v, std::int64_t& result, Style s) { return TryParse(v, result, s); }
bool TryParseULong(string_view v, std::uint64_t& result, Style s) { return TryParse(v, result, s); }
bool TryParseShort(string_view v, std::int16_t& result, Style s) { return TryParse(v, result, s); }
// The type of result tells this overload from the one above: a DateTime is read as a date, with
// date styles.
bool TryParseShort(string_view v, DateTime& result, DateTimeStyles s) { return TryParse(v, result, s); }
bool TryParseUShort(string_view v, std::uint16_t& result, Style s) { return TryParse(v, result, s); }
bool TryParseTimeSpan(string_view v, TimeSpan& result) { return TryParse(v, result); }
}  // namespace ParsingHelper
}  // namespace VelmorGames::Utility
