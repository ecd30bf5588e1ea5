// Reading and replacing whole files. A file is replaced at one stroke: whoever kills the program, or the
// power, at any moment finds either the old content or the new one.
#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include "engine/base/Result.h"

namespace Engine {
enum class FileAccess { EVERYBODY, OWNER_ONLY };

// Nothing of the game is larger than 256 MB: such a file is a failure like any other.
[[nodiscard]] Result<std::string> ReadFile(const std::filesystem::path& file);
bool IsThere(const std::filesystem::path& file);  // also if it cannot be read
// Makes the folders above the file as needed.
[[nodiscard]] Result<> ReplaceFile(const std::filesystem::path& file, std::string_view content,
                                   FileAccess access = FileAccess::EVERYBODY);
// Moves a file over another one, and makes sure that this outlives a power cut.
[[nodiscard]] Result<> MoveFile(const std::filesystem::path& from, const std::filesystem::path& to);

// Gives a file that is of no use another name beside it, so that a new one can take its place and the old one
// can still be looked at.
[[nodiscard]] Result<> SetAside(const std::filesystem::path& file);

std::filesystem::path ProgramFolder();  // where the running program lies
}  // namespace Engine
