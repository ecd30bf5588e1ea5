/*
 * Pins down how texts become numbers, bools, characters, times and dates, with styles that allow
 * more than the strict default, and how the small range types print, compare and hash. The Parse
 * functions throw FormatError for text of the wrong form and OverflowError for a value that does
 * not fit, while the Try functions return false and reset their output.
 */
#include <gtest/gtest.h>
#include <limits>
#include "extras/utility/ParsingHelper.h"
#include "packages/utility/Range.h"

using namespace VelmorGames::Utility;
using namespace VelmorGames::Utility::ParsingHelper;

TEST(ParsingHelper, AcceptsOnlyDigitsUnlessStyleAllowsMore) {
    // Each style admits just its own additions. For an int a fraction is accepted only if nothing
    // remains after the exponent is applied: "-1.250e2" is -125, but "1.5" fails. A currency sign
    // may stand on either side, not on both, and a group separator needs a digit before it.
    const struct {
        const char* text;
        NumberStyles style;
        bool valid;
        int value;
    } cases[] = {
        {"1100", NumberStyles::None, true, 1100},
        {"-5", NumberStyles::None, false, 0},
        {"+5", NumberStyles::None, false, 0},
        {" 5", NumberStyles::None, false, 0},
        {"1,000", NumberStyles::None, false, 0},
        {"", NumberStyles::None, false, 0},
        {" -5 ", NumberStyles::Integer, true, -5},
        {"- 5", NumberStyles::Integer, false, 0},
        {"5-", NumberStyles::AllowTrailingSign, true, -5},
        {"(5)", NumberStyles::AllowParentheses, true, -5},
        {"1,000", NumberStyles::AllowThousands, true, 1000},
        {",1", NumberStyles::AllowThousands, false, 0},
        {"ff", NumberStyles::AllowHexSpecifier, true, 255},
        {"2147483648", NumberStyles::None, false, 0},
        {"1.0", NumberStyles::Float, true, 1},
        {"1e3", NumberStyles::Float, true, 1000},
        {"-1.250e2", NumberStyles::Float, true, -125},
        {"1.5", NumberStyles::Float, false, 0},
        {"1e99", NumberStyles::Float, false, 0},
        {"0e99", NumberStyles::Float, true, 0},
        {"¤1,000", NumberStyles::Currency, true, 1000},
        {"(¤ 5)", NumberStyles::Currency, true, -5},
        {"5 ¤", NumberStyles::Currency, true, 5},
        {"¤5¤", NumberStyles::Currency, false, 0},
        {"¤5", NumberStyles::Number, false, 0},
    };
    for (const auto& each : cases) {
        // The start value 77 shows that a failed call sets the output to 0 and does not leave it
        // alone.
        int value = 77;
        EXPECT_EQ(TryParseInt(each.text, value, each.style), each.valid) << each.text;
        EXPECT_EQ(value, each.value) << each.text;
    }
}

TEST(ParsingHelper, DistinguishesWrongFormatFromOverflow) {
    EXPECT_THROW(ParseInt("five"), FormatError);
    // The largest int is 2147483647, so this text is well formed but one too large.
    EXPECT_THROW(ParseInt("2147483648"), OverflowError);
    EXPECT_THROW(ParseByte("256"), OverflowError);
    // The style allows the sign, so the text is valid and only its value lies outside the range.
    EXPECT_THROW(ParseUInt("-1", NumberStyles::Integer), OverflowError);
    EXPECT_EQ(ParseULong("18446744073709551615"), std::numeric_limits<std::uint64_t>::max());
    // By default even ParseFloat accepts digits only; a decimal point needs a style.
    EXPECT_THROW(ParseFloat("1.5"), FormatError);
}

