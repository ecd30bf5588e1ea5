#pragma once
#include <filesystem>

namespace Engine {
// Locks a folder for one process, because two processes would overwrite each other's changes. The system
// releases the lock when the process ends, even after a crash.
class FolderLock {
public:
    // Throws std::runtime_error if another process holds the lock. A read-only folder needs no lock.
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

private:
    int _file;
};
}  // namespace Engine
