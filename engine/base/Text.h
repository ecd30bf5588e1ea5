// Walking through UTF-8 text and taking it apart. Searching needs nothing of ours: UTF-8 compares byte by
// byte.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
constexpr char32_t DAMAGED_CHARACTER = 0xFFFD;  // stands for every byte that is not UTF-8

// Takes the first character off a text that is not empty.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

std::string_view CategoryOf(char32_t character);  // its kind in Unicode, such as "Lu"

// A text element is what a reader sees as one letter: a character with the marks that follow it.
std::vector<std::string_view> TextElements(std::string_view text);

std::string_view Trim(std::string_view text);  // without white space at both ends
std::vector<std::string_view> Split(std::string_view text, char separator);  // keeps empty parts
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
}  // namespace Engine
