// A query fails at the first damaged page that it reaches. So this code collects the player ids from several
// tables, from both ends of each, and then reads the rows of each player separately, which avoids the damage.
// All rows go into a new file, which replaces the damaged one only when it is complete.
#include "server/backend/Repair.h"

#include <algorithm>
#include <filesystem>
#include <optional>
#include <set>
#include <utility>

#include "engine/base/Files.h"
#include "server/backend/Database.h"
#include "server/keys/FolderLock.h"

namespace Server {
namespace {
constexpr const char* FILE_SUFFIXES[] = {"-wal", "-shm", ""};

constexpr const char* OF_PLAYER = "bundle = ? AND player = ?";
struct Table {
    const char* name;
    const char* withoutIndex;  // selects the same rows without the index, which may be damaged
};
// A player is copied with all rows of these tables or not at all: an incomplete copy would mix old and new
// progress.
constexpr Table PLAYER_TABLES[] = {{"logins", "bundle = ? AND +player = ? AND provider >= 0"},
                                   {"slots", "+bundle = ? AND +player = ?"},
                                   {"items", OF_PLAYER}};
// Rows of these tables are independent of each other.
constexpr const char* INDEPENDENT_TABLES[] = {"orders", "remembered", "answers", "matches"};

bool IsIntact(const std::string& file) {
    try {
        Database database(file);
        if (database.First("PRAGMA integrity_check(1)")->Text(0) != "ok") return false;
        const auto orphans = database.Run("PRAGMA foreign_key_check");
        return std::none_of(orphans.begin(), orphans.end(),
                            [](const Database::Row& row) { return row.Text(0) == "logins"; });
    } catch (const DamagedDatabase&) {
        return false;
    }
}

using Rows = std::vector<Database::Row>;

// Reads from both ends up to the damage, so some rows may come twice.
Rows ReadableRows(Database& damaged, const std::string& columns, const std::string& table) {
    Rows rows;
    for (const char* order : {"ASC", "DESC"}) {
        try {
            damaged.Each("SELECT " + columns + " FROM " + table + " ORDER BY 1 " + order,
                         [&rows](Database::Row row) { rows.push_back(std::move(row)); });
            break;
        } catch (const DamagedDatabase&) {
        }
    }
    return rows;
}

struct Player {
    std::string bundle, id;
    auto operator<=>(const Player&) const = default;
};

// Returns nullopt if the damage prevents reading all rows.
std::optional<Rows> RowsOf(Database& damaged, const Player& player, const std::string& table,
                           const std::string& condition) {
    try {
        return damaged.Run("SELECT * FROM " + table + " WHERE " + condition, player.bundle, player.id);
    } catch (const DamagedDatabase&) {
        return std::nullopt;
    }
}

void CopyPlayer(const Player& player, Database& damaged, Database& fresh) {
    Database::Transaction transaction(fresh);
    const auto copy = [&](const std::string& table, const std::string& condition) {
        const auto rows = RowsOf(damaged, player, table, condition);
        for (const auto& row : rows.value_or(Rows())) fresh.InsertIfNew(table, row);
        return rows.has_value();
    };
    // Without a profile, the player becomes a guest; without sessions, the player has to sign in again.
    copy("players", "bundle = ? AND id = ?");
    fresh.Run("INSERT OR IGNORE INTO players VALUES (?, ?, ?, ?, ?, NULL, 0, 0)", player.bundle, player.id,
              std::string("guest"), std::string("1"), std::string());
    copy("sessions", OF_PLAYER);
    // Try both conditions: a damaged player id in the table or in its index hides the row from one of them.
    for (const Table& table : PLAYER_TABLES) {
        const bool isRead = copy(table.name, OF_PLAYER);
        if (!copy(table.name, table.withoutIndex) && !isRead) return;
    }
    transaction.Commit();
}

void CopyAll(Database& damaged, Database& fresh) {
    fresh.Run("PRAGMA foreign_keys = OFF");  // a stored reply for a missing player does no harm
    std::set<std::string> tables;
    for (const auto& table : damaged.Run("SELECT name, sql FROM sqlite_master WHERE sql IS NOT NULL")) {
        fresh.Run(table.Text(1));
        tables.insert(table.Text(0));
    }
    std::set<Player> players;
    const auto collect = [&](const std::string& table, const std::string& id) {
        for (const auto& row : ReadableRows(damaged, "bundle, " + id, table))
            players.insert({row.Text(0), row.Text(1)});
    };
    collect("players", "id");
    // Not from logins: a player id that occurs only there is damaged.
    for (const char* table : {"slots", "items"}) collect(table, "player");
    for (const Player& player : players) CopyPlayer(player, damaged, fresh);

    Database::Transaction transaction(fresh);
    for (const char* table : INDEPENDENT_TABLES)
        if (tables.contains(table))
            for (const auto& row : ReadableRows(damaged, "*", table)) fresh.InsertIfNew(table, row);
    transaction.Commit();
}

void Remove(const std::string& file) {
    for (const char* part : FILE_SUFFIXES) std::filesystem::remove(file + part);
}

void MoveToBackup(const std::string& file) {
    std::string backup = file + ".damaged";
    for (int number = 2; Engine::IsThere(backup); ++number)
        backup = file + ".damaged" + std::to_string(number);
    for (const char* part : FILE_SUFFIXES) {
        std::error_code ignored;  // not every part exists
        std::filesystem::rename(file + part, backup + part, ignored);
    }
}
}  // namespace

bool RepairIfDamaged(const std::string& file) {
    const std::string repaired = file + ".repaired";
    const FolderLock lock(std::filesystem::path(file).parent_path());
    // Keep the damaged file locked, so that no other program writes to it before the repaired one has
    // replaced it.
    std::optional<Database> damaged;
    std::optional<Database::Transaction> writeLock;
    if (Engine::IsThere(file)) {
        if (IsIntact(file)) return false;
        Remove(repaired);
        Database fresh(repaired);
        try {
            writeLock.emplace(damaged.emplace(file));
            CopyAll(*damaged, fresh);
        } catch (const DamagedDatabase&) {
            // Not even the list of tables is readable. The new file stays empty.
        }
    }
    // If only a repaired file exists, the program was killed between the next two lines.
    if (!Engine::IsThere(repaired)) return false;
    MoveToBackup(file);
    std::filesystem::rename(repaired, file);
    return true;
}
}  // namespace Server
