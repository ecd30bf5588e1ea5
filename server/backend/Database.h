#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

struct sqlite3;

namespace Server {
// The backend's persistent storage: an SQLite file. Data from players is always a bound value, never part of
// a statement. Several programs may have the same file open: each change is a transaction that waits for the
// others.
class Database {
public:
    using Value = std::variant<std::int64_t, std::string>;

    class Row {
    public:
        explicit Row(std::vector<Value> values) : _values(std::move(values)) {}
        // Throw if the value has another type.
        std::int64_t Number(std::size_t column) const { return std::get<std::int64_t>(_values.at(column)); }
        const std::string& Text(std::size_t column) const {
            return std::get<std::string>(_values.at(column));
        }

    private:
        std::vector<Value> _values;
    };

    // Rolled back if it goes out of scope without Commit.
    class Transaction {
    public:
        explicit Transaction(Database& database);
        Transaction(const Transaction&) = delete;
        ~Transaction();
        void Commit();  // returns when the change is on the disk

    private:
        Database& _database;
        bool _open = true;
    };

    explicit Database(const std::string& file);  // ":memory:": without a file

    // Runs one statement; each "?" in it takes the next value. Throws if SQLite reports an error.
    template <class... Values>
    std::vector<Row> Run(std::string_view statement, Values&&... values) {
        return Execute(statement, {Value(std::forward<Values>(values))...});
    }
    template <class... Values>
    std::optional<Row> First(std::string_view statement, Values&&... values) {
        std::vector<Row> rows = Run(statement, std::forward<Values>(values)...);
        if (rows.empty()) return std::nullopt;
        return std::move(rows.front());
    }

private:
    std::vector<Row> Execute(std::string_view statement, const std::vector<Value>& values);
    [[noreturn]] void Fail() const;

    struct Close {
        void operator()(sqlite3* connection) const;
    };
    std::unique_ptr<sqlite3, Close> _connection;
};

// The file is damaged, or not a database.
class DamagedDatabase : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};
}  // namespace Server
