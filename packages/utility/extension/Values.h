// Turning values into others: colours, rich text, names, dates, and small geometry.
#pragma once
#include <optional>
#include <string>
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Math.h"

namespace VelmorGames::Utility::UtilityExtension {
// ---- colours and rich text

std::uint8_t ToByte(float f);           // 1 becomes 255; the fraction is cut off
std::string ToRGBHex(Engine::Color c);  // "#RRGGBB"
// "RRGGBB" or "RRGGBBAA", without a sign before. Throws for anything else.
Engine::Color HexadecimalToColor(const std::string& code);
// AddTag("10", "color", "#ff5842") is <color=#ff5842>10</color>.
template <class T>
std::string AddTag(const std::string& target, const std::string& tagName, const T& value) {
    return Engine::Format("<{0}={1}>{2}</{3}>", tagName, value, target, tagName);
}

// ---- texts

std::string CamelToSnakeCase(const std::string& input);  // LobbyPage becomes lobby_page
// The first letter of each word becomes a capital, the others small; words all in capitals stay.
std::string LowerToUpperCase(const std::string& input);
std::string AddCharacter(const std::string& targetString, char32_t addedChar, int count);

// What a type's own function  const char* DescriptionOf(Type)  says of the value; else its name.
template <class Enumeration>
std::string GetDescription(Enumeration value) {
    if constexpr (requires { DescriptionOf(value); }) {
        if (const char* description = DescriptionOf(value)) return description;
    }
    return Engine::ToText(value);
}

// ---- dates and durations

std::string DateTimeToString(Engine::DateTime time);  // 2024/3/7
std::string DateTimeToString(const std::optional<Engine::DateTime>& time, const std::string& defaultString);
// From minutes to hours and minutes of one day: 75 becomes 01:15, with ":" between.
std::string IntToTimeSpan(int time, char32_t seperateChar);
std::string FloatToTimeSpan(float time, char32_t seperateChar);

// ---- numbers: nothing but zero counts as zero

bool IsZero(float value);
bool IsZero(double value);
bool IsEqual(float value, float targetValue);

// ---- vectors

inline Engine::Vector2 Xy(Engine::Vector3 self) { return {self.x, self.y}; }
inline Engine::Vector2 Xz(Engine::Vector3 self) { return {self.x, self.z}; }
inline Engine::Vector2 Yz(Engine::Vector3 self) { return {self.y, self.z}; }
inline Engine::Vector3 FilterXy(Engine::Vector3 self) { return {self.x, self.y, 0}; }
inline Engine::Vector3 FilterXz(Engine::Vector3 self) { return {self.x, 0, self.z}; }
inline Engine::Vector3 FilterYz(Engine::Vector3 self) { return {0, self.y, self.z}; }
Engine::Vector2 Rotate(Engine::Vector2 v, float delta);          // radians, counter-clockwise
float CalculateAngle(Engine::Vector3 from, Engine::Vector3 to);  // degrees from straight up, 0 to 360
}  // namespace VelmorGames::Utility::UtilityExtension

namespace UtilityExtension = VelmorGames::Utility::UtilityExtension;
