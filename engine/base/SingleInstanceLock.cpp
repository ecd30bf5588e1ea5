/*
 * Holds an exclusive flock on a file in the data folder for as long as the object lives.
 */
#include "engine/base/SingleInstanceLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>
#include <cerrno>
#include <stdexcept>

namespace Engine {
SingleInstanceLock::SingleInstanceLock(const std::filesystem::path& folder) {
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    _file = ::open((folder / "running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    // Only EWOULDBLOCK proves that another holder exists; other failures let the game start
    // without a lock.
    if (_file < 0 || ::flock(_file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    ::close(_file);
    throw std::runtime_error("The game is already running. Another process uses the folder " +
                             folder.string());
}

SingleInstanceLock::~SingleInstanceLock() {
    if (_file >= 0) ::close(_file);
}
}  // namespace Engine
