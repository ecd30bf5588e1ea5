#include "server/backend/Database.h"

#include <sqlite3.h>

#include <memory>

namespace Server {
namespace {
constexpr int BUSY_MILLISECONDS = 5000;  // timeout of a change that waits for another program

using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

void Bind(sqlite3_stmt* statement, int index, const Database::Value& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value)) sqlite3_bind_int64(statement, index, *number);
    if (const auto* text = std::get_if<std::string>(&value))
        sqlite3_bind_text64(statement, index, text->data(), text->size(), SQLITE_STATIC, SQLITE_UTF8);
}

Database::Value Read(sqlite3_stmt* statement, int column) {
    if (sqlite3_column_type(statement, column) == SQLITE_INTEGER)
        return std::int64_t{sqlite3_column_int64(statement, column)};
    const auto* bytes = static_cast<const char*>(sqlite3_column_blob(statement, column));
    return bytes ? std::string(bytes, sqlite3_column_bytes(statement, column)) : std::string();
}
}  // namespace

void Database::Close::operator()(sqlite3* connection) const { sqlite3_close(connection); }

Database::Database(const std::string& file) {
    sqlite3* connection = nullptr;
    const int result = sqlite3_open(file.c_str(), &connection);
    _connection.reset(connection);
    if (result != SQLITE_OK) Fail();
    sqlite3_busy_timeout(connection, BUSY_MILLISECONDS);
    Run("PRAGMA journal_mode = WAL");  // other programs can read while the game saves
    // In pages of 4 KB. By default, the journal takes up to 4 MB, which may be the last free space.
    Run("PRAGMA wal_autocheckpoint = 100");
    Run("PRAGMA foreign_keys = ON");
}

std::vector<Database::Row> Database::Execute(std::string_view text, const std::vector<Value>& values) {
    sqlite3_stmt* prepared = nullptr;
    if (sqlite3_prepare_v2(_connection.get(), text.data(), static_cast<int>(text.size()), &prepared,
                           nullptr) != SQLITE_OK) {
        Fail();
    }
    const Statement statement(prepared, &sqlite3_finalize);
    for (std::size_t i = 0; i < values.size(); ++i) Bind(prepared, static_cast<int>(i) + 1, values[i]);

    std::vector<Row> rows;
    int result;
    while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
        std::vector<Value> row;
        for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
            row.push_back(Read(prepared, column));
        }
        rows.emplace_back(std::move(row));
    }
    if (result != SQLITE_DONE) Fail();
    return rows;
}

void Database::Fail() const {
    const int kind = sqlite3_errcode(_connection.get()) & 0xFF;
    const char* reason = sqlite3_errmsg(_connection.get());
    if (kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB) throw DamagedDatabase(reason);
    throw std::runtime_error(reason);
}

// Takes the write lock immediately: a transaction that reads first could lose it to another program and fail.
Database::Transaction::Transaction(Database& database) : _database(database) {
    _database.Run("BEGIN IMMEDIATE");
}

Database::Transaction::~Transaction() {
    // A full disk may have rolled it back already.
    if (_open) sqlite3_exec(_database._connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::Transaction::Commit() {
    _database.Run("COMMIT");
    _open = false;
}
}  // namespace Server
