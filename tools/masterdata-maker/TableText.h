// Writes records as the text of a table file, in the format that the game reads.
#pragma once
#include "game/tables/BaseManager.h"

namespace Maker {
inline std::string CellOf(const std::string& text) { return text; }
inline std::string CellOf(bool yes) { return yes ? "1" : "0"; }
inline std::string CellOf(Engine::Vector2 pair) { return fmt::format("{}|{}", pair.x, pair.y); }
inline std::string CellOf(VelmorGames::Utility::RangeF range) {
    return fmt::format("{}|{}", range.min, range.max);
}
template <class T>
std::string CellOf(const T& value) {
    if constexpr (std::is_enum_v<T>)
        return boost::describe::enum_to_string(value, "?");
    else
        return fmt::format("{}", value);
}
// An empty enum list is written as "None", since the file format has no empty lists.
template <class T>
std::string CellOf(const std::vector<T>& list) {
    if constexpr (std::is_enum_v<T>)
        if (list.empty()) return "None";
    std::string cell;
    for (const T& item : list) cell += (&item == list.data() ? "" : "|") + CellOf(item);
    return cell;
}

// Numbers the rows from 1. The last line has no line end, since the game would read another row.
template <class Row>
std::string TextOf(std::vector<Row> rows) {
    using Columns = typename MasterData::BaseManager<Row>::Columns;
    std::string text;
    boost::mp11::mp_for_each<Columns>(
        [&](auto column) { text += (text.empty() ? "" : "\t") + std::string(column.name); });
    int index = 0;
    for (Row& row : rows) {
        row.Index = ++index;
        const char* separator = "\n";
        boost::mp11::mp_for_each<Columns>([&](auto column) {
            text += separator + CellOf(row.*column.pointer);
            separator = "\t";
        });
    }
    return text;
}
}  // namespace Maker
