// Reads a hand-written sheet: tab-separated cells, and a first line with the names of the record's fields.
// Columns may be missing; lines starting with "#" are comments.
#pragma once
#include <fmt/format.h>
#include <boost/describe/members.hpp>
#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "game/tables/CellParser.h"

namespace Maker {
inline const std::string SHEETS = "tools/masterdata-sheets/";

// Includes inherited fields, so a record derived from a table, such as MonsterLine from
// MonsterTable, accepts the table's columns as well as its own.
template <class Line>
using Fields =
    boost::describe::describe_members<Line, boost::describe::mod_public | boost::describe::mod_inherited>;

template <class Line>
bool HasField(std::string_view column) {
    bool known = false;
    boost::mp11::mp_for_each<Fields<Line>>([&](auto field) { known |= column == field.name; });
    return known;
}

// Parses the cell into the field whose name equals the column. Fields differ in type, so the
// generic lambda is instantiated for each of them and only the matching one reads. Returns false
// and leaves the line unchanged if no field matches; parse errors go to the caller.
template <class Line>
bool ReadNamed(Line& line, std::string_view column, std::string_view cell) {
    bool known = false;
    boost::mp11::mp_for_each<Fields<Line>>([&](auto field) {
        if (column != field.name) return;
        MasterData::CellParser::Read(line.*field.pointer, cell);
        known = true;
    });
    return known;
}

template <class Line>
std::vector<Line> ReadSheet(const std::string& name) {
    using MasterData::CellParser;
    auto text = Engine::ReadFile(SHEETS + name + ".tsv");
    if (!text) throw std::runtime_error(text.Why());
    std::erase(*text, '\r');  // from editors that use Windows line ends
    // This view points into text, so it is taken after the erase, which moves characters and
    // shortens the string.
    std::string_view sheet = *text;
    if (sheet.starts_with("\xEF\xBB\xBF")) sheet.remove_prefix(3);  // byte order mark
    const auto rows = Engine::Split(sheet, '\n');
    const auto columns = Engine::Split(rows[0], '\t');
    for (const auto& column : columns)
        if (!HasField<Line>(column))
            throw Engine::ArgumentError(
                fmt::format("{}.tsv, line 1, column {}: unknown column name", name, column));
    std::vector<Line> lines;
    for (std::size_t row = 1; row < rows.size(); ++row) {
        if (rows[row].empty() || rows[row][0] == '#') continue;
        const auto cells = Engine::Split(rows[row], '\t');
        const std::string place = fmt::format("{}.tsv, line {}", name, row + 1);
        // Cells are matched to columns by position alone, so a lost or extra tab would shift
        // values into the wrong fields.
        if (cells.size() != columns.size())
            throw std::runtime_error(fmt::format("{}: {} cells, but the header names {} columns", place,
                                                 cells.size(), columns.size()));
        Line& line = lines.emplace_back();
        for (std::size_t i = 0; i < cells.size(); ++i) try {
                // The result needs no check, since every column passed HasField above.
                ReadNamed(line, columns[i], cells[i]);
            } catch (...) {
                CellParser::RethrowWithPlace(fmt::format("{}, column {}: ", place, columns[i]));
            }
    }
    return lines;
}
}  // namespace Maker
