// Reads and replaces whole files. A file is replaced atomically: after a crash or a power failure it has
// either its old or its new content.
#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include "engine/base/Result.h"

namespace Engine {
enum class FileAccess { ALL_USERS, OWNER_ONLY };

[[nodiscard]] Result<std::string> ReadFile(const std::filesystem::path& file);
bool FileExists(const std::filesystem::path& file);  // true also for a file that cannot be read
// Creates missing parent folders.
[[nodiscard]] Result<> ReplaceFile(const std::filesystem::path& file, std::string_view content,
                                   FileAccess access = FileAccess::ALL_USERS);
// Moves a file, replacing an existing one. The move is flushed to disk, so it survives a power failure.
[[nodiscard]] Result<> MoveFile(const std::filesystem::path& from, const std::filesystem::path& to);

// Moves an unusable file to a backup file beside it (NAME.aside), so that a new one can replace it and the
// old content can still be examined.
[[nodiscard]] Result<> MoveToBackup(const std::filesystem::path& file);

std::filesystem::path ProgramFolder();  // folder of the running executable
}  // namespace Engine
