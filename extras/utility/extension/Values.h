// Converts values: colours, rich text, names, dates, and simple geometry.
#pragma once
#include <optional>
#include <string>
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/base/Math.h"

namespace VelmorGames::Utility::UtilityExtension {
// ---- colours and rich text

std::uint8_t ToByte(float f);           // 0 to 1 becomes 0 to 255, truncated
std::string ToRGBHex(Engine::Color c);  // "#RRGGBB"
// "RRGGBB" or "RRGGBBAA", without "#". Throws if the code is invalid.
Engine::Color HexadecimalToColor(const std::string& code);
// AddTag("10", "color", "#ff5842") is <color=#ff5842>10</color>.
template <class T>
std::string AddTag(const std::string& target, const std::string& tagName, const T& value) {
    return Engine::Format("<{0}={1}>{2}</{3}>", tagName, value, target, tagName);
}

// ---- texts

std::string CamelToSnakeCase(const std::string& input);  // LobbyPage becomes lobby_page
// Capitalises the first letter of each word and lowers the others. Words in capitals stay unchanged.
std::string LowerToUpperCase(const std::string& input);
std::string AddCharacter(const std::string& targetString, char32_t addedChar, int count);

// Returns the result of  const char* DescriptionOf(Type)  if the type has this
// function, else the value's name.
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
// Formats minutes as hours and minutes of a day: 75 becomes 01:15 with the separator ":".
std::string IntToTimeSpan(int time, char32_t seperateChar);
std::string FloatToTimeSpan(float time, char32_t seperateChar);

// ---- numbers; only exactly 0 counts as zero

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
