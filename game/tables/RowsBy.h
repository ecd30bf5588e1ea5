// Finds the rows of a table by key, using an index stored in the application. The index is selected by a
// function that returns the key of a row:  return First<BossBoxTable, ByBoxIndex>(boxIndex);
#pragma once
#include <boost/unordered/unordered_flat_map.hpp>
#include "engine/core/Application.h"
#include "game/tables/BaseManager.h"
#include "game/tables/TableExtension.h"

namespace MasterData::Extension {
template <class Row>
bool IsEnabled(const Row& row) {
    if constexpr (requires { row.Enable; }) return row.Enable;
    return true;
}

// The index of a table by one key. Find() first adds rows that were loaded since the last call, so it can be
// called before the tables are loaded.
template <class Row, auto KeyOf>
class RowsBy {
public:
    using Key = std::remove_cvref_t<decltype(KeyOf(std::declval<const Row&>()))>;

    const Rows<Row>& Find(const Key& key) {
        for (; _indexed < _table.size(); ++_indexed)
            if (const Row& row = _table[_indexed]; IsEnabled(row)) _rows[KeyOf(row)].push_back(&row);
        const auto found = _rows.find(key);
        return found == _rows.end() ? _none : found->second;
    }

private:
    const BaseManager<Row>& _table = Row::Manager();
    std::size_t _indexed = 0;  // rows of the table so far
    boost::unordered_flat_map<Key, Rows<Row>, boost::hash<Key>> _rows;
    const Rows<Row> _none;
};

template <class Row, auto KeyOf>
const Rows<Row>& All(const typename RowsBy<Row, KeyOf>::Key& key) {
    return Engine::App().Get<RowsBy<Row, KeyOf>>().Find(key);
}
template <class Row, auto KeyOf>
const Row* First(const typename RowsBy<Row, KeyOf>::Key& key) {
    const Rows<Row>& rows = All<Row, KeyOf>(key);
    return rows.empty() ? nullptr : rows.front();
}
template <class Row, auto KeyOf>
const Row& Single(const typename RowsBy<Row, KeyOf>::Key& key) {
    const Rows<Row>& rows = All<Row, KeyOf>(key);
    if (rows.size() == 1) return *rows.front();
    throw Engine::InvalidOperationError(fmt::format("{} has {} rows for the key {}, but needs exactly one",
                                                    BaseManager<Row>::TableName(), rows.size(), int(key)));
}

template <class Row>
bool SameForAll(const Row&) {
    return true;
}
template <class Row>
const Rows<Row>& AllRows() {
    return All<Row, SameForAll<Row>>(true);
}

template <class Row>
const Row& Last() {
    if (Row::Manager().size() == 0)
        throw Engine::InvalidOperationError(BaseManager<Row>::TableName() + " is empty");
    return Row::Manager()[Row::Manager().size() - 1];
}

template <class Row, class Condition>
Rows<Row> Filter(const Rows<Row>& rows, Condition condition) {
    Rows<Row> matches;
    std::copy_if(rows.begin(), rows.end(), std::back_inserter(matches),
                 [&](const Row* row) { return condition(*row); });
    return matches;
}
}  // namespace MasterData::Extension
