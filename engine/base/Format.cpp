// Every number is first converted to its shortest decimal digits, and all formats are applied to these. So
// 0.35 is rounded to 0.4, although its binary value is slightly below 0.35.
#include "engine/base/Format.h"

#include <fmt/format.h>
#include <algorithm>
#include <charconv>
#include <cmath>
#include "engine/base/Numbers.h"
#include "engine/base/NumberSeparators.h"

namespace Engine {
// Only N, F and picture formats read these; D and numbers without a format are laid out with
// default NumberSeparators instead.
static NumberSeparators currentSeparators;
void SetNumberSeparators(NumberSeparators separators) { currentSeparators = separators; }
// Saves the current separators and puts default ones in their place until the destructor runs.
// Nested objects must end in reverse order, and a SetNumberSeparators call made meanwhile is
// undone.
InvariantNumbers::InvariantNumbers() : _previous(std::exchange(currentSeparators, {})) {}
InvariantNumbers::~InvariantNumbers() { currentSeparators = _previous; }
}  // namespace Engine

namespace Engine::Detail {
namespace {
constexpr int MAX_DECIMALS = 30;  // limit for a format; no number of the game has more
constexpr int PLAIN_DIGITS = 15;  // without a format, numbers with more digits get an exponent
constexpr int PLAIN_ZEROS = 3;    // and so do fractions with more zeros after the point

struct Decimal {
    bool negative = false;
    std::string digits;  // without leading or trailing zeros; empty for 0
    int point = 0;       // number of digits before the decimal point; may be negative