TEST(ParsingHelper, ParsesDecimalsIndependentOfLocale) {
    EXPECT_EQ(ParseFloat("1.5", NumberStyles::AllowDecimalPoint), 1.5f);
    EXPECT_EQ(ParseDouble("-1,234.5e2", NumberStyles::Float | NumberStyles::AllowThousands), -123450);
    EXPECT_THROW(ParseDouble("1.2.3", NumberStyles::Float), FormatError);
    // A decimal consists of digits and a scale: -10 with scale 2 is -0.10, and the trailing zero
    // is kept. A positive exponent is multiplied into the digits, as in 12000 with scale 0 below.
    EXPECT_EQ(ParseDecimal("-0.10", NumberStyles::Float), (Decimal{-10, 2}));
    EXPECT_EQ(ParseDecimal("12e3", NumberStyles::Float), (Decimal{12000, 0}));
    // The last two exponents are at or beyond the limit of an int, so adding to them or storing
    // them carelessly would wrap around and hide the overflow.
    for (const char* large : {"123456789012345678901234567890", "1e29", "1e2147483647", "1e99999999999"})
        EXPECT_THROW(ParseDecimal(large, NumberStyles::Float), OverflowError) << large;
    // Zero stays zero whatever the exponent, so the size of the exponent alone must not cause an
    // error.
    EXPECT_EQ(ParseDecimal("0e99999999999", NumberStyles::Float), Decimal());
}

TEST(ParsingHelper, RoundsDigitsThatDoNotFit) {
    const auto decimal = [](const std::string& text) { return ParseDecimal(text, NumberStyles::Float); };
    const std::string zeros(27, '0');
    // The scale ends at 28, so 1.5 units of the last place are rounded to 2.
    EXPECT_EQ(decimal("0." + zeros + "15"), (Decimal{2, 28}));
    // At most 28 digits are kept: 12 takes two of them, which leaves a scale of 26. The expected
    // digits are 12 followed by 26 zeros, and the dropped 04 is rounded away.
    EXPECT_EQ(decimal("-12." + zeros + "04"), (Decimal{-12 * decimal("1" + zeros).digits / 10, 26}));
    EXPECT_EQ(decimal("1e-29"), Decimal());
    EXPECT_EQ(decimal("0.00"), Decimal());
    EXPECT_EQ(decimal("1." + std::string(200, '0')).scale, 27);
    const std::string small = "0." + std::string(400, '0') + "1";
    EXPECT_EQ(ParseFloat(small, NumberStyles::Float), 0);
    EXPECT_EQ(ParseDouble("1e-999", NumberStyles::Float), 0);
    // The text is 1e-401 times 1e401, which is 1. The exponent has to be applied before the small
    // number is rounded to 0.
    EXPECT_EQ(ParseDouble(small + "e401", NumberStyles::Float), 1);
    EXPECT_THROW(ParseFloat("1e39", NumberStyles::Float), OverflowError);
    // The reverse case: the exponent shortens 400 digits only to about 1e399, which is still far
    // too large.
    EXPECT_THROW(ParseFloat(std::string(400, '9') + "e-1", NumberStyles::Float), OverflowError);
    // Leading zeros do not count towards a limit on length or value.
    EXPECT_EQ(ParseInt(std::string(150, '0') + "7"), 7);
}

