/*
 * Turns colours, names, dates and durations into text, reads colour codes, and does small
 * calculations on numbers and vectors. The functions share no state and return new values.
 * LowerToUpperCase takes whole characters from UTF-8 text and hands each finished word to
 * Capitalised, while CamelToSnakeCase goes byte by byte and looks for A to Z only. Both duration
 * functions end in HoursAndMinutes.
 */
#include "extras/utility/extension/Values.h"

#include <limits>
#include "engine/base/Crypto.h"
#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"
#include "engine/base/Text.h"

namespace VelmorGames::Utility::UtilityExtension {
namespace {
// Whole days drop out, as the hours are those within a day: 1500 minutes give 01 and 00.
std::string HoursAndMinutes(Engine::TimeSpan span, char32_t between) {
    return AddCharacter(Engine::Format("{0:00}", span.Hours()), between, 1) +
           Engine::Format("{0:00}", span.Minutes());
}

bool IsLetter(char32_t character) { return Engine::CategoryOf(character).starts_with('L'); }

std::string Capitalised(std::string_view word) {
    // An empty word also returns here, so the code below has at least one character to take.
    if (word == Engine::ToUpper(word)) return std::string(word);
    std::string_view rest = word;
    Engine::TakeCharacter(rest);
    // The difference in size is the length of the first character in bytes, which can be more than
    // one.
    return Engine::ToUpper(word.substr(0, word.size() - rest.size())) + Engine::ToLower(rest);
}
}  // namespace

std::uint8_t ToByte(float f) { return static_cast<std::uint8_t>(Engine::Clamp01(f) * 255); }

// Drops the alpha. The leading "#" must be removed before the text can go to HexadecimalToColor.
std::string ToRGBHex(Engine::Color c) {
    return Engine::Format("#{0:X2}{1:X2}{2:X2}", ToByte(c.r), ToByte(c.g), ToByte(c.b));
}

Engine::Color HexadecimalToColor(const std::string& code) {
    if (code.size() < 6) throw Engine::ArgumentOutOfRangeError("The colour code is too short: " + code);
    const auto channel = [&code](std::size_t at) {
        const auto byte = Engine::FromHex(code.substr(at, 2));
        if (!byte) throw Engine::FormatError("Invalid colour code: " + code);
        // The cast to an unsigned byte comes first, since char can be signed and FF would then be
        // -1 instead of 255.
        return static_cast<float>(static_cast<std::uint8_t>((*byte)[0])) / 255;
    };
    return {channel(0), channel(2), channel(4), code.size() == 8 ? channel(6) : 1};
}

// Each capital starts a new part, so a run of capitals is split: UIPage becomes _U_I_Page and
// finally u_i_page.
std::string CamelToSnakeCase(const std::string& input) {
    std::string snake;
    for (const char c : input) {
        if (c >= 'A' && c <= 'Z') snake += '_';
        snake += c;
    }
    if (snake.starts_with('_')) snake.erase(0, 1);
    return Engine::ToLower(snake);
}

std::string LowerToUpperCase(const std::string& input) {
    std::string text, word;
    for (std::string_view rest = input; !rest.empty();) {
        const std::string_view before = rest;
        const char32_t character = Engine::TakeCharacter(rest);
        const std::string_view taken = before.substr(0, before.size() - rest.size());
        // An apostrophe inside a word belongs to it, so "don't" becomes "Don't" and not "Don'T".
        if (IsLetter(character) || (character == '\'' && !word.empty())) {
            word += taken;
            continue;
        }
        text += Capitalised(std::exchange(word, {}));
        text += taken;
    }
    // The last word has no separator after it to complete it in the loop.
    return text + Capitalised(word);
}

std::string AddCharacter(const std::string& targetString, char32_t addedChar, int count) {
    if (count < 0) throw Engine::ArgumentOutOfRangeError("count");
    std::string text = targetString;
    while (count-- > 0) Engine::AppendCharacter(text, addedChar);
    return text;
}

std::string DateTimeToString(Engine::DateTime time) { return time.ToString("y/M/d"); }
std::string DateTimeToString(const std::optional<Engine::DateTime>& time, const std::string& defaultString) {
    return time ? DateTimeToString(*time) : defaultString;
}

std::string IntToTimeSpan(int time, char32_t seperateChar) {
    return HoursAndMinutes(Engine::TimeSpan::FromMinutes(time), seperateChar);
}
std::string FloatToTimeSpan(float time, char32_t seperateChar) {
    return HoursAndMinutes(Engine::TimeSpan::FromMinutes(time), seperateChar);
}

// The limit is the smallest positive float, so there is no tolerance for rounding errors.
bool IsZero(float value) { return std::abs(value) < std::numeric_limits<float>::denorm_min(); }
bool IsZero(double value) { return std::abs(value) < std::numeric_limits<float>::denorm_min(); }
bool IsEqual(float value, float targetValue) { return IsZero(value - targetValue); }

Engine::Vector2 Rotate(Engine::Vector2 v, float delta) {
    const float cosine = std::cos(delta), sine = std::sin(delta);
    return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

// In the x-y plane, a target to the left gives 90 and one to the right 270.
float CalculateAngle(Engine::Vector3 from, Engine::Vector3 to) {
    return Engine::Quaternion::FromTo({0, 1, 0}, to - from).EulerAngles().z;
}
}  // namespace VelmorGames::Utility::UtilityExtension