    // Rounds to that many decimals, halves away from zero.
    void Round(int decimals) {
        // Number of digits that stay. For 9.96 and one decimal it is 1 + 1 = 2; the 6 rounds "99"
        // up, which becomes "1" with point 2, so the value is 10.
        const int kept = point + decimals;
        if (kept >= static_cast<int>(digits.size())) return;
        // With a negative count the first dropped digit is an unstored zero, so 0.05 without
        // decimals becomes 0. With a count of 0, 0.5 becomes 1.
        const bool up = kept >= 0 && digits[static_cast<std::size_t>(kept)] >= '5';
        digits.resize(static_cast<std::size_t>(std::max(kept, 0)));
        if (up) AddOneAtTheEnd();
        while (digits.ends_with('0')) digits.pop_back();
        // Clears the sign as well, so that -0.4 without decimals is written as 0 and not as -0.
        if (digits.empty()) *this = {};
    }
    std::string Whole() const {
        if (point <= 0) return "";
        std::string whole = digits.substr(0, static_cast<std::size_t>(point));
        whole.resize(static_cast<std::size_t>(point), '0');
        return whole;
    }
    std::string Fraction() const {
        if (point >= static_cast<int>(digits.size())) return "";
        if (point >= 0) return digits.substr(static_cast<std::size_t>(point));
        return std::string(static_cast<std::size_t>(-point), '0') + digits;
    }

private:
    // Nines at the end would turn into zeros, which are not stored. If no digit is left, the carry
    // becomes a new first digit.
    void AddOneAtTheEnd() {
        while (digits.ends_with('9')) digits.pop_back();
        if (digits.empty()) {
            digits = "1";
            ++point;
        } else {
            ++digits.back();
        }
    }
};

// Parses digits with an optional exponent, such as "1.25e+03".
Decimal ReadDecimal(std::string_view text) {
    Decimal number;
    if (text.starts_with('-')) {
        number.negative = true;
        text.remove_prefix(1);
    }
    const std::size_t exponent = text.find('e');
    for (const char digit : text.substr(0, exponent)) {
        if (digit != '.') number.digits += digit;
    }
    // Scientific text has one digit before its point, so "1.25e+03" gives 1 + 3 = 4 and thus 1250.
    // Text without an exponent must be an integer, because its whole length counts.
    number.point = static_cast<int>(exponent == std::string_view::npos ? text.size() : 1);
    if (exponent != std::string_view::npos) number.point += ParseInt(text.substr(exponent + 1)).value;
    while (number.digits.ends_with('0')) number.digits.pop_back();
    if (number.digits.empty()) number = {};
    return number;
}

// Works from the right, so that positions further left stay valid: 1234567 gets a separator at 4,
// then at 1.
std::string Grouped(std::string whole, char separator) {
    for (int at = static_cast<int>(whole.size()) - 3; at > 0; at -= 3)
        whole.insert(static_cast<std::size_t>(at), 1, separator);
    return whole;
}

std::string Padded(std::string whole, std::size_t length) {
    if (whole.size() < length) whole.insert(0, length - whole.size(), '0');
    return whole;
}

struct NumberLayout {
    int leastDigits = 1;  // before the point
    int leastDecimals = 0, mostDecimals = MAX_DECIMALS;
    bool groups = false;
};

// The order matters: rounding can add a digit before the point, and padding zeros must be there
// before the groups are formed.
std::string LayOut(Decimal number, const NumberLayout& layout, NumberSeparators separators = {}) {
    number.Round(layout.mostDecimals);
    std::string whole = Padded(number.Whole(), static_cast<std::size_t>(layout.leastDigits));
    if (layout.groups) whole = Grouped(std::move(whole), separators.group);
    std::string fraction = number.Fraction();
    if (static_cast<int>(fraction.size()) < layout.leastDecimals)
        fraction.resize(static_cast<std::size_t>(layout.leastDecimals), '0');
    return (number.negative ? "-" : "") + whole + (fraction.empty() ? "" : separators.point + fraction);
}

// Formats by a picture such as "#,0" or "0.##".
std::string FormatByPicture(const Decimal& number, std::string_view format) {
    // Needs a 0 or # in the format, which Write checks. Text outside the first and last of them is
    // copied around the number, so "$0" writes -5 as $-5.
    const std::size_t begin = format.find_first_of("0#"), end = format.find_last_of("0#") + 1;
    const std::string_view core = format.substr(begin, end - begin);
    const std::size_t point = std::min(core.find('.'), core.size());
    const std::string_view whole = core.substr(0, point), fraction = core.substr(point);
    const auto count = [](std::string_view text, std::string_view which) {
        return static_cast<int>(std::count_if(
            text.begin(), text.end(), [which](char c) { return which.find(c) != std::string_view::npos; }));
    };
    std::string text = LayOut(number,
                              {.leastDigits = count(whole, "0"),
                               .leastDecimals = count(fraction, "0"),
                               .mostDecimals = std::min(count(fraction, "0#"), MAX_DECIMALS),
                               .groups = whole.find(',') != whole.npos},
                              currentSeparators);
    return fmt::format("{}{}{}", format.substr(0, begin), text, format.substr(end));
}

std::string Shortest(const Decimal& number) {
    // 1e15 has point 16 but one digit and becomes 1E+15, while 17 significant digits before the
    // point stay plain. 0.0001 has point -3 and stays plain; 0.00001 becomes 1E-05.
    if (number.point > std::max<int>(PLAIN_DIGITS, static_cast<int>(number.digits.size())) ||
        number.point < -PLAIN_ZEROS) {
        const std::string rest = number.digits.substr(1);
        return fmt::format("{}{}{}{}E{:+03}", number.negative ? "-" : "", number.digits[0],
                           rest.empty() ? "" : ".", rest, number.point - 1);
    }
    return LayOut(number, {});
}

std::string Write(const Decimal& number, std::string_view format) {
    if (format.empty()) return Shortest(number);
    const char kind = format[0] >= 'a' ? static_cast<char>(format[0] - 'a' + 'A') : format[0];
    // A letter alone or with a length. A picture such as "00" passes too, but matches no letter
    // below and goes on to FormatByPicture.
    if (format.size() == 1 || IsDigits(format.substr(1))) {
        // -1 stands for a missing length: N and F then write two decimals, D at least one digit.
        const int length =
            std::min(format.size() > 1 ? ParseInt(format.substr(1)).ValueOr(0) : -1, MAX_DECIMALS);
        const int decimals = length < 0 ? 2 : length;
        if (kind == 'N' || kind == 'F')
            return LayOut(number,
                          {.leastDecimals = decimals, .mostDecimals = decimals, .groups = kind == 'N'},
                          currentSeparators);
        if (kind == 'D') return LayOut(number, {.leastDigits = std::max(length, 1)});
    }
    return format.find_first_of("0#") == std::string_view::npos ? Shortest(number)
                                                                : FormatByPicture(number, format);
}

bool IsHexadecimal(std::string_view format) {
    return !format.empty() && (format[0] == 'X' || format[0] == 'x') &&
           (format.size() == 1 || IsDigits(format.substr(1)));
}

// Needs a format that IsHexadecimal accepts. The length only adds zeros: with X2, 5 becomes 05 and
// 4095 stays FFF.
std::string Hexadecimal(std::uint64_t value, std::string_view format) {
    const int length = std::clamp(ParseInt(format.substr(1)).ValueOr(1), 1, MAX_DECIMALS);
    return format[0] == 'X' ? fmt::format("{:0{}X}", value, length) : fmt::format("{:0{}x}", value, length);
}

// A template, so that a float keeps its own shortest digits: 0.1f gives 0.1, while as a double it
// would give 0.10000000149011612.
template <class T>
std::string Fraction(T value, std::string_view format) {
    // These must be handled first, because ReadDecimal would take the letters of NaN and infinity
    // for digits.
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific).ptr;
    return Write(ReadDecimal({text, static_cast<std::size_t>(end - text)}), format);
}

// Returns the text of one placeholder, or nullopt if the braces hold none.
std::optional<std::string> FillPlaceholder(std::string_view placeholder,
                                           std::span<const FormatValue> values) {
    const std::size_t colon = std::min(placeholder.find(':'), placeholder.size());
    const std::string_view index = placeholder.substr(0, colon);
    if (!IsDigits(index)) return {};
    const auto number = static_cast<std::size_t>(ParseInt(index).ValueOr(std::numeric_limits<int>::max()));
    if (number >= values.size()) return "";
    return values[number].write(values[number].at,
                                placeholder.substr(std::min(colon + 1, placeholder.size())));
}
}  // namespace

