// Parses numbers, dates and times, independent of the device's language: "." separates
// decimals, "," thousands. The style selects what is allowed besides digits. By default nothing
// is, not even a sign or a space.
#pragma once
#include <cstdint>
#include <string_view>
#include "engine/base/DateTime.h"
#include "engine/base/Errors.h"
#include "extras/utility/DateText.h"

namespace VelmorGames::Utility {
using Engine::DateTime;
using Engine::FormatError;    // the text has the wrong format
using Engine::OverflowError;  // the value does not fit into the type
using Engine::TimeSpan;

enum class NumberStyles {
    None = 0,
    AllowLeadingWhite = 1,
    AllowTrailingWhite = 2,
    AllowLeadingSign = 4,
    Integer = 7,
    AllowTrailingSign = 8,
    AllowParentheses = 16,  // (5) is -5
    AllowDecimalPoint = 32,
    AllowThousands = 64,
    AllowExponent = 128,
    Float = Integer | AllowDecimalPoint | AllowExponent,
    AllowCurrencySymbol = 256,  // before or after the number; the generic symbol "¤"
    Number = Integer | AllowTrailingSign | AllowDecimalPoint | AllowThousands,
    Currency = Number | AllowParentheses | AllowCurrencySymbol,
    Any = Currency | AllowExponent,
    AllowHexSpecifier = 512,  // the digits are hexadecimal
    HexNumber = AllowLeadingWhite | AllowTrailingWhite | AllowHexSpecifier,
};
constexpr NumberStyles operator|(NumberStyles a, NumberStyles b) { return NumberStyles(int(a) | int(b)); }

// An exact decimal number: digits / 10^scale, with at most 28 digits.
struct Decimal {
    __int128 digits = 0;
    int scale = 0;
    friend bool operator==(const Decimal&, const Decimal&) = default;
};

namespace ParsingHelper {
bool ParseBool(std::string_view value);
std::uint8_t ParseByte(std::string_view value, NumberStyles style = NumberStyles::None);
std::int8_t ParseSByte(std::string_view value, NumberStyles style = NumberStyles::None);
char16_t ParseChar(std::string_view value);
Decimal ParseDecimal(std::string_view value, NumberStyles style = NumberStyles::None);
double ParseDouble(std::string_view value, NumberStyles style = NumberStyles::None);
float ParseFloat(std::string_view value, NumberStyles style = NumberStyles::None);
int ParseInt(std::string_view value, NumberStyles style = NumberStyles::None);
unsigned ParseUInt(std::string_view value, NumberStyles style = NumberStyles::None);
std::int64_t ParseLong(std::string_view value, NumberStyles style = NumberStyles::None);
std::uint64_t ParseULong(std::string_view value, NumberStyles style = NumberStyles::None);
std::int16_t ParseShort(std::string_view value, NumberStyles style = NumberStyles::None);
std::uint16_t ParseUShort(std::string_view value, NumberStyles style = NumberStyles::None);
DateTime ParseDateTime(std::string_view value, DateTimeStyles style = DateTimeStyles::None);
TimeSpan ParseTimeSpan(std::string_view value);

// Return false and set the result to zero where the functions above throw.
bool TryParseBool(std::string_view value, bool& result);
bool TryParseByte(std::string_view value, std::uint8_t& result, NumberStyles style = NumberStyles::None);
bool TryParseSByte(std::string_view value, std::int8_t& result, NumberStyles style = NumberStyles::None);
bool TryParseChar(std::string_view value, char16_t& result);
bool TryParseDecimal(std::string_view value, Decimal& result, NumberStyles style = NumberStyles::None);
bool TryParseDouble(std::string_view value, double& result, NumberStyles style = NumberStyles::None);
bool TryParseFloat(std::string_view value, float& result, NumberStyles style = NumberStyles::None);
bool TryParseInt(std::string_view value, int& result, NumberStyles style = NumberStyles::None);
bool TryParseUInt(std::string_view value, unsigned& result, NumberStyles style = NumberStyles::None);
bool TryParseLong(std::string_view value, std::int64_t& result, NumberStyles style = NumberStyles::None);
bool TryParseULong(std::string_view value, std::uint64_t& result, NumberStyles style = NumberStyles::None);
bool TryParseShort(std::string_view value, std::int16_t& result, NumberStyles style = NumberStyles::None);
bool TryParseShort(std::string_view value, DateTime& result, DateTimeStyles style = DateTimeStyles::None);
bool TryParseUShort(std::string_view value, std::uint16_t& result, NumberStyles style = NumberStyles::None);
bool TryParseTimeSpan(std::string_view value, TimeSpan& result);
}  // namespace ParsingHelper
}  // namespace VelmorGames::Utility
