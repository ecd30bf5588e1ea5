// Collects the problems that the rules find in the resources. A message names the file or table, the row, the
// wrong value and the consequence.
#pragma once
#include <fmt/format.h>
#include <map>
#include "game/tables/BaseManager.h"

namespace Check {
// The text of an enum member or number in messages.
template <class T>
std::string NameOf(T value) {
    if constexpr (std::is_enum_v<T>)
        return boost::describe::enum_to_string(value, "?");
    else
        return std::to_string(value);
}

class Report {
public:
    template <class... Values>
    void Expect(bool holds, fmt::format_string<Values...> message, Values&&... values) {
        if (!holds) problems.push_back(fmt::format(message, std::forward<Values>(values)...));
    }

    // For one row of a table; the message starts with its table and index.
    template <class Row, class... Values>
    requires std::is_base_of_v<MasterData::BaseTable<Row>, Row>
    void Expect(const Row& row, bool holds, fmt::format_string<Values...> message, Values&&... values) {
        if (holds) return;
        problems.push_back(
            fmt::format("{}, Index {}: ", MasterData::BaseManager<Row>::TableName(), row.Index) +
            fmt::format(message, std::forward<Values>(values)...));
    }

    // Each row must have a different value in this column.
    template <class Rows, class KeyOf>
    void ExpectUnique(const Rows& rows, const char* column, KeyOf keyOf) {
        std::map<decltype(keyOf(*rows.begin())), int> indexOf;
        for (const auto& row : rows) {
            const auto [first, isNew] = indexOf.try_emplace(keyOf(row), row.Index);
            Expect(row, isNew, "duplicate {} {}, already used by Index {}", column, NameOf(first->first),
                   first->second);
        }
    }

    std::vector<std::string> problems;
};
}  // namespace Check
