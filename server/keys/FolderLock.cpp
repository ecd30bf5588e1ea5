#include "server/keys/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Server {
// Some file systems on a network know no locks: there two programs that begin at once are on their own.
FolderLock::FolderLock(const std::filesystem::path& folder)
    : _folder(open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    if (_folder >= 0) flock(_folder, LOCK_EX);
}
FolderLock::~FolderLock() {
    if (_folder >= 0) close(_folder);
}
}  // namespace Server
