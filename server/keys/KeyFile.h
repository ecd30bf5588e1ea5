#pragma once
#include <cstddef>
#include <filesystem>
#include <string>

namespace Server {
constexpr std::size_t KEY_BYTES = 32;

// Returns the random key of this installation from a file that only its owner may read. The first caller
// creates it; two programs that start at the same moment get the same key. A damaged key file is moved to a
// backup file, and a new key created. Throws if that fails.
std::string ReadOrCreateKey(const std::filesystem::path& file);
}  // namespace Server
