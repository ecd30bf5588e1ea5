#pragma once
#include <filesystem>

namespace Server {
// Locks a folder while a file in it is checked, and created if missing: two programs may start at the same
// moment. The folder must exist. The constructor waits until the lock is free; the system releases it if the
// program ends.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

private:
    int _folder;
};
}  // namespace Server
