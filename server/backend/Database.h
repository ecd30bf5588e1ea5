#pragma once
#include <cstdint>
#include <functional>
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
// The backend's persistent storage. Data from players is always a bound value, never part of a statement.
// Several programs may have the same file open: each change is a transaction that waits for the others.
class Database {
public:
    // Texts are stored as blobs. A text literal in a statement has another type and never equals them, so
    // bind that one as well.
    using Value = std::variant<std::monostate, std::int64_t, std::string>;

    class Row {
    public:
        explicit Row(std::vector<Value> values) : _values(std::move(values)) {}
        // Returns 0 or an empty text if a damaged disk has changed the type of the value.
        std::int64_t Number(std::size_t column) const { return As<std::int64_t>(column); }
        const std::string& Text(std::size_t column) const { return As<std::string>(column); }
        // For replies, which may contain only UTF-8 and the years 1 to 9999. A damaged disk may have changed
        // the value to anything else, and then every reply with it would fail.
        std::string Utf8(std::size_t column) const;
        std::int64_t Time(std::size_t column) const;  // milliseconds since 1970
        bool IsNull(std::size_t column) const { return _values.at(column).index() == 0; }
        const std::vector<Value>& Values() const { return _values; }

    private:
        template <class T>
        const T& As(std::size_t column) const {
            static const T NONE{};
            const T* value = std::get_if<T>(&_values.at(column));
            return value ? *value : NONE;
        }
        std::vector<Value> _values;
    };

    // Rolled back if it goes out of scope without Commit.
    class Transaction {
    public:
        explicit Transaction(Database& database);
        Transaction(const Transaction&) = delete;
        ~Transaction();
        // Returns when the change is on the disk. Throws if another program has replaced the file with a
        // repaired one.
        void Commit();

    private:
        Database& _database;
        bool _open = true;
    };

    // An empty name means in memory only.
    explicit Database(const std::string& file);

    // Runs one statement; each "?" in it takes the next value. Throws if SQLite reports an error.
    template <class... Values>
    std::vector<Row> Run(std::string_view statement, Values&&... values) {
        std::vector<Row> rows;
        Execute(statement, {Value(std::forward<Values>(values))...},
                [&rows](Row row) { rows.push_back(std::move(row)); });
        return rows;
    }
    template <class... Values>
    std::optional<Row> First(std::string_view statement, Values&&... values) {
        std::vector<Row> rows = Run(statement, std::forward<Values>(values)...);
        if (rows.empty()) return std::nullopt;
        return std::move(rows.front());
    }
    // Passes on each row as soon as it has been read, so that the rows before a failure are not lost.
    void Each(std::string_view statement, const std::function<void(Row)>& take) {
        Execute(statement, {}, take);
    }
    void InsertIfNew(const std::string& table, const Row& row);

private:
    void Execute(std::string_view statement, const std::vector<Value>& values,
                 const std::function<void(Row)>& take);
    [[noreturn]] void Fail() const;
    bool IsReplaced() const;

    struct Close {
        void operator()(sqlite3* connection) const;
    };
    std::unique_ptr<sqlite3, Close> _connection;
};

// The file is not a database, is damaged, or was replaced by another one.
class DamagedDatabase : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};
}  // namespace Server
