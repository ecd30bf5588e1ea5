#pragma once
#include <filesystem>

namespace Engine {
// Prevents a second game with the same data folder, because two would overwrite each other's changes. The
// system releases the lock when the process ends, even after a crash.
class SingleInstanceLock {
public:
    // Throws std::runtime_error if another process holds the lock. A read-only folder needs no lock.
    explicit SingleInstanceLock(const std::filesystem::path& folder);
    SingleInstanceLock(const SingleInstanceLock&) = delete;
    ~SingleInstanceLock();

private:
    int _file;
};
}  // namespace Engine
