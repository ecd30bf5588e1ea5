// Iterates over UTF-8 text and splits it. For searching, use std::string: UTF-8 can be compared byte by byte.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
constexpr char32_t DAMAGED_CHARACTER = 0xFFFD;  // replaces every byte that is not valid UTF-8

// Removes the first character from the text, which must not be empty, and returns it.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

std::string_view CategoryOf(char32_t character);  // the Unicode general category, such as "Lu"

// Splits the text into grapheme clusters: characters together with the combining marks that follow them.
std::vector<std::string_view> TextElements(std::string_view text);

std::string_view Trim(std::string_view text);  // without white space at both ends
std::vector<std::string_view> Split(std::string_view text, char separator);  // keeps empty parts
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
}  // namespace Engine