TEST(ParsingHelper, ParsesBoolsCharactersAndTimes) {
    EXPECT_TRUE(ParseBool("true"));
    EXPECT_FALSE(ParseBool(" FALSE "));
    EXPECT_THROW(ParseBool("1"), FormatError);
    // The syllable takes three bytes in UTF-8 but is a single UTF-16 unit, so it counts as one
    // character.
    EXPECT_EQ(ParseChar("가"), u'가');
    EXPECT_THROW(ParseChar("ab"), FormatError);

    // The sign applies to the whole span, not just to the days.
    EXPECT_EQ(ParseTimeSpan("-1.02:03:04.5"), -(TimeSpan::FromDays(1) + TimeSpan::FromHours(2) +
                                                TimeSpan::FromMinutes(3) + TimeSpan::FromSeconds(4.5)));
    // A single number means days, while two parts mean hours and minutes.
    EXPECT_EQ(ParseTimeSpan("7"), TimeSpan::FromDays(7));
    EXPECT_EQ(ParseTimeSpan("00:10"), TimeSpan::FromMinutes(10));
    // The form is right but hours end at 23, so this is an overflow and not a wrong format.
    EXPECT_THROW(ParseTimeSpan("24:00"), OverflowError);
    for (const char* wrong : {"", "1.", "1:2:3:4", "10 minutes"})
        EXPECT_THROW(ParseTimeSpan(wrong), FormatError) << wrong;

    const DateTime noon = DateTime::Of(2024, 3, 7, 12);
    EXPECT_EQ(ParseDateTime("2024-03-07 12:00:00"), noon);
    EXPECT_EQ(ParseDateTime("03/07/2024 12:00:00"), noon);
    for (const char* form :
         {"3/7/2024 12:00", "2024/03/07 12:00 PM", "7 March 2024 12:00", "Mar 7, 2024 12 PM",
          "Thursday, 07 March 2024 12:00:00", "12:00 3/7/24", "2024-03-07T12:00:00.000"})
        EXPECT_EQ(ParseDateTime(form), noon) << form;
    // Some of these look plausible: 7 March 2024 was a Thursday, so the wrong weekday is refused,
    // as is 13:00 together with PM. Extra spaces fail here but pass with AllowWhiteSpaces below.
    for (const char* wrong :
         {"", "2024", "13/1/2024", "3/7/2024 25:00", "3/7/2024 12:00 XM", "Friday, 07 March 2024",
          "3//7/2024", "3/7/2024/", " 3/7/2024", "3/7/2024  12:00", "3/7/2024 13:00 PM"})
        EXPECT_THROW(ParseDateTime(wrong), FormatError) << wrong;
    EXPECT_EQ(ParseDateTime("  3/7/2024   12:00 ", DateTimeStyles::AllowWhiteSpaces), noon);
    // 14:30 at an offset of +02:30 is 12:00 in UTC.
    const DateTime zoned =
        ParseDateTime("Thu, 07 Mar 2024 14:30:00 +02:30", DateTimeStyles::AdjustToUniversal);
    EXPECT_EQ(zoned, noon);
    EXPECT_EQ(zoned.Kind(), Engine::DateTimeKind::Utc);
    EXPECT_EQ(ParseDateTime("3/7/2024 12:00", DateTimeStyles::AssumeUniversal).Kind(),
              Engine::DateTimeKind::Utc);
    // Without a date the time counts from the earliest day instead of today: 9 * 60 + 5 = 545
    // minutes.
    EXPECT_EQ(ParseDateTime("9:05", DateTimeStyles::NoCurrentDateDefault),
              DateTime() + TimeSpan::FromMinutes(545));
    // 30 February does not exist, and the failed call must replace the old value with the default.
    DateTime none = noon;
    EXPECT_FALSE(TryParseShort("02/30/2024", none));
    EXPECT_EQ(none, DateTime());
}

// A range is a plain pair: the bounds are not sorted, and an index other than 0 or 1 throws
// without changing anything.
TEST(Range, KeepsBoundsInGivenOrder) {
    Range range{5, 2};
    EXPECT_EQ(range.ToString(), "(5, 2)");
    EXPECT_EQ(range.ToString("D3"), "(005, 002)");
    EXPECT_EQ(range[1], 2);
    range[0] = 1;
    EXPECT_EQ(range, (Range{1, 2}));
    EXPECT_THROW(range[2], std::out_of_range);
    EXPECT_THROW(range[-1] = 9, std::out_of_range);
    EXPECT_EQ(range, (Range{1, 2}));

    EXPECT_EQ((RangeF{0.5f, 2}).ToString(), "(0.5, 2.0)");
    // The separators are shared by the whole program, so they are reset below lest they affect
    // later tests. Only the plain text follows them; an explicit format such as "F2" keeps the
    // point.
    Engine::SetNumberSeparators({.group = '.', .point = ','});
    EXPECT_EQ((RangeF{0.5f, 2}).ToString(), "(0,5, 2,0)");
    EXPECT_EQ((RangeF{0.5f, 2}).ToString("F2"), "(0.50, 2.00)");
    Engine::SetNumberSeparators({});
    EXPECT_EQ((RangeF{0, 1}), (RangeF{-0.0f, 1}));
    // 0 and -0 are equal but differ in their bits, so the hash must not be taken from the raw
    // bits, or equal ranges would be lost in hashed containers.
    EXPECT_EQ((RangeF{0, 1}).GetHashCode(), (RangeF{-0.0f, 1}).GetHashCode());
    const RangeF nowhere{std::numeric_limits<float>::quiet_NaN(), 1};
    // NaN equals nothing, so a range with such a bound is not even equal to itself.
    EXPECT_FALSE(nowhere == nowhere);
}
