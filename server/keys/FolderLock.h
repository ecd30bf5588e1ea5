#pragma once
#include <filesystem>

namespace Server {
// Held while something in a folder is looked at and made if it is missing: two programs may begin at the same
// moment. The folder must be there. It waits for whoever holds it, and never outlives its program.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

private:
    int _folder;
};
}  // namespace Server
