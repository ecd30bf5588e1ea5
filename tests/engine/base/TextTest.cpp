/*
 * Checks the handling of UTF-8 text and the parsing and conversion of numbers. Text functions work
 * on whole characters or clusters instead of bytes and replace what cannot be decoded. Parsers
 * return a value together with a fault, which callers can inspect, replace by a default or turn
 * into an exception.
 */
#include "engine/base/Text.h"

#include <gmock/gmock.h>
#include "engine/base/Numbers.h"

using namespace Engine;
using testing::ElementsAre;

TEST(Text, SplitsIntoGraphemeClusters) {
    EXPECT_THAT(TextElements("e\u0301가\U0001F600"), ElementsAre("e\u0301", "가", "\U0001F600"));
    // A combining accent with nothing before it forms an element of its own.
    EXPECT_THAT(TextElements("\u0301a"), ElementsAre("\u0301", "a"));
    EXPECT_TRUE(TextElements("").empty());
}

TEST(Text, ReplacesInvalidUtf8) {
    // FF is invalid anywhere, and E3 81 is a three-byte character without its last byte. Each of
    // these three bytes yields one replacement character. TakeCharacter shortens the view it is
    // given, which is what ends the loop.
    std::string_view damaged = "a\xFF\xE3\x81";
    std::u32string seen;
    while (!damaged.empty()) seen += TakeCharacter(damaged);
    EXPECT_EQ(seen, U"a\uFFFD\uFFFD\uFFFD");
    std::string written;
    // D800 is half of a surrogate pair and has no valid UTF-8 form.
    AppendCharacter(written, 0xD800);
    EXPECT_EQ(written, "\uFFFD");
}

TEST(Text, TrimsSplitsAndChangesCase) {
    EXPECT_EQ(Trim(" \t\u3000a b\u00A0\r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
    EXPECT_THAT(Split("a||b|", '|'), ElementsAre("a", "", "b", ""));
    // Even empty text yields one part, so there is always one part more than there are separators.
    EXPECT_THAT(Split("", '|'), ElementsAre(""));
    EXPECT_EQ(ToLower("ÄBC가"), "äbc가");
}

TEST(Numbers, DistinguishMalformedFromTooLarge) {
    using enum NumberFault;
    struct Case {
        const char* text;
        NumberFault fault;
        // Cases with a fault leave this at 0, so the loop also checks that a failed parse returns
        // 0.
        int value = 0;
    };
    for (const Case& expected : std::initializer_list<Case>{{" +12 ", NONE, 12},
                                                            {"-2147483648", NONE, -2147483648},
                                                            {"2147483648", OVERFLOW},
                                                            {"1.5", FORMAT},
                                                            {"", FORMAT},
                                                            {"+-1", FORMAT},
                                                            {"1 2", FORMAT},
                                                            {"0x10", FORMAT}}) {
        const auto parsed = ParseInt(expected.text);
        EXPECT_EQ(parsed.fault, expected.fault) << expected.text;
        EXPECT_EQ(parsed.value, expected.value) << expected.text;
    }
    EXPECT_THROW(ParseInt("x").OrThrow("x"), FormatError);
    EXPECT_THROW(ParseInt("9999999999").OrThrow(""), OverflowError);
}

TEST(Numbers, ParseFractionsWithSeparatorsAndExponents) {
    EXPECT_EQ(ParseFloat(" -1,234.5e1 ").value, -12345.0f);
    EXPECT_EQ(ParseFloat(".5").value, 0.5f);
    // A number too small for a float becomes 0 without a fault, so the default of 1 is not used.
    EXPECT_EQ(ParseFloat("1e-60").ValueOr(1), 0.0f);
    EXPECT_EQ(ParseFloat("1e60").fault, NumberFault::OVERFLOW);
    for (const char* text : {"nan", "inf", "-", "1.2.3", "1,5x", "", "1e"}) {
        EXPECT_EQ(ParseFloat(text).fault, NumberFault::FORMAT) << text;
    }
}

TEST(Numbers, SaturateWhenConvertedToIntegers) {
    EXPECT_EQ(Truncate(-2.9), -2);
    EXPECT_EQ(Truncate(1e20f), 2147483647);
    EXPECT_EQ(Truncate(-1e20f), -2147483647 - 1);
    EXPECT_EQ(Truncate(std::nan("")), 0);
    EXPECT_EQ(Truncate<std::int64_t>(1e30), std::numeric_limits<std::int64_t>::max());
    EXPECT_EQ(Floor(-0.5), -1);
    // Halves go to the even neighbour: 0.5 becomes 0, 1.5 and 2.5 both become 2. Anything above
    // the half, such as 0.50001, rounds up as usual.
    const std::pair<double, int> HALVES[] = {{0.5, 0},   {1.5, 2},   {2.5, 2},
                                             {-2.5, -2}, {-3.5, -4}, {0.50001, 1}};
    for (const auto& [value, rounded] : HALVES) EXPECT_EQ(Round(value), rounded) << value;
}
