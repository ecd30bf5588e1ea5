#pragma once
#include <filesystem>
#include <string>

namespace Server {
// Returns the random key of this installation from a file that only its owner may read. The first caller
// creates it; two programs that start at the same moment get the same key. Throws if that fails.
std::string ReadOrCreateKey(const std::filesystem::path& file);
}  // namespace Server
