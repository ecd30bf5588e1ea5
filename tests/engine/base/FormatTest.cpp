/*
 * Compares formatted text with the expected text for the patterns the game uses, then for
 * malformed patterns, which must give some text instead of failing.
 */
#include "engine/base/Format.h"

#include <gmock/gmock.h>
#include <boost/describe.hpp>
#include <limits>

using Engine::Format;

namespace {
// The numbers leave 7 without a name, so Drop(7) is written as a number.
enum class Drop { Gold = 1, Heart = 2 };
BOOST_DESCRIBE_ENUM(Drop, Gold, Heart)

struct Pair {
    // Receives what follows the colon in the placeholder: "{0:D3}" passes "D3", which gives
    // "(005)".
    std::string ToString(std::string_view format) const { return "(" + Engine::ToText(5, format) + ")"; }
};
}  // namespace

TEST(Format, SupportsAllFormatsOfTheGame) {
    // Halves are rounded away from zero, so -1234.5 gives -1,235. The float 0.35 is stored
    // slightly below 0.35 and still gives 0.4, so its decimal digits count. A value that rounds to
    // zero loses its minus sign. An empty optional writes nothing.
    const std::pair<std::string, const char*> CASES[] = {
        {Format("{0:N0}", 1234567), "1,234,567"},
        {Format("{0:N0}", -1234.5), "-1,235"},
        {Format("{0:N0}", std::numeric_limits<std::int64_t>::min()), "-9,223,372,036,854,775,808"},
        {Format("{0:N0}", std::numeric_limits<std::uint64_t>::max()), "18,446,744,073,709,551,615"},
        {Format("{0:N2}", 1234.005), "1,234.01"},
        {Format("{0:N0}", 999999.5f), "1,000,000"},
        {Format("{0:#,0}", 0), "0"},
        {Format("{0:#,0}", -150), "-150"},
        {Format("{0:#,0}", 28000), "28,000"},
        {Format("{0:0.##}", 1.5f), "1.5"},
        {Format("{0:0.##}", 2.0f), "2"},
        {Format("{0:0.##}", 0.126f), "0.13"},
        {Format("{0:0.##}%", 12.345), "12.35%"},
        {Format("{0:x0.0}", 1.25), "x1.3"},
        {Format("{0:00}:{1:00}", 7, 123), "07:123"},
        {Format("{0:D2}", 5), "05"},
        {Format("{0:D3}", -7), "-007"},
        {Format("{0:F1}", 0.35f), "0.4"},
        {Format("{0:F1}", -0.04), "0.0"},
        {Format("{0:F2}", 3), "3.00"},
        {Format("{0:F2}", 0.0000001), "0.00"},
        {Format("{0:0.##}", -0.004), "0"},
        {Format("{0:0.##}", 0.007), "0.01"},
        {Format("{0:X2}", 10), "0A"},
        {Format("{0:X2}", 306), "132"},
        {Format("{0:x}", -1), "ffffffff"},
        {Format("{0}", 0.1f), "0.1"},
        {Format("{0}", 16777216.0f), "16777216"},
        {Format("{0}", 1e-5), "1E-05"},
        {Format("{0}", 2.5e20), "2.5E+20"},
        {Format("{0}", std::numeric_limits<float>::quiet_NaN()), "NaN"},
        {Format("{0}, {1}", true, false), "True, False"},
        {Format("{0} {1} {1:D}", Drop::Heart, Drop(7)), "Heart 7 7"},
        {Format("{1}-{0}-{1}", "a", std::string("b")), "b-a-b"},
        {Format("{0}{1}", std::optional<int>(), std::optional<int>(4)), "4"},
        {Format("{0:D3}", Pair()), "(005)"},
    };
    for (const auto& [written, expected] : CASES) EXPECT_EQ(written, expected);
}

// A number without a value gives nothing, even if it is too large for an integer, while braces
// without a number stay as they are. Doubled braces give one. Inserted text is not searched for
// placeholders again, so the value "{0}" stays unchanged.
TEST(Format, ToleratesInvalidPatterns) {
    const std::pair<std::string, const char*> CASES[] = {
        {Format("{{0}} {{{0}}}", 1), "{0} {1}"},
        {Format("{5}|{99999999999}|{0}", 1), "||1"},
        {Format("{name} {-1} {} { {0", 1), "{name} {-1} {} { {0"},
        {Format("} a", 1), "} a"},
        {Format("{0:}{0:Q7}{0:N999999}", 1).substr(0, 5), "111.0"},
        {Format("{0}", "{0}"), "{0}"},
        {Format("no value"), "no value"},
    };
    for (const auto& [written, expected] : CASES) EXPECT_EQ(written, expected);
}
