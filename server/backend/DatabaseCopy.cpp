#include "server/backend/DatabaseCopy.h"

#include <filesystem>
#include <stdexcept>

#include "engine/base/Files.h"
#include "server/keys/FolderLock.h"

namespace Server {
namespace fs = std::filesystem;

namespace {
std::string CopyOf(const std::string& file) { return file + ".copy"; }

// An empty file can remain after a power cut.
bool IsSound(const std::string& file) {
    std::error_code missing;
    if (fs::file_size(file, missing) == 0 || missing) return false;
    try {
        return Database(file).First("PRAGMA integrity_check(1)")->Text(0) == "ok";
    } catch (const DamagedDatabase&) {
        return false;
    }
}
}  // namespace

std::string RestoreIfDamaged(std::string file) {
    const FolderLock lock(fs::path(file).parent_path());
    if (IsSound(file)) return file;
    for (const char* part : {"", "-wal"})  // SQLite would apply the old journal to the copy
        if (Engine::FileExists(file + part)) (void)Engine::MoveToBackup(file + part);
    if (IsSound(CopyOf(file))) fs::copy_file(CopyOf(file), file);
    Database created(file);  // while the folder is locked
    return file;
}

void RenewCopy(Database& database, const std::string& file) {
    const FolderLock lock(fs::path(file).parent_path());
    const std::string fresh = CopyOf(file) + ".tmp";
    fs::remove(fresh);
    database.Run("VACUUM INTO CAST(? AS TEXT)", fresh);
    fs::permissions(fresh, fs::perms::owner_read | fs::perms::owner_write);
    if (const auto moved = Engine::MoveFile(fresh, CopyOf(file)); !moved)
        throw std::runtime_error(moved.Why());
}
}  // namespace Server
