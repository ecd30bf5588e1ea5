// Collects problems in the resources. Each rule states a condition and the message if it is violated.
#pragma once
#include <fmt/format.h>
#include <set>
#include "game/tables/BaseManager.h"

namespace Check {
class Report {
public:
    template <class... Values>
    void Expect(bool holds, fmt::format_string<Values...> complaint, Values&&... values) {
        if (!holds) complaints.push_back(fmt::format(complaint, std::forward<Values>(values)...));
    }

    // For one row of a table; the message starts with its table and index.
    template <class Row, class... Values>
    requires std::is_base_of_v<MasterData::BaseTable<Row>, Row>
    void Expect(const Row& row, bool holds, fmt::format_string<Values...> complaint, Values&&... values) {
        if (holds) return;
        complaints.push_back(
            fmt::format("{}, Index {}: ", MasterData::BaseManager<Row>::TableName(), row.Index) +
            fmt::format(complaint, std::forward<Values>(values)...));
    }

    // Each row must have a different key.
    template <class Rows, class KeyOf>
    void ExpectUnique(const Rows& rows, const char* what, KeyOf keyOf) {
        std::set<decltype(keyOf(*rows.begin()))> known;
        for (const auto& row : rows)
            Expect(row, known.insert(keyOf(row)).second, "this {} is there already", what);
    }

    std::vector<std::string> complaints;
};

template <class E>
std::string NameOf(E member) {
    return boost::describe::enum_to_string(member, "?");
}
}  // namespace Check
