// Collects what is wrong with the resources. A rule states what it expects and what to say if it does not
// hold.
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

    // About one row of a table, which is named before the complaint.
    template <class Row, class... Values>
    requires std::is_base_of_v<MasterData::BaseTable<Row>, Row>
    void Expect(const Row& row, bool holds, fmt::format_string<Values...> complaint, Values&&... values) {
        if (holds) return;
        complaints.push_back(
            fmt::format("{}, Index {}: ", MasterData::BaseManager<Row>::TableName(), row.Index) +
            fmt::format(complaint, std::forward<Values>(values)...));
    }

    // No two rows may answer the same.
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
