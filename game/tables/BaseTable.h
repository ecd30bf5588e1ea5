// Base class of the row types of the rule tables. A row type lists its columns in file order with
// BOOST_DESCRIBE_STRUCT. The loader, the generator and the checks all use that list.
#pragma once
#include <boost/describe/class.hpp>
#include <span>
#include <string>
#include <string_view>
#include <vector>
#include "game/tables/Enums.h"

namespace MasterData {
template <class Row>
class BaseManager;

template <class Row>
struct BaseTable {
    // All rows of the table, stored in the current application. Empty until TsvTableData has loaded them.
    static BaseManager<Row>& Manager();

    // Called after a row has been read, with the cells of its line. A row type may define its own.
    void PostProcess(std::span<const std::string_view>) {}
};
}  // namespace MasterData
