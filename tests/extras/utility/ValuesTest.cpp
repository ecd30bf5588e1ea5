/*
 * Checks plain value helpers, such as colour and text conversion, dates, time spans, comparisons
 * and vector angles, by comparing results with written-out values. No engine is needed.
 */
#include <gmock/gmock.h>
#include <numbers>
#include "extras/utility/extension/Values.h"

using namespace VelmorGames::Utility::UtilityExtension;

namespace {
BOOST_DEFINE_ENUM_CLASS(Grade, Common, Epic, Secret)
const char* DescriptionOf(Grade grade) { return grade == Grade::Epic ? "very rare" : nullptr; }
}  // namespace

TEST(Values, ConvertColoursAndAddTags) {
    // 0.5 * 255 is 127.5, cut to 7F. Alpha is left out.
    EXPECT_EQ(ToRGBHex({1, 0.5f, 0, 0.3f}), "#FF7F00");
    EXPECT_EQ(ToRGBHex({2, -1, 0, 1}), "#FF0000");
    EXPECT_EQ(HexadecimalToColor("ff000080"), (Engine::Color{1, 0, 0, 128 / 255.0f}));
    // A lone seventh digit is no full alpha pair, so alpha stays 1.
    EXPECT_EQ(HexadecimalToColor("FF00001").a, 1);
    EXPECT_THROW(HexadecimalToColor("FF00"), Engine::ArgumentOutOfRangeError);
    // The "#" that ToRGBHex writes is not accepted here.
    EXPECT_THROW(HexadecimalToColor("#FF0000"), Engine::FormatError);
    EXPECT_EQ(AddTag("10", "color", "#ff5842"), "<color=#ff5842>10</color>");
    EXPECT_EQ(AddTag("10", "size", 4), "<size=4>10</size>");
}

TEST(Values, FormatNamesAndDates) {
    // Each capital starts a word, a digit doesn't, and one leading underscore is dropped. Words
    // wholly in capitals keep them. Time spans wrap after a day: 1500 is 25 * 60, shown as 01 and
    // 00.
    const std::pair<std::string, const char*> CASES[] = {
        {CamelToSnakeCase("LobbyPage"), "lobby_page"},
        {CamelToSnakeCase("ABCView"), "a_b_c_view"},
        {CamelToSnakeCase("Page2D"), "page2_d"},
        {CamelToSnakeCase("_Abc"), "_abc"},
        {CamelToSnakeCase("_abc"), "abc"},
        {CamelToSnakeCase(""), ""},
        {LowerToUpperCase("hello bIG WORLD, it's élan"), "Hello Big WORLD, It's Élan"},
        {AddCharacter("a", U'★', 3), "a★★★"},
        {GetDescription(Grade::Epic), "very rare"},
        {GetDescription(Grade::Secret), "Secret"},
        {GetDescription(Grade(9)), "9"},
        {DateTimeToString(Engine::DateTime::Of(2024, 3, 7)), "2024/3/7"},
        {DateTimeToString(std::nullopt, "never"), "never"},
        {IntToTimeSpan(75, ':'), "01:15"},
        {IntToTimeSpan(1439, ':'), "23:59"},
        {IntToTimeSpan(1500, U'시'), "01시00"},
        {FloatToTimeSpan(1.5f, ':'), "00:01"},
    };
    for (const auto& [written, expected] : CASES) EXPECT_EQ(written, expected);
    EXPECT_THROW(AddCharacter("a", 'b', -1), Engine::ArgumentOutOfRangeError);
}

TEST(Values, CompareNumbersAndRotateVectors) {
    // There is no tolerance: even 1e-40f, too small for a normal float, is not zero.
    EXPECT_TRUE(IsZero(-0.0f) && !IsZero(0.0001f) && !IsZero(1e-40f) && IsZero(0.0));
    EXPECT_TRUE(IsEqual(0.3f, 0.3f) && !IsEqual(0.3f, std::nextafter(0.3f, 1.0f)));
    EXPECT_LT(Engine::Distance(Rotate({1, 0}, std::numbers::pi_v<float> / 2), {0, 1}), 1e-6f);
    // Angles grow anticlockwise from straight up, so left is 90 and right is 270 rather than -90.
    const std::pair<Engine::Vector3, float> ANGLES[] = {
        {{0, 1}, 0}, {{-1, 0}, 90}, {{0, -1}, 180}, {{1, 0}, 270}};
    for (const auto& [to, angle] : ANGLES) EXPECT_NEAR(CalculateAngle({}, to), angle, 1e-3f);
    EXPECT_EQ(Xz({1, 2, 3}), Engine::Vector2(1, 3));
    EXPECT_EQ(FilterYz({1, 2, 3}), Engine::Vector3(0, 2, 3));
}
