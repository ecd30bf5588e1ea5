#pragma once
#include <cstddef>
#include <filesystem>
#include <string>

namespace Server {
constexpr std::size_t KEY_BYTES = 32;

// A random key of this installation, kept in a file that only its owner may read; none is compiled in. The
// first caller makes it, and when two programs start at the same moment, both get the same one. A damaged one
// opens nothing any more and makes room for a new one. Throws when none can be made.
std::string ReadOrMakeKey(const std::filesystem::path& file);
}  // namespace Server
