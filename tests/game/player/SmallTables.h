// Rule tables of a few rows, written in the test: Rows<HeroTable>({"1 1 1 …"}). The cells are in the order of
// the table's columns and separated by blanks; an underscore stands for an empty one.
#pragma once
#include <sstream>
#include "game/tables/AllTables.h"
#include "game/tables/BaseManager.h"

template <class Table>
void Rows(std::initializer_list<const char*> lines) {
    for (const char* line : lines) {
        std::istringstream words(line);
        std::vector<std::string> cells{std::istream_iterator<std::string>(words), {}};
        std::vector<std::string_view> views;
        for (const std::string& cell : cells) views.push_back(cell == "_" ? std::string_view() : cell);
        ASSERT_EQ(views.size(), MasterData::BaseManager<Table>::NUMBER_OF_COLUMNS) << line;
        Table::Manager().ReadRow(views);
    }
}
