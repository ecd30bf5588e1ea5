#include "server/keys/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Server {
// Some network file systems have no locks. There, programs that start at the same moment are not protected.
FolderLock::FolderLock(const std::filesystem::path& folder)
    : _folder(open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    if (_folder >= 0) flock(_folder, LOCK_EX);
}
FolderLock::~FolderLock() {
    if (_folder >= 0) close(_folder);
}
}  // namespace Server
