/*
 * Keeps a second file beside the database, puts it in place of a damaged or missing one before
 * opening, and renews it from the open database.
 */
#include "server/backend/DatabaseCopy.h"

#include <filesystem>

#include "engine/base/Files.h"

namespace Server {
namespace fs = std::filesystem;

namespace {
std::string CopyOf(const std::string& file) { return file + ".copy"; }

// An empty file can remain after a power cut.
bool IsSound(const std::string& file) {
    // A missing file is reported through the error code instead of an exception, and counts as not
    // sound.
    std::error_code missing;
    if (fs::file_size(file, missing) == 0 || missing) return false;
    try {
        return Database(file).First("PRAGMA integrity_check(1)")->Text(0) == "ok";
    } catch (const DamagedDatabase&) {
        return false;
    }
}
}  // namespace

const std::string& RestoreIfDamaged(const std::string& file) {
    if (IsSound(file)) return file;
    for (const char* part : {"", "-wal"})  // SQLite would apply the old journal to the copy
        if (Engine::FileExists(file + part)) (void)Engine::MoveToBackup(file + part);
    if (IsSound(CopyOf(file))) fs::copy_file(CopyOf(file), file);
    return file;
}

void RenewCopy(Database& database, const std::string& file) {
    const std::string fresh = CopyOf(file) + ".tmp";
    // VACUUM INTO fails if its target already has content, which an interrupted renewal can leave
    // behind.
    fs::remove(fresh);
    database.Run("VACUUM INTO ?", fresh);
    fs::rename(fresh, CopyOf(file));
}
}  // namespace Server
