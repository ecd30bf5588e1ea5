// Random secrets of one installation. None is compiled in: each is made when it is first asked for.
#pragma once
#include <cstddef>
#include <filesystem>
#include <string>
#include <string_view>

namespace Server {
constexpr std::size_t KEY_BYTES = 32;

// Two digits for each byte.
std::string Hexadecimal(std::string_view bytes);

// That many random bytes, written as twice as many hexadecimal digits.
std::string RandomText(std::size_t bytes);

// A short text that only this content has.
std::string Fingerprint(std::string_view content);

// The key kept in the file, which only its owner may read. The first caller makes it; when two programs start
// at the same moment, both get the same one. Throws when the file cannot be made or is not a key.
std::string ReadOrMakeKey(const std::filesystem::path& file);

// Replaces the file as a whole or not at all, readable by its owner only.
void WriteOwnerOnly(const std::filesystem::path& file, std::string_view content);
}  // namespace Server
