/*
 * Prepares a database file before it is opened. One function rewrites a file that holds each block
 * once into the layout with repeated blocks; the other moves a file that fails SQLite's integrity
 * check out of the way. Both hold a lock on the folder from the first check to the last change, so
 * that the file they judged is the one they replace or move.
 */
#include "server/backend/DatabaseFile.h"

#include <sqlite3.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <numeric>
#include <stdexcept>
#include <string_view>

#include "engine/base/Files.h"
#include "server/backend/Database.h"
#include "server/backend/TripleStorage.h"
#include "server/keys/FolderLock.h"

namespace Server {
namespace {
// Returns true also if up to half of the header is damaged.
bool HasHeaderAt(const std::string& file, std::streamoff offset) {
    constexpr std::string_view HEADER("SQLite format 3\0", 16);
    // No header byte is an x, so bytes that cannot be read count as different. A missing or too
    // short file thus has no header there.
    std::string text(HEADER.size(), 'x');
    std::ifstream(file, std::ios::binary).seekg(offset).read(text.data(), std::ssize(text));
    const auto different = std::inner_product(HEADER.begin(), HEADER.end(), text.begin(), std::size_t{0},
                                              std::plus(), std::not_equal_to());
    // Of 16 bytes, 8 may differ; with 9, it is not a header.
    return different <= HEADER.size() / 2;
}

// Checks both other copies, because one of them may be damaged.
bool IsStoredOnce(const std::string& file) {
    return HasHeaderAt(file, 0) && !HasHeaderAt(file, STORED_BLOCK) && !HasHeaderAt(file, 2 * STORED_BLOCK);
}

// Merges the journal into the file and removes it. Throws if that fails, for example because a server of the
// older version uses the file.
void MergeJournal(const std::string& file) {
    sqlite3* connection = nullptr;
    sqlite3_open(file.c_str(), &connection);
    const int result = sqlite3_exec(connection, "PRAGMA journal_mode = DELETE", nullptr, nullptr, nullptr);
    // The message belongs to the connection, so it is copied before closing.
    const std::string reason = sqlite3_errmsg(connection);
    sqlite3_close(connection);
    // Damage does not stop the conversion; the content is then converted as it is.
    const bool isDamaged = result == SQLITE_CORRUPT || result == SQLITE_NOTADB;
    if (result != SQLITE_OK && !isDamaged) throw std::runtime_error(file + ": " + reason);
}

std::string StoredThreeTimes(std::string_view content) {
    std::string stored;
    for (; !content.empty(); content.remove_prefix(std::min<std::size_t>(STORED_BLOCK, content.size()))) {
        const std::string_view block = content.substr(0, STORED_BLOCK);
        for (int copy = 0; copy < STORED_COPIES; ++copy) {
            // Pads with zeros to the next block boundary, so that each copy starts on one. With
            // blocks of 4 bytes and three copies, "abcdef" becomes "abcd" at 0, 4 and 8, then "ef"
            // at 12, 16 and 20. The last copy is not padded, which makes 22 bytes.
            stored.resize((stored.size() + STORED_BLOCK - 1) / STORED_BLOCK * STORED_BLOCK);
            stored += block;
        }
    }
    return stored;
}

bool IsIntact(const std::string& file) {
    try {
        return Database(file).First("PRAGMA integrity_check(1)")->Text(0) == "ok";
    } catch (const DamagedDatabase&) {
        return false;
    }
}
}  // namespace

void ConvertIfStoredOnce(const std::string& file) {
    const FolderLock lock(std::filesystem::path(file).parent_path());
    if (!IsStoredOnce(file)) return;
    // Must come before reading: changes that are still in the journal would be missing from the
    // content.
    MergeJournal(file);
    const auto content = Engine::ReadFile(file);
    if (!content) throw std::runtime_error(content.Why());
    const auto written =
        Engine::ReplaceFile(file, StoredThreeTimes(*content), Engine::FileAccess::OWNER_ONLY);
    if (!written) throw std::runtime_error(written.Why());
}

bool MoveToBackupIfDamaged(const std::string& file) {
    const FolderLock lock(std::filesystem::path(file).parent_path());
    if (!Engine::FileExists(file) || IsIntact(file)) return false;
    std::string backup = file + ".damaged";
    // The names tried are ".damaged", ".damaged2", ".damaged3" and so on, so an earlier backup is
    // kept.
    for (int number = 2; Engine::FileExists(backup); ++number)
        backup = file + ".damaged" + std::to_string(number);
    // The main file goes last. If the program ends in between, it still has its old name, and the
    // next call checks it again.
    for (const char* part : {"-wal", "-shm", ""}) {
        std::error_code ignored;  // not every part exists
        std::filesystem::rename(file + part, backup + part, ignored);
    }
    return true;
}
}  // namespace Server