std::string IntegerText(std::int64_t value, std::string_view format, int bytes) {
    // Integers without a format skip Shortest, so even long ones get no exponent.
    if (format.empty()) return fmt::format_int(value).str();
    if (!IsHexadecimal(format)) return Write(ReadDecimal(fmt::format_int(value).str()), format);
    const std::uint64_t bits = static_cast<std::uint64_t>(value);
    // Widening to 64 bits fills a negative value with leading one bits. The mask keeps only the
    // bytes of its type, so a four-byte -1 with X gives FFFFFFFF. Eight bytes need no mask, and
    // shifting by 64 would be undefined.
    return Hexadecimal(bytes < 8 ? bits & ((std::uint64_t{1} << (bytes * 8)) - 1) : bits, format);
}

std::string IntegerText(std::uint64_t value, std::string_view format) {
    if (format.empty()) return fmt::format_int(value).str();
    return IsHexadecimal(format) ? Hexadecimal(value, format)
                                 : Write(ReadDecimal(fmt::format_int(value).str()), format);
}

std::string FloatText(double value, std::string_view format) { return Fraction(value, format); }
std::string FloatText(float value, std::string_view format) { return Fraction(value, format); }

std::string FormatAll(std::string_view pattern, std::span<const FormatValue> values) {
    std::string text;
    while (!pattern.empty()) {
        const std::size_t brace = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        if (pattern.empty()) break;
        if (pattern.size() > 1 && pattern[0] == pattern[1]) {
            text += pattern[0];
            pattern.remove_prefix(2);
            continue;
        }
        const std::size_t end = pattern[0] == '{' ? pattern.find('}') : std::string_view::npos;
        const auto filled = end == std::string_view::npos
                                ? std::nullopt
                                : FillPlaceholder(pattern.substr(1, end - 1), values);
        // Without a placeholder only the brace is copied, and the search goes on right behind it,
        // so "{a {0}" still fills {0}. Inserted values are not searched for braces.
        text += filled ? *filled : std::string(1, pattern[0]);
        pattern.remove_prefix(filled ? end + 1 : 1);
    }
    return text;
}
}  // namespace Engine::Detail
