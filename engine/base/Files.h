// Reading and replacing whole files. A file is replaced at one stroke: whoever kills the program, or the
// power, at any moment finds either the old content or the new one.
#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include "engine/base/Result.h"

namespace Engine {
enum class FileAccess { EVERYBODY, OWNER_ONLY };

[[nodiscard]] Result<std::string> ReadFile(const std::filesystem::path& file);
// Makes the folders above the file as needed.
[[nodiscard]] Result<> ReplaceFile(const std::filesystem::path& file, std::string_view content,
                                   FileAccess access = FileAccess::EVERYBODY);
// Moves a file over another one, and makes sure that this outlives a power cut.
[[nodiscard]] Result<> MoveFile(const std::filesystem::path& from, const std::filesystem::path& to);

std::filesystem::path ProgramFolder();  // where the running program lies
}  // namespace Engine
